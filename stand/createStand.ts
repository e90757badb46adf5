/*
 * Assembles the stand: one bank in memory, one set of faults and a Hono app that passes each
 * request through both. Middleware runs in the order it is added, and a handler that answers ends
 * the chain, so the position of each line decides which checks and headers a response gets. The
 * subjects' routes come last and pass through everything above them.
 */
import { Hono } from 'hono'
import { etag, RETAINED_304_HEADERS } from 'hono/etag'
import { type Bank, createBank } from './bank'
import { configRoutes } from './configs'
import { contactRoutes } from './contacts'
import { customerRoutes } from './customerRoutes'
import { deepLinkRoutes } from './deepLinks'
import { confirmationRoutes } from './documents/confirmations'
import { printedDocuments } from './documents/printedDocuments'
import { Faults } from './faults'
import { operationRoutes } from './history/operationRoutes'
import { scheduleRoutes } from './history/schedules'
import { templateRoutes } from './history/templates'
import { notificationRoutes } from './messaging/notifications'
import { crossChannelRoutes } from './omni/crossChannel'
import { bankRoutes } from './payments/banks'
import { rateRoutes } from './payments/rateRoutes'
import { serviceRoutes } from './payments/services'
import { transferRoutes } from './payments/transfers'
import { trustedRecipientRoutes } from './payments/trustedRecipients'
import { accountRoutes } from './products/accounts'
import { bannerPictureRoutes } from './products/bannerPictures'
import { bannerRoutes } from './products/banners'
import { offerRoutes } from './products/offers'
import { productSettingRoutes } from './products/productSettings'
import { refusal } from './refusal'
import { sharedListRoutes } from './sharedLists'
import { captchaRoutes } from './signIn/captcha'
import { requireSession, type StandEnv, sessionRoutes } from './signIn/sessions'
import { signInRoutes } from './signIn/signIn'

export interface Stand {
  readonly app: Hono<StandEnv>
  /**
   * The same object that the routes hold, so a change made here, such as a shorter sessionMinutes,
   * reaches the running app.
   */
  readonly bank: Bank
  readonly faults: Faults
}

/** A new bank in a box, with its demo customers and all of its data in memory. */
export function createStand(now?: Date): Stand {
  // Without a moment given, createBank takes the current one. A fixed one makes the demo data's
  // dates repeatable.
  const bank = createBank(now)
  const faults = new Faults()
  const app = new Hono<StandEnv>().basePath('/api')
  // First, so that it wraps the session check and everything after it.
  app.use(faults.middleware)
  app.use(requireSession(bank))
  // After the session check but before the header steps, so the pictures get neither a tag nor a
  // Last-Modified from below.
  app.route('/', bannerPictureRoutes())
  app.use(printedDocuments(bank))
  // A stream of events has no end from which the tag below could be reckoned.
  app.route('/', crossChannelRoutes(bank))
  // Works after next, when the response exists, and leaves a date that a route has set itself. The
  // others get the start of the bank.
  app.use(async (context, next) => {
    await next()
    if (context.req.method === 'GET' && !context.res.headers.has('Last-Modified')) {
      context.res.headers.set('Last-Modified', bank.startedAt.toUTCString())
    }
  })
  // Runs inside the step above, so a 304 is already built when that step looks at it. Without
  // Last-Modified in the list, a route's own date would be dropped from the 304 and the bank's
  // start put in its place.
  app.use(etag({ retainedHeaders: [...RETAINED_304_HEADERS, 'Last-Modified'] }))
  const subjects = [
    sessionRoutes(bank),
    signInRoutes(bank),
    captchaRoutes(bank),
    confirmationRoutes(bank),
    configRoutes(),
    customerRoutes(bank),
    contactRoutes(),
    deepLinkRoutes(),
    notificationRoutes(bank),
    operationRoutes(bank),
    scheduleRoutes(bank),
    templateRoutes(bank),
    accountRoutes(bank),
    bankRoutes(),
    rateRoutes(bank),
    transferRoutes(bank),
    trustedRecipientRoutes(bank),
    productSettingRoutes(bank),
    serviceRoutes(),
    bannerRoutes(),
    offerRoutes(bank),
    sharedListRoutes(),
  ]
  // If two subjects ever match the same request, the earlier in the list answers first.
  for (const routes of subjects) app.route('/', routes)
  // An unknown path gets a refusal in JSON like other refusals, with status 404 in place of Hono's
  // plain text.
  app.notFound(context => context.json(refusal('Такого адреса нет'), 404))
  return { app, bank, faults }
}
