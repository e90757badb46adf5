/*
 * Builds the short texts that describe one point: address, title, kind, phones and distance.
 * Missing fields are dropped before joining, so no stray commas appear. A phone list is cut at
 * semicolons and at commas that don't introduce an extension.
 */
import { decimalText } from '@/i18n/numbers/decimal'
import { phone } from '@/i18n/numbers/phones'
import { localizeText } from '@/i18n/translate'
import { type BankPoint, pointTypeNames } from './bankPoints'

export const addressOfPoint = ({ region, place, locality }: BankPoint) =>
  [region, place, locality].filter(Boolean).join(', ')

export const titleOfPoint = ({ name, type }: BankPoint) => [name, type?.typeName].filter(Boolean).join(', ')

/** The server's name of the type, with its abbreviation "АТМ" written out. */
export const kindNameOf = ({ type }: BankPoint): string =>
  (type?.typeName ?? '').replace(pointTypeNames.ATM, localizeText('map/atm'))

/** Each with its extension, which may follow a comma. */
export const phonesOf = (point: BankPoint): readonly string[] =>
  (point.phone ?? '')
    .split(/[;,](?!\s*(?:доб|внутр|ext|#))/i)
    .flatMap(text => text.trim().replace(/^[^a-zа-яё,#/]*\d/i, number => phone(number)) || [])

/**
 * Turns metres into kilometres, so 1234 gives 1.23. A distance of 0 still gets a text.
 */
export const distanceOf = ({ distance }: BankPoint, key: 'map/distance' | 'map/distanceText' = 'map/distance') =>
  distance === undefined ? undefined : localizeText(key, decimalText((distance / 1000).toFixed(2)))
