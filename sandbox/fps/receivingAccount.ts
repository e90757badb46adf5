/*
 * Lets the customer choose which product receives transfers through СБП and whether this bank is
 * their default one. Both facts live in the consent record: the link names the product and
 * isDefaultBank is a separate flag. The changes are documents, so the record is touched only in
 * their execute functions, after the checks made when the document is built.
 */
import * as v from 'valibot'
import { Agreement } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { serveRequest } from '../documents/serveRequest'
import { needWallet } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { consentOf, linkProduct, setConsent, targetOf } from './consent'
import { ownPhones } from './numbers'

const path = '/v1/transfers/fps/account'
/**
 * The same object is sent by the offer route and stored in the document model, so the signed
 * document holds the text that the customer was shown.
 */
const offer = { needApprove: true, text: 'Разрешаю передать оператору СБП сведения о выбранном банке' }

/** The product that receives transfers to the customer. */
export function receivingAccountRoutes(routes: Routes, bank: Bank) {
  // The right differs by caller: canFpsLinked for the default bank, canFpsFA01 for a plain change
  // of account. A product without actions has neither and is refused.
  function needReceiver(customer: Customer, id: string, right: 'canFpsLinked' | 'canFpsFA01') {
    const product = needWallet(bank, customer, id)
    return product.actions?.[right] ? product : refuse('На этот счет или карту переводы через СБП не зачисляются')
  }
  routes.post(`${path}/offer`, async context => {
    await readBody(context, v.object({}))
    return context.json({ result: true, ...offer })
  })
  serveRequest(routes, bank, {
    path,
    docType: DocType.fpsLinkService,
    title: 'Банк по умолчанию в СБП',
    body: v.object({ phoneNumber: v.string(), productId: v.string() }),
    // Consent is checked first, then that the phone is one of the customer's own, then the
    // product. A failure at any of them stops the document before it exists.
    request({ phoneNumber: phone, productId }, customer) {
      if (consentOf(bank, customer).agreement !== Agreement.Yes) refuse('Переводы через СБП не подключены')
      if (!ownPhones(bank, customer).includes(phone)) refuse('Этот номер телефона банку неизвестен')
      return {
        model: { phoneNumber: phone, productId, offer, name: fullNameOf(customer) },
        target: targetOf(needReceiver(customer, productId, 'canFpsLinked')),
        execute: () => setConsent(bank, customer, { link: { productId, phone }, isDefaultBank: true }),
      }
    },
  })
  serveRequest(routes, bank, {
    method: 'DELETE',
    path,
    docType: DocType.fpsLinkDeleteService,
    title: 'Отказ от банка по умолчанию в СБП',
    body: v.object({ operationType: v.literal('DELETE') }),
    request: (_, customer) => ({
      model: { clientName: fullNameOf(customer) },
      // Consent is read at the moment of the check, so a change made by another document in the
      // meantime counts.
      refusal() {
        const { agreement, isDefaultBank } = consentOf(bank, customer)
        if (agreement !== Agreement.Yes) return 'Переводы через СБП не подключены'
        // Only an explicit false means already removed. An undefined flag lets the request go on.
        return isDefaultBank === false ? 'Банк по умолчанию уже удален' : undefined
      },
      // Only the flag is passed, with no new link: giving up the default bank is not a choice of
      // another account.
      execute: () => setConsent(bank, customer, { isDefaultBank: false }),
    }),
  })
  serveRequest(routes, bank, {
    path: '/v1/fpsAccountApiE',
    docType: DocType.fpsAccountApiE,
    title: 'Счет для получения переводов СБП',
    body: v.object({ productId: v.string() }),
    request: ({ productId }, customer) => ({
      model: { productId, name: fullNameOf(customer), branchName: 'Тарвикбанк' },
      target: targetOf(needReceiver(customer, productId, 'canFpsFA01')),
      // Uses linkProduct, as a pull without new consent does, and does not set isDefaultBank here.
      execute: () => linkProduct(bank, customer, productId),
    }),
  })
}
