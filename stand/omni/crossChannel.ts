import { type Context, Hono } from 'hono'
import { streamSSE } from 'hono/streaming'
import { type Bank, endSession } from '../bank'
import type { StandEnv } from '../signIn/sessions'
import type { News } from './customerStore'

/** What the bank tells all devices of a customer; each fetches anew what has changed. */
type Announcement =
  | 'accounts'
  | 'cards'
  | 'credits'
  | 'deposits'
  | 'brokerageAccount'
  | 'clientInfo'
  | 'autoPayment'
  | 'useractions'
  | 'cashoff'
  | 'notClientBecameClient'

/** For whoever changes the customer's money or data: `announce(bank, customer.id, ['accounts', 'cards'])`. */
export function announce(bank: Bank, customerId: string, changed: readonly Announcement[]) {
  for (const name of new Set(changed)) bank.storeOf(customerId).announce(`server:${name}`, true)
}

/** The bank ends the customer's sessions on all devices. */
export function endAllSessions(bank: Bank, customerId: string) {
  for (const session of bank.sessions.values()) if (session.customerId === customerId) endSession(bank, session)
}

const longestWait = 25_000

const isNews = ({ dataMap }: News) => Object.keys(dataMap).length > 0

/** The customer's shared values, and two ways to hear of their changes. */
export function crossChannelRoutes(bank: Bank) {
  const routes = new Hono<StandEnv>()
  const storeOf = (context: Context<StandEnv>) => bank.storeOf(context.get('customer').id)
  const isOpen = (token: string) => bank.sessions.get(token)?.customerId !== undefined

  routes.post('/v1/omni/get', async context => {
    const { id } = await context.req.json<{ readonly id: string }>()
    return context.json({ data: storeOf(context).values.get(id) })
  })

  routes.post('/v1/omni/getList', async context => {
    const { ids } = await context.req.json<{ readonly ids: readonly string[] }>()
    const entries = [...storeOf(context).values].filter(([key]) => ids.includes(key))
    return context.json({ dataMap: Object.fromEntries(entries) })
  })

  routes.post('/v1/omni/set', async context => {
    const { id, data } = await context.req.json<{ readonly id: string; readonly data: string }>()
    storeOf(context).set(id, data)
    return context.json({ result: true })
  })

  routes.post('/v1/omni/setList', async context => {
    const { dataMap } = await context.req.json<{ readonly dataMap: Readonly<Record<string, string>> }>()
    for (const [id, data] of Object.entries(dataMap)) storeOf(context).set(id, data)
    return context.json({ result: true })
  })

  routes.post('/v1/omni/delete', async context => {
    const { id } = await context.req.json<{ readonly id: string }>()
    storeOf(context).values.delete(id)
    return context.json({ result: true })
  })

  routes.post('/v1/omni/onchangeList', async context => {
    const { ids, inToken } = await context.req.json<{ readonly ids: readonly string[]; readonly inToken?: string }>()
    const { token } = context.get('session')
    const store = storeOf(context)
    const news = store.newsSince(inToken, ids, token)
    // A first question is answered at once: its token makes sure that nothing is missed from here on.
    if (inToken === undefined || isNews(news)) return context.json(news)
    await store.nextChange(longestWait)
    const next = store.newsSince(inToken, ids, token)
    return isOpen(token) || isNews(next) ? context.json(next) : context.json({ result: false }, 401)
  })

  routes.get('/events', context => {
    const ids = context.req.queries('ids') ?? []
    const { token } = context.get('session')
    const store = storeOf(context)
    return streamSSE(context, async stream => {
      stream.onAbort(() => store.wake())
      let news = store.newsSince(context.req.header('Last-Event-ID'), ids, token)
      while ((isOpen(token) || isNews(news)) && !stream.aborted) {
        // Also sent without news: it tells the client where to go on from, and keeps the connection open.
        await stream.writeSSE({ event: 'omni', id: news.outToken, data: JSON.stringify(news) })
        if (isOpen(token) && !isNews(store.newsSince(news.outToken, ids, token))) await store.nextChange(longestWait)
        news = store.newsSince(news.outToken, ids, token)
      }
    })
  })
  return routes
}
