/*
 * Keeps each customer's Faster Payments subscriptions in memory and serves the routes that list,
 * search, check, change and rename them. A fixed table of services is the source of the terms: a
 * scanned code is looked up there, and the terms found become the stored subscription. Joining,
 * changing and cancelling go through requestOf, which gives receiveRequest a model to show at once
 * plus `refusal` and `execute` functions that read the customer's map when they run. Renaming
 * writes to the same map directly. The demo data enters through addSubscription too, so ids have
 * one form everywhere.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { FpsSubscriptionRecord } from '@/fps/subscriptions/subscriptionRecords'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { filledText, readBody, sum } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { type BankRequest, receiveRequest } from '../documents/serveRequest'
import { addPastOperations } from '../history/ledger'
import { announce } from '../omni/crossChannel'
import { perCustomer } from '../perCustomer'
import { findWallet, type Wallet } from '../products/balances'
import { demoProducts, from } from '../products/demoProducts'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { needSource } from '../transfers/detailsTransfers'
import { fpsBankIds } from './banks'
import { fpsOffers, needConsent, targetOf } from './consent'

/**
 * Makes the service code mandatory, because the id is built from it and the check for a second
 * subscription compares it.
 */
interface Subscription extends FpsSubscriptionRecord {
  readonly toLegalId: string
}

const path = '/v1/fps/subscription'
const exists = 'Подписка на этот сервис уже оформлена'

/**
 * One pair of numbers stands for all services, and the demo payment carries it too, so a
 * subscription can't be told from another by them; toLegalId does that.
 */
export const legalIds = { toLegalInn: '7704555010', toLegalOgrn: '1157746555010' }

/**
 * Called after the map has changed, so a device that reloads on the news finds the new state.
 */
const tellDevices = (bank: Bank, customer: Customer) => announce(bank, customer.id, ['useractions'])

/**
 * A Map keeps the order of insertion, and that is the order in which the routes list
 * subscriptions.
 */
const subscriptionsOf = perCustomer(() => new Map<string, Subscription>())

/**
 * The id follows from the service code: AB1MUSIC gives "subscription-AB1MUSIC". A customer can
 * thus hold one subscription per service, and adding the same service again replaces the old entry
 * without a word. Refusing duplicates is left to the LINK request.
 */
export function addSubscription(bank: Bank, customer: Customer, terms: Omit<Subscription, 'id'>) {
  const id = `subscription-${terms.toLegalId}`
  subscriptionsOf(bank, customer).set(id, { ...legalIds, ...terms, id })
}

/** The services, with their codes. Анна subscribes to all but the first. */
const services = [
  ['AB1POOL', 'Бассейн «Волна»', 'ООО «Волна»', 'Абонемент на месяц'],
  ['AB1MUSIC', 'Музыка без рекламы', 'ООО «Нота»', 'Семейный тариф'],
  ['AB1BOOKS', 'Книжная полка', 'ООО «Переплёт»', 'Электронные книги'],
  ['AB1CLOUD', 'Облако для фото', 'АО «Хранилище»', '200 ГБ'],
  ['AB1SCOOTER', 'Самокаты', 'ООО «Колесо»', 'Поездки'],
  ['AB1WATER', 'Вода на дом', 'ООО «Родник»', 'Доставка воды'],
  ['AB1PARKING', 'Парковка у дома', 'ООО «Стоянка»', 'Место № 14'],
  ['AB1ENGLISH', 'Английский онлайн', 'ИП Белова Ирина Олеговна', 'Уроки'],
  ['AB1PRESS', 'Вечерняя газета', 'АО «Печать»', 'Электронная версия'],
  ['AB1LUNCH', 'Школьные обеды', 'ООО «Столовая № 3»', 'Питание'],
  ['AB1TAXI', 'Такси', 'ООО «Попутчик»', 'Поездки'],
  ['AB1SHELTER', 'Приют «Лапа»', 'Фонд «Лапа»', 'Ежемесячное пожертвование'],
] as const

/**
 * Turns a row of the table into the fields of a subscription, by position, so the order of the
 * columns matters. The name fills both toTspName and subscriptionServiceName; the service id is
 * the code with a suffix, as in "AB1POOL-1".
 */
const termsOf = ([toLegalId, name, toLegalName, subscriptionPurpose]: (typeof services)[number]) => ({
  toLegalId,
  toLegalName,
  ...legalIds,
  toTspName: name,
  subscriptionPurpose,
  subscriptionServiceName: name,
  subscriptionServiceId: `${toLegalId}-1`,
})

/**
 * The match is exact. Callers decide what an unknown code means: subscriptionCode answers
 * undefined, a LINK request is refused, and the cancel route answers false.
 */
