import { compareAmounts, parseAmount } from '@/core/money'
import { command, handle } from '@/core/store/slice'
import type { ChargeRecord } from './chargeRecords'
import { dueSumOf } from './chargeRecords'

interface Payment {
  /** The charge's number in the register. */
  readonly supplierBillId: string | undefined
  readonly amount: string | undefined
}

/** A payment for a charge was signed. Every list that holds the charge marks it, so that nobody pays it twice. */
export const chargePaid = command<Payment>('CHARGES.PAID')

const marked =
  ({ supplierBillId, amount }: Payment) =>
  <Charge extends ChargeRecord>(charge: Charge): Charge => {
    const isPaid = supplierBillId !== undefined && charge.supplierBillId === supplierBillId
    const isWhole = compareAmounts(parseAmount(amount), dueSumOf(charge) ?? 0) >= 0
    return isPaid && isWhole ? { ...charge, isPaid: true } : charge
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
