/*
 * Serves the ordering of debit, credit and additional cards. The three kinds in `kinds` get the
 * same four routes: the start of the form, the offer to accept, the commission and the order
 * itself. A route finds the parent card if its path has one, takes the terms offered to that kind
 * and picks the ordered product from them. The order route then has `orderedCard` build the
 * request, adds the accepted offer to its model and passes it to `receiveRequest`. Reference lists
 * and card terms are served beside them, and credit card files are redirected to the common
 * attachments.
 */
import type { Context } from 'hono'
import type * as v from 'valibot'
import { isZero } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { SandboxEnv } from '../../auth/sessions'
import type { Bank } from '../../bank'
import { readBody } from '../../body'
import type { Customer } from '../../customer'
import { printedSum } from '../../documents/pdf'
import { receiveRequest } from '../../documents/serveRequest'
import { findWallet } from '../../products/balances'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { type Card, needCard } from '../serveCardRequest'
import {
  additionalTerms,
  blockReminders,
  cardTerms,
  cardTypes,
  type PricedTerms,
  paymentSystems,
  serviceSchemes,
} from './cardTerms'
import { cardChoice, offerChoice, orderBody } from './orderBody'
import { orderedCard, paidFrom } from './orderedCard'

/**
 * Terms with both debit and credit programs belong to both lists.
 */
const debitTerms = cardTerms.filter(({ debetProducts }) => debetProducts?.length)
const creditTerms = cardTerms.filter(({ creditProducts }) => creditProducts?.length)

/**
 * `offered` is a function because additional cards depend on the parent's currency. The other two
 * kinds ignore the parent.
 */
const kinds = [
  { base: '/v1/cards', docType: DocType.cardRequestType, title: 'Открытие карты', offered: () => debitTerms },
  {
    base: '/v1/cards/creditCard',
    docType: DocType.creditCardRequestType,
    title: 'Оформление кредитной карты',
    offered: () => creditTerms,
  },
  {
    base: '/v1/cards/:parentId/additionalCard',
    docType: DocType.cardAdditionRequestType,
    title: 'Открытие дополнительной карты',
    offered: (parent?: Card) => additionalTerms(parent?.currencyIsoCode),
  },
]

const cardKinds = [
  { id: 'DEBET', name: 'Дебетовая' },
  { id: 'VIRTUAL', name: 'Виртуальная' },
  { id: 'CREDIT', name: 'Кредитная' },
]

/**
 * Searches only the terms offered to this kind of order, so a product from another kind's list is
 * refused even though it exists.
 */
const termsOf = (offered: readonly PricedTerms[], productId: string | undefined) =>
  offered.find(({ cardProduct }) => cardProduct?.id === productId) ?? refuse('Такую карту открыть нельзя')

/** Says what a first pay takes from a product in another currency. */
function conversionOf(bank: Bank, customer: Customer, order: v.InferOutput<typeof offerChoice>): string {
  const { firstPay, firstPayFrom, cardCurrencyIsoCode: currency = 'RUR' } = order
  const payer = findWallet(bank, customer, firstPayFrom ?? undefined)
  // There is nothing to convert without a payer or a first pay, with a zero sum, or when the payer
  // already holds the card's currency. The empty text then adds nothing to the offer.
  if (!payer || !firstPay || isZero(firstPay.sum) || payer.currencyIsoCode === currency) return ''
  const { amount } = paidFrom(bank, payer, firstPay.sum, currency)
  const sums = `${printedSum(firstPay.sum, currency)} — это ${printedSum(amount, payer.currencyIsoCode)}`
  return `<p>Принимаю пересчет взноса по курсу банка на день открытия карты. Сегодня ${sums}</p>`
}

const offerOf = ({ cardProduct }: PricedTerms, conversion: string) => ({
  text: `<p>Принимаю условия выпуска и обслуживания карты «${cardProduct?.name}»</p>${conversion}`,
  needApprove: true,
})

/**
 * Leaves `price` out of the answer. The client learns it from the commission route.
 */
