/*
 * Keeps each customer's trusted payees and answers questions about them. Reading returns the list,
 * checkCard reports the standing of one number, and adding is delegated to serveRequest, which
 * gets the body schema, a duplicate check and the step that stores the payee. All of them work on
 * the one map behind trustedRecipientsOf, keyed by the id that execute receives.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { TrustedRecipient } from '@/payments/trustedRecipients'
import type { Bank } from '../bank'
import { filledText, optionalText, readBody } from '../body'
import type { Customer } from '../customer'
import { serveRequest } from '../documents/serveRequest'
import { perCustomer } from '../perCustomer'
import type { Routes } from '../subject'

/** Whom a customer trusts, by their ids. The bank has yet to confirm those who are new. */
export const trustedRecipientsOf = perCustomer(() => new Map<string, TrustedRecipient>())

const docTypeOperation = v.picklist([
  'transferRubInternal',
  'transferRubExternal',
  'transferCurrInternal',
  'transferCurrExternal',
  'transferForeignCard',
  'transferP2P',
  'transferPhone',
  'transferFPS',
  'paymentService',
])

const newRecipient = v.object({
  docTypeOperation,
  number: filledText('Укажите номер получателя'),
  name: optionalText,
  numberEncrypted: optionalText,
  inn: optionalText,
  bic: optionalText,
  serviceId: optionalText,
  productId: optionalText,
})

const path = '/v1/transfers/trustedRecipients'

export function trustedRecipientRoutes(routes: Routes, bank: Bank) {
  const listOf = (customer: Customer) => [...trustedRecipientsOf(bank, customer).values()]
  // A payee is matched by number and kind of operation together, so one number may be stored for
  // transferPhone and again for transferFPS.
  const find = (customer: Customer, number: string, kind: string) =>
    listOf(customer).find(recipient => recipient.number === number && recipient.docTypeOperation === kind)

  routes.get(path, context => context.json({ result: true, list: listOf(context.get('customer')) }))
  serveRequest(routes, bank, {
    path,
    docType: DocType.trustedRecipient,
    title: 'Добавление доверенного получателя',
    body: newRecipient,
    request: (recipient, customer) => ({
      model: recipient,
      rows: [['Получатель', recipient.name]],
      // Gives the refusal text for a pair that is already stored and undefined otherwise. Being a
      // function, it looks at the list when called, not when the request is put together.
      refusal: () =>
        find(customer, recipient.number, recipient.docTypeOperation) && 'Получатель уже в списке доверенных',
      // The id and the flag follow the spread, so they win over fields of the same name, and a new
      // entry starts unconfirmed.
      execute: ({ id }) => trustedRecipientsOf(bank, customer).set(id, { ...recipient, id, confirmed: false }),
    }),
  })
  routes.post(`${path}/checkCard`, async context => {
    const asked = await readBody(context, v.object({ cardNumber: v.string(), docTypeOperation }))
    const found = find(context.get('customer'), asked.cardNumber, asked.docTypeOperation)
    // Spreading undefined adds nothing, so an unknown payee is answered without a value.
    return context.json({ result: true, ...(found && { value: found.confirmed ? 'CONFIRMED' : 'WAITING' }) })
  })
}
