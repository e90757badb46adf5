/*
 * Answers the request for the customer's own record by merging the share that each bank subject's
 * optional `user` function gives into one object.
 */
import type { Bank } from '../bank'
import { merge } from '../merge'
import type { Routes } from '../subject'

export function customerRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/users', context => {
    const customer = context.get('customer')
    const parts = bank.subjects.map(({ user }) => user?.(customer, bank) ?? {})
    return context.json(parts.reduce((all, part) => merge(all, part), {}))
  })
}
