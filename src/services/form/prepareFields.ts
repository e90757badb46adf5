/*
 * Turns the fields that the server sends for one step into fields that can be drawn and checked,
 * along with their starting values. Small helpers each return a partial field, and prepareFields
 * merges these over the server's field in a fixed order, so a later one overrides an earlier one.
 * The defaults are then taken from the merged fields, before locking and the description are
 * added. Dictionary entries are read from the store during the call, so they must have been
 * fetched by then. The conversion of single values also serves the prefilling from templates,
 * payments and codes.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { parseAmount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { dateFromString, dateToString } from '@/core/utils/dates'
import { maskFormat } from '@/forms/typing/maskFormat'
import { ApiDMYFormat, DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { maskTemplates } from '@/i18n/masks/templates'
import { currencyCodes } from '@/i18n/money/currencyList'
import { localizeText } from '@/i18n/translate'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { fsgAllowedChangeType } from './formChanges'
import { isGiven, type ServiceField, type ServiceFieldDescriptor, type ServiceValidator } from './serviceFields'
import type { ServiceEntry } from './servicePaymentSlice'

export interface OpenService {
  readonly service: ServiceRecord
  readonly pageData: ServiceEntry
}

/** The field itself reads a pasted number, so the longer mask with room for one isn't needed. */
export const phoneMask = '8(999)999-99-99'

const labelled = <Item extends object>(items: readonly Item[], labelOf: (item: Item) => string) =>
  items.map(item => ({ ...item, displayName: labelOf(item) }))

const { COUNTRIES, SERVICE_REGIONS, PERSON_DOC_TYPES, ACCOUNT_TYPES, BRANCHES } = dataIds

/**
 * Fetched by loadForm before it builds the first step. A dictionary that is added to the map below
 * belongs here too.
 */
export const dictionaryData = [COUNTRIES, SERVICE_REGIONS, PERSON_DOC_TYPES, ACCOUNT_TYPES, BRANCHES] as const

/**
 * Keyed by the dictionaryName of the field. The entries are functions, so the store is read when a
 * step is prepared and not when the module loads. Document types without a code are left out.
 */
const dictionaries = new Map<string | undefined, (state: RootState) => readonly object[]>([
  ['countries', state => labelled(selectData(COUNTRIES)(state), ({ code, nameShort }) => `${code} - ${nameShort}`)],
  ['serviceRegions', state => labelled(selectData(SERVICE_REGIONS)(state), ({ name }) => name)],
  [
    'personDocTypes',
    state =>
      labelled(
        selectData(PERSON_DOC_TYPES)(state).filter(({ code }) => code),
        ({ code, name, description }) => `${code} - ${name ?? description}`,
      ),
  ],
  ['accounts/types', state => labelled(selectData(ACCOUNT_TYPES)(state), ({ fullName }) => fullName)],
  ['branches', state => labelled(selectData(BRANCHES)(state), ({ bic, name }) => `${bic} - ${name}`)],
])

/**
 * A key that is present with undefined erases what was merged before it, while a missing key
 * leaves it alone.
 */
type Changes = Partial<ServiceField>

/**
 * The first source that applies wins: a dictionary, then rows, then valueList. An unknown
 * dictionary name leaves items undefined.
 */
function choicesOf({ valueList, rows, reqType, dictionaryName, dictionaryField }: ServiceFieldDescriptor): Changes {
  if (reqType === 'dict') {
    const items = dictionaries.get(dictionaryName)?.(getState())
    return { items, attributeValue: dictionaryField ?? 'id', attributeLabel: 'displayName', keyProperty: 'id' }
  }
  if (rows) return { items: rows, attributeValue: 'id', attributeValues: 'values' }
  return valueList ? { items: valueList, attributeValue: 'code', attributeLabel: 'label' } : {}
}

function controlOf({ isAmount, reqType, name, placeholder, defVal, mask }: ServiceFieldDescriptor): Changes {
  if (isAmount) {
    return {
      type: 'moneyInput',
      reqType: 'money',
      currencyIso: currencyCodes.isoCode,
      label: name ?? localizeText('serviceStore/field/amount/label'),
      placeholder: placeholder ?? localizeText('common/enterAmount'),
    }
  }
  // A button's defVal is its caption. The explicit undefined removes the label that prepareFields
  // has set from the name.
  if (reqType === 'actionbutton') return { text: defVal, label: undefined }
  if (reqType === 'password') return { type: 'password' }
  return mask === maskTemplates.phoneValue8 ? { mask: phoneMask } : {}
}

function ruleOf({ type, value, message }: ServiceValidator): Changes {
  switch (type.toUpperCase()) {
    case 'REGEXP':
      // The added $ ties the pattern to the end of the text: \d{4} becomes \d{4}$, which 12345x
      // doesn't match. Without a pattern only the message is set.
      return { ...(value && { regExpr: `${value}$` }), regExprMessage: message }
    case 'MIN_VALUE':
      return { minValue: value, minValueMessage: message }
    case 'MAX_VALUE':
      return { maxValue: value, maxValueMessage: message }
    case 'MIN_LENGTH':
      return { minLen: value, minLengthMessage: message }
    case 'MAX_LENGTH':
      return { maxLen: value, maxLengthMessage: message }
    default:
      return {}
  }
}

