import { getState } from '@/core/store/store'
import { validate } from '@/forms/validation/validate'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { Embedding, PaymentPage } from '@/payments/page/paymentPage'
import { sendPayment } from '@/payments/page/sendPayment'

/** Fills a payment page as its address says, without drawing it. */
export async function openPayment(page: PaymentPage, search = '', embedding?: Embedding) {
  const start = startOf(page, search, embedding)
  await fillPayment(page, start, () => true)
  const { values } = page.form
  return {
    document: (): Readonly<Record<string, unknown>> => ({ ...page.getPaymentData(values(), getState()) }),
    /** The errors of all fields, also of those that aren't drawn. */
    errors: () => validate(page.getRules?.(values(), getState()) ?? [], values()),
    send: () => sendPayment(page, start, values()),
  }
}
