/*
 * Serves transfers between a customer's own accounts in two banks, where the receiving bank asks
 * the sending one for the money. When another bank asks, the request lies in the ledger as a
 * waiting operation, and the customer asks its fee, pays it or rejects it. When this bank asks, a
 * payment is built that brings money to a wallet here. The answers share one check of the request,
 * and booking it under another status is what closes it. The demo requests go into the ledger that
 * the routes read.
 */
import * as v from 'valibot'
import { multiplyAmount } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { optionalText, readBody, sum } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { receiveDocument, senderOf } from '../documents/receiveDocument'
import { addPastOperations, book, findOperation, lacksMoney } from '../history/ledger'
import { notificationsOf } from '../messaging/notifications'
import { commissionOf, servePayment } from '../payments/servePayment'
import { serveNewTemplate } from '../payments/transferTemplates'
import { needWallet, sourceFields } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { needSource } from '../transfers/detailsTransfers'
import { findFpsBank, fpsBankIds } from './banks'
import { consentOf, linkProduct, needConsent } from './consent'
import { phoneOf } from './numbers'
import { allowPulls, needOtherBank } from './pullConsent'
import { newAwId } from './throughFps'

/** In seconds. */
export const requestLifetime = 86_400

const path = '/v1/transfers/fpsme2mepull'
const waiting = 'waiting_for_user_accept' as const
const fpsAgreement = v.nullish(v.boolean())

/** Both ends of such a transfer are the customer. */
const selfOf = (customer: Customer) => ({
  fromClient: fullNameOf(customer),
  phoneNumber: `7${phoneOf(customer) ?? ''}`,
})

/**
 * Gives the request only while it can still be answered. The type check comes first because the id
 * may belong to some other operation of the customer. The code relies on refuse not returning, so
 * after these lines the request is known to exist.
 */
function needRequest(bank: Bank, customer: Customer, docId: string) {
  const request = findOperation(bank, customer, docId)
  if (request?.type !== DocType.Me2MePullDebit) refuse('Запрос не найден')
  if (request.status !== waiting) refuse('На этот запрос уже дан ответ')
  // The stored date has no zone, so "Z" makes it read as UTC. The lifetime becomes 86 400 000 ms:
  // a request 14 hours old passes, one of 216 hours does not, and one exactly 24 hours old still
  // does.
  if (Date.now() - Date.parse(`${request.date}Z`) > requestLifetime * 1000) refuse('Время ответа на запрос истекло')
  return request
}

const answer = v.object({
  docId: v.string(),
  from: v.string(),
  autoAcceptance: v.boolean(),
  autoAcceptanceFrom: optionalText,
  fpsAgreement,
})

function serveAnswers(routes: Routes, bank: Bank) {
  // Shared by the quote and the payment, so both apply the same checks and show the same fee.
  function priced(customer: Customer, { docId, from }: v.InferOutput<typeof answer>) {
    const request = needRequest(bank, customer, docId)
    const payer = needSource(bank, customer, from, 'canFpsMe2MePullDebit')
    // The fee is half a percent of the requested sum, to two decimals: 5000.00 gives 25.00, and
    // the payer loses 5025 in all.
    return { request, payer, amount: multiplyAmount(request.amount, '0.005', 2) }
  }
  routes.post(`${path}/debit/commission`, async context =>
    context.json({ result: true, ...commissionOf(priced(context.get('customer'), await readBody(context, answer))) }),
  )
  routes.post(`${path}/debit`, async context => {
    const customer = context.get('customer')
    const body = await readBody(context, answer)
    const { docId, autoAcceptance, autoAcceptanceFrom = '' } = body
    const fee = priced(customer, body)
    const { request, payer } = fee
    // The account for later automatic payments may differ from the one that pays now. It is
    // checked before anything is signed; without autoAcceptance the value is false and adds no
    // fields to the document.
    const later = autoAcceptance && needSource(bank, customer, autoAcceptanceFrom, 'canFpsMe2MePullDebit')
    // Called here for its checks, while the function it may give back waits until execute, so an
    // unsigned order does not carry it out.
    const keepConsent = needConsent(bank, customer, payer, body.fpsAgreement)
    const paid = {
      ...request,
      ...sourceFields(payer),
      commission: commissionOf(fee),
      commissionAmount: fee.amount,
      ...(later && { autoAcceptance, autoAcceptanceFromId: later.id, autoAcceptanceFromType: later.walletType }),
      ...(keepConsent && { fpsAgreement: true }),
    }
    // The request itself becomes the transfer, so that the history shows it once.
    const order = {
      docType: DocType.Me2MePullDebit,
      model: { ...paid, docDate: written(), docType: DocType.Me2MePullDebit, from: payer.id, status: undefined },
      // Checks the request again, because two documents for it can be created before either is
      // signed. Once the first is booked, the second fails here. The money check takes the sum
      // together with the commission fields in paid.
      refusal() {
        needRequest(bank, customer, docId)
        return lacksMoney(bank, customer, [paid]) ? 'Недостаточно средств для перевода' : undefined
      },
      // The id in paid is still that of the request, so this booking moves it from waiting to
      // processed, and needRequest refuses it from then on. The date is taken anew to show when
      // the payment went through.
      execute() {
        const date = written()
        book(bank, customer, { ...paid, date, docDate: date, status: 'processed' })
        keepConsent?.()
        // Permission goes to the bank that sent this request, with the later account as the one to
        // take money from.
        if (later) allowPulls(bank, customer, [request.bankRecipientId ?? ''], later.id)
      },
    }
    return context.json(receiveDocument(bank, senderOf(context), order))
  })
  routes.post(`${path}/reject`, async context => {
    const customer = context.get('customer')
    const { docId } = await readBody(context, v.object({ docId: v.string() }))
    // needRequest runs before book, so a paid, declined or expired request cannot be turned into a
    // declined one.
    book(bank, customer, { id: needRequest(bank, customer, docId).id, status: 'declined' })
    return context.json({ result: true })
  })
}