/** In the form of a city charge only the sum and the fields that name the charge or change the form matter. */
function cityChargeRules({ onchange, isId, isAmount, reqType }: ServiceFieldDescriptor, stepHasId: boolean): Changes {
  const isTyped = fsgAllowedChangeType(reqType)
  // Only typed fields are sent on leaving. Picked ones are sent by checkFSGProceedPayment as soon
  // as they change.
  const sending: Changes = onchange ? { validateOnPay: true, ...(isTyped && { sendsOnLeave: 'change' }) } : {}
  // The order matters for a typed field with both isId and onchange: sendsOnLeave ends as
  // 'change', but validateOnPay as false.
  if (isId) return { ...(isTyped && { sendsOnLeave: 'payment' }), ...sending, mandatory: true, validateOnPay: false }
  if (isAmount && !stepHasId) return sending
  // Disabling also keeps defaultOf from giving the field a value.
  return { ...sending, notValidate: true, mandatory: false, ...(stepHasId && { readOnly: true, disabled: true }) }
}

/**
 * Returns an empty string for a missing or unreadable day, which lets a caller try another pattern
 * with ||.
 */
function dayOf(text: string | undefined, pattern: string): string {
  const day = dateFromString(text, true, pattern)
  return text && day.isValid() ? dateToString(day) : ''
}

/** Converts a value that the bank has saved or read from a code to the way its field holds it. */
export function inFieldForm(value: unknown, field: ServiceField | undefined): unknown {
  // Objects, such as a period already split into from and to, pass through unchanged, as do empty
  // text and zero.
  if (!field || !value || (typeof value !== 'string' && typeof value !== 'number')) return value
  const text = String(value)
  // Cutting to ten characters drops whatever follows the day. If that can't be read, the whole
  // text is tried with the other pattern.
  if (field.reqType === 'date') return dayOf(text.slice(0, 10), ApiDMYFormat) || dayOf(text, DATE_ONLY_FORMAT)
  if (field.reqType === 'dateRange') {
    // Text without a semicolon leaves to undefined, which isWholePeriod doesn't count as a whole
    // period.
    const [from, to] = text.split(';').map(day => dayOf(day, field.dateformat?.toUpperCase() || ApiDMYFormat))
    return { from, to }
  }
  return field.mask ? maskFormat(field.mask.toLowerCase()).show(text) : text
}

function defaultOf(field: ServiceField): unknown {
  const { reqType, defVal, disabled, isAmount } = field
  // Needs the merged field, since cityChargeRules may be what disabled it.
  if (disabled) return undefined
  if (isAmount) {
    const sum = parseAmount(defVal)
    // What the customer has paid too much is no sum to pay.
    return sum?.startsWith('-') ? undefined : sum
  }
  // A date without a default starts as an empty string, where inFieldForm would return undefined.
  return reqType === 'date' ? dayOf(defVal, DATE_ONLY_FORMAT) : inFieldForm(defVal, field)
}

/** Makes the server's fields of one step ready to be drawn and checked, and gives the values that it has put into them. */
export function prepareFields(given: readonly ServiceField[], { service, pageData }: OpenService) {
  // Looked up across the whole step, because one such field changes the rules for all the others.
  const stepHasId = given.some(({ isId }) => isId)
  const prepared = given.map((field): ServiceField => {
    const { name, comment, placeholder, valueList, validatorList = [] } = field
    return {
      ...field,
      label: name,
      placeholder: placeholder ?? (valueList ? localizeText('serviceStore/field/select/placeholder') : name),
      ...(comment && comment !== name && { hints: [comment, field.hints ?? []].flat() }),
      ...choicesOf(field),
      ...controlOf(field),
      ...(service.isFSG && cityChargeRules(field, stepHasId)),
      ...Object.assign({}, ...validatorList.map(ruleOf)),
    }
  })
  // Fields without a value keep their key here, because prefilling goes through the keys of the
  // defaults to find what it may fill.
  const defaults = prepared
    .filter(({ reqType }) => reqType !== 'actionbutton')
    .map(field => [field.id, defaultOf(field)] as const)

  // While an automatic payment is being changed, only its sum stays editable. keepsValue is worked
  // out from the field before readOnly is set, so it marks those that the server itself left open.
  const isLocked = (field: ServiceField) => pageData.changeId && service.autoPayment && !field.isAmount
  const fields = prepared.map(field =>
    isLocked(field) ? { ...field, keepsValue: !isGiven(field), readOnly: true } : field,
  )
  if (service.description) {
    // Without a label findIndex gives -1, so the description comes first, at index 0.
    const place = fields.findIndex(({ reqType }) => reqType === 'label') + 1
    fields.splice(place, 0, { id: 'description', type: 'text', isMarkup: true, value: service.description })
  }
  return { fields, defaults: Object.fromEntries(defaults) }
}
