/*
 * Moves money between two cards, each picked from the customer's own or given by its number. An
 * order comes either directly or by way of terms, where a request stores the sum under a new id
 * and the acceptance must bring that id and the same sum. Both ways end in receive, which works
 * out the two ends, checks the card data and passes the payment on with its confirmation steps.
 * The fee comes from one function everywhere, so what is shown and what is charged agree.
 */
import type { Context } from 'hono'
import * as v from 'valibot'
import { compareAmounts, multiplyAmount } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { SandboxEnv } from '../../auth/sessions'
import type { Bank } from '../../bank'
import { bankToday } from '../../bankTime'
import { optionalText, readBody, sum } from '../../body'
import type { ConfirmationStep, Customer } from '../../customer'
import { hiddenAs, masked, readNumber } from '../../payments/cardNumbers'
import { commissionOf, receivePayment } from '../../payments/servePayment'
import { serveNewTemplate } from '../../payments/transferTemplates'
import { needWallet } from '../../products/balances'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { cardsOf, credit, findHolder, isRightNumber, outsideCard } from './knownCards'
import { answers, checkAnswers, questions, termsOf } from './providerTerms'

const path = '/v1/transfers/friend'
const rightCode = '123'
/** Below this sum, in roubles, the card's bank asks for a code instead of showing its 3-D Secure page. */
const smallSum = 10

/**
 * Each way of naming a card is optional here, because endOf chooses among the id, the typed number
 * and the encrypted one.
 */
const transfer = v.object({
  from: optionalText,
  to: optionalText,
  amount: sum,
  fromNumberEncrypted: optionalText,
  toNumberEncrypted: optionalText,
  payerCardHolderName: optionalText,
  payerEmail: optionalText,
  receiverEmail: optionalText,
  sensitiveData: v.object({ expiry: v.string(), csc: v.string(), fromNumber: optionalText, toNumber: optionalText }),
})
type Transfer = v.InferOutput<typeof transfer>

const acceptance = v.object({
  intervaleTermsId: v.string(),
  sourceFieldValues: answers,
  destinationFieldValues: answers,
})

/**
 * One and a half percent, but at least 30: a sum of 1000 gives a share of 15 and so costs 30.00,
 * while 4000 costs 60. The two rules meet at 2000.
 */
function feeOf(amount: string): string {
  const share = multiplyAmount(amount, '0.015', 2)
  return compareAmounts(share, 30) > 0 ? share : '30.00'
}

/** One side of the transfer: the customer's card, if it is their own, and the number as far as the bank knows it. */
function endOf(bank: Bank, customer: Customer, side: 'from' | 'to', body: Transfer) {
  const id = body[side]
  const typed = body.sensitiveData[`${side}Number`]
  const encrypted = body[`${side}NumberEncrypted`]
  const cards = cardsOf(bank, customer)
  // An unknown id is refused at once and does not fall back on a typed number.
  const picked = id ? (cards.find(one => one.id === id) ?? refuse('Карта не найдена')) : undefined
  // The number of a picked card wins over a typed one, unless hasNumber is false or the number is
  // empty. Then, as with no picked card, it has to come from the request.
  const number = (picked?.hasNumber !== false && picked?.number) || readNumber(bank, customer, typed, encrypted)
  // A typed number may belong to one of the customer's own cards. It is found by its mask and then
  // treated just like a picked card.
  const card = picked ?? cards.find(one => one.number === masked(number))
  // Numbers that differ only in the hidden digits share one mask, so a match by mask is not
  // enough.
  if (card && !isRightNumber(card.id, number)) refuse('Скрытые цифры номера указаны неверно')
  if (card && !card.actions?.[side === 'from' ? 'canP2PFrom' : 'canP2PTo']) refuse('По этой карте перевод невозможен')
  // The balance of another bank's card is unknown, so it is not treated as a product with money.
  return { card, number, wallet: card?.isForeignBank ? undefined : card }
}

