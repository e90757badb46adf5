import * as v from 'valibot'
import { Agreement } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { optionalText, readBody } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { serveRequest } from '../documents/serveRequest'
import { announce } from '../omni/crossChannel'
import { perCustomer } from '../perCustomer'
import { needWallet, type Wallet } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { ownPhones, phoneOf } from './numbers'

interface Consent {
  agreement: Agreement
  /** The product that receives the customer's transfers, and under which number. */
  link?: { readonly productId: string; readonly phone: string | undefined } | undefined
  /** Senders are offered this bank first. */
  isDefaultBank?: boolean
}

/** The ids of the customer's products, by the phone numbers that are linked to them. */
export const phoneLinksOf = perCustomer(() => new Map<string, string>())

export const consentOf = perCustomer((): Consent => ({ agreement: Agreement.Unknown }))

export const announceProducts = (bank: Bank, { id }: Customer) => announce(bank, id, ['accounts', 'cards', 'deposits'])

/** Links a phone number to a product. A product has one number, and a number one product. */
export function movePhone(bank: Bank, customer: Customer, productId: string, phone: string | undefined) {
  const links = phoneLinksOf(bank, customer)
  for (const [number, id] of links) if (id === productId) links.delete(number)
  if (phone) links.set(phone, productId)
}

export function setConsent(bank: Bank, customer: Customer, consent: Partial<Consent>) {
  Object.assign(consentOf(bank, customer), consent)
  if (consent.link?.phone) movePhone(bank, customer, consent.link.productId, consent.link.phone)
  announceProducts(bank, customer)
  // The customer's record says whether they have joined.
  if (consent.agreement) announce(bank, customer.id, ['clientInfo'])
}

/** Changes the product that receives the customer's transfers. Their number in the system stays the same. */
export const linkProduct = (bank: Bank, customer: Customer, productId: string) =>
  setConsent(bank, customer, { link: { productId, phone: consentOf(bank, customer).link?.phone } })

/** How the service history names the product of a request. */
export const targetOf = ({ id, walletType, number }: Wallet) => ({
  targetId: id,
  targetType: walletType,
  targetNumber: number,
})

/**
 * Refuses a payment without a consent, if the bank asks for one. If the consent comes with the payment,
 * returns the function that saves it.
 */
export function needConsent(bank: Bank, customer: Customer, source: Wallet, isCarried: boolean | null | undefined) {
  if (consentOf(bank, customer).agreement === Agreement.Yes) return undefined
  const isAsked = bank.configs.fpsServiceApplication?.allowApplication === true
  if (!isCarried) return isAsked ? refuse('Подтвердите согласие на переводы через СБП') : undefined
  const link = { productId: source.id, phone: phoneOf(customer) }
  return () => setConsent(bank, customer, { agreement: Agreement.Yes, link })
}

export const fpsOffers = [
  {
    id: 'fps-1',
    type: 'fpsServiceApplicationOffer',
    text: 'Банк передаст оператору СБП ваш номер телефона, имя, отчество и первую букву фамилии.',
  },
  {
    id: 'fps-2',
    type: 'fpsQrTransfer',
    text: 'Оплата проходит сразу и без комиссии. Вернуть деньги может только магазин.',
  },
  {
    id: 'fps-3',
    type: 'fpsMe2mePullCredit',
    text: 'Перевод идет между вашими счетами, открытыми на один номер телефона.',
  },
  {
    id: 'fps-4',
    type: 'fpsMe2MePullApplication',
    needApprove: true,
    text: 'Принимаю условия переводов по запросу из других банков',
  },
]

const offer = {
  needApprove: true,
  text: 'Принимаю <a href="https://tarvikbank.example/sbp">условия переводов через СБП</a>',
}

/** The customer joins the Faster Payments System, or leaves it. */
export function fpsApplicationRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/fps/serviceapp/offer', async context => {
    await readBody(context, v.object({}))
    return context.json({ result: true, ...offer })
  })
  serveRequest(routes, bank, {
    path: '/v1/fps/serviceapp',
    docType: DocType.fpsServiceApplication,
    title: 'Подключение к СБП или отключение от нее',
    body: v.object({ fpsAgreement: v.boolean(), phoneNumber: optionalText, productId: optionalText }),
    request({ fpsAgreement, phoneNumber, productId }, customer) {
      const terms = fpsAgreement ? { offer } : {}
      const model = { fpsAgreement, phoneNumber, productId, clientName: fullNameOf(customer), ...terms }
      if (!fpsAgreement) {
        if (consentOf(bank, customer).agreement !== Agreement.Yes) refuse('Переводы через СБП не подключены')
        return {
          model,
          execute: () => setConsent(bank, customer, { agreement: Agreement.No, link: undefined, isDefaultBank: false }),
        }
      }
      if (!phoneNumber || !ownPhones(bank, customer).includes(phoneNumber))
        refuse('Этот номер телефона банку неизвестен')
      const product = needWallet(bank, customer, productId)
      if (!product.actions?.canFpsLinked) refuse('На этот счет или карту переводы через СБП не зачисляются')
      const link = { productId: product.id, phone: phoneNumber }
      return {
        model,
        target: targetOf(product),
        execute: () => setConsent(bank, customer, { agreement: Agreement.Yes, link }),
      }
    },
  })
}