const findService = (code: string) => services.find(([id]) => id === code)

/** The answer to a code that offers a subscription, or undefined for other codes. */
export function subscriptionCode(qrCode: string) {
  const service = findService(qrCode)
  if (!service) return undefined
  // The shop's name leaves the terms under toTspName and goes out as recipientName, while the
  // other terms are passed on unchanged.
  const { toTspName: recipientName, ...terms } = termsOf(service)
  return {
    doc: { qrCode, qrType: '03', bankRecipientId: fpsBankIds.lake, crc: 'AB75' },
    external: {
      ...terms,
      recipientName,
      redirectUrl: `/api/partners/page?${new URLSearchParams({ shop: recipientName })}`,
    },
  }
}

/**
 * Trimming comes before the length check, so spaces around a name don't count towards the 50
 * characters. Joining and renaming share this rule.
 */
const name = v.pipe(filledText('Укажите наименование подписки'), v.trim(), v.maxLength(50))
const paying = { productId: v.string(), limitAmount: v.optional(sum) }

/**
 * The value of applicationDocType picks the one schema that is checked, and requestOf relies on
 * the same field to know which others are present. UNLINK needs no product, since the stored
 * subscription has one.
 */
const application = v.variant('applicationDocType', [
  v.object({
    applicationDocType: v.literal('LINK'),
    qrId: v.string(),
    subscriptionName: name,
    fpsAgreement: v.optional(v.boolean()),
    ...paying,
  }),
  v.object({ applicationDocType: v.literal('CHANGE'), subscriptionId: v.string(), ...paying }),
  v.object({ applicationDocType: v.literal('UNLINK'), subscriptionId: v.string() }),
])

/**
 * Keyed by applicationDocType, so a new kind of application needs an entry here as well as a
 * schema above.
 */
const kinds = {
  LINK: { docType: DocType.FPSSubscriptionApplicationLink, title: 'Подписка СБП' },
  CHANGE: { docType: DocType.FPSSubscriptionApplicationChange, title: 'Изменение подписки СБП' },
  UNLINK: { docType: DocType.FPSSubscriptionApplicationUnlink, title: 'Отмена подписки СБП' },
} as const

/**
 * Checks that can be made now run while the request is built and refuse at once. What may change
 * before the customer signs is checked again in `refusal` and `execute`.
 */
function requestOf(bank: Bank, customer: Customer, body: v.InferOutput<typeof application>): BankRequest {
  const all = subscriptionsOf(bank, customer)
  // `id` is overwritten after the spread so that the subscription's id doesn't pass for the id of
  // the document. The product may be absent when a subscription is cancelled; then its number,
  // type and the target stay undefined.
  const shown = (terms: object, product: Wallet | undefined) => ({
    model: {
      ...terms,
      id: undefined,
      clientName: fullNameOf(customer),
      productNumber: product?.number,
      productType: product?.walletType,
    },
    target: product && targetOf(product),
  })
  if (body.applicationDocType === 'LINK') {
    const { qrId, subscriptionName, productId, limitAmount } = body
    const source = needSource(bank, customer, productId, 'canFpsTransferFrom')
    const service = findService(qrId) ?? refuse('Срок действия ссылки истек')
    const terms = { ...termsOf(service), subscriptionName, productId, limitAmount }
    // The result is a function to be called later, or nothing if there is no consent to keep. It
    // is called in `execute`, so an application that is never carried out leaves no consent
    // behind.
    const keepConsent = needConsent(bank, customer, source, body.fpsAgreement)
    const joining = keepConsent && { fpsAgreement: true, fpsAgreementOfferText: fpsOffers[0]?.text }
    return {
      ...shown({ ...terms, ...joining }, source),
      // qrId is the service code, hence the comparison with toLegalId. For the demo customer
      // AB1MUSIC is found in the map and refused, while AB1POOL passes.
      refusal: () => ([...all.values()].some(({ toLegalId }) => toLegalId === qrId) ? exists : undefined),
      execute() {
        keepConsent?.()
        // Stores `terms` without `joining`: the consent fields belong to the document, not to the
        // subscription.
        addSubscription(bank, customer, terms)
      },
    }
  }
  const { subscriptionId: id } = body
  // Looks in the map at each call, so a subscription cancelled after the application came is
  // noticed.
  const need = () => all.get(id) ?? refuse('Подписка не найдена')
  // Gives undefined while the subscription exists; otherwise need() itself refuses.
  const refusal = () => void need()
  if (body.applicationDocType === 'UNLINK')
    return {
      ...shown(need(), findWallet(bank, customer, need().productId)),
      refusal,
      execute() {
        all.delete(id)
        tellDevices(bank, customer)
      },
    }
  // Computed anew on execution, so a name changed in the meantime survives. A request without
  // limitAmount sets it to undefined and so removes the earlier limit.
  const changed = () => ({ ...need(), productId: body.productId, limitAmount: body.limitAmount })
  const source = needSource(bank, customer, body.productId, 'canFpsTransferFrom')
  return {
    ...shown(changed(), source),
    refusal,
    execute() {
      all.set(id, changed())
      tellDevices(bank, customer)
    },
  }
}

