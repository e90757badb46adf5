import { Hono } from 'hono'
import { etag, RETAINED_304_HEADERS } from 'hono/etag'
import { accountRoutes } from './accounts'
import { type Bank, createBank } from './bank'
import { bankRoutes } from './banks'
import { bannerPictureRoutes } from './bannerPictures'
import { bannerRoutes } from './banners'
import { configRoutes } from './configs'
import { confirmationRoutes } from './confirmations'
import { contactRoutes } from './contacts'
import { crossChannelRoutes } from './crossChannel'
import { customerRoutes } from './customers'
import { deepLinkRoutes } from './deepLinks'
import { Faults } from './faults'
import { operationRoutes } from './history/operationRoutes'
import { scheduleRoutes } from './history/schedules'
import { templateRoutes } from './history/templates'
import { notificationRoutes } from './notifications'
import { offerRoutes } from './offers'
import { printedDocuments } from './printedDocuments'
import { rateRoutes } from './rates'
import { serviceRoutes } from './services'
import { requireSession, type StandEnv, sessionRoutes } from './sessions'
import { sharedListRoutes } from './sharedLists'
import { captchaRoutes } from './signIn/captcha'
import { signInRoutes } from './signIn/signIn'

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
  app.route('/', bannerPictureRoutes())
  app.use(printedDocuments(bank))
  // A stream of events has no end from which the tag below could be reckoned.
  app.route('/', crossChannelRoutes(bank))
  app.use(async (context, next) => {
    await next()
    if (context.req.method === 'GET' && !context.res.headers.has('Last-Modified')) {
      context.res.headers.set('Last-Modified', bank.startedAt.toUTCString())
    }
  })
  app.use(etag({ retainedHeaders: [...RETAINED_304_HEADERS, 'Last-Modified'] }))
  const subjects = [
    sessionRoutes(bank),
    signInRoutes(bank),
    captchaRoutes(bank),
    confirmationRoutes(bank),
    configRoutes(),
    customerRoutes(),
    contactRoutes(),
    deepLinkRoutes(),
    notificationRoutes(bank),
    operationRoutes(bank),
    scheduleRoutes(bank),
    templateRoutes(bank),
    accountRoutes(bank),
    bankRoutes(),
    rateRoutes(),
    serviceRoutes(),
    bannerRoutes(),
    offerRoutes(bank),
    sharedListRoutes(),
  ]
  for (const routes of subjects) app.route('/', routes)
  app.notFound(context => context.json({ result: false, messages: ['Такого адреса нет'] }, 404))
  return { app, bank, faults }
}
