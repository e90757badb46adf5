/*
 * Looks up a short link by its id and answers with a redirect and its target, or with result false
 * for an unknown id.
 */
import type { Routes } from '../subject'

/** Where the short links of the bank's letters lead. */
const targets: Readonly<Record<string, object>> = {
  'new-deposit': { target: 'depositRequest' },
  'spring/2027': { target: 'operations', params: { period: 'spring', card: 'МИР' } },
}

export function deepLinkRoutes(routes: Routes) {
  routes.get('/v1/deeplink/:id', context => {
    // The id is one path segment, so spring/2027 has to arrive as spring%2F2027.
    const target = targets[context.req.param('id')]
    return context.json(target ? { result: true, action: 'redirect', ...target } : { result: false })
  })
}
