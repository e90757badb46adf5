/*
 * Sends an incoming transfer back to the person it came from. The incoming operation is found in
 * the ledger and the order must agree with it, after which an outgoing payment is made with the
 * sender and receiver changed over. When that payment is carried out, the incoming operation gets
 * its id, and this link is also what stops a second return.
 */
import * as v from 'valibot'
import { compareAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { optionalText, readBody, sum } from '../body'
import { fullNameOf } from '../customer'
import { book, findOperation } from '../history/ledger'
import { receivePayment } from '../payments/servePayment'
import { needWallet } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { newAwId } from './throughFps'

const order = v.object({ from: v.string(), amount: sum, phoneNumber: v.string(), description: optionalText })

/** A transfer with an `incomingDocId` sends that incoming transfer back. Others are left to `phoneTransferRoutes`. */
export function returnRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/transfers/fps', async (context, next) => {
    // The body is read twice. The first schema asks only for the id, so a transfer that is not a
    // return is not measured against the stricter order.
    const { incomingDocId } = await readBody(context, v.object({ incomingDocId: optionalText }))
    if (!incomingDocId) return next()
    const customer = context.get('customer')
    const { from, amount, phoneNumber, description } = await readBody(context, order)
    const incoming = findOperation(bank, customer, incomingDocId)
    if (incoming?.type !== DocType.FPSIncoming) refuse('Входящий перевод не найден')
    const { toId, fromName, fromPhoneNumber, senderBankId } = incoming
    // Account, phone and sum must all match, so a part of the sum cannot be returned: 1 against
    // 1150.00 is refused.
    if (from !== toId || phoneNumber !== fromPhoneNumber || compareAmounts(amount, incoming.amount) !== 0)
      refuse('Возврат не совпадает с входящим переводом')
    // The former sender becomes the recipient: fromName fills recipientName and senderBankId fills
    // bankRecipientId.
    const payment = receivePayment(context, bank, {
      docType: DocType.FPSwithdrawDocument,
      source: needWallet(bank, customer, from),
      amount,
      details: {
        incomingDocId,
        fromName,
        fromPhoneNumber,
        senderBankId,
        description,
        awId: newAwId(),
        phoneNumber,
        recipientName: fromName,
        bankRecipientId: senderBankId,
        fromClient: fullNameOf(customer),
        fromCurrencyIsoCode: 'RUR',
      },
      // Reads the ledger again instead of using incoming, since another return may have been
      // carried out after this one was created.
      refusal: () =>
        findOperation(bank, customer, incomingDocId)?.linkedDocId ? 'Этот перевод уже возвращен' : undefined,
      // The id exists only once the payment is executed. The payment already holds incomingDocId,
      // so the two documents now name each other.
      execute: ({ id }) => void book(bank, customer, { id: incomingDocId, linkedDocId: id }),
    })
    return context.json(payment)
  })
}
