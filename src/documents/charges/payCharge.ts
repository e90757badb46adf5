import { addressOf } from '@/core/address'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { navigation } from '@/platform/navigation'
import type { ChargeRecord } from './chargeRecords'
import { uinChargesActions } from './uinCharges'

interface Way {
  readonly fromQR?: boolean
  readonly byFps?: boolean
}

/** Opens the budget's page for a charge that a search or a code has found. */
export function payCharge({ id }: ChargeRecord, { fromQR, byFps }: Way) {
  const query = { chargeId: id, fromQR: fromQR || undefined, fpsPay: byFps ? 1 : undefined }
  const address = addressOf('/paymentBudget', query)
  const { pathname, search } = getState().routing.location
  // The page fills itself anew only when its address changes.
  navigation.move(address === pathname + search ? addressOf('/paymentBudget', { ...query, update: null }) : address)
}

/** Reads the charges with this number from the register again. Tells the customer why there are none. */
export async function renewCharge(uin: string | undefined): Promise<readonly ChargeRecord[]> {
  const found = await whileLoading(uinChargesActions.fetchChargesFull(uin))
  if (found.length === 0) {
    const { error, outputMessages = [] } = getState().charges.UIN.searchRequisitesResult
    const otherwise = localize(error ? 'common/bankSilent' : 'payments/budget/findChargeFail')
    const text = outputMessages.length > 0 ? outputMessages : otherwise
    void popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text })
  }
  return found
}

/**
 * A declined payment has used up its check code, so the charge is searched for again, which gives a new one. `leave`
 * is called if the charge is found.
 */
export async function payChargeAgain(uin: string | undefined, leave?: () => void) {
  const [charge] = await renewCharge(uin)
  if (!charge) return
  leave?.()
  payCharge(charge, { byFps: true })
}
