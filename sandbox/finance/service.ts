/*
 * Plays both sides of the finance service. The bank's route gives a customer a session token, and
 * the service's own routes serve the library and answer its request for figures when it sends that
 * token back. The two sides share sessionOf, which keeps one session per customer.
 */
import { randomBytes } from 'node:crypto'
import type { Bank } from '../bank'
import { announce } from '../omni/crossChannel'
import { perCustomer } from '../perCustomer'
import type { Routes } from '../subject'
import { figuresOf } from './figures'
import library from './library.js?raw'

const home = '/partners/finance'
const sessionDelay = 3000

/** For this customer the session comes late, the data is being renewed, and one module does not work. */
const troubledLogin = 'pavel'

const sessionOf = perCustomer<{ token?: string; isComing?: boolean }>(() => ({}))

export function financeSessionRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/cashoff', context => {
    const customer = context.get('customer')
    const session = sessionOf(bank, customer)
    const open = () => {
      // Made once, so repeated requests get the same token and open pages keep working.
      session.token ??= randomBytes(24).toString('base64url')
    }
    if (customer.login !== troubledLogin) open()
    else if (!session.isComing) {
      // Keeps further requests from starting more timers. Until the timer fires, the answer has no
      // sessionToken, as JSON leaves out undefined.
      session.isComing = true
      setTimeout(() => {
        open()
        announce(bank, customer.id, ['cashoff'])
      }, sessionDelay).unref()
    }
    return context.json({ host: `/api${home}`, serviceId: 'tarvikbank', sessionToken: session.token })
  })
}

export function financeService(routes: Routes, bank: Bank) {
  routes.get(`${home}/static/build/cashoff/js/integration/libco.js`, context =>
    context.body(library, 200, { 'Content-Type': 'text/javascript; charset=utf-8' }),
  )

  routes.get(`${home}/figures`, context => {
    const token = context.req.header('X-Finance-Session')
    const customer = token && bank.customers.find(one => sessionOf(bank, one).token === token)
    if (!customer) return context.json({ result: false }, 403)
    context.header('Cache-Control', 'no-store')
    const hasTrouble = customer.login === troubledLogin
    return context.json({
      ...figuresOf(bank, customer),
      isRenewing: hasTrouble,
      broken: hasTrouble ? ['goals-mini'] : [],
    })
  })
}
