/*
 * Joins the settings and user services of all subjects into the bank's records and serves them.
 * Lists are united, while any other setting must have one value, or building the record throws.
 */
import type { Bank } from './bank'
import { merge } from './merge'
import type { Routes, SandboxConfigs, Subject } from './subject'

function joinSettings(one: unknown, other: unknown, name: string): unknown {
  // ['a', 'b'] and ['b', 'c'] give ['a', 'b', 'c']. Objects in a list are compared by identity, so
  // equal ones both stay.
  if (Array.isArray(one) && Array.isArray(other)) return [...new Set([...one, ...other])]
  if (one !== other) throw new Error(`Two subjects give the setting "${name}" different values`)
  return one
}

/** The server's configuration record. It is a copy, so that a change in one sandbox reaches no other. */
export const configsOf = (subjects: readonly Subject[]): SandboxConfigs =>
  structuredClone(subjects.reduce<SandboxConfigs>((all, { configs = {} }) => merge(all, configs, joinSettings), {}))

export const userServicesOf = (subjects: readonly Subject[]): Record<string, boolean> =>
  Object.fromEntries(subjects.flatMap(({ userServices = [] }) => userServices.map(name => [name, true])))

export function configRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/configs', context => context.json(bank.configs))
  routes.get('/v1/users/services', context => context.json(bank.userServices))
}
