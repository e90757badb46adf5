/*
 * Keeps the recipients that a customer trusts and lets the customer list, add, remove and check
 * them. Adding and removing go through serveRequest as documents, and the list changes only in
 * their execute. Card numbers are masked and encrypted before they reach a document or the list,
 * so looking for a card means comparing encrypted forms.
 */
import * as v from 'valibot'
import { trustedDocTypes } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { TrustedRecipient } from '@/payments/trustedRecipients'
import type { Bank } from '../bank'
import { optionalText, readBody } from '../body'
import type { Customer } from '../customer'
import { serveRequest } from '../documents/serveRequest'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import { findProvider } from '../services/providers'
import type { Routes } from '../subject'
import { attachedCard } from '../transfers/cards/knownCards'
import { hidden, isCardNumber } from './cardNumbers'

/** The customer's trusted recipients, by their ids. The bank confirms new ones later. */
export const trustedRecipientsOf = perCustomer(() => new Map<string, TrustedRecipient>())

/**
 * Used for new recipients and for the card check, so both accept the same kinds.
 */
const docTypeOperation = v.picklist(Object.values(trustedDocTypes))

const newRecipient = v.object({
  docTypeOperation,
  number: optionalText,
  name: optionalText,
  numberEncrypted: optionalText,
  inn: optionalText,
  bic: optionalText,
  serviceId: optionalText,
  productId: optionalText,
})

/** A provider is found by its id, all other recipients by their numbers. */
const namedRecipient = v.pipe(
  newRecipient,
  v.check(
    ({ docTypeOperation, number, serviceId }) =>
      Boolean(docTypeOperation === 'paymentService' ? findProvider(serviceId) : number?.trim()),
    'Укажите номер получателя',
  ),
)

/**
 * Numbers of other kinds are stored and compared just as they were typed.
 */
const cardKinds = ['transferP2P', 'transferForeignCard']
/** For these cards the bank's check answers that they may be added. */
const offeredCards = ['4000000000000002', attachedCard.whole]

const path = '/v1/transfers/trustedRecipients'

export function trustedRecipientRoutes(routes: Routes, bank: Bank) {
  const listOf = (customer: Customer) => [...trustedRecipientsOf(bank, customer).values()]
  // The result is spread over the recipient after its own fields, so that the masked number
  // replaces the typed one.
  const keptNumber = (
    customer: Customer,
    number: string | undefined,
    kind: string,
  ): Pick<TrustedRecipient, 'number' | 'numberEncrypted'> =>
    number && cardKinds.includes(kind) && isCardNumber(number) ? hidden(bank, customer, number) : { number }
  // Finds a recipient of the same kind by a typed number or a provider's id. Masked numbers would
  // not do for cards, as two cards can share their first six and last four digits. The encrypted
  // form works because hidden returns the same one each time the same customer's number comes.
  const find = (customer: Customer, typed: string | undefined, kind: string) => {
    const { number, numberEncrypted } = keptNumber(customer, typed, kind)
    return listOf(customer).find(
      known =>
        known.docTypeOperation === kind &&
        (numberEncrypted ? known.numberEncrypted === numberEncrypted : (known.serviceId ?? known.number) === number),
    )
  }

  routes.get(path, context => context.json({ result: true, list: listOf(context.get('customer')) }))
  serveRequest(routes, bank, {
    path,
    docType: DocType.trustedRecipient,
    title: 'Добавление доверенного получателя',
    body: namedRecipient,
    request: (recipient, customer) => ({
      model: { ...recipient, ...keptNumber(customer, recipient.number, recipient.docTypeOperation) },
      rows: [['Получатель', recipient.name]],
      // Looks at the list when it is called, not when the request is built. A provider is compared
      // by its id, as it may have no number.
      refusal: () =>
        find(customer, recipient.serviceId ?? recipient.number, recipient.docTypeOperation) &&
        'Получатель уже в списке доверенных',
      // The document's id becomes the recipient's id, which the DELETE path expects later. Until
      // it is confirmed, checkCard answers WAITING for it.
      execute: ({ id }) =>
        trustedRecipientsOf(bank, customer).set(id, {
          ...recipient,
          ...keptNumber(customer, recipient.number, recipient.docTypeOperation),
          id,
          confirmed: false,
        }),
    }),
  })
  serveRequest(routes, bank, {
    method: 'DELETE',
    path: `${path}/:id`,
    docType: DocType.trustedRecipient,
    title: 'Удаление доверенного получателя',
    body: v.object({}),
    // An unknown id is refused before a document is made. The recipient is read here, so the
    // document can still show it after the removal.
    request(_, customer, { id = '' }) {
      const recipient = trustedRecipientsOf(bank, customer).get(id) ?? refuse('Получатель не найден')
      return {
        model: recipient,
        rows: [['Получатель', recipient.name]],
        execute: () => trustedRecipientsOf(bank, customer).delete(id),
      }
    },
  })
  routes.post(`${path}/checkCard`, async context => {
    const asked = await readBody(context, v.object({ cardNumber: v.string(), docTypeOperation }))
    const found = find(context.get('customer'), asked.cardNumber, asked.docTypeOperation)
    // The customer's own list goes first: an offered card that was already added is answered with
    // its state there.
    if (!found && offeredCards.includes(asked.cardNumber))
      return context.json({ result: true, value: 'tarvikFakeStatus' })
    // A card that is neither listed nor offered gets an answer without a value, not an error.
    return context.json({ result: true, ...(found && { value: found.confirmed ? 'CONFIRMED' : 'WAITING' }) })
  })
}
