/*
 * Serves the catalogue of providers with its groups and regions, and lets a customer mark
 * providers as favourites. The catalogue is shared by all customers while the marks are kept for
 * each customer apart, so an answer about a provider is put together from both at the time of the
 * request.
 */
import * as v from 'valibot'
import type { Bank } from '../bank'
import { readBody } from '../body'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import type { Routes } from '../subject'
import { findProvider, needProvider, type Provider, providers, serviceGroups, serviceRegions } from './providers'

/** The ids of the customer's favourite providers. */
export const favouritesOf = perCustomer(() => new Set<string>())

/** The providers that customers can pay. */
export function serviceRoutes(routes: Routes, bank: Bank) {
  // Spreads the shared record into a new object, so that one customer's mark does not get into the
  // catalogue that others read.
  const recordFor = (customer: Customer, { record }: Provider) => ({
    ...record,
    isFavorite: favouritesOf(bank, customer).has(record.id),
  })

  routes.get('/v1/serviceGroups', context => context.json({ result: true, list: serviceGroups }))
  routes.get('/v1/serviceRegions', context => context.json({ result: true, list: serviceRegions }))
  routes.get('/v1/services', context =>
    context.json({ result: true, list: providers.map(provider => recordFor(context.get('customer'), provider)) }),
  )
  routes.get('/v1/services/:id', context => {
    const provider = findProvider(context.req.param('id'))
    return provider ? context.json(recordFor(context.get('customer'), provider)) : context.notFound()
  })
  routes.put('/v1/services/:id/favorite', async context => {
    const { id } = needProvider(context.req.param('id')).record
    const { value } = await readBody(context, v.object({ value: v.boolean() }))
    // The value states the wanted mark and does not flip it, so a repeated request changes
    // nothing: a set holds an id once, and deleting an absent id has no effect.
    favouritesOf(bank, context.get('customer'))[value ? 'add' : 'delete'](id)
    return context.json({ result: true })
  })
}
