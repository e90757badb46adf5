/*
 * Builds the body of a service payment from the open form. Values pass a filter that drops the
 * client's own fields, then each one is converted by the definition of its field: dates first,
 * then the mask. The saved schedule is merged in only if it belongs to the same service, and the
 * amount is returned beside the body, unconverted. Nothing here changes the state.
 */
import { dateFromString } from '@/core/utils/dates'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { ApiDMYFormat } from '@/i18n/dates/patterns'
import { cleanMaskField } from '@/i18n/masks/templates'
import type { ServiceField, Values } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'

/**
 * The schedule is copied by these names, so its serviceId and anything else saved with it stay out
 * of the request. The Schedule type follows from the same list.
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

type SavedSchedule = Schedule & { readonly serviceId?: string | undefined }

/** The request of a payment to a provider. Fields without a value are left out of its body. */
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
  readonly periodicPayment: Readonly<Record<string, { readonly savedData: SavedSchedule | null } | undefined>>
}

interface Extra {
  readonly paymentName?: string
  readonly autoPayment?: unknown
}

const isPeriod = (value: unknown): value is { readonly from: string; readonly to: string } =>
  typeof value === 'object' && value !== null && 'from' in value && 'to' in value

/**
 * The type is compared without regard to case. A range joins both days with a semicolon:
 * 01.02.2025 and 2025-02-28 with dd.mm.yyyy give 01.02.2025;28.02.2025. For a single date the
 * midnight suffix is plain text added after formatting, so no time zone shifts the day.
 */
function withServerDates(value: unknown, { reqType, dateformat }: ServiceField): unknown {
  const kind = reqType?.toUpperCase()
  if (kind === 'DATERANGE' && isPeriod(value)) {
    const pattern = dateformat?.toUpperCase() || ApiDMYFormat
    return [value.from, value.to].map(day => dateFromString(day).format(pattern)).join(';')
  }
  return kind === 'DATE' ? `${dateFromString(String(value)).format(ApiDMYFormat)}T00:00:00.000Z` : value
}

/**
 * Empty values return early, or an empty date would be parsed as one. maskSep is compared with the
 * string 'true', not a boolean.
 */
function toServer(value: unknown, field: ServiceField): unknown {
  if (!value) return value
  const converted = withServerDates(value, field)
  return field.maskSep === 'true' && field.mask ? cleanMaskField(String(converted), field.mask) : converted
}

/** The request of the open service form, and the amount as it was typed. A template has no schedule or password. */
export function getPreparedDataForServicePayment(
  { servicePayment, periodicPayment }: ServicePaymentForms,
  forTemplate = false,
  { paymentName, autoPayment }: Extra = {},
): { readonly data: ServicePaymentRequest; readonly amount: unknown } {
  const { pageData, confirmToken, values } = servicePayment
  const { additionalFields, additionalFieldsIds, periodPaymentId } = servicePaymentFieldNames
  const fields = getUniqueValuesFromArray(servicePayment.fields, 'id')

  const fieldOf = new Map(fields.map(field => [field.id, field]))
  const isSent = (id: string) => !additionalFieldsIds.has(id) && !(forTemplate && fieldOf.get(id)?.type === 'password')
  const entered = Object.entries(values).filter(([id]) => isSent(id))
  const fieldValues = entered.map(([id, value]) => {
    // A value without a field definition is sent as it is.
    const field = fieldOf.get(id)
    return [id, field ? toServer(value, field) : value]
  })
  // If several fields are marked as amounts, the last one counts; without one the amount is
  // undefined.
  const amountField = fields.findLast(({ isAmount }) => isAmount)
  const saved = periodicPayment[periodPaymentId]?.savedData
  // The closing operand matters: if nothing is saved and the page has no serviceId either, the ids
  // compare equal, yet the result is still empty and adds nothing.
  const schedule = !forTemplate && !autoPayment && saved?.serviceId === pageData.serviceId && saved
  // The order of the spreads is a rule: paymentName comes after the schedule and so overrides the
  // saved name, while an empty one leaves it alone.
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
