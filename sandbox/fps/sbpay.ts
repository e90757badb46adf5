/*
 * Keeps the accounts that a customer has linked to the payment app, in a map per customer. Linking
 * happens at once in answer to a token intent, while unlinking is a document to be signed. An
 * entry has no stored state: it counts as unlinked while an accepted unlink document names it, and
 * it disappears when that document is executed.
 */
import * as v from 'valibot'
import { fpsPayStates } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { FpsPayLink } from '@/fps/sbpay/fpsPayLinks'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { serveRequest } from '../documents/serveRequest'
import { perCustomer } from '../perCustomer'
import { findWallet, type Wallet, walletsOf } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { needSource } from '../transfers/detailsTransfers'
import { needConsent, targetOf } from './consent'

const path = '/v1/fps/pay'
const linksOf = perCustomer(() => new Map<string, FpsPayLink>())

/**
 * A card puts its own number in productNumber and the number of its account, if known, in
 * accountNumber. For other wallets the number is the account number itself.
 */
const linkOf = ({ walletType, number, paymentRequisites }: Wallet): FpsPayLink =>
  walletType === 'card'
    ? { productType: walletType, productNumber: number, accountNumber: paymentRequisites?.account }
    : { productType: walletType, accountNumber: number }

/**
 * The id follows from the product, as card-3305 gives link-card-3305, so linking the same product
 * again replaces its entry and makes no duplicate.
 */
function addLink(bank: Bank, customer: Customer, product: Wallet) {
  const linkId = `link-${product.id}`
  linksOf(bank, customer).set(linkId, { ...linkOf(product), linkId })
}

/** True from the signature of the request to unlink until it is carried out. */
const isUnlinked = ({ documents }: Bank, customer: Customer, { linkId }: FpsPayLink) =>
  documents.list.some(
    ({ customerId, status, model }) =>
      customerId === customer.id && status === 'accepted' && 'linkId' in model && model.linkId === linkId,
  )

/** Links accounts to the payment app of the Faster Payments System. */
export function sbpayRoutes(routes: Routes, bank: Bank) {
  // One set for link and cancel together, and for all customers of the bank, so an intent gets a
  // single answer, whichever comes first.
  const answered = new Set<string>()
  const intent = v.object({ tokenIntentId: v.string() })
  function takeIntent(tokenIntentId: string) {
    if (answered.has(tokenIntentId)) refuse('На этот запрос СБПэй уже дан ответ')
    answered.add(tokenIntentId)
  }

  routes.get(`${path}/getLinkedAccounts`, context => {
    const customer = context.get('customer')
    // Without the states parameter the list is empty and no link passes the filter.
    const states = context.req.query('states')?.split(',') ?? []
    const accounts = [...linksOf(bank, customer).values()].filter(link =>
      states.includes(isUnlinked(bank, customer, link) ? fpsPayStates.UNLINKED : fpsPayStates.LINKED),
    )
    return context.json({ result: true, accounts })
  })
  routes.post(`${path}/link`, async context => {
    const customer = context.get('customer')
    const body = v.object({ ...intent.entries, product: v.string(), fpsAgreement: v.optional(v.boolean()) })
    const { tokenIntentId, product, fpsAgreement } = await readBody(context, body)
    // Taken before the other checks, so an intent whose linking is refused below is used up as
    // well, and a new attempt needs a new one.
    takeIntent(tokenIntentId)
    if (tokenIntentId.startsWith('REFUSED')) refuse('СБПэй отклонил подключение счета')
    const source = needSource(bank, customer, product, 'canFpsTransferFrom')
    // Nothing is signed on this route, so the consent function is called straight away, before the
    // link is added.
    needConsent(bank, customer, source, fpsAgreement)?.()
    addLink(bank, customer, source)
    return context.json({ result: true, model: { tokenIntentChallengeValue: `${tokenIntentId}/ok` } })
  })
  routes.post(`${path}/link/cancel`, async context => {
    takeIntent((await readBody(context, intent)).tokenIntentId)
    return context.json({ result: true })
  })
  serveRequest(routes, bank, {
    path: `${path}/unlink`,
    docType: DocType.fpsPayUnlink,
    title: 'Отключение счета от СБПэй',
    body: v.object({ linkId: v.string(), comment: v.optional(v.pipe(v.string(), v.maxLength(255))) }),
    request({ linkId, comment }, customer) {
      const links = linksOf(bank, customer)
      const link = links.get(linkId) ?? refuse('Счет не подключен к СБПэй')
      // Only an accepted document blocks another. One that was created but never signed does not.
      if (isUnlinked(bank, customer, link)) refuse('Запрос на отключение уже сформирован')
      // Looks for the wallet by account number, which for a card link is the number of the account
      // behind the card. No match leaves the document without a target, but the link can still be
      // removed.
      const account = walletsOf(bank, customer).find(({ number }) => number === link.accountNumber)
      return {
        model: { linkId, comment, accountNumber: link.accountNumber, name: fullNameOf(customer) },
        target: account && targetOf(account),
        // Deleting by id does nothing if the entry is already gone; void drops the boolean that
        // delete gives.
        execute: () => void links.delete(linkId),
      }
    },
  })
}

/**
 * Fills the map directly, with no intent or consent. A product that the customer does not have is
 * passed over.
 */
export function addSbpayLinks(bank: Bank, customer: Customer) {
  for (const id of ['account-2290', 'card-3305']) {
    const product = findWallet(bank, customer, id)
    if (product) addLink(bank, customer, product)
  }
}
