/*
 * Builds the common part of a Faster Payments payment: checks source, limit and consent in that
 * order, then wraps the caller's own `execute` and details.
 */
import { randomBytes } from 'node:crypto'
import * as v from 'valibot'
import { compareAmounts } from '@/core/money'
import { documentSteps } from '@/core/serverValues'
import type { Bank } from '../bank'
import { sum } from '../body'
import { type Customer, fullNameOf } from '../customer'
import type { Payment } from '../payments/servePayment'
import { refuse } from '../refusal'
import { needSource } from '../transfers/detailsTransfers'
import { needConsent } from './consent'

/**
 * In roubles, and inclusive: 150000 passes, 150000.01 is refused.
 */
export const amountLimitSendInn = 150_000

/**
 * Ten random bytes make "A" and 20 hexadecimal digits.
 */
export const newAwId = () => `A${randomBytes(10).toString('hex').toUpperCase()}`

export const fpsOrder = v.object({ from: v.string(), amount: sum, fpsAgreement: v.nullish(v.boolean()) })

/** A payment through the Faster Payments System: `own` with the fields that all of them have. */
export function throughFps(
  bank: Bank,
  customer: Customer,
  { from, amount, fpsAgreement }: v.InferOutput<typeof fpsOrder>,
  own: Omit<Payment, 'amount'>,
): Payment {
  const source = needSource(bank, customer, from, 'canFpsTransferFrom')
  if (compareAmounts(amount, amountLimitSendInn) > 0) refuse('Превышена сумма одного перевода через СБП')
  const keepConsent = needConsent(bank, customer, source, fpsAgreement)
  // An id the caller has already given out is kept, so details and announcement name the same one.
  const awId = own.details?.awId ?? newAwId()
  return {
    ...own,
    source,
    amount,
    details: { ...own.details, awId, fromClient: fullNameOf(customer), ...(keepConsent && { fpsAgreement: true }) },
    codeType: 'fps',
    // Any step other than PROCESSED is announced as declined.
    announced: step => ({ awId, fpsStatus: step === documentSteps.PROCESSED ? 'IMPLEMENTED' : 'DECLINED' }),
    execute(document) {
      // Consent is stored before the caller's own step runs.
      keepConsent?.()
      own.execute?.(document)
    },
  }
}
