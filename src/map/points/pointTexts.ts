import { decimalText } from '@/i18n/numbers/decimal'
import { localizeText } from '@/i18n/translate'
import { type BankPoint, pointTypeNames } from './bankPoints'

export const addressOfPoint = ({ region, place, locality }: BankPoint) =>
  [region, place, locality].filter(Boolean).join(', ')

export const titleOfPoint = ({ name, type }: BankPoint) => [name, type?.typeName].filter(Boolean).join(', ')

/** The server's name of the type, with its abbreviation "АТМ" written out. */
export const kindNameOf = ({ type }: BankPoint): string =>
  (type?.typeName ?? '').replace(pointTypeNames.ATM, localizeText('map/atm'))

export const distanceOf = ({ distance }: BankPoint, key: 'map/distance' | 'map/distanceText' = 'map/distance') =>
  distance === undefined ? undefined : localizeText(key, decimalText((distance / 1000).toFixed(2)))
