/*
 * Serves transfers to a phone number at another bank, together with the lookup of the recipient
 * that comes before them. A lookup remembers which number its `awId` was given for, and the
 * payment later compares the two. Unknown numbers are counted per customer, and too many of them
 * lock both the lookup and the payment for a time. The payment only checks its input and names the
 * recipient here; `throughFps` builds the order from that.
 */
import * as v from 'valibot'
import { compareAmounts, multiplyAmount, subtractAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { optionalText, readBody, sumOrZero } from '../body'
import type { Customer } from '../customer'
import { operationsOf } from '../history/ledger'
import { servePayment } from '../payments/servePayment'
import { serveNewTemplate } from '../payments/transferTemplates'
import { perCustomer } from '../perCustomer'
import { findWallet } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { findFpsBank } from './banks'
import { findSubscriber, nationalNumber, numberQuestion } from './numbers'
import { fpsOrder, newAwId, throughFps } from './throughFps'

const path = '/v1/transfers/fps'
const freeSum = 100_000
const missesToLock = 5
const lockTime = 60_000
const locked = 'Переводы через СБП приостановлены на минуту: слишком много неизвестных номеров'

/** The phone numbers that a customer has looked up, by the ids of the answers, and how many were unknown. */
const lookupsOf = perCustomer(() => ({ numbers: new Map<string, string>(), misses: 0, lockedUntil: 0 }))

/**
 * The lock ends by itself when its time passes, and the initial 0 means that there is none.
 */
const isLocked = (bank: Bank, customer: Customer) => lookupsOf(bank, customer).lockedUntil > Date.now()

function lookUp(bank: Bank, customer: Customer, phoneNumber: string) {
  // Refusing before the count means that attempts during a lock do not prolong it.
  if (isLocked(bank, customer)) refuse(locked)
  const lookups = lookupsOf(bank, customer)
  const found = findSubscriber(bank, phoneNumber)
  if (!found) {
    // The miss must be counted before `refuse`, which ends the call. A successful lookup does not
    // reset the count, so five misses lock even with good numbers between them.
    lookups.misses += 1
    // The count starts from 0 again, so after the lock the customer has another five misses.
    if (lookups.misses >= missesToLock) Object.assign(lookups, { misses: 0, lockedUntil: Date.now() + lockTime })
    refuse('Получатель с таким номером не найден в СБП')
  }
  const awId = newAwId()
  lookups.numbers.set(awId, phoneNumber)
  return {
    awId,
    bankRecipientId: found.bankId,
    recipientName: found.name,
    internalPaymentAvailable: found.card === 'active',
  }
}

function frequentBanks(bank: Bank, customer: Customer) {
  // An operation of another type, or one without a bank, gives an empty list and so drops out.
  const used = operationsOf(bank, customer).flatMap(
    ({ type, bankRecipientId }) => (type === DocType.FPS && bankRecipientId) || [],
  )
  // Banks keep the order in which they first occur: ids A, B, A give A with 2 and B with 1.
  return [...new Set(used)].map(bankId => ({ bankId, count: used.filter(id => id === bankId).length }))
}

/** Transfers of roubles to a phone number at another bank. */
export function fpsTransferRoutes(routes: Routes, bank: Bank) {
  routes.get(`${path}/serviceLocked`, context =>
    context.json(isLocked(bank, context.get('customer')) ? { result: true, messages: [locked] } : { result: false }),
  )
  routes.post(`${path}/checkDefaultBank`, async context => {
    const { phoneNumber } = await readBody(context, numberQuestion)
    return context.json({ result: true, ...lookUp(bank, context.get('customer'), phoneNumber) })
  })
  routes.get('/v1/tarvik/fpsBanks', context =>
    context.json({ result: true, list: frequentBanks(bank, context.get('customer')) }),
  )
  routes.put('/v1/fa/tags', async context => {
    await readBody(
      context,
      v.object({ tags: v.object({ robTag01: v.boolean(), robTag02: v.boolean(), robTag03: v.boolean() }) }),
    )
    return context.json({ result: true })
  })
  serveNewTemplate(routes, bank, '/v1/templates/transfers/fps', DocType.FPS)
  servePayment(routes, bank, {
    path,
    docType: DocType.FPS,
    body: v.object({
      ...fpsOrder.entries,
      phoneNumber: nationalNumber,
      bankRecipientId: v.string(),
      awId: v.nullish(v.string()),
      description: v.optional(v.pipe(v.string(), v.trim(), v.maxLength(140, 'Сообщение слишком длинное'))),
    }),
    fee: {
      body: v.object({ from: optionalText, amount: sumOrZero }),
      // Only the part above the free sum is charged: 110 000 gives 10 000 × 0.005 = 50, and
      // exactly 100 000 gives 0.
      of: ({ from, amount }, customer) => ({
        payer: findWallet(bank, customer, from),
        amount: compareAmounts(amount, freeSum) > 0 ? multiplyAmount(subtractAmounts(amount, freeSum), '0.005', 2) : 0,
      }),
    },
    payment(body, customer) {
      const { phoneNumber, bankRecipientId, description } = body
      if (isLocked(bank, customer)) refuse(locked)
      // An `awId` may be absent, but a given one must belong to this number. An unknown id yields
      // `undefined`, which equals no number, so it is refused too.
      if (body.awId && lookupsOf(bank, customer).numbers.get(body.awId) !== phoneNumber)
        refuse('Проверка получателя относится к другому номеру')
      const recipient = findSubscriber(bank, phoneNumber) ?? refuse('Получатель с таким номером не найден в СБП')
      // Comparing with `false` refuses two cases at once: an id that is not found gives
      // `undefined`, and this bank itself gives `true`.
      if (findFpsBank(bankRecipientId)?.isCurrentBank !== false) refuse('Банк получателя не найден')
      return throughFps(bank, customer, body, {
        details: { phoneNumber: `7${phoneNumber}`, bankRecipientId, description, recipientName: recipient.name },
        ...(recipient.declines && { declinedFor: 'Банк получателя отклонил перевод' }),
      })
    },
  })
}
