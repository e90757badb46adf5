import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { outcomeOf } from '@/documents/charges/chargeSearch'
import type { FormValues } from '@/forms/state/formSlice'
import { isSMEV3Selector } from '@/forms/validation/chargeFormat'
import { foundNumbers } from '../foundNumbers'
import { NothingToPay } from '../page/nothingToPay'
import type { PaymentStart } from '../page/paymentPage'
import { getBaseChargeHousingData, type HousingCharge, housingAddressOf, isBeingPaid } from './housingCharge'
import { ZkuDescription, type ZkuIdentifiers } from './ZkuDescription'

export interface ZkuValues extends ZkuIdentifiers {
  /** The identifiers come from a bill. */
  readonly showFilledFields?: boolean
}

/**
 * The bill that the address names, if it does: from the scanned code or from the last search. One that this tab has
 * found is read from the register again after a reload.
 */
export async function readHousingCharge({ address }: PaymentStart): Promise<HousingCharge | undefined> {
  const { chargeHousingId, fromQR } = address
  if (!chargeHousingId) return undefined
  const { paymentSingleQr, charges } = getState()
  const known: readonly HousingCharge[] = fromQR
    ? (paymentSingleQr.external ?? [])
    : charges.IP.housing.searchRequisitesResult.items
  const bill = known.find(({ id }) => String(id) === chargeHousingId)
  if (bill) {
    foundNumbers.keep('bill', chargeHousingId, bill.payDocId)
    return bill
  }
  const payDocId = foundNumbers.get('bill', chargeHousingId)
  if (!payDocId) throw new NothingToPay('billLost')
  const data = { filter: { and: [{ column: 'apartments', op: '=', value: [{ payDocId }] }] } }
  const { charges: found } = await outcomeOf<HousingCharge>(apiClient.post('v1/uCharges/search', { data }))
  if (!found) throw new Error('The register of bills has not answered')
  const [again] = found
  if (!again) throw new NothingToPay('billLost')
  if (isBeingPaid(again)) throw new NothingToPay('paid')
  return again
}

/** The purpose with these identifiers: made from the bill, or else from what the customer has typed before them. */
export function housingPurpose(zku: ZkuIdentifiers, typed: string, bill: HousingCharge | undefined, maxLength: number) {
  const purpose = new ZkuDescription()
  purpose.maxLength = maxLength
  purpose.parts = bill?.payDocId
    ? { zku, postfix: bill.billFor, address: housingAddressOf(bill) }
    : { zku, prefix: typed.replace(/<[^<]*>.*$/s, '') }
  return purpose.getDescription()
}

/** The initial values of a form that pays the bill. `map` has the recipient under the field names of that form. */
export function billValues(charge: HousingCharge, map: FormValues, maxLength: number, state: RootState): FormValues {
  const banks = selectData(dataIds.BANKS)(state)
  const user = selectData(dataIds.USER)(state)
  const data = { charge, map, banks, user, maxDescriptionLength: maxLength }
  const values = getBaseChargeHousingData(data, isSMEV3Selector(state))
  if (!charge.payDocId) return values
  const zku: ZkuValues = { ipd: charge.payDocId, showFilledFields: true }
  return { ...values, zku, description: housingPurpose(zku, '', charge, maxLength) }
}
