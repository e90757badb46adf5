/*
 * Turns the state of an open service form into the body of its payment. The typed values lose the
 * entries that the body carries elsewhere, then go through `toServer`, which rewrites dates first
 * and strips mask characters second. The schedule comes from the separate `periodicPayment` state,
 * and the caller may add a payment name and an auto payment. Nothing is stored or sent here; the
 * caller gets the body and the amount side by side.
 */
import { dateFromString } from '@/core/utils/dates'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { ApiDMYFormat } from '@/i18n/dates/patterns'
import { cleanMaskField } from '@/i18n/masks/templates'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'

interface ServiceField {
  readonly id: string
  readonly isAmount?: boolean
  readonly reqType?: string
  readonly dateformat?: string
  readonly mask?: string
  /** The text "true" when the value travels without the mask's own characters. */
  readonly maskSep?: string
}

type Values = Readonly<Record<string, unknown>>

/**
 * Acts as a whitelist: anything else in `savedData` stays out of the body. `Schedule` derives its
 * keys from this list, so a name added here reaches both the type and the request.
 */
const scheduleFields = [
  'periodType',
  'startDate',
  'endDate',
  'isWorkDays',
  'weekPeriod',
  'monthPeriod',
  'yearPeriod',
  'minAmount',
  'lackMoneyCancel',
  'repeatPeriod',
  'paymentName',
] as const

type Schedule = { readonly [Field in (typeof scheduleFields)[number]]?: unknown }

/** What a payment to a service provider is made of; fields without a value stay out of the body. */
export interface ServicePaymentRequest extends Schedule {
  readonly serviceId: unknown
  readonly confirmToken: unknown
  readonly from: unknown
  readonly fsgChargeId: unknown
  readonly fieldValues: Values
  readonly autoPayment?: unknown
}

/** The parts of the state that hold an open service form. */
export interface ServicePaymentForms {
  readonly servicePayment: {
    readonly values: Values
    readonly fields: readonly ServiceField[]
    readonly pageData: { readonly serviceId?: unknown; readonly fsgChargeId?: unknown }
    readonly confirmToken?: unknown
  }
  readonly periodicPayment: Readonly<Record<string, { readonly savedData?: Schedule } | undefined>>
}

interface Extra {
  readonly paymentName?: string
  readonly autoPayment?: unknown
}

const isPeriod = (value: unknown): value is { readonly from: string; readonly to: string } =>
  typeof value === 'object' && value !== null && 'from' in value && 'to' in value

/**
 * A DATERANGE becomes two days joined by a semicolon, the start first. With a `dateformat` of
 * "dd.mm.yyyy", which is used as "DD.MM.YYYY", the result looks like "01.02.2024;05.02.2024". A
 * DATE gets midnight with a Z appended as plain text, so no time zone shifts the day. Other kinds,
 * and a range without both ends, pass unchanged.
 */
function withServerDates(value: unknown, { reqType, dateformat }: ServiceField): unknown {
  const kind = reqType?.toUpperCase()
  if (kind === 'DATERANGE' && isPeriod(value)) {
    const pattern = dateformat?.toUpperCase() || ApiDMYFormat
    return [value.from, value.to].map(day => dateFromString(day).format(pattern)).join(';')
  }
  return kind === 'DATE' ? `${dateFromString(String(value)).format(ApiDMYFormat)}T00:00:00.000Z` : value
}

function toServer(value: unknown, field: ServiceField): unknown {
  // Empty text, null, zero and false go out as they are; otherwise an empty date field would be
  // parsed as a date.
  if (!value) return value
  const converted = withServerDates(value, field)
  return field.maskSep === 'true' && field.mask ? cleanMaskField(String(converted), field.mask) : converted
}

/** Builds the request of the open service form, with the amount as it was typed. A template has no schedule. */
export function getPreparedDataForServicePayment(
  { servicePayment, periodicPayment }: ServicePaymentForms,
  forTemplate = false,
  { paymentName, autoPayment }: Extra = {},
): { readonly data: ServicePaymentRequest; readonly amount: unknown } {
  const { values, pageData, confirmToken } = servicePayment
  const { additionalFields, additionalFieldsIds, periodPaymentId } = servicePaymentFieldNames
  const fields = getUniqueValuesFromArray(servicePayment.fields, 'id')

  const entered = Object.entries(values).filter(([id]) => !additionalFieldsIds.has(id))
  // Values are matched to fields by id. A value without a field keeps its entered form, as nothing
  // tells how to convert it.
  const fieldOf = new Map(fields.map(field => [field.id, field]))
  const fieldValues = entered.map(([id, value]) => {
    const field = fieldOf.get(id)
    return [id, field ? toServer(value, field) : value]
  })
  // If several fields are marked as the amount, the last one counts. Its value is read from
  // `values` and not from `fieldValues`, so no mask or date conversion touches it.
  const amountField = fields.findLast(({ isAmount }) => isAmount)
  // Without saved data this is undefined and adds nothing to the body. A `paymentName` from the
  // caller is spread later and replaces the schedule's.
  const schedule = forTemplate ? undefined : periodicPayment[periodPaymentId]?.savedData
  return {
    data: {
      serviceId: pageData.serviceId,
      confirmToken,
      from: values[additionalFields.from],
      fsgChargeId: pageData.fsgChargeId,
      fieldValues: Object.fromEntries(fieldValues),
      ...(schedule && Object.fromEntries(scheduleFields.map(name => [name, schedule[name]]))),
      ...(paymentName && { paymentName }),
      ...(autoPayment ? { autoPayment } : {}),
    },
    amount: amountField && values[amountField.id],
  }
}
