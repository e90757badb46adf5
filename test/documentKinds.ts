import { requestAccount } from '@/accounts/open/accountRequest'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { sendPayment } from '@/payments/page/sendPayment'
import { paymentMyself } from '@/transfers/own/paymentMyself'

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
  {
    name: 'a new account',
    path: 'v1/accounts',
    place: 'историю обслуживания',
    fill: async () => () => requestAccount({ accountTypeId: 'savings', currencyId: '810' }),
  },
]
