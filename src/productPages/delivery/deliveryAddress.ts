/*
 * Builds the address part of a request from a form's values, replacing the country's id with its
 * code and empty optional values with null.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'

/**
 * All lines are strings, as typed; phone numbers still have their mask.
 */
export interface CourierValues
  extends Readonly<Record<'zip' | 'state' | 'place' | 'address' | 'addressAdd' | 'phone' | 'fax' | 'email', string>> {
  /** The country's id. */
  readonly countryCode: string | null
}

/** The address for a request, with the code of its country. Null if the country is unknown. */
export function inCountry(state: RootState, countryId: string | null | undefined, address: object) {
  // The same name means two things: `countryCode` in the form is an id, in the result a code.
  const countryCode = selectData(dataIds.COUNTRIES)(state).find(({ id }) => id === countryId)?.code
  return countryCode ? { countryCode, ...address } : null
}

/**
 * "+7 (900) 000-00-00" becomes "79000000000" without its signs, and the last ten digits are
 * "9000000000". An empty number gives null.
 */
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
