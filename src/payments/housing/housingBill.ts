import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import type { FormValues } from '@/forms/state/formSlice'
import { isSMEV3Selector } from '@/forms/validation/chargeFormat'
import type { PaymentStart } from '../page/paymentPage'
import { getBaseChargeHousingData, type HousingCharge, housingAddressOf } from './housingCharge'
import { ZkuDescription, type ZkuIdentifiers } from './ZkuDescription'

export interface ZkuValues extends ZkuIdentifiers {
  /** The identifiers come from a bill. */
  readonly showFilledFields?: boolean
}

/** The bill that the address names, from the scanned code or else from the last search. */
export function findHousingCharge({ address }: PaymentStart, state: RootState): HousingCharge | undefined {
  const { chargeHousingId, fromQR } = address
  const bills: readonly HousingCharge[] = fromQR
    ? (state.paymentSingleQr.external ?? [])
    : state.charges.IP.housing.searchRequisitesResult.items
  return chargeHousingId ? bills.find(({ id }) => String(id) === chargeHousingId) : undefined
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
