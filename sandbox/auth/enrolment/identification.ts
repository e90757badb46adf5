/*
 * Imitates remote identification, from a confirmed phone number to a sign-in without a password.
 * Each identification is an entry under its sid that moves through stages, and most stages issue a
 * one-time proof that the next request has to bring. The browser goes through the portal page, the
 * face page and the redirects between them, while the phone app jumps from the portal stage
 * straight to the result. The sign-in takes the final secret, finds or creates the customer and
 * lets their registration start. Routes and pages share the entries through one map per bank.
 */
import type { Context } from 'hono'
import { html } from 'hono/html'
import * as v from 'valibot'
import { clientRegistrationStates } from '@/core/serverValues'
import type { Bank } from '../../bank'
import { optionalText, readBody } from '../../body'
import { partnerPage } from '../../confirmation/securePage'
import type { Customer } from '../../customer'
import { recordOf } from '../../profile/personalRecords'
import { refusal, refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { credentialsOf } from '../credentials'
import { signIn } from '../signIn'
import { applicationOf } from './application'
import { askForCode, newSecret } from './dialogues'
import { addUser, findByPhone, newPassword, refusalOfPhone, sendSms } from './newUsers'
import { phoneDigits } from './registration'

/**
 * Each name is both a stage and the request field that carries its proof, which is why take can
 * read request[stage].
 */
type Proof = 'code' | 'verifyToken' | 'sessionKey' | 'secret'

interface Identification {
  /**
   * Finds the person at the sign-in, or makes a new user of them: until then their phone number stays free. Undefined
   * when the portal has named somebody whom the bank does not know.
   */
  findCustomer: (() => Customer | undefined) | undefined
  /**
   * The browser's order is portal, code, face, verifyToken, sessionKey, secret, over. A face that
   * doesn't match leads from face to over.
   */
  stage: 'portal' | 'face' | Proof | 'over'
  /** The portal's own name for it, which the client sends on to the bank. */
  readonly state: string
  /** The secret that this stage needs. It can be used once. */
  proof?: string | undefined
}

const identifications = new WeakMap<Bank, Map<string, Identification>>()

function identificationsOf(bank: Bank) {
  const own = identifications.get(bank) ?? new Map<string, Identification>()
  identifications.set(bank, own)
  return own
}

function issue(identification: Identification, stage: Proof): string {
  const proof = newSecret()
  // Stage and proof change together, so issuing a new proof makes the one before it useless.
  Object.assign(identification, { stage, proof })
  return proof
}

const failed = 'Идентификация не пройдена'

const portalRequest = v.object({
  phone: phoneDigits,
  acceptTermEbs: v.literal(true, 'Нужно согласие на идентификацию'),
})
const proofs = v.object({
  state: optionalText,
  code: optionalText,
  verifyToken: optionalText,
  sessionKey: optionalText,
  secret: optionalText,
})

export function identificationRoutes(routes: Routes, bank: Bank) {
  const open = identificationsOf(bank)

  function start(findCustomer: Identification['findCustomer']) {
    const sid = newSecret()
    // Stores a function instead of a customer, so that nobody is created for an identification
    // that is never finished.
    open.set(sid, { findCustomer, stage: 'portal', state: newSecret() })
    return { url: `/api/esia/${sid}`, sid }
  }

  /** Only now: nobody may sign in by a password before they have been identified. */
  function sendPassword(customer: Customer) {
    const password = newPassword()
    // The customer keeps only what credentialsOf makes of the password. The password itself goes
    // out in the SMS.
    customer.credentials = credentialsOf(password)
    sendSms(recordOf(bank, customer).contacts?.mobilePhone ?? '', `ваш пароль ${password}`)
  }

  async function take(context: Context, stage: Proof) {
    const request = await readBody(context, proofs)
    // Looks the entry up by state, because these requests carry no sid. The sid comes from the
    // map's key for the callers that build addresses.
    const [sid, found] = [...open].find(([, { state }]) => state === request.state) ?? refuse(failed)
    // Both must fit: a right code sent at a later stage is refused. Nothing is changed here, so
    // each caller has to move the stage on, or the proof would serve again.
    if (found.stage !== stage || found.proof !== request[stage]) refuse(failed)
    return { found, sid }
  }

  /** The phone's stand-in writes "ebs:<sid>", and adds ":unknown" for somebody whom the bank does not know. */
  function takeFromApp(secret: string) {
    // "ebs:ab12:unknown" gives the sid ab12 and a filled third part, while "ebs:ab12" leaves the
    // third part undefined.
    const [, sid = '', unknown] = secret.split(':')
    const found = open.get(sid)
    // The app may step in only while the identification is still at the portal. Once the browser
    // has moved it on, this way is closed.
    if (found?.stage !== 'portal') refuse(failed)
    if (unknown) found.findCustomer = undefined
    return found
  }

  routes.post('/v1/users/notclient-remote-identification', async context => {
    const { phone } = await readBody(context, portalRequest)
    // Who has a login already may still be identified, once.
    const isUnidentified = (user: Customer) =>
      user.isNewcomer && applicationOf(bank, user).state === clientRegistrationStates.NOT_STARTED
    const known = findByPhone(bank, phone)
    // A newcomer whose registration hasn't started skips the phone check, since the number is
    // their own. For everyone else refusalOfPhone decides.
    const objection = known && isUnidentified(known) ? undefined : refusalOfPhone(bank, phone)
    // Runs after the right SMS code. The id is drawn here, but the user is made by the function
    // passed to start, at the sign-in.
    const register = () => {
      const person = { lastName: 'Новиков', firstName: 'Иван', middleName: 'Петрович', phone, birthDate: '1988-06-02' }
      const user = { id: bank.newId(), login: `u${phone}`, isNewcomer: true }
      // Searches by phone again at the sign-in: somebody may have registered with the number
      // meanwhile, and a second user must not appear.
      return { result: true, model: start(() => findByPhone(bank, phone) ?? addUser(bank, person, user, newSecret())) }
    }
    return context.json(objection ?? askForCode(bank, context.get('session'), register))
  })

  // Here the customer is already known, so this identification can't create a new user.
  routes.get('/v1/identification/start', context => context.json(start(() => context.get('customer'))))

  const trustGate = '/v1/identification/trustgate'
  routes.post(`${trustGate}/esia-auth/auth-redirect`, async context => {
    const { found, sid } = await take(context, 'code')
    // Moving on to the face stage uses up the code.
    found.stage = 'face'
    return context.json({ url: `/api/ebs/${sid}` })
  })
  routes.post(`${trustGate}/esia-auth/ebs-verify-redirect`, async context => {
    const { found, sid } = await take(context, 'verifyToken')
    // The key is issued while the address is built. The page at that address passes it back to the
    // client together with the state.
    return context.json({ url: `/api/ebs/${sid}/${issue(found, 'sessionKey')}` })
  })
  routes.post(`${trustGate}/result`, async context => {
    const { secret } = await readBody(context, proofs)
    // The app sends a secret, the browser a state and a session key. Both ways end in the same
    // kind of secret for the sign-in.
    const found = secret ? takeFromApp(secret) : (await take(context, 'sessionKey')).found
    return context.json({ secret: issue(found, 'secret') })
  })

  routes.post('/v1/auth/login', async (context, next) => {
    const { remoteIdentificationSecret: secret } = await readBody(
      context,
      v.object({ remoteIdentificationSecret: optionalText }),
    )
    // A request without this secret goes on to the handlers registered later for the same path.
    if (secret === undefined) return next()
    const found =
      [...open.values()].find(({ stage, proof }) => stage === 'secret' && proof === secret) ?? refuse(failed)
    // This call may create the user. It gives undefined if the portal or the app has named a
    // stranger.
    const customer = found.findCustomer?.()
    if (!customer)
      return context.json({
        ...refusal('Банк вас пока не знает. Зарегистрируйтесь'),
        remoteIdInfo: { userNotFound: true },
      })
    // Ends the identification before signing in, so the same secret can't open a second session.
    found.stage = 'over'
    const application = applicationOf(bank, customer)
    // Starts the registration only if it hasn't begun. Identifying again can't set a sent
    // application back to STARTED.
    if (application.state === clientRegistrationStates.NOT_STARTED) {
      application.state = clientRegistrationStates.STARTED
      // A newcomer who has signed in before keeps the password they have.
      if (customer.isNewcomer && !customer.lastSignIn) sendPassword(customer)
    }
    return context.json(signIn(bank, customer))
  })
}

/**
 * The form names no address, so it posts back to the page it is on. Its outcome decides between
 * the two ways in servePage.
 */
const choice = (question: string, yes: string, no: string) => html`<p>${question}</p>
<form method="post">
  <button name="outcome" value="passed">${yes}</button>
  <button name="outcome" value="refused">${no}</button>
</form>`

const endedPage = partnerPage('Имитация: сеанс закончен', html`<p><a href="/">Вернуться в банк</a></p>`)

/** The pages of the state's portal and of its biometric system. They send the browser back to the client. */
export function providerPages(routes: Routes, bank: Bank) {
  function servePage(
    path: string,
    stage: Identification['stage'],
    page: ReturnType<typeof partnerPage>,
    addressAfter: (found: Identification, isPassed: boolean) => string,
  ) {
    routes.on(['GET', 'POST'], `/${path}/:sid`, async context => {
      const found = identificationsOf(bank).get(context.req.param('sid') ?? '')
      // Keeps the browser from showing a stored form on the way back: it has to ask again and then
      // gets the ended page.
      context.header('Cache-Control', 'no-store')
      // Also catches a form sent twice, since the first one has already moved the stage on.
      if (found?.stage !== stage) return context.html(endedPage)
      if (context.req.method === 'GET') return context.html(page)
      const isPassed = (await context.req.parseBody()).outcome === 'passed'
      // Status 303 makes the browser follow with a GET after the form's POST. The part after # is
      // read by the client and doesn't reach the server.
      return context.redirect(`/#/trustgate/${addressAfter(found, isPassed)}`, 303)
    })
  }

  const who = choice('Кто входит на портал?', 'Этот человек', 'Незнакомый банку человек')
  servePage('esia', 'portal', partnerPage('Имитация портала Госуслуг', who), (found, isKnown) => {
    // A stranger still goes through the remaining steps. The sign-in is what tells them that the
    // bank doesn't know them.
    if (!isKnown) found.findCustomer = undefined
    return `esia-auth?code=${issue(found, 'code')}&state=${found.state}`
  })

  const face = choice('Чем закончится проверка лица?', 'Лицо совпало', 'Лицо не совпало')
  servePage('ebs', 'face', partnerPage('Имитация биометрической системы', face), (found, isPassed) => {
    // Has to come before issue, which moves a passed check on to verifyToken. After a mismatch the
    // stage stays over and the client gets a token that is stored nowhere, so its next request is
    // refused.
    found.stage = 'over'
    return `ebs-verify?verify_token=${isPassed ? issue(found, 'verifyToken') : newSecret()}`
  })

  routes.get('/ebs/:sid/:key', context => {
    const { sid, key } = context.req.param()
    // The key is passed on without a comparison. It is checked by take when the client asks for
    // the result.
    const query = new URLSearchParams({ state: identificationsOf(bank).get(sid)?.state ?? '', session_key: key })
    return context.redirect(`/#/trustgate?${query}`)
  })
}
