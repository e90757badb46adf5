import { compareAmounts, parseAmount, subtractAmounts } from '@/core/money'
import { command, handle } from '@/core/store/slice'
import type { ChargeRecord } from './chargeRecords'
import { dueSumOf, fullSumOf } from './chargeRecords'

interface Payment {
  /** The charge's number in the register. */
  readonly supplierBillId: string | undefined
  readonly amount: string | undefined
}

/**
 * A payment for a charge was signed. Every list that holds the charge marks it, so that nobody pays it twice. After the
 * payment of a part the rest is due.
 */
export const chargePaid = command<Payment>('CHARGES.PAID')

const marked =
  ({ supplierBillId, amount }: Payment) =>
  <Charge extends ChargeRecord>(charge: Charge): Charge => {
    if (supplierBillId === undefined || charge.supplierBillId !== supplierBillId) return charge
    const paid = parseAmount(amount)
    if (compareAmounts(paid, dueSumOf(charge) ?? 0) >= 0) return { ...charge, isPaid: true }
    const { amountToPay } = charge
    return {
      ...charge,
      remainingAmount: subtractAmounts(fullSumOf(charge), paid),
      ...(amountToPay !== undefined && { amountToPay: subtractAmounts(amountToPay, paid) }),
    }
  }

handle('charges.UIN', chargePaid, (sets, payment) => ({
  searchRequisitesResult: {
    ...sets.searchRequisitesResult,
    items: sets.searchRequisitesResult.items.map(marked(payment)),
  },
  searchRequisitesResultII: {
    ...sets.searchRequisitesResultII,
    items: sets.searchRequisitesResultII.items.map(marked(payment)),
  },
}))

handle('charges.IP', chargePaid, (searches, payment) => {
  const { fines, taxes } = searches
  const fineItems = fines.searchRequisitesResult.items.map(marked(payment))
  const taxItems = taxes.searchRequisitesResult.items.map(marked(payment))
  return {
    ...searches,
    fines: { ...fines, searchRequisitesResult: { ...fines.searchRequisitesResult, items: fineItems } },
    taxes: { ...taxes, searchRequisitesResult: { ...taxes.searchRequisitesResult, items: taxItems } },
  }
})
