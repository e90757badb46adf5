/*
 * Links a customer's phone numbers to their accounts, cards and deposits, and removes such links.
 * A free number is linked at once. A number that belongs to another product is first asked about:
 * the pending action waits in `askedOf` under a token, and the confirmation route runs it. Both
 * ways end in `setPhone`, which also keeps the link in the customer's consent in step.
 */
import { randomUUID } from 'node:crypto'
import * as v from 'valibot'
import type { Bank } from '../bank'
import { readBody } from '../body'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import { needWallet } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { consentOf, movePhone, phoneLinksOf, setConsent } from './consent'
import { numberQuestion, ownPhones } from './numbers'

/** What to do when the customer confirms a link, by the token of the question. */
const askedOf = perCustomer(() => new Map<string, () => object>())

/** Links phone numbers to the products that receive transfers to them. */
export function phoneLinkRoutes(routes: Routes, bank: Bank) {
  function setPhone(customer: Customer, productId: string, phone: string | undefined) {
    const { link } = consentOf(bank, customer)
    // The consent follows in two cases: the number it names moves to another product, or its
    // product gets a new number or loses its own. For example, if it names number N on an account
    // and N moves to a card, it then names N on the card.
    const isReceivingPhone = link && phone && link.phone === phone
    const isReceivingProduct = link?.productId === productId
    movePhone(bank, customer, productId, phone)
    setConsent(bank, customer, isReceivingPhone || isReceivingProduct ? { link: { productId, phone } } : {})
    return { result: true, messages: [phone ? 'Телефон привязан' : 'Телефон отвязан'] }
  }

  for (const kind of ['account', 'card', 'deposit'] as const) {
    const path = `/v1/${kind}s/:id/phone` as const
    const needProduct = (customer: Customer, id: string) => {
      const product = needWallet(bank, customer, id)
      // An id of another kind is refused, so a card cannot be reached through the path for
      // accounts.
      return product.walletType === kind ? product : refuse('Счет или карта не найдены')
    }
    routes.put(path, async context => {
      const customer = context.get('customer')
      const { id, actions } = needProduct(customer, context.req.param('id'))
      const { phoneNumber } = await readBody(context, numberQuestion)
      if (!actions?.canLinkToPhone) refuse('К этому продукту нельзя привязать телефон')
      if (!ownPhones(bank, customer).includes(phoneNumber)) refuse('Этот номер телефона банку неизвестен')
      const link = () => setPhone(customer, id, phoneNumber)
      // A number without a link counts as already linked here, so only one held by a different
      // product leads to the question.
      if ((phoneLinksOf(bank, customer).get(phoneNumber) ?? id) === id) return context.json(link())
      const confirmToken = randomUUID()
      // The stored function remembers the customer, product and number, so the confirmation needs
      // nothing but the token.
      askedOf(bank, customer).set(confirmToken, link)
      const messages = ['Этот номер привязан к другому вашему продукту. Перенести его сюда?']
      return context.json({ result: false, messages, confirm: { confirmToken } })
    })
    routes.delete(path, context => {
      const customer = context.get('customer')
      const { id } = needProduct(customer, context.req.param('id'))
      if (![...phoneLinksOf(bank, customer).values()].includes(id)) refuse('Телефон к этому продукту не привязан')
      return context.json(setPhone(customer, id, undefined))
    })
  }
  routes.post('/v1/confirm/phoneLink', async context => {
    const { confirmToken } = await readBody(context, v.object({ confirmToken: v.string() }))
    const asked = askedOf(bank, context.get('customer'))
    const link = asked.get(confirmToken) ?? refuse('Начните привязку заново')
    // Removed before it runs, so a token works once and a repeated confirmation is refused.
    asked.delete(confirmToken)
    return context.json(link())
  })
}
