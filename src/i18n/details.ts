/*
 * Turns fields of server records into what the page shows: picture addresses, deposit terms,
 * postal addresses and commissions. Most wording goes through localizeText, which gives plain
 * strings, while getAppealKey hands back a key for the caller to translate. The address helper
 * also reads the list of countries from the store at the moment of the call, so a string made
 * before that list arrives does not change by itself.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type Amount, isZero } from '@/core/money'
import { getState } from '@/core/store/store'
import type { TextKey } from './dictionary'
import { formatPhoneFromServer } from './numbers/phones'
import { localizeText } from './translate'

type MaybeText = string | null | undefined

/**
 * "=" is accepted only as one or two closing characters. An empty text passes too, which is why
 * `photo` first checks that there is a picture.
 */
export const isBase64 = (text: string): boolean => text.length % 4 === 0 && /^[A-Za-z\d+/]*(=|==)?$/.test(text)

/** The `data:` address of a picture that a record holds. */
export const photo = (record: { readonly mimeType?: string; readonly photo?: string }): string | undefined =>
  record.mimeType && record.photo && isBase64(record.photo)
    ? `data:${record.mimeType};base64,${record.photo}`
    : undefined

/**
 * `termdays` counts only when `flexibleTerm` is not set; the other two count only when it is.
 */
interface DepositTerm {
  readonly flexibleTerm?: boolean
  readonly minTermDays?: number
  readonly maxTermDays?: number
  readonly termdays?: number
}

/**
 * A flexible term of 91 and 365 gives "от 91 до 365 дн."; a fixed one of 91 gives "91 дн.".
 */
export const depositTermInfo = ({ flexibleTerm, minTermDays, maxTermDays, termdays }: DepositTerm): string =>
  flexibleTerm
    ? localizeText('deposits/offer/periodRange', minTermDays, maxTermDays)
    : localizeText('deposits/offer/period', termdays)

/** When a deposit pays its interest. */
export const depositPercentTermInfo = ({ code, name }: { readonly code: string | number; readonly name: string }) =>
  localizeText.alias(
    {
      1: 'deposits/percentTerm/1',
      2: 'deposits/percentTerm/2',
      3: 'deposits/percentTerm/3',
      4: 'deposits/percentTerm/4',
      5: 'deposits/percentTerm/5',
    },
    name,
  )(code)

/**
 * Only a strict true or false picks a gendered form; null and undefined get the neutral key.
 */
export function getAppealKey(isMale: boolean | null | undefined): TextKey {
  if (isMale === true) return 'common/appealMale'
  return isMale === false ? 'common/appealFemale' : 'common/appeal'
}

/** The kind of a product in the dative case: "карте". */
export const productKindDative: (kind: MaybeText) => string = localizeText.alias({
  accounts: 'products/dative/accounts',
  credits: 'products/dative/credits',
  cards: 'products/dative/cards',
  deposits: 'products/dative/deposits',
})

/** The names under which records of different kinds keep the parts of an address, in reading order. */
const addressParts = [
  ['countryCode', 'receiverCountryCode'],
  ['zip', 'receiverZip'],
  ['region', 'state', 'receiverState'],
  ['place', 'receiverPlace'],
  ['address', 'receiverAddress'],
  ['comment', 'addressAdd', 'receiverAddressAdd'],
  ['phone', 'receiverPhone'],
  ['fax', 'receiverFax'],
  ['email', 'receiverEmail'],
] as const

/**
 * Built from the names in `addressParts`, so a name added there becomes an allowed field here.
 * This needs the `as const` above: without it the names would widen to `string`.
 */
export type DeliveryAddress = { readonly [Name in (typeof addressParts)[number][number]]?: string | null }

/** A record has the country's code, which says nothing to the customer. */
const countryName = (code: string | null | undefined) =>
  selectData(dataIds.COUNTRIES)(getState()).find(country => country.code === code)?.nameShort ??
  code?.replace(/^\d+$/, '')

/**
 * Joins the parts that are present with commas. For each part the first name with a non-empty
 * value wins: `region: ''` with `state: 'Москва'` gives "Москва". Without any parts the result is
 * an empty string.
 */
export function deliveryAddressRequisite(address: DeliveryAddress = {}): string {
  // The variables are matched by position, so they must keep the order of the rows in
  // `addressParts`.
  const [country, zip, region, place, street, comment, phone, fax, email] = addressParts.map(names =>
    names.map(name => address[name]).find(Boolean),
  )
  const numbers = [phone, fax].map(formatPhoneFromServer)
  // A country missing from the list shows its code if that has letters; a code of digits alone
  // becomes empty and is filtered out here.
  return [countryName(country), zip, region, place, street, comment, ...numbers, email].filter(Boolean).join(', ')
}

interface ServerCommission {
  readonly minAmount?: Amount | null
  readonly maxAmount?: Amount | null
  readonly currencyIsoCode?: string
  readonly link?: string | null
  readonly commissionText?: string | null
}

/**
 * The minimum is shown unless it is zero: 0 and 50 give 50, while "1.5" and 50 give "1.5". Without
 * a record there is no commission at all, rather than one with empty fields.
 */
export const commission = (record: ServerCommission | null | undefined) =>
  record
    ? {
        amount: isZero(record.minAmount) ? record.maxAmount : record.minAmount,
        currency: record.currencyIsoCode,
        tariffsUrl: record.link,
        commissionText: record.commissionText,
      }
    : undefined