const listed = (terms: readonly PricedTerms[]) => ({ result: true, list: terms.map(({ price, ...shown }) => shown) })

export function orderRoutes(routes: Routes, bank: Bank) {
  // Undefined means that the path has no parent, as for debit and credit orders. Where there is
  // one, it must belong to the customer, allow additional cards and be a debit card.
  function parentOf(context: Context<SandboxEnv>): Card | undefined {
    const id = context.req.param('parentId')
    if (id === undefined) return undefined
    const parent = needCard(bank, context.get('customer'), id)
    if (!parent.actions?.canIssueDebitAdditionalCards) refuse('К этой карте дополнительную выпустить нельзя')
    return parent.isDebet ? parent : refuse('Дополнительную карту к кредитной можно заказать только в отделении')
  }

  const lists = {
    'cards/cardKinds': cardKinds,
    'cards/:parentId/cardKinds': cardKinds.filter(({ id }) => id !== 'CREDIT'),
    'cards/paymentSystemTypes': paymentSystems.map(({ id, name }) => ({ id, name })),
    'cards/cardTypes': cardTypes,
    'cards/serviceSchemes': serviceSchemes,
    cardBlockReminders: blockReminders,
  }
  for (const [name, list] of Object.entries(lists))
    routes.get(`/v1/${name}`, context => context.json({ result: true, list }))

  routes.get('/v1/cards/cardTerms', context => {
    const { openBase, openCredit } = context.req.query()
    // `openBase` wins if both are given, and with neither all terms are listed.
    return context.json(listed((openBase && debitTerms) || (openCredit && creditTerms) || cardTerms))
  })
  routes.get('/v1/cards/:parentId/addCardServiceTerms', context =>
    context.json(listed(additionalTerms(parentOf(context)?.currencyIsoCode))),
  )

  for (const { base, offered, ...name } of kinds) {
    // The parent is checked before the body is read, so a card that cannot have additional ones is
    // refused whatever product was asked for.
    const asked = async (context: Context<SandboxEnv>) =>
      termsOf(offered(parentOf(context)), (await readBody(context, cardChoice)).cardProductId)

    routes.get(`${base}/init`, context => {
      // Called only for its refusal, so that the form does not open for an unsuitable parent.
      parentOf(context)
      return context.json({ result: true, model: { delivery: { regionId: '77' } } })
    })
    routes.post(`${base}/offer`, async context => {
      const conversion = conversionOf(bank, context.get('customer'), await readBody(context, offerChoice))
      return context.json({ result: true, ...offerOf(await asked(context), conversion) })
    })
    routes.post(`${base}/commission`, async context => {
      // The price is fixed, so the lower and upper bounds are the same. Terms without a price cost
      // nothing.
      const { price = '0.00' } = await asked(context)
      return context.json({ result: true, minAmount: price, maxAmount: price, currencyIsoCode: 'RUR' })
    })
    routes.post(base, async context => {
      const order = await readBody(context, orderBody)
      const terms = await asked(context)
      const customer = context.get('customer')
      const request = orderedCard({ bank, customer, order, terms, parent: parentOf(context) })
      // The offer is worded anew from the order itself, so the request keeps the conversion as it
      // stood when the order came.
      const model = { ...request.model, offer: offerOf(terms, conversionOf(bank, customer, order)) }
      return context.json(receiveRequest(context, bank, { ...request, ...name, model }))
    })
  }
}

/** The files of a credit card's request are among the customer's uploads. */
export function creditCardFiles(files: Routes) {
  // The path is relative to the request's own. From `/v1/cards/creditCard/7/attachments/3?a=1`
  // four steps up lead to `/v1/`, which gives `/v1/attachments/3?a=1`. The query is carried over,
  // and the number of steps must change if this route's depth does.
  files.get('/v1/cards/creditCard/:id/attachments/:fileId', context =>
    context.redirect(
      `../../../../attachments/${encodeURIComponent(context.req.param('fileId'))}${new URL(context.req.url).search}`,
    ),
  )
}
