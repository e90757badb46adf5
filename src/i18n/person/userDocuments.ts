/*
 * Reads a customer's record and produces the passport line, the list of phones for a picker, and
 * the number of a document of a given kind. Much of the record may be absent, so each function
 * copes with gaps in its own way: by another text, a shorter list or undefined.
 */
import type { Customer } from '@/core/data/customer'
import { formatPhoneFromServer } from '../numbers/phones'
import { localizeText } from '../translate'
import { formatDateFromServer } from './personalData'

/** "№ 4510 123456 выдан 14.03.2015 ОВД…, код подразделения 770-001" */
export function formatPersonalDocInfo({ passport = {} }: Customer): string {
  const { passportSeries, passportNumber, passportDate, passportPlace, issueUnit } = passport
  // The order is that of the placeholders in both texts, and the division code comes last because
  // only one of them has a place for it.
  const values = [passportSeries, passportNumber, formatDateFromServer(passportDate), passportPlace]
  return issueUnit
    ? localizeText('history/clientDocumentValueWithIssueUnit', ...values, issueUnit)
    : localizeText('history/clientDocumentValue', ...values)
}

/** The customer's phones as items of a picker. */
export function getPhones(user: Customer | undefined): readonly { readonly id: string; readonly name: string }[] {
  // The set drops a second phone only if both texts are identical. The same number written in two
  // ways would stay as two items.
  const phones = new Set([user?.addInfo?.mobilePhone, user?.addInfo?.smsPhone])
  return [...phones].flatMap(phone => (phone ? { id: phone, name: formatPhoneFromServer(phone) } : []))
}

/**
 * `id` is compared with the type of the customer's passport, while `code` selects one of the other
 * documents.
 */
interface DocumentKind {
  readonly id: string
  readonly code: string
}

/** The number of the customer's document of the given kind, if the bank has it. */
export function getUserInfoValueByDocType(user?: Customer, kind?: DocumentKind): string | undefined {
  if (!user || !kind) return undefined
  const { personalIdDocType, passportSeries, passportNumber } = user.passport ?? {}
  // Both parts are required, since half a passport number is of no use. If one is absent, the
  // search goes on by `code`.
  if (personalIdDocType === kind.id && passportSeries && passportNumber) return passportSeries + passportNumber
  const numbers = new Map([
    ['12', user.migrationCard?.migrationCardNumber],
    ['14', user.addInfo?.insuranceNumber],
    ['21', user.personalData?.inn],
  ])
  // Unknown codes, absent numbers and empty strings all come out as undefined, so callers have one
  // case to check.
  return numbers.get(kind.code) || undefined
}
