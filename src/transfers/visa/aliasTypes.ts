/*
 * Answers questions about the types of Visa aliases and the settings that limit which products may
 * be used with them. `selectAliasTypes` gives the active types for a new choice, while
 * `findAliasType` searches the inactive ones as well, so that older links and templates can still
 * be shown. The small helpers accept an undefined type, so callers can pass on the result of a
 * search without checking it.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { visaAliasTypes } from '@/core/serverValues'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { VisaAliasType } from '@/documents/renderers/payments/visaTransfer'
import { localize, type TextLike } from '@/i18n/localize'
import { digitsOf } from '@/i18n/masks/normaliser'
import type { CurrencyRecord } from '@/i18n/money/currencyList'

type NumericCodes = readonly (string | number)[]

declare module '@/core/data/configs' {
  interface Configs {
    readonly visaInfo?: {
      /** The currencies of cards that may have an alias, and of products that may pay to one. Empty allows all. */
      readonly aliasCardCurrencies?: NumericCodes
      readonly debitCardCurrencies?: NumericCodes
      readonly serviceText?: string
      /**
       * Shown in place of the bank's own messages when an alias can't be resolved.
       */
      readonly aliasResolveErrorText?: string
      readonly showReceiverMessage?: boolean
    }
  }
}

export const selectVisaInfo = (state: RootState) => selectData(dataIds.CONFIGS)(state).visaInfo

/**
 * The codes are compared as numbers, so "10" comes after "9"; compared as texts it would come
 * before it.
 */
export const selectAliasTypes = createSelector([selectData(dataIds.ALIAS_TYPES)], types =>
  types.filter(({ active }) => active).toSorted((one, other) => Number(one.code) - Number(other.code)),
)

/** Undefined if a link or a template has a type that is no longer offered. */
export const findAliasType = (typeId: string | undefined, state: RootState) =>
  selectData(dataIds.ALIAS_TYPES)(state).find(({ id }) => String(id) === String(typeId))

/**
 * The kind of a type is told by `dataType`, not by its id or name. An undefined type is neither a
 * phone nor an e-mail.
 */
export const isPhone = (type: VisaAliasType | undefined) => type?.dataType === visaAliasTypes.PHONENUMBER
export const isEmail = (type: VisaAliasType | undefined) => type?.dataType === visaAliasTypes.EMAIL

/** The kind "STRING50" takes fifty characters. */
export const maxLengthOf = (type: VisaAliasType | undefined) => Number(digitsOf(type?.dataType)) || 255

/**
 * The name of a type is a translation key from the server. A type that is missing or has no name
 * gets the general label.
 */
export const labelOf = (type: VisaAliasType | undefined): TextLike =>
  type?.name ? localize.serverKey(type.name) : 'visaDirectService/alias'

/**
 * Settings name currencies by numeric code but products by letter code, so the list of currencies
 * translates between them. With codes [978] and a currency that has `numCode` "978" and `isoCode`
 * "EUR", only the products in EUR remain.
 */
export function inCurrencies<Product extends { readonly currencyIsoCode?: string }>(
  products: readonly Product[],
  codes: NumericCodes | undefined,
  currencies: readonly CurrencyRecord[],
): readonly Product[] {
  // Missing or empty codes mean no restriction, not that nothing is allowed.
  if (!codes?.length) return products
  // Codes may be numbers or texts, so both sides are compared as texts. A code that the currency
  // list doesn't have matches no product.
  const allowed = currencies.filter(({ numCode }) => codes.map(String).includes(String(numCode)))
  return products.filter(({ currencyIsoCode }) => allowed.some(({ isoCode }) => isoCode === currencyIsoCode))
}
