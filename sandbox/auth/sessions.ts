/*
 * Decides for each request whose session it is and whether it may go on. requireSession finds the
 * session by its token, puts it and its customer into the context for later handlers, and lets a
 * visitor through to public paths only. sessionRoutes hands out anonymous sessions and ends a
 * session at logout.
 */
import type { MiddlewareHandler } from 'hono'
import { type Bank, decryptToken, endSession, keepSession, openSession, publicKeyText } from '../bank'
import type { Customer, Session } from '../customer'
import type { PublicPath, Routes } from '../subject'

export interface SandboxEnv {
  Variables: { session: Session; customer: Customer }
}

function opens(publicPath: PublicPath, method: string, path: string): boolean {
  const [allowed, pattern = ''] = publicPath.split(' ')
  const isMeant = pattern.endsWith('/*') ? `${path}/`.startsWith(pattern.slice(0, -1)) : path === pattern
  return isMeant && (allowed === 'ALL' || allowed === method)
}

const isPublic = ({ subjects }: Bank, method: string, path: string) =>
  subjects.some(({ publicPaths }) => publicPaths?.some(publicPath => opens(publicPath, method, path)))

/** Requests that the client makes by itself. They don't keep an idle session alive. */
const ownPaths = /^\/(events|v1\/omni\/|v1\/pushNotifications\/oneTimePassword\/)/

/** Finds the session of the request; without a valid token the answer is 403, without a sign-in 401. */
export const requireSession =
  (bank: Bank): MiddlewareHandler<SandboxEnv> =>
  async (context, next) => {
    const path = context.req.path.replace(/^\/api/, '')
    // This path hands out the first token, so it can't ask for one.
    if (path === '/v1/auth/tokens') return next()
    const session = bank.sessions.get(
      context.req.header('authToken') ?? decryptToken(context.req.query('authToken') ?? ''),
    )
    if (!session) return context.json({ result: false, messages: ['Неизвестный токен'] }, 403)
    context.set('session', session)
    if (context.req.header('deviceType') === 'APPLICATION') session.isOfApp = true
    const customer = bank.customers.find(({ id }) => id === session.customerId)
    // Comes before the check for a customer, so a request that is answered with 401 keeps its
    // session alive too.
    if (!ownPaths.test(path)) keepSession(bank, session)
    if (customer) context.set('customer', customer)
    else if (!isPublic(bank, context.req.method, path)) return context.json({ result: false }, 401)
    return next()
  }

export function sessionRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/auth/tokens', context => context.json({ result: true }))
  routes.post('/v1/auth/tokens', context => {
    const session = openSession(bank)
    return context.json({ result: true, authToken: session.token, authKey: publicKeyText(session) })
  })
  // Needs no work of its own: requireSession has renewed the session by the time this runs.
  routes.get('/v1/services/touchUserSession', context => context.json({ result: true }))
  routes.post('/v1/auth/logout', context => {
    const session = context.get('session')
    endSession(bank, session)
    bank.sessions.delete(session.token)
    return context.json({ result: true })
  })
}
