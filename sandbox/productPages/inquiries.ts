/*
 * Serves the types of certificate, the price of one and the order for it. Price and order both go
 * through askedFor, which finds the product and refuses a type that does not fit it, so the two
 * follow the same rule. The order then settles the delivery and names who pays the fee. If it is
 * to come by internet bank, its execution starts issueCertificate, which adds the file to the
 * order.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { InquiryType } from '@/productPages/inquiries/inquirySelectors'
import type { Bank } from '../bank'
import { optionalText, readBody } from '../body'
import type { Customer } from '../customer'
import { serveRequest } from '../documents/serveRequest'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { forEmbassy, issueCertificate } from './certificate'
import { deliveryFields, deliveryOrder, isByInternetBank } from './delivery'
import { needProduct } from './servedProduct'

const embassy = 'Справка на английском языке. На бумаге, с печатью банка, будет готова через два рабочих дня.'

/**
 * Ids count from 601 in this order, and feeOf knows 602 by its id, so new types belong at the end.
 * The names matter too, as certificate.ts chooses the content by them. The defaults come before
 * the type's own fields, so the last one stays hidden.
 */
const types: readonly InquiryType[] = [
  { productType: 'ACCOUNT', name: 'Об остатке на счете' },
  { productType: 'ACCOUNT', name: forEmbassy, message: embassy },
  { productType: 'CARD', name: 'О доступном остатке по карте' },
  { productType: 'CARD', name: 'О зачислениях на карту за полгода' },
  { productType: 'DEPOSIT', name: 'О начисленных процентах' },
  { productType: 'CREDIT', name: 'О задолженности по кредиту' },
  { productType: 'CREDIT', name: 'Об уплаченных процентах', message: 'Нужна для налогового вычета.' },
  { productType: 'ACCOUNT', name: 'Для нотариуса', isVisible: false },
].map((type, index) => ({ id: String(601 + index), isVisible: true, ...type }))

/**
 * Only 602, the certificate for an embassy, costs anything.
 */
const feeOf = ({ id }: InquiryType) => (id === '602' ? 300 : 0)

const question = v.object({ inquiryProductId: v.string(), inquiryTypeId: v.string() })

const order = v.object({
  ...question.entries,
  delivery: v.optional(deliveryOrder),
  commissionProductId: optionalText,
  description: v.optional(v.pipe(v.string(), v.maxLength(210))),
})

function askedFor(bank: Bank, customer: Customer, { inquiryProductId, inquiryTypeId }: v.InferOutput<typeof question>) {
  const served = needProduct(bank, customer, inquiryProductId)
  // A hidden type is still sent in the list with its flag, but here it counts as unknown, so 608
  // cannot be ordered.
  const inquiry = types.find(({ id, isVisible }) => id === inquiryTypeId && isVisible)
  // Product types are in lower case and inquiry types in upper case: 'card' becomes 'CARD', which
  // fits 604 but not 601. An unknown type gives undefined here, which equals no string, so it is
  // refused by the same comparison.
  return inquiry?.productType === served.type.toUpperCase() && served.product.actions?.canRequestInquiry
    ? { ...served, inquiry }
    : refuse('Такую справку по этому продукту заказать нельзя')
}

export function inquiryRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/inquiryTypes', context => context.json({ list: types }))

  routes.post('/v1/inquiry/commission', async context => {
    const amount = feeOf(askedFor(bank, context.get('customer'), await readBody(context, question)).inquiry)
    return context.json({ minAmount: amount, maxAmount: amount, currencyIsoCode: 'RUR' })
  })

  serveRequest(routes, bank, {
    path: '/v1/inquiry',
    docType: DocType.requestInquiryType,
    title: 'Заказ справки',
    body: order,
    request(body, customer) {
      // The price request leaves nothing behind, so the pair is checked again for the order.
      const { product, number, target, inquiry } = askedFor(bank, customer, body)
      const delivery = deliveryFields(body.delivery, {
        // Only types and branches marked for inquiries pass, which leaves internet bank, e-mail
        // and collection at a branch.
        type: type => type.useForInquiries,
        division: division => division.useForInquiries,
      })
      return {
        model: {
          inquiryProductId: product.id,
          inquiryAccountNumber: number,
          inquiryIsoCode: product.currencyIsoCode,
          inquiryTypeName: inquiry.name,
          description: body.description,
          ...delivery,
        },
        target,
        rows: [
          ['Справка', inquiry.name],
          ['Способ получения', delivery.deliveryRule],
        ],
        // Where the customer need not name the payer, the product itself pays.
        fee: { amount: feeOf(inquiry), payerId: body.commissionProductId ?? product.id },
        execute: ({ id }) => {
          // Issuing is not awaited, so the attachment turns up some time after the execution. With
          // other ways of delivery no file is made.
          if (isByInternetBank(body.delivery)) void issueCertificate(bank, customer, product.id, inquiry.name, id)
        },
      }
    },
  })
}
