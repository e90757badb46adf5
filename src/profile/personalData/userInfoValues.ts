import type { UserInfo } from '@/core/data/customer'
import { type PersonalField, personalDataBlocks } from '@/documents/personalDataBlocks'
import type { FieldCheck } from '@/forms/state/liveForm'
import type { TextKey } from '@/i18n/dictionary'
import { digitsOf } from '@/i18n/masks/normaliser'
import { formatPhoneFromServer, formatPhoneToServer } from '@/i18n/numbers/phones'
import { divisionCodePattern, formatDivisionCodeInput, unformatDivisionCode } from '@/i18n/person/divisionCode'
import {
  formatDateFromServForField,
  formatDateToServer,
  formatInsuranceFromServer,
  formatInsuranceToServer,
} from '@/i18n/person/personalData'

/** The values of the form by the names of its fields. */
export type UserInfoValues = Readonly<Record<string, string | null | undefined>>

interface Kind {
  readonly toField?: (stored: string) => string
  readonly toServer?: (typed: string) => string | null
  /** Finds a value that the customer has not finished typing. */
  readonly rule?: readonly [isUnfinished: (typed: string) => boolean, message: TextKey]
}

const hasDigits = (least: number, most: number) => (typed: string) => {
  const { length } = digitsOf(typed)
  return length >= least && length <= most
}

const kinds: Readonly<Partial<Record<NonNullable<PersonalField['kind']>, Kind>>> = {
  date: { toField: formatDateFromServForField, toServer: formatDateToServer },
  // The "+7" of an empty mask is a digit too.
  phone: {
    toField: formatPhoneFromServer,
    toServer: formatPhoneToServer,
    rule: [hasDigits(2, 10), 'user/phonePrompt'],
  },
  insurance: {
    toField: formatInsuranceFromServer,
    toServer: formatInsuranceToServer,
    rule: [hasDigits(1, 10), 'user/insuranceNumberPrompt'],
  },
  inn: { rule: [typed => typed.length < 12, 'user/innPrompt'] },
  divisionCode: {
    toField: formatDivisionCodeInput,
    toServer: unformatDivisionCode,
    rule: [typed => !divisionCodePattern.test(typed), 'user/issueUnitValidationPrompt'],
  },
}

const kindOf = ({ kind }: PersonalField): Kind => (kind && kinds[kind]) ?? {}
const allFields = personalDataBlocks.flatMap(({ fields }) => fields)

export const fieldValuesOf = (record: UserInfo): UserInfoValues =>
  Object.fromEntries(
    personalDataBlocks.flatMap(({ group, fields }) => {
      const stored: UserInfoValues = record[group] ?? {}
      return fields.map(field => [field.name, (kindOf(field).toField ?? String)(stored[field.name] ?? '')])
    }),
  )

function sentValue(field: PersonalField, values: UserInfoValues): string | null {
  const typed = values[field.name]
  return (typed && (kindOf(field).toServer ?? String)(typed)) || null
}

/** The body of the request, with all groups, whether changed or not. */
export const changeRequestOf = (values: UserInfoValues): object =>
  Object.fromEntries(
    personalDataBlocks.map(({ group, fields }) => [
      group,
      Object.fromEntries(fields.map(field => [field.name, sentValue(field, values)])),
    ]),
  )

const isChanged = (field: PersonalField, values: UserInfoValues, initial: UserInfoValues) =>
  sentValue(field, values) !== sentValue(field, initial)

/** The names of the fields that the customer has changed. */
export const changedFields = (values: UserInfoValues, initial: UserInfoValues): readonly string[] =>
  allFields.filter(field => isChanged(field, values, initial)).map(({ name }) => name)

/** The present record with what the customer has changed over it, and nothing else of the record they began with. */
export const laidOver = (present: UserInfoValues, values: UserInfoValues, began: UserInfoValues): UserInfoValues => ({
  ...present,
  ...Object.fromEntries(changedFields(values, began).map(name => [name, values[name]])),
})

export const hasChanges = (values: UserInfoValues, initial: UserInfoValues): boolean =>
  changedFields(values, initial).length > 0

/** Accepts the bank's own value unchanged, since parts of it may be hidden. */
export const checkOf =
  (field: PersonalField, initial: UserInfoValues): FieldCheck =>
  value => {
    const [isUnfinished, message] = kindOf(field).rule ?? []
    const typed = typeof value === 'string' ? value : ''
    return typed && isChanged(field, { [field.name]: typed }, initial) && isUnfinished?.(typed) ? message : undefined
  }
