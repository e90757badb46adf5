/*
 * Checks what a customer typed into a service form against the descriptors of its fields, and
 * prepares the accepted values for the payment's document. checkValues runs each field through
 * checked, which returns the value to keep or refuses with a message for the customer. checkLimits
 * then compares a sum with a provider's bounds, and filledFieldsOf expects the map that
 * checkValues returned for the same fields. Nothing is stored here.
 */
import * as v from 'valibot'
import { type Amount, compareAmounts, parseAmount } from '@/core/money'
import type { FilledField } from '@/documents/operationRecords'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import type { ServiceFieldDescriptor as Field, ServiceValidator } from '@/services/form/serviceFields'
import { sum } from '../body'
import { countries } from '../forms/places'
import { refuse } from '../refusal'
import type { Entered } from './providerForms'

/**
 * A type other than the two named ones is compared as an amount, so a MIN_VALUE rule of 214 fails
 * "213" and passes "214".
 */
function passes({ type, value = '' }: ServiceValidator, text: string): boolean {
  if (type === 'REGEXP') return new RegExp(`${value}$`).test(text)
  return type === 'MIN_LENGTH' ? text.length >= Number(value) : compareAmounts(parseAmount(text), value) >= 0
}

const choicesOf = ({ valueList, reqType }: Field) =>
  reqType === 'dict' ? countries.map(({ code, nameRus }) => ({ code, label: nameRus })) : valueList

const formats: Readonly<Record<string, RegExp>> = { number: /^\d+$/, date: /^\d{4}-\d\d-\d\dT00:00:00\.000Z$/ }

function checked(field: Field, sent: unknown): string {
  const { name = 'Сумма платежа', reqType = '', readOnly, defVal = '', validatorList = [] } = field
  if (readOnly || reqType === 'label') return defVal
  const wrong: () => never = () => refuse(`Поле «${name}» заполнено неверно`)
  // Text of spaces only counts as empty. An optional empty field ends here as an empty string, so
  // its format, choices and validators are not tested.
  if (typeof sent !== 'string' || sent.trim() === '') return field.mandatory ? refuse(`Заполните поле «${name}»`) : ''
  if (field.isAmount) {
    const read = v.safeParse(sum, sent)
    return read.success ? read.output : wrong()
  }
  // Comparing with false matters: a type without a format, or a field without choices, gives
  // undefined and is let through. A number field refuses "12.5", because its format takes digits
  // only.
  if (formats[reqType]?.test(sent) === false || choicesOf(field)?.some(({ code }) => code === sent) === false) wrong()
  const failed = validatorList.find(rule => !passes(rule, sent))
  if (failed) return failed.message ? refuse(failed.message) : wrong()
  return sent
}

const valueFields = (fields: readonly Field[]) => fields.filter(({ reqType }) => reqType !== 'actionbutton')

/** The values that were sent for these fields. The first wrong one is refused, and unknown fields are left out. */
export const checkValues = (fields: readonly Field[], sent: Readonly<Record<string, unknown>>): Entered =>
  Object.fromEntries(valueFields(fields).map(field => [field.id, checked(field, sent[field.id])]))

/**
 * A bound that is absent or zero is not applied, and a sum equal to a bound passes: with a minimum
 * of 10, "10" is accepted and "9.99" refused.
 */
export function checkLimits(amount: string, min: Amount | undefined, max: Amount | undefined) {
  if (min && compareAmounts(amount, min) < 0) refuse(`Сумма должна быть не меньше ${min} ₽`)
  if (max && compareAmounts(amount, max) > 0) refuse(`Сумма должна быть не больше ${max} ₽`)
}

/** The fields of the form that its document shows. The sum has a row of its own, and passwords are not stored. */
export const filledFieldsOf = (fields: readonly Field[], entered: Entered): readonly FilledField[] =>
  valueFields(fields)
    .filter(({ reqType }) => reqType !== 'password')
    .map(field => {
      const { id, name = '', reqType: type, isAmount } = field
      const value = entered[id]
      const shown = id === 'phone' ? formatPhoneFromServer(value) : value
      // The label of the chosen option wins, so a country is shown by name while its code stays in
      // value. Other fields fall back to the text itself, or to the formatted number for a phone.
      const valueLabel = choicesOf(field)?.find(({ code }) => code === value)?.label ?? shown
      return { id, name, type, value, ...(!isAmount && { valueLabel }) }
    })
