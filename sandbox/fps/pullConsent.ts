/*
 * Keeps the customer's permission for other banks to take money on request, and lists the banks
 * that have it. A request is checked in full first, and its `execute` changes the stored
 * permission afterwards. The form replaces the whole set of banks, while a link adds to it.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { optionalText } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { serveRequest } from '../documents/serveRequest'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { needSource } from '../transfers/detailsTransfers'
import { findFpsBank } from './banks'
import { fpsOffers, needConsent } from './consent'

/** The banks that may take money without asking the customer, and the product that they take it from. */
const allowedOf = perCustomer(() => ({ bankIds: new Set<string>(), fromId: '' }))

export function allowPulls(bank: Bank, customer: Customer, bankIds: readonly string[], fromId: string) {
  const allowed = allowedOf(bank, customer)
  // There is one product for all banks, so a later permission also moves the earlier banks to its
  // product.
  allowed.fromId = fromId
  for (const id of bankIds) allowed.bankIds.add(id)
}

export function needOtherBank(id: string, part: 'ME2MEPULLSender' | 'ME2MEPULLReceiver') {
  const found = findFpsBank(id)
  // The bank must exist, support the asked role and not be this bank itself.
  return found?.[part] && !found.isCurrentBank ? found : refuse('Этот банк не работает с запросами через СБП')
}

export function pullConsentRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/transfers/fpsme2mepull/banks', context => {
    const { bankIds, fromId } = allowedOf(bank, context.get('customer'))
    return context.json({ result: true, list: [...bankIds].map(bankId => ({ bankId, fromId })) })
  })
  serveRequest(routes, bank, {
    path: '/v1/fps/me2meapp',
    docType: DocType.fpsMe2MePullApplication,
    title: 'Переводы по запросу из других банков',
    body: v.object({
      agreed: v.boolean(),
      fromId: optionalText,
      bankIds: v.array(v.string()),
      fpsAgreement: v.optional(v.boolean()),
      byLink: optionalText,
    }),
    request({ agreed, fromId = '', bankIds, fpsAgreement, byLink }, customer) {
      const model = { agreed, name: fullNameOf(customer) }
      // Clears only the banks. The product may stay, because the list is built from the banks and
      // is then empty.
      const withdraw = () => allowedOf(bank, customer).bankIds.clear()
      if (!agreed) return { model, execute: withdraw }
      if (bankIds.length === 0) refuse('Выберите банк')
      // Every bank is checked before anything changes, so one unsuitable id refuses the whole
      // request.
      for (const id of bankIds) needOtherBank(id, 'ME2MEPULLReceiver')
      const source = needSource(bank, customer, fromId, 'canFpsMe2MePullDebit')
      // Only the way by link deals with the consent to the system here. It is checked now, but the
      // function that came back is not called until `execute`.
      const keepConsent = byLink ? needConsent(bank, customer, source, fpsAgreement) : undefined
      const joining = keepConsent && { fpsAgreement, fpsAgreementOffer: fpsOffers[0] }
      return {
        model: { ...model, ...joining, bankIds, fromId, fromNumber: source.number, fromType: source.walletType },
        execute() {
          keepConsent?.()
          // A link names only its own bank, so the consents for other banks stay.
          if (!byLink) withdraw()
          // Must follow the withdrawal, which would otherwise clear the new banks. With A and B
          // stored, the form with B and C leaves B and C, while a link with C leaves A, B and C.
          allowPulls(bank, customer, bankIds, fromId)
        },
      }
    },
  })
}
