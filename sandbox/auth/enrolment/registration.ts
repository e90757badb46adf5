/*
 * Registers users in two ways. A client, here only Мария, sends a card or account number and a
 * birth date to POST /v1/users; identify checks them, a code may follow, makeUser takes the chosen
 * login and password on the same path, and enrol creates the user with an account and a card and
 * may ask for a means of signature. A stranger sends everything at once to /v1/users/notclient and
 * is added after a code. Flags in bank.configs.selfRegistration decide which of the client's steps
 * take place; `credentialSteps` and `signSteps` keep the place between requests.
 */
import { randomInt } from 'node:crypto'
import * as v from 'valibot'
import type { Bank } from '../../bank'
import { written } from '../../bankTime'
import { dayText, filledText, optionalText, readBody } from '../../body'
import { emptyCard } from '../../cards/demoCards'
import { keySetOf, printedCard, replaceCard } from '../../confirmation/scratchCard'
import { newKeyCard } from '../../confirmation/sessionKeys'
import { type Customer, fullNameOf, type Session, type SignType } from '../../customer'
import { sendMail } from '../../mail'
import { addProduct } from '../../products/productChanges'
import { refusal, refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { credentialPolicy, loginFault, passwordFault } from '../policy'
import { loginOf } from '../signInGuard'
import { askForCode, needCaptcha, Steps } from './dialogues'
import { addUser, emptyAccount, maria, newPassword, refusalOfPhone, sendSms } from './newUsers'

export const numberCaption = 'Номер карты или счета'

const birthDate = { name: 'Дата рождения', type: 'DATE', mask: '99.99.9999' }
/**
 * identify takes the values in this order, number first, and finds them by these ids. A change
 * here has to be made there too.
 */
const clientFields = [
  { id: 'number', name: numberCaption, type: 'STRING', mask: '9999 9999 9999 9999 9999', maxLen: 24 },
  { id: 'born', ...birthDate },
]
const strangerFields = [
  { id: 'nc-1', fieldName: 'fio', name: 'Фамилия, имя и отчество', type: 'STRING', maxLen: 120 },
  { id: 'nc-2', fieldName: 'birthDate', ...birthDate },
  { id: 'nc-3', fieldName: 'phone', name: 'Мобильный телефон', type: 'STRING', mask: '+7 (999) 999-99-99' },
]
const described = (fields: readonly object[], registrationFormType: string) =>
  fields.map((field, order) => ({ ...field, order, mandatory: true, valueList: [], registrationFormType }))

export const phoneDigits = v.pipe(v.string(), v.regex(/^\d{10}$/, 'Номер телефона указан неверно'))

const userRequest = v.object({
  requisites: v.optional(v.array(v.object({ id: v.string(), value: v.unknown() }))),
  captchaId: optionalText,
  confirmToken: optionalText,
  login: optionalText,
  password: optionalText,
})
type UserRequest = v.InferOutput<typeof userRequest>

const signRequest = v.object({
  confirmToken: v.string(),
  createSignSMSInputModel: v.optional(v.object({ phone: v.object({ id: optionalText, number: phoneDigits }) })),
  linkScratchCardInputModel: v.optional(v.object({ cardNumber: v.string() })),
  createSignSessionKeyInputModel: v.optional(v.object({ deliveryType: v.picklist(['screen', 'email']) })),
})

const strangerRequest = v.object({
  fio: filledText('Укажите фамилию и имя'),
  birthDate: dayText('Дата рождения указана неверно'),
  phone: phoneDigits,
  userName: v.string(),
  password: v.string(),
  acceptTerm: v.literal(true, 'Нужно согласие с условиями'),
  captchaId: optionalText,
})

/** The card of keys that Мария was given in an office. */
const handedCard = '7003'

export function registrationRoutes(routes: Routes, bank: Bank) {
  const credentialSteps = new Steps<typeof maria>()
  const signSteps = new Steps<Customer>()
  // Read anew at each call, so a changed config applies to dialogues already under way. Without
  // the config the flags are undefined and count as off.
  const settings = () => bank.configs.selfRegistration ?? {}
  const hasUser = () => bank.customers.some(({ id }) => id === maria.id)
  const haveClient = { ...refusal('Пользователь уже зарегистрирован'), passRecovery: 'haveClientError' }
  // Eight digits, 10000000 to 99999999, since the upper bound is exclusive. That fits
  // loginPattern, which takes 4 to 30 characters.
  const digitLogin = () => String(randomInt(10_000_000, 100_000_000))

  function identify(session: Session, { requisites = [], captchaId }: UserRequest): object {
    needCaptcha(bank, session, 'captchaRegEnable', captchaId)
    const [number, born] = clientFields.map(({ id }) => requisites.find(one => one.id === id)?.value)
    if (bank.customers.some(({ id }) => bank.productsOf(id).accounts.some(account => account.number === number)))
      return haveClient
    if ((number !== maria.card && number !== maria.account) || born !== maria.birthDate)
      return refusal('Клиент не найден. Проверьте данные или обратитесь в банк')
    // The search above knows account numbers only. With the card number a registered Мария gets
    // this far and is caught here.
    if (hasUser()) return haveClient
    const { needSendSMS, sendLoginBySms, sendPasswordBySms, signType } = settings()
    // Called at once when needSendSMS is off, otherwise handed to askForCode as what comes after
    // the code. With login and password both sent by SMS there is nothing to choose, and the user
    // is created right here.
    const askForCredentials = () =>
      sendLoginBySms && sendPasswordBySms
        ? enrol(session, digitLogin(), newPassword())
        : { result: false, confirm: credentialSteps.ask(session, 'newPassword', maria), signType }
    return {
      ...(needSendSMS ? askForCode(bank, session, askForCredentials) : askForCredentials()),
      userProfileInfo: { ...credentialPolicy, sessionExpirationTime: bank.sessionMinutes / 3 },
      ...(!sendLoginBySms && { characterLogin: ['maria', 'm.kuznetsova', 'kuznetsova90'], numericLogin: digitLogin() }),
      orgId: maria.id,
      smsPhone: `7${maria.phone}`,
      email: settings().email,
    }
  }

  function makeUser(session: Session, { confirmToken, ...typed }: UserRequest): object {
    credentialSteps.need(session, confirmToken)
    const login = settings().sendLoginBySms ? digitLogin() : loginOf(typed.login)
    const password = settings().sendPasswordBySms ? newPassword() : (typed.password ?? '')
    if (hasUser()) return haveClient
    const fault = loginFault(login, bank.customers) ?? passwordFault(password)
    // The same token goes back and the step stays open, so the customer can correct the input.
    // repeatedSteps finds that token in the request as well, doesn't count the step as taken, and
    // lets the same request be checked again.
    if (fault) return { ...refusal(fault), confirm: { confirmType: 'newPassword', confirmToken } }
    credentialSteps.end(confirmToken)
    return enrol(session, login, password)
  }

  function enrol(session: Session, login: string, password: string): object {
    // Checked once more because askForCredentials can call enrol directly, and a registration in
    // another session may have finished while this one waited for its code.
    if (hasUser()) return haveClient
    const { sendLoginBySms, sendPasswordBySms, selfRegistrationSignCreate, signType } = settings()
    const customer = addUser(bank, maria, { id: maria.id, login }, password)
    // With both flags on, the text has the form `логин 48213377, пароль Tarvik123456`. With one
    // flag it is just that part, and with none no SMS is sent.
    const sms = [sendLoginBySms && `логин ${login}`, sendPasswordBySms && `пароль ${password}`].filter(Boolean)
    if (sms.length > 0) sendSms(maria.phone, sms.join(', '))
    const card = emptyCard(new Date(), maria.card.slice(-4))
    addProduct(bank, customer, 'accounts', { ...emptyAccount(maria.account), cards: [{ id: card.id }] })
    addProduct(bank, customer, 'cards', {
      ...card,
      embossedName: 'MARIA KUZNETSOVA',
      cardHolderName: fullNameOf(customer),
    })
    if (!selfRegistrationSignCreate) return { result: true }
    return { result: false, confirm: signSteps.ask(session, 'clientSign', customer), signType }
  }

  routes.get('/v1/users/requisites', context =>
    context.json({
      result: true,
      list: [...described(clientFields, 'CLIENT'), ...described(strangerFields, 'NOT_CLIENT')],
    }),
  )

  routes.post('/v1/users', async context => {
    const request = await readBody(context, userRequest)
    // An empty list of requisites is still truthy and goes to identify, where no client matches
    // it. A request without the field is taken as the second step.
    return context.json((request.requisites ? identify : makeUser)(context.get('session'), request))
  })

  routes.get('/v1/logins', context =>
    context.json(
      context.req.query('orgId') === maria.id ? { numericLogin: digitLogin() } : refusal('Подбор логина невозможен'),
    ),
  )

  routes.post('/v1/users/register/createSign', async context => {
    const request = await readBody(context, signRequest)
    const { confirmToken, createSignSMSInputModel: sms, linkScratchCardInputModel: link } = request
    const delivery = request.createSignSessionKeyInputModel?.deliveryType
    const customer = signSteps.need(context.get('session'), confirmToken)
    // Both this refusal and the next come before signSteps.end, so the token still works for
    // another choice.
    if (!sms && !link && !delivery) refuse('Выберите средство подписи')
    if (link && link.cardNumber !== handedCard)
      return context.json({
        ...refusal('Такой карты ключей нет'),
        confirm: { confirmType: 'clientSign', confirmToken },
      })

    signSteps.end(confirmToken)
    // SMS with delivery 'email' gives ['sms', 'scratchCard'] and a new card. SMS alone gives
    // ['sms'] and leaves the card of keys as it is. If a handed card and a delivery come together,
    // the printed card is used.
    const keys: readonly SignType[] = link || delivery ? ['scratchCard'] : []
    customer.signTypes = sms ? ['sms', ...keys] : keys
    if (keys.length > 0) replaceCard(bank, customer, link ? printedCard(handedCard) : newKeyCard(bank))
    if (!delivery) return context.json({ result: true })
    const { number: id, ...secrets } = keySetOf(bank, customer).card
    if (delivery === 'email') sendMail(customer, `Карта № ${id}, пароль ${secrets.password}, ключи: ${secrets.keys}`)
    // With 'screen' the answer carries the password and the keys. With 'email' it has just the
    // number and the date, since the rest has gone out by mail.
    const newCard = { id, dateCreate: written(), ...(delivery === 'screen' && secrets) }
    return context.json({ result: true, newCard })
  })

  routes.post('/v1/users/notclient', async context => {
    const { fio, phone, birthDate, userName, password, captchaId } = await readBody(context, strangerRequest)
    const session = context.get('session')
    needCaptcha(bank, session, 'captchaRegEnable', captchaId)
    const login = loginOf(userName)
    // Asked twice: before a code is sent, and again after it, because meanwhile another session
    // may have taken the login or the phone number. An objection to the phone goes before one to
    // the login or password.
    const objection = () => {
      const fault = loginFault(login, bank.customers) ?? passwordFault(password)
      return refusalOfPhone(bank, phone) ?? (fault ? refusal(fault) : undefined)
    }
    const register = () => {
      // `Кузнецова Мария Олеговна` is read as last, first and middle name. With two words the
      // middle name is ''.
      const [lastName = '', firstName = '', middleName = ''] = fio.trim().split(/\s+/)
      const user = { id: bank.newId(), login, isNewcomer: true }
      addUser(bank, { lastName, firstName, middleName, phone, birthDate }, user, password)
      return { result: true }
    }
    return context.json(objection() ?? askForCode(bank, session, () => objection() ?? register()))
  })
}