const condition = v.object({
  column: v.picklist(['toLegalId', 'subscriptionServiceId']),
  op: v.literal('='),
  value: v.string(),
})

/** Subscriptions, by which shops take money without asking the customer. */
export function subscriptionRoutes(routes: Routes, bank: Bank) {
  // Copies the values into a new array, so filtering never touches the map.
  const listOf = (customer: Customer) => [...subscriptionsOf(bank, customer).values()]
  routes.get(`${path}s`, context => context.json({ result: true, list: listOf(context.get('customer')) }))
  routes.post(`${path}s/search`, async context => {
    const { filter } = await readBody(context, v.object({ filter: v.object({ and: v.array(condition) }) }))
    // All conditions must hold. An empty `and` is true for each subscription and returns the whole
    // list.
    const list = listOf(context.get('customer')).filter(one =>
      filter.and.every(({ column, value }) => one[column] === value),
    )
    return context.json({ result: true, list })
  })
  // Code and purpose must both match. The purpose alone would not do: AB1SCOOTER and AB1TAXI share
  // "Поездки".
  routes.post(`${path}/isExist`, async context => {
    const asked = await readBody(context, v.object({ toLegalId: v.string(), subscriptionPurpose: v.string() }))
    const result = listOf(context.get('customer')).some(
      ({ toLegalId, subscriptionPurpose }) =>
        toLegalId === asked.toLegalId && subscriptionPurpose === asked.subscriptionPurpose,
    )
    return context.json({ result })
  })
  routes.post(`${path}/application`, async context => {
    const body = await readBody(context, application)
    const request = requestOf(bank, context.get('customer'), body)
    return context.json(receiveRequest(context, bank, { ...request, ...kinds[body.applicationDocType] }))
  })
  routes.post(`${path}/application/cancel`, async context => {
    const { qrId } = await readBody(context, v.object({ qrId: v.string() }))
    // Nothing is stored for a scanned code before its application, so the map stays as it is and
    // the answer depends on the code alone.
    return context.json({ result: findService(qrId) !== undefined })
  })
  routes.put(`${path}/rename`, async context => {
    const body = v.object({ subscriptionId: v.string(), subscriptionName: name })
    const { subscriptionId: id, subscriptionName } = await readBody(context, body)
    const all = subscriptionsOf(bank, context.get('customer'))
    // The lookup refuses an unknown id before `set` runs, so no entry is made for it. Setting an
    // existing key keeps its place in the list.
    all.set(id, { ...(all.get(id) ?? refuse('Подписка не найдена')), subscriptionName })
    return context.json({ result: true })
  })
}

/** Adds the demo subscriptions. The first has a name given by the customer, a limit and a past payment. */
export function addSubscriptions(bank: Bank, customer: Customer) {
  const { salaryCard } = demoProducts
  // Skips the first service, which leaves one that the customer can still join.
  const [, music, ...others] = services
  const own = { ...termsOf(music), subscriptionName: 'Музыка', limitAmount: '500.00' }
  for (const terms of [own, ...others.map(service => ({ ...termsOf(service), subscriptionName: service[1] }))])
    addSubscription(bank, customer, { ...terms, productId: salaryCard.id })
  // The payment points to its subscription by the id that addSubscription builds, so both must
  // keep the same form. It lies 51 days before the start of the bank: for a start on 30 June, on
  // 10 May.
  addPastOperations(bank, customer, [
    {
      id: '230301',
      type: DocType.FpsQr,
      amount: '269.00',
      ...from(salaryCard),
      ...legalIds,
      fromCurrencyIsoCode: 'RUR',
      toCurrencyIsoCode: 'RUR',
      fromClient: fullNameOf(customer),
      recipientName: own.toTspName,
      toLegalName: own.toLegalName,
      isPayByFpsSubscription: true,
      fpsSubscriptionId: `subscription-${own.toLegalId}`,
      fpsSubscriptionName: own.subscriptionName,
      date: written(new Date(bank.startedAt.getTime() - 51 * 86_400_000)),
    },
  ])
}
