import { formatPhoneFromServer } from '../numbers/phones'
import { localizeText } from '../translate'
import { formatDateFromServer } from './personalData'

interface Passport {
  readonly personalIdDocType?: string
  readonly passportSeries?: string
  readonly passportNumber?: string
  readonly passportDate?: string
  readonly passportPlace?: string
  readonly issueUnit?: string
}

/** What the customer's own record tells of his documents and phones. */
export interface DocumentedUser {
  readonly passport?: Passport
  readonly migrationCard?: { readonly migrationCardNumber?: string }
  readonly personalData?: { readonly inn?: string }
  readonly addInfo?: {
    readonly mobilePhone?: string
    readonly smsPhone?: string
    readonly insuranceNumber?: string
  }
}

/** "№ 4510 123456 выдан 14.03.2015 ОВД…, код подразделения 770-001" */
export function formatPersonalDocInfo({ passport = {} }: DocumentedUser): string {
  const { passportSeries, passportNumber, passportDate, passportPlace, issueUnit } = passport
  const values = [passportSeries, passportNumber, formatDateFromServer(passportDate), passportPlace]
  return issueUnit
    ? localizeText('history/clientDocumentValueWithIssueUnit', ...values, issueUnit)
    : localizeText('history/clientDocumentValue', ...values)
}

/** The customer's phones as items of a picker. */
export function getPhones(user: DocumentedUser | undefined): readonly { readonly id: string; readonly name: string }[] {
  const phones = new Set([user?.addInfo?.mobilePhone, user?.addInfo?.smsPhone])
  return [...phones].flatMap(phone => (phone ? { id: phone, name: formatPhoneFromServer(phone) } : []))
}

interface DocumentKind {
  readonly id: string
  readonly code: string
}

/** The number of the customer's document of one kind, when the bank knows it. */
export function getUserInfoValueByDocType(user?: DocumentedUser, kind?: DocumentKind): string | undefined {
  if (!user || !kind) return undefined
  const { personalIdDocType, passportSeries, passportNumber } = user.passport ?? {}
  if (personalIdDocType === kind.id && passportSeries && passportNumber) return passportSeries + passportNumber
  const numbers = new Map([
    ['12', user.migrationCard?.migrationCardNumber],
    ['14', user.addInfo?.insuranceNumber],
    ['21', user.personalData?.inn],
  ])
  return numbers.get(kind.code) || undefined
}
