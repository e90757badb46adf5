import { addressOf } from '@/core/address'
import { getState } from '@/core/store/store'
import { whileLoading } from '@/platform/loader/whileLoading'
import { navigation } from '@/platform/navigation'
import type { ChargeRecord } from './chargeRecords'
import { uinChargesActions } from './uinCharges'

interface Way {
  readonly fromQR?: boolean
  readonly byFps?: boolean
}

/** Opens the budget's page for a charge that a search or a code has found. */
export function payCharge({ id, supplierBillId }: ChargeRecord, { fromQR, byFps }: Way) {
  // By its number the page finds the charge again after a reload.
  const query = { chargeId: id, uip: supplierBillId, fromQR: fromQR || undefined, fpsPay: byFps ? 1 : undefined }
  const address = addressOf('/paymentBudget', query)
  const { pathname, search } = getState().routing.location
  // The page fills itself anew only when its address changes.
  navigation.move(address === pathname + search ? addressOf('/paymentBudget', { ...query, update: null }) : address)
}

/**
 * A declined payment has used up its check code, so the charge is searched for again, which gives a new one. `leave`
 * is called if the charge is found.
 */
export async function payChargeAgain(uin: string | undefined, leave?: () => void) {
  const [charge] = await whileLoading(uinChargesActions.fetchChargesFull(uin))
  if (!charge) return
  leave?.()
  payCharge(charge, { byFps: true })
}
