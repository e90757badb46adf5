/*
 * Answers scanned links of the Faster Payments System and takes payments to the shops behind them.
 * The last part of a link picks a consent form, a subscription or a shop from a fixed table, and
 * the payment route looks up the same table again by qrCode. What a customer has paid or failed to
 * scan is kept per customer and shared by both steps: payment marks a single-use code, and
 * recognition then refuses it.
 */
import * as v from 'valibot'
import { compareAmounts } from '@/core/money'
import { documentSteps, operationKeys, qrDocTypes } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { optionalText, sum } from '../body'
import type { Customer } from '../customer'
import { servePayment } from '../payments/servePayment'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { fpsBankIds } from './banks'
import { addSubscription, legalIds, subscriptionCode } from './subscriptions'
import { fpsOrder, throughFps } from './throughFps'

interface Shop {
  readonly recipientName: string
  readonly toLegalName: string
  /**
   * A fixed price that the payment must equal. Without it the customer enters the sum.
   */
  readonly amount?: string
  readonly description?: string
  readonly redirectUrl?: string
  /**
   * Its presence means that the shop offers subscriptions; a payment that asks for one elsewhere
   * is refused.
   */
  readonly subscriptionPurpose?: string
  /** The code is for one purchase and can be paid once. */
  readonly isPaidOnce?: boolean
  /**
   * A scan fails with an offer to retry unless the scan before it has already failed.
   */
  readonly failsOnce?: boolean
}

/**
 * The key is at once the path of the link, the qrCode of the payment and the toLegalId of a
 * subscription, so all three must stay equal.
 */
const shops = new Map<string, Shop>([
  [
    'AD1COFFEE',
    {
      recipientName: 'Кофейня «Зерно»',
      toLegalName: 'ООО «Зерно»',
      amount: '450.00',
      description: 'Заказ № 118',
      redirectUrl: '/api/partners/page?shop=Кофейня&order=118',
      isPaidOnce: true,
    },
  ],
  ['AS1FLOWERS', { recipientName: 'Цветы у дома', toLegalName: 'ИП Лазарева Нина Петровна' }],
  [
    'AD1CINEMA',
    {
      recipientName: 'Кинотеатр «Луч»',
      toLegalName: 'ООО «Луч»',
      amount: '299.00',
      subscriptionPurpose: 'Фильмы на месяц',
    },
  ],
  ['AD1PHARMACY', { recipientName: 'Аптека № 5', toLegalName: 'АО «Фармация»', amount: '1240.50', failsOnce: true }],
])

const paid = 'Этот QR-код уже оплачен'

/**
 * The set paid holds only codes marked isPaidOnce; failed holds codes whose last scan timed out.
 */
const visitsOf = perCustomer(() => ({ paid: new Set<string>(), failed: new Set<string>() }))

/**
 * A failure still names its docType, and its messages go inside external.
 */
const failure = (docType: string, message: string, more?: object) => ({
  result: false,
  docType,
  external: { messages: [message], ...more },
})

/** The answer to a code of the Faster Payments System. */
export function recogniseFpsCode(bank: Bank, customer: Customer, link: URL): object {
  const { FPS_QR, FPS_AGREEMENT, FPS_ME2ME_PULL, FPS_SUBSCRIPTION } = qrDocTypes
  // Drops the leading slash: "/AD1COFFEE" becomes "AD1COFFEE", the key in the table.
  const id = link.pathname.slice(1)
  if (id === 'CONSENT')
    return { result: true, docType: FPS_AGREEMENT, doc: { applicationType: DocType.fpsServiceApplication } }
  if (id === 'PULL') {
    const doc = { applicationType: DocType.fpsMe2MePullApplication, bankId: link.searchParams.get('bank') }
    return { result: true, docType: FPS_ME2ME_PULL, doc }
  }
  // Tried before the shops, so a subscription code never reaches the table lookup.
  const subscription = subscriptionCode(id)
  if (subscription) return { result: true, docType: FPS_SUBSCRIPTION, ...subscription }
  if (id === 'AB1EXPIRED')
    return failure(FPS_SUBSCRIPTION, 'Срок действия ссылки истек', { redirectUrl: '/api/partners/page?shop=Кинотеатр' })
  const found = shops.get(id)
  if (!found) return failure(FPS_QR, 'Срок действия QR-кода истек')
  // Takes out what belongs in doc or is only for this function, because the rest of the shop is
  // sent to the client in external.
  const { isPaidOnce, failsOnce, redirectUrl, description, ...shop } = found
  const visits = visitsOf(bank, customer)
  if (visits.paid.has(id)) return failure(FPS_QR, paid)
  // On the first scan delete finds nothing and gives false, so the id is added and the scan fails.
  // On the second it gives true and the scan succeeds. The mark is then gone, so a third scan
  // fails again.
  if (failsOnce && !visits.failed.delete(id)) {
    visits.failed.add(id)
    return failure(FPS_QR, 'СБП не ответила вовремя', { retry: true, qrPayload: link.href })
  }
  // A fixed price gives qrType '02', an open one '01'. The id is written after legalIds, so it
  // decides toLegalId.
  return {
    result: true,
    docType: FPS_QR,
    doc: { qrType: shop.amount ? '02' : '01', qrCode: id, bankRecipientId: fpsBankIds.lake, redirectUrl, description },
    external: { ...shop, ...legalIds, toLegalId: id },
  }
}

