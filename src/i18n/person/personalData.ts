import { serverDate } from '../dates/format'
import { ApiDMYFormat, DATE_API_FULL_FORMAT } from '../dates/patterns'
import { getDateValueFromApi, parseDateCrutch } from '../dates/read'
import { layOutInsuranceNumber } from '../masks/documents'
import { digitsOf, type MaybeText } from '../masks/normaliser'

// Personal data has one format for the server and another in fields. The server may hide parts of a value with "*".
// Such values are not converted.
const isHidden = (value: string) => value.includes('*')

/** "123-456-789 01" for the last eleven digits. With `masked` hidden digits count too. */
export function insuranceNumber(value: MaybeText, masked = false): string {
  if (!value || value.length < 11) return value ?? ''
  return layOutInsuranceNumber(digitsOf(value, masked))
}

export const formatInsuranceFromServer = (value: MaybeText): string => insuranceNumber(value, true)

export const formatInsuranceToServer = (value: MaybeText): string | null => digitsOf(value, true) || null

export const formatDateFromServer = (value: MaybeText): string => (value && isHidden(value) ? value : serverDate(value))

/** The format in which date fields keep their value. */
export function formatDateFromServForField(value: MaybeText): string {
  if (!value || isHidden(value)) return value ?? ''
  const day = getDateValueFromApi(value, false)
  return day.isValid() ? day.startOf('day').format(DATE_API_FULL_FORMAT) : ''
}

export function formatDateToServer(value: MaybeText): string | null {
  if (!value || isHidden(value)) return value || null
  const day = parseDateCrutch(value, DATE_API_FULL_FORMAT)
  return day.isValid() ? day.format(ApiDMYFormat) : null
}
