/*
 * Gives a customer who has forgotten the password a new one, in a dialogue over POST
 * /v1/users/password. A request without confirmToken begins it and is checked against the
 * customer's data; later requests to this path carry the token of the step before, and `steps`
 * holds the closure that answers it. By SMS the way leads through the choice of a phone and a code
 * to askForPassword; by e-mail a link leads there through POST /v1/confirm/validate. The password
 * is changed in that last step.
 */
import * as v from 'valibot'
import { type Bank, openSession } from '../../bank'
import { optionalText, readBody } from '../../body'
import type { Customer, Session } from '../../customer'
import { sendMail } from '../../mail'
import { perCustomer } from '../../perCustomer'
import { recordOf } from '../../profile/personalRecords'
import { refusal, refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { credentialsOf } from '../credentials'
import { passwordFault } from '../policy'
import { setPassword } from '../setPassword'
import { loginOf } from '../signInGuard'
import { askForCode, codeRequest, needCaptcha, needTries, newSecret, Steps, type Tries } from './dialogues'

const recoveryRequest = v.object({
  login: optionalText,
  passport: optionalText,
  additionalParamValue: optionalText,
  captchaId: optionalText,
  confirmToken: optionalText,
  recoveryMode: optionalText,
  phoneId: optionalText,
  newPassword: optionalText,
  confirmPassword: optionalText,
})
type RecoveryRequest = v.InferOutput<typeof recoveryRequest>

/** What the bank does with the next request of a recovery. */
type Step = (request: RecoveryRequest, origin: string) => object

/**
 * One counter for each customer, passed to needTries when a recovery begins and to askForCode when
 * a code is sent. Beginning again therefore doesn't start the count afresh.
 */
const triesOf = perCustomer((): Tries => ({ wrong: 0, lockedUntil: 0 }))

interface Link {
  readonly customer: Customer
  readonly value: string
  isUsed: boolean
}

export function recoveryRoutes(routes: Routes, bank: Bank) {
  const steps = new Steps<Step>()
  const links = new Steps<Link>()

  const askForPassword = (session: Session, customer: Customer) => ({
    result: false,
    confirm: steps.ask(session, 'newPassword', ({ newPassword = '', confirmPassword }) => {
      // confirmPassword has no default, so leaving out both fields compares '' with undefined and
      // is refused as a mismatch. Two empty strings are equal and fail in passwordFault, which
      // wants at least 8 characters.
      const fault = newPassword === confirmPassword ? passwordFault(newPassword) : 'Пароли не совпадают'
      if (fault) refuse(fault)
      setPassword(bank, customer, credentialsOf(newPassword))
      bank.signInGuard.forget(customer.login)
      return { result: true }
    }),
  })

  function askForPhone(session: Session, customer: Customer) {
    // For 9005550155 the ending is 55, and the customer sees +7 (900) ***-**-55. Without a number
    // in the record it is 00.
    const ending = recordOf(bank, customer).contacts?.mobilePhone?.slice(-2) ?? '00'
    const phones = [
      { id: 'mobile', number: `+7 (900) ***-**-${ending}` },
      { id: 'work', number: '+7 (495) ***-**-12' },
    ]
    const send: Step = ({ phoneId }) => {
      const { number } = phones.find(({ id }) => id === phoneId) ?? refuse('Выберите номер телефона')
      const answer = askForCode(bank, session, () => askForPassword(session, customer), triesOf(bank, customer))
      return { ...answer, prompt: `Код отправлен на номер ${number}` }
    }
    return { result: false, confirm: steps.ask(session, 'smsPhoneChoose', send), phones }
  }

  /** The link may be opened on any device, so it contains a session of its own. */
  function mailLink(customer: Customer, origin: string) {
    const session = openSession(bank)
    const value = newSecret()
    // The link is stored under the session opened here, not the one that asked. The packed address
    // carries the token of that session, and the validate route looks the link up with it.
    const { confirmToken } = links.ask(session, 'email', { customer, value, isUsed: false })
    const packed = btoa(`confirmToken=${confirmToken}&confirmValue=${value}&authToken=${session.token}`)
    sendMail(customer, `Новый пароль можно задать по ссылке ${origin}/#/forgotPassword?P=${packed}`)
    return {
      result: false,
      confirm: { confirmType: 'email', confirmToken: newSecret() },
      prompt: 'Мы отправили ссылку на вашу электронную почту. Перейдите по ней, чтобы задать новый пароль',
    }
  }

  function begin(session: Session, { login, passport, additionalParamValue, captchaId }: RecoveryRequest) {
    needCaptcha(bank, session, 'captchaPassRecEnable', captchaId)
    const customer = bank.customers.find(one => one.login === loginOf(login))
    const record = customer && recordOf(bank, customer)
    // The record has 1990-04-15. The parts are reversed, and the request is compared with
    // 15.04.1990 as text.
    const born = record?.birthPlaceDate?.birthDate?.split('-').reverse().join('.')
    const ownPassport = `${record?.passport?.passportSeries} ${record?.passport?.passportNumber}`
    if (!customer || additionalParamValue !== born || (passport && passport !== ownPassport))
      return refusal('Пользователь с такими данными не найден')
    needTries(triesOf(bank, customer))
    const choose: Step = ({ recoveryMode }, origin) => {
      if (recoveryMode === 'EMAIL') return mailLink(customer, origin)
      return recoveryMode === 'SMS' ? askForPhone(session, customer) : refuse('Выберите способ восстановления')
    }
    return { result: false, confirm: steps.ask(session, 'recoveryMethods', choose), recoveryModes: ['SMS', 'EMAIL'] }
  }

  routes.post('/v1/users/password', async context => {
    const request = await readBody(context, recoveryRequest)
    const session = context.get('session')
    if (!request.confirmToken) return context.json(begin(session, request))
    // The step ends after its closure has returned. Where the closure refuses, `refuse` throws,
    // and the token stays good for another try, for instance with a stronger password.
    const answer = steps.need(session, request.confirmToken)(request, new URL(context.req.url).origin)
    steps.end(request.confirmToken)
    return context.json(answer)
  })

  routes.post('/v1/confirm/validate', async (context, next) => {
    const { confirmToken, value } = await readBody(context, codeRequest)
    const session = context.get('session')
    const link = links.find(session, confirmToken)
    // This path also takes the codes of other confirmations. A token that isn't of a link goes on
    // to the next handler.
    if (!link) return next()
    if (link.isUsed) return context.json({ result: false }, 500)
    if (link.value !== value) refuse('Ссылка повреждена')
    // A used link is marked, not ended, so that opening it again gives status 500 above and
    // doesn't fall through to other handlers.
    link.isUsed = true
    return context.json(askForPassword(session, link.customer))
  })
}
