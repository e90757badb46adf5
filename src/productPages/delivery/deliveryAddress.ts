import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'

export interface CourierValues
  extends Readonly<Record<'zip' | 'state' | 'place' | 'address' | 'addressAdd' | 'phone' | 'fax' | 'email', string>> {
  /** The id of the country. */
  readonly countryCode: string | null
}

/** An address as the bank takes it: with the code of its country, or not at all. */
export function inCountry(state: RootState, countryId: string | null | undefined, address: object) {
  const countryCode = selectData(dataIds.COUNTRIES)(state).find(({ id }) => id === countryId)?.code
  return countryCode ? { countryCode, ...address } : null
}

const lastTen = (phone: string | undefined) => phone?.replace(/[\s()+_-]/g, '').slice(-10) || null

export const courierAddress = (state: RootState, values: Partial<CourierValues>) =>
  inCountry(state, values.countryCode, {
    zip: values.zip,
    state: values.state,
    place: values.place,
    address: values.address,
    addressAdd: values.addressAdd || null,
    phone: lastTen(values.phone),
    fax: lastTen(values.fax),
    email: values.email || null,
  })