function checkCardData({ card, number }: ReturnType<typeof endOf>, { expiry, csc }: Transfer['sensitiveData']) {
  // The expiry is month and year: '1239' becomes '2039-12' and is compared as text with the
  // current month, so a card is still good in its last month. Text of another form leaves the
  // month undefined, which counts as expired.
  const [, month, year] = /^(0[1-9]|1[0-2])(\d\d)$/.exec(expiry) ?? []
  const isOver = !month || `20${year}-${month}` < bankToday().slice(0, 7)
  // The date is compared with the card's own only for a card of this bank whose date is known.
  const isOwn = !card?.expirationDate || card.isForeignBank || card.expirationDate.includes(`.${month}.20${year}`)
  // Of the cards that are not the customer's, outsideCard alone can pay. This comes first, so
  // another card is refused before its date or code is looked at.
  if (!card && number !== outsideCard) refuse('Банк, выпустивший карту, отклонил перевод')
  if (isOver || !isOwn) refuse('Срок действия карты указан неверно')
  if (csc !== rightCode) refuse('CVV/CVC указан неверно')
}

function receive(context: Context<SandboxEnv>, bank: Bank, body: Transfer) {
  const customer = context.get('customer')
  const { amount } = body
  const from = endOf(bank, customer, 'from', body)
  const to = endOf(bank, customer, 'to', body)
  checkCardData(from, body.sensitiveData)
  // Masks are compared because a picked card's number may itself be the masked one, which would
  // differ from the same number typed in full.
  if (masked(from.number) === masked(to.number)) refuse('Карта списания должна отличаться от карты получателя')
  // Looked up only when the receiving card is not the customer's own. If the bank does not know it
  // either, there is nobody to credit and execute does nothing.
  const other = to.card ? undefined : findHolder(bank, to.number)
  // For two picked cards and a sum of 9.99 the steps are 'sensitive' and 'code'. For typed cards
  // and a sum of 10 they are 'sensitive', 'commission' and 'redirect'.
  const steps: readonly ConfirmationStep[] = [
    'sensitive',
    // The page has shown the fee only where both cards were picked.
    ...(body.from && body.to ? [] : (['commission'] as const)),
    compareAmounts(amount, smallSum) < 0 ? 'code' : 'redirect',
  ]
  // Without a wallet for the source, its hidden number goes into the details instead; spreading
  // false adds nothing.
  return receivePayment(context, bank, {
    docType: DocType.friend,
    source: from.wallet,
    target: to.wallet,
    amount,
    steps,
    fee: { amount: feeOf(amount), payer: from.wallet },
    details: {
      fromType: 'card',
      toType: 'card',
      fromCurrencyIsoCode: 'RUR',
      toCurrencyIsoCode: 'RUR',
      ...(!from.wallet && hiddenAs('from', bank, customer, from.number)),
      ...hiddenAs('to', bank, customer, to.number),
      fromCardHolder: body.payerCardHolderName,
      receiptEmail: body.payerEmail,
      recipientReceiptEmail: body.receiverEmail,
    },
    execute: () => other && credit(bank, other.holder, other.card, amount, customer),
  })
}

/** The provider's side of a transfer between any two cards. */
export function cardToCardRoutes(routes: Routes, bank: Bank) {
  serveNewTemplate(routes, bank, '/v1/templates2/transfers/friend', DocType.friend)
  // Requests with a token are a step of the confirmation. An earlier route has answered them.
  routes.post('/v1/confirm/sensitive', async context => {
    const { from, amountFrom } = await readBody(context, v.object({ from: v.string(), amountFrom: sum }))
    const payer = needWallet(bank, context.get('customer'), from)
    return context.json({ result: true, ...commissionOf({ amount: feeOf(amountFrom), payer }) })
  })
  routes.post(path, async context => context.json(receive(context, bank, await readBody(context, transfer))))
  routes.post(`${path}/terms/request`, async context => {
    const { amount } = await readBody(context, transfer)
    const id = bank.newId()
    // The sum is kept to be compared at acceptance, so that terms shown for one sum cannot be used
    // for another.
    termsOf(bank, context.get('customer')).set(id, { amount, fee: feeOf(amount) })
    return context.json({ result: true, id, extra: questions })
  })
  routes.post(`${path}/terms/accept`, async context => {
    const body = await readBody(context, transfer)
    // The same body is read a second time, because each schema keeps just the keys it lists.
    const accepted = await readBody(context, acceptance)
    const terms = termsOf(bank, context.get('customer')).get(accepted.intervaleTermsId)
    // An unknown id gives undefined, which equals no sum, so it is refused with the same words as
    // a changed sum.
    if (terms?.amount !== body.amount) refuse('Условия перевода устарели. Начните заново')
    // Both sets of answers are checked before receive, so a wrong answer starts no payment.
    checkAnswers(questions.src, accepted.sourceFieldValues)
    checkAnswers(questions.dst, accepted.destinationFieldValues)
    return context.json(receive(context, bank, body))
  })
}
