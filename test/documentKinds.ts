import { closeAccount } from '@/accounts/close/closeAccount'
import { requestAccount } from '@/accounts/open/accountRequest'
import { sessionKeysActions } from '@/auth/sessionKeys/sessionKeysActions'
import { apiClient } from '@/core/api/apiClient'
import type { OperationDocument } from '@/documents/operationRecords'
import { recallOperation } from '@/history/recall/recall'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { sendPayment } from '@/payments/page/sendPayment'
import { paymentBudget } from '@/transfers/budget/paymentBudget'
import { paymentIndividual, paymentLegal, paymentPrivate } from '@/transfers/details/requisitesPages'
import { paymentMyself } from '@/transfers/own/paymentMyself'

import { taxAddress } from './taxAddress'

export interface DocumentKind {
  readonly name: string
  /** Where its first request goes. */
  readonly path: string
  /** Where the customer can see that the bank has it, as a warning names it. */
  readonly place: 'историю операций' | 'историю обслуживания'
  /** Fills its page, and gives the tap on its button. */
  readonly fill: () => Promise<() => unknown>
}

const payment = (name: string, page: PaymentPage, search: string): DocumentKind => ({
  name,
  path: page.path,
  place: 'историю операций',
  async fill() {
    const start = startOf(page, search)
    await fillPayment(page, start, { isOpening: true, isWanted: () => true })
    return () => sendPayment(page, start, page.form.values())
  },
})

/** Everything that a customer can sign. Each row goes through all faults of `nobodyPaysTwice.test.ts`. */
export const documentKinds: readonly DocumentKind[] = [
  payment('a transfer between own products', paymentMyself, '?from=account-6605&to=deposit-1520&amount=100'),
  payment('a transfer to a person', paymentPrivate, '?templateId=700001'),
  payment('a transfer to an entrepreneur', paymentIndividual, '?templateId=700008'),
  payment('a transfer to a company', paymentLegal, '?templateId=700003'),
  payment('a payment to the budget', paymentBudget, taxAddress),
  {
    name: 'a recall',
    path: 'v1/withdraws',
    place: 'историю обслуживания',
    async fill() {
      const { list } = await apiClient.get<{ readonly list: readonly OperationDocument[] }>('v1/operations')
      const pending = list.find(({ actions }) => actions?.canWithdraw)
      return () => pending && recallOperation(pending.id, pending, 'Ошибка в сумме')
    },
  },
  {
    name: 'a new account',
    path: 'v1/accounts',
    place: 'историю обслуживания',
    fill: async () => () => requestAccount({ accountTypeId: 'savings', currencyId: '810' }),
  },
  {
    name: 'the closing of an account',
    path: 'v1/accounts/account-2290/closed',
    place: 'историю обслуживания',
    fill: async () => () => closeAccount('account-2290', 'account-2290', {}),
  },
  {
    name: 'a new set of session keys',
    path: 'v1/sessionKeys',
    place: 'историю обслуживания',
    fill: async () => () => sessionKeysActions.createNewSessionKeys({ data: { deliveryType: 'screen' } }),
  },
]