/** Transfers that the receiving bank asks for: this bank or another one. Both accounts are the customer's. */
export function pullRoutes(routes: Routes, bank: Bank) {
  serveAnswers(routes, bank)
  serveNewTemplate(routes, bank, '/v1/templates/transfers/fpsMe2me', DocType.Me2MePullCredit)
  servePayment(routes, bank, {
    path: '/v1/transfers/fpsMe2me',
    docType: DocType.Me2MePullCredit,
    body: v.object({ amount: sum, to: optionalText, bankSenderId: v.string(), fpsAgreement }),
    payment({ amount, to, bankSenderId, ...body }, customer) {
      // Without a chosen account the money goes to the product linked in the customer's consent.
      // If there is none either, needWallet gets undefined.
      const target = needWallet(bank, customer, to ?? consentOf(bank, customer).link?.productId)
      if (!target.actions?.canFpsMe2MePullCredit) refuse('На этот счет или карту переводы через СБП не зачисляются')
      const { name } = needOtherBank(bankSenderId, 'ME2MEPULLSender')
      const keepConsent = needConsent(bank, customer, target, body.fpsAgreement)
      // The neva bank stands for a refusal by the sender: declinedFor is set and the balance stays
      // as it was, while 700 from lake adds 700. On success either the consent function runs or,
      // if there is none, the target becomes the linked product.
      return {
        target,
        amount,
        details: {
          ...selfOf(customer),
          bankSenderId,
          fromBranchName: name,
          awId: newAwId(),
          operDate: written(),
          ...(keepConsent && { fpsAgreement: true }),
        },
        ...(bankSenderId === fpsBankIds.neva && { declinedFor: 'В банке отправителя нет согласия на такие запросы' }),
        execute: keepConsent ?? (() => linkProduct(bank, customer, target.id)),
      }
    },
  })
}

/**
 * The last column is the age in hours. 14 and 15 are within the 24-hour lifetime; 24 * 9 = 216 is
 * well past it.
 */
const requests = [
  ['230201', '5000.00', fpsBankIds.lake, 14],
  ['230202', '1200.00', fpsBankIds.altai, 15],
  ['230203', '3000.00', fpsBankIds.lake, 24 * 9],
] as const

/** Adds two requests that wait for an answer, the first with a notification, and one that has expired. */
export function addPullRequests(bank: Bank, customer: Customer) {
  // Ages count back from the start of the bank, not from now, so requests grow old while the
  // sandbox runs: the first has ten hours left at the start.
  const made = requests.map(([id, amount, bankRecipientId, hoursAgo]) => ({
    id,
    amount,
    bankRecipientId,
    type: DocType.Me2MePullDebit,
    status: waiting,
    ...selfOf(customer),
    receiverName: fullNameOf(customer),
    toBranchName: findFpsBank(bankRecipientId)?.name,
    refBizId: `R${id}`,
    awId: `A000000000000000${id}`,
    fromCurrencyIsoCode: 'RUR',
    toCurrencyIsoCode: 'RUR',
    date: written(new Date(bank.startedAt.getTime() - hoursAgo * 3_600_000)),
  }))
  addPastOperations(bank, customer, made)
  // The text repeats the bank and sum of the first request by hand, so a change to that row must
  // be made here too. The doc_id leads to the request itself.
  notificationsOf(bank, customer).set('fps-pull', {
    id: 'fps-pull',
    type: 'fpsMe2MePullDebit',
    message: 'Озёрный банк запросил 5 000 ₽ для перевода на ваш счет',
    date: made[0]?.date,
    attributes: { doc_id: requests[0][0] },
  })
}
