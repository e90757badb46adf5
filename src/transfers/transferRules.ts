import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getStringValue } from '@/core/utils/values'
import type { ValidationRule } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { getCurrencyScale } from '@/i18n/money/currencyList'

// What the transfers in the currency of their source have in common.

export const sumRules = (currency: string | undefined, state: RootState): readonly ValidationRule[] => [
  validators.mandatoryHelper('payments/amountEmpty'),
  {
    handler: validators.amount,
    message: 'payments/amountInvalid',
    scale: getCurrencyScale(currency, selectData(dataIds.CURRENCIES)(state)),
  },
]

/** Checks a text that may stay empty. */
export const messageRules = (max: number): readonly ValidationRule[] => [
  { handler: validators.maxStringLength, max, message: ['payments/maxLength', max] },
  { handler: validators.notOnlySpaces },
]

/** Copies these fields of a template or an operation as texts for a form. */
export const textsOf = <Name extends string>(record: object, names: readonly Name[]) =>
  Object.fromEntries(names.map(name => [name, getStringValue(Reflect.get(record, name))])) as Record<Name, string>

/** Returns the id of a saved product, or "" if it isn't among the products any more. */
export const idAmong = (products: readonly { readonly id: string }[], wanted: unknown): string =>
  products.find(({ id }) => id === wanted)?.id ?? ''
