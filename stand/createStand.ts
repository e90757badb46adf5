import { Hono } from 'hono'
import { etag, RETAINED_304_HEADERS } from 'hono/etag'
import { type Bank, createBank } from './bank'
import { configRoutes } from './configs'
import { customerRoutes } from './customers'
import { Faults } from './faults'
import { requireSession, type StandEnv, sessionRoutes } from './sessions'
import { sharedListRoutes } from './sharedLists'

export interface Stand {
  readonly app: Hono<StandEnv>
  readonly bank: Bank
  readonly faults: Faults
}

/** A new bank in a box, with its demo customers and all of its data in memory. */
export function createStand(now?: Date): Stand {
  const bank = createBank(now)
  const faults = new Faults()
  const app = new Hono<StandEnv>().basePath('/api')
  app.use(faults.middleware)
  app.use(requireSession(bank))
  app.use(async (context, next) => {
    await next()
    if (context.req.method === 'GET' && !context.res.headers.has('Last-Modified')) {
      context.res.headers.set('Last-Modified', bank.startedAt.toUTCString())
    }
  })
  app.use(etag({ retainedHeaders: [...RETAINED_304_HEADERS, 'Last-Modified'] }))
  for (const routes of [sessionRoutes(bank), configRoutes(), customerRoutes(), sharedListRoutes()]) {
    app.route('/', routes)
  }
  app.notFound(context => context.json({ result: false, messages: ['Такого адреса нет'] }, 404))
  return { app, bank, faults }
}
