/*
 * Builds the whole sandbox server: a bank made from the list of subjects, and a Hono app that
 * serves it under `/api`. Hono runs handlers in the order they are added, so the order in
 * `createSandbox` decides what each request passes through. Faults and body limits come first,
 * then partner pages, the session check, file downloads, caching headers and at last the subjects'
 * own routes. Refusals thrown anywhere below end in one error handler.
 */
import { type Context, Hono, type MiddlewareHandler } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { except } from 'hono/combine'
import { etag, RETAINED_304_HEADERS } from 'hono/etag'
import { accounts } from './accounts/subject'
import { app as application } from './app/subject'
import { enrolment } from './auth/enrolment/subject'
import { requireSession, type SandboxEnv } from './auth/sessions'
import { auth } from './auth/subject'
import { type Bank, createBank } from './bank'
import { brokerage } from './brokerage/subject'
import { newCards } from './cards/issue/subject'
import { cards } from './cards/subject'
import { charges } from './charges/subject'
import { confirmation } from './confirmation/subject'
import { credits } from './credits/subject'
import { deposits } from './deposits/subject'
import { documents } from './documents/subject'
import { Faults } from './faults'
import { finance } from './finance/subject'
import { forms } from './forms/subject'
import { fps } from './fps/subject'
import { history } from './history/subject'
import { home } from './home/subject'
import { insurance } from './insurance/subject'
import { answerTersely, type Manner } from './manner'
import { map } from './map/subject'
import { messaging } from './messaging/subject'
import { navigation } from './navigation/subject'
import { omni } from './omni/subject'
import { payments } from './payments/subject'
import { productPages } from './productPages/subject'
import { products } from './products/subject'
import { profile } from './profile/subject'
import { Refused, refusal } from './refusal'
import { services } from './services/subject'
import type { Routes, Subject } from './subject'
import { cardTransfers } from './transfers/cards/subject'
import { transfers } from './transfers/subject'

/**
 * Routes are added in this order, so if two subjects match the same request, the earlier one gets
 * it first.
 */
const subjects: readonly Subject[] = [
  application,
  enrolment,
  auth,
  omni,
  navigation,
  forms,
  documents,
  confirmation,
  products,
  history,
  finance,
  payments,
  home,
  productPages,
  accounts,
  cards,
  newCards,
  deposits,
  credits,
  brokerage,
  insurance,
  transfers,
  cardTransfers,
  fps,
  services,
  charges,
  messaging,
  profile,
  map,
]

export interface Sandbox {
  readonly app: Routes
  readonly bank: Bank
  readonly faults: Faults
}

const megabyte = 2 ** 20
const tooLong = (context: Context) => context.json(refusal('Запрос слишком большой'), 413)
const usualLimit = bodyLimit({ maxSize: megabyte, onError: tooLong })
/**
 * Photos and uploaded files may take up to 25 MiB, and other bodies 1 MiB.
 */
const uploadLimit = bodyLimit({ maxSize: 25 * megabyte, onError: tooLong })

/**
 * The pattern is tied to the end of the path, so a longer path that begins with one of these names
 * keeps the usual limit.
 */
const limitBody: MiddlewareHandler = (context, next) =>
  (/\/v1\/(filesUpload|users\/photo)$/.test(context.req.path) ? uploadLimit : usualLimit)(context, next)

/** A request with the session in its address gets a file or a 404, never the record that the same path may name. */
function serveFiles(app: Routes, bank: Bank) {
  // This app serves no requests itself. It collects the file routes so that each can be added to
  // the real app behind a condition.
  const files = new Hono<SandboxEnv>()
  for (const add of bank.subjects.flatMap(subject => subject.files ?? [])) add(files, bank)
  // Has to be added after the file routes, or it would answer in their place.
  files.all('*', context => context.json(refusal('Такого документа нет'), 404))
  for (const { method, path, handler } of files.routes) {
    // A request without `authToken` in its address goes on to the ordinary route of the same path.
    // One that has it stops here, at a file or at the 404 above.
    app.on(method, path, (context, next) => (context.req.query('authToken') ? handler(context, next) : next()))
  }
}

const lastModified =
  ({ startedAt }: Bank): MiddlewareHandler =>
  async (context, next) => {
    // The header is set once the answer exists, so a date that the route has set itself is kept.
    await next()
    if (context.req.method === 'GET' && !context.res.headers.has('Last-Modified')) {
      context.res.headers.set('Last-Modified', startedAt.toUTCString())
    }
  }

interface SandboxOptions {
  /** The moment from which the demo data is counted back. */
  readonly now?: Date
  /** A test may add subjects of its own. */
  readonly more?: readonly Subject[]
  readonly manner?: Manner
}

/**
 * Read once when the module loads. Any value but `terse` means the usual manner.
 */
const usualManner: Manner = process.env.MANNER === 'terse' ? 'terse' : 'usual'

/** A new sandbox with its demo customers. All data is in memory. */
export function createSandbox({ now = new Date(), more = [], manner = usualManner }: SandboxOptions = {}): Sandbox {
  const bank = createBank([...subjects, ...more], now, manner)
  const faults = new Faults()
  const app = new Hono<SandboxEnv>().basePath('/api')
  // Added first, so it surrounds all that follows, the partner pages included.
  app.use(faults.middleware)
  app.use(limitBody)
  // Partner pages are added before the session check, so they can be opened without a session.
  for (const add of bank.subjects.flatMap(subject => subject.partners ?? [])) add(app, bank)
  app.use(requireSession(bank))
  // After the session check, because file handlers read the customer from the context, and before
  // the ordinary routes, which may have the same paths.
  serveFiles(app, bank)
  // A tag is computed from a whole answer. News never repeat, and their stream never ends, so they get none.
  const tag = etag({ retainedHeaders: [...RETAINED_304_HEADERS, 'Last-Modified'] })
  app.use(except(['/api/events', '/api/v1/omni/*'], lastModified(bank), tag))
  // Added after the tag, so it works on the answer first, and the tag is computed from the terse
  // form that is really sent.
  if (manner === 'terse') app.use(answerTersely)
  for (const add of bank.subjects.flatMap(subject => subject.routes ?? [])) add(app, bank)
  app.notFound(context => context.json(refusal('Такого адреса нет'), 404))
  app.onError((error, context) => {
    // A refusal is an expected answer, so it goes out with the default status 200 and its message.
    // Other errors are logged, and the client gets a 500 without details.
    if (error instanceof Refused) return context.json(refusal(error.message))
    console.error(error)
    return context.json({ result: false }, 500)
  })
  return { app, bank, faults }
}