const shopPayment = v.object({
  ...fpsOrder.entries,
  qrCode: v.string(),
  byLink: v.optional(v.boolean()),
  fpsSubscriptionAgreement: v.optional(v.boolean()),
  fpsSubscriptionName: optionalText,
  fpsSubscriptionLimitAmount: v.optional(sum),
})

export function shopRoutes(routes: Routes, bank: Bank) {
  servePayment(routes, bank, {
    path: '/v1/transfers/fpsQr',
    docType: DocType.FpsQr,
    body: shopPayment,
    payment(body, customer) {
      const { qrCode, byLink, fpsSubscriptionAgreement, fpsSubscriptionName, fpsSubscriptionLimitAmount } = body
      // The shop is found anew from the table, so names and price do not depend on what the client
      // sends back.
      const shop = shops.get(qrCode) ?? refuse('Срок действия QR-кода истек')
      const { recipientName, toLegalName, description } = shop
      if (shop.amount && compareAmounts(shop.amount, body.amount) !== 0)
        refuse('Сумма отличается от указанной в QR-коде')
      // Set only if the customer asked for a subscription. Left undefined, it keeps the
      // subscription fields out of the details and ends execute early.
      const purpose = fpsSubscriptionAgreement
        ? (shop.subscriptionPurpose ?? refuse('Этот магазин не оформляет подписок'))
        : undefined
      // The same object is used later in refusal and execute, so they see codes paid after this
      // document was created.
      const visits = visitsOf(bank, customer)
      return throughFps(bank, customer, body, {
        details: {
          recipientName,
          toLegalName,
          ...legalIds,
          description,
          byLink,
          toBranchName: 'Озёрный банк',
          ...(purpose && {
            fpsSubscriptionAgreement,
            fpsSubscriptionName,
            fpsSubscriptionLimitAmount,
            fpsSubscriptionPurpose: purpose,
          }),
        },
        // Stops the second of two documents for a single-use code when both were created before
        // either was paid.
        refusal: () => (visits.paid.has(qrCode) ? paid : undefined),
        execute({ id: docPaymentId }) {
          // Marked on execution, not on creation, so an abandoned document leaves the code
          // payable. Other codes are never marked and can be paid again and again.
          if (shop.isPaidOnce) visits.paid.add(qrCode)
          if (!purpose) return
          // Later charges use the product that paid this time. An omitted name or limit is passed
          // on as undefined.
          addSubscription(bank, customer, {
            toLegalId: qrCode,
            toLegalName,
            toTspName: recipientName,
            subscriptionServiceName: recipientName,
            subscriptionPurpose: purpose,
            subscriptionName: fpsSubscriptionName,
            limitAmount: fpsSubscriptionLimitAmount,
            productId: body.from,
          })
          // Announced after the subscription is added, so whoever reacts to the processed step can
          // already find it.
          bank
            .storeOf(customer.id)
            .announce(operationKeys.FPS_SUBSCRIPTION_CONTINUE, { docPaymentId, step: documentSteps.PROCESSED })
        },
      })
    },
  })
}
