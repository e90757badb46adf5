/*
 * Describes the ways to search for housing bills: the identifiers each type needs, the premises,
 * and the rules for a correct house. The same tables drive the form's fields, the check before a
 * search and the conversion to and from the server's item, so a type added to them takes part in
 * all three. A house may hold values that don't belong to its type, and they are left out only
 * when it is converted for the server.
 */
import { residentialTypes } from '@/core/serverValues'
import { idSequence } from '@/core/utils/idSequence'
import type { Texts } from '@/documents/documentRecords'
import { type Rule, validateOneField } from '@/forms/validation/validate'
import {
  chargeDocumentId,
  chargeDocumentNumber,
  chargeHouseId,
  chargeHouseServiceId,
  chargePayerId,
  chargePersonalAccount,
  monthPeriod,
} from '@/forms/validation/validators'
import { MasksSMEV3, maskTemplates } from '@/i18n/masks/templates'

/** The numbers that identify a flat or its bill. `sentAs` is the server's name of the field. */
export const identifiers = {
  houseId: { sentAs: 'houseId', mask: 'chargeHouseId', rule: chargeHouseId },
  documentNumber: { sentAs: 'payDocNumber', mask: 'chargeDocumentNumber', rule: chargeDocumentNumber },
  documentId: { sentAs: 'payDocId', mask: 'chargeDocumentId', rule: chargeDocumentId },
  personalAccount: { sentAs: 'unifiedAccountNumber', mask: 'chargePersonalAccount', rule: chargePersonalAccount },
  payerId: { sentAs: 'manOrgAccountNumber', mask: 'chargePayerId', rule: chargePayerId },
  serviceId: { sentAs: 'serviceId', mask: 'chargeServiceId', rule: chargeHouseServiceId },
} as const

export type Identifier = keyof typeof identifiers

/**
 * The SMEV3 masks are spread last, so they replace the general ones of the same name, and names
 * without a special mask keep the general one.
 */
export const maskOf = (name: Identifier, isSmev3: boolean): string =>
  ({ ...maskTemplates, ...(isSmev3 && MasksSMEV3) })[identifiers[name].mask]

const { RESIDENTIAL_PREMISE, RESIDENTIAL_BLOCK, NON_RESIDENTIAL_APARTMENT, NON_RESIDENTIAL_BLOCK } = residentialTypes

/**
 * `numbers` are the fields that belong to the kind. They are drawn when it is picked, and only
 * they are sent with it. `word` is the end of the text key for its label.
 */
export const premisesKinds = [
  { code: RESIDENTIAL_PREMISE, word: 'ResidentialPremise', numbers: ['residentialPremise', 'residentialPremiseRoom'] },
  { code: RESIDENTIAL_BLOCK, word: 'ResidentialBlock', numbers: ['residentialBlock', 'residentialBlockRoom'] },
  { code: NON_RESIDENTIAL_APARTMENT, word: 'NonResidentialApartment', numbers: ['nonResidentialApartment'] },
  { code: NON_RESIDENTIAL_BLOCK, word: 'NonResidentialBlock', numbers: ['nonResidentialBlock'] },
] as const

type PremisesField = 'residential' | (typeof premisesKinds)[number]['numbers'][number]
export type HouseValues = Texts<Identifier | PremisesField | 'period'>

/** A flat or other premises whose bills are searched. It also keeps what was typed for another type of search. */
export interface House {
  readonly searchId: string
  readonly searchType?: string | undefined
  readonly searchValue: HouseValues
}

/**
 * The flat form of a house on the server, with the period split into month and year at both ends.
 */
export type ApartItem = Texts<
  (typeof identifiers)[Identifier]['sentAs'] | PremisesField | `${'month' | 'year'}${'From' | 'To'}`
>

interface SearchType {
  /**
   * Kept as `searchType` of a house, and separate from the `code` by which the bank offers the
   * type.
   */
  readonly id: string
  /** The code of the type in the bank's list of offered types. */
  readonly code: string
  readonly titleKey: `charges/housing/search/${'documentId' | 'personalAccount' | 'serviceId' | `houseIdAnd${'PayerId' | 'DocNumber'}`}`
  readonly fields: readonly Identifier[]
}

const title = 'charges/housing/search'
/**
 * Has a constant of its own because `houseFromServer` tries it before the other types.
 */
const byDocumentNumber: SearchType = {
  id: 'documentNumber',
  code: 'BUILDING_IDENTIFIER_AND_DOCUMENT_NUMBER',
  titleKey: `${title}/houseIdAndDocNumber`,
  fields: ['houseId', 'documentNumber'],
}

const searchTypes: readonly SearchType[] = [
  { id: 'documentId', code: 'DOCUMENT_IDENTIFIER', titleKey: `${title}/documentId`, fields: ['documentId'] },
  { id: 'personalAccount', code: 'ACCOUNT', titleKey: `${title}/personalAccount`, fields: ['personalAccount'] },
  {
    id: 'houseIdAndPayerId',
    code: 'BUILDING_IDENTIFIER_AND_ACCOUNT',
    titleKey: `${title}/houseIdAndPayerId`,
    fields: ['houseId', 'payerId'],
  },
  byDocumentNumber,
  { id: 'serviceId', code: 'UTILITY_IDENTIFIER', titleKey: `${title}/serviceId`, fields: ['serviceId'] },
]

/**
 * Keeps the order of the codes and skips unknown ones. Without a list all types are offered, but
 * an empty list offers none.
 */
export const offeredTypes = (codes: readonly string[] | undefined) =>
  codes?.flatMap(code => searchTypes.filter(type => type.code === code)) ?? searchTypes

/**
 * Without a second argument all known types are searched. The form passes the offered ones, while
 * the conversions below must also understand types that aren't offered.
 */
export const typeOf = ({ searchType }: Pick<House, 'searchType'>, among = searchTypes) =>
  among.find(({ id }) => id === searchType)

/** A bill's own identifier already tells its month, so a search by it has no period. */
export const hasPeriod = ({ fields }: SearchType) => !fields.includes('documentId')
/** In SMEV3 a search by house also needs the premises. */
export const hasPremises = ({ fields }: SearchType, isSmev3: boolean) => isSmev3 && fields.includes('houseId')

/**
 * Checks the type, the period and the identifiers. The premises aren't checked, so a house without
 * them can be correct even in SMEV3.
 */
export function isCorrect(house: House, offered: readonly SearchType[]): boolean {
  const type = typeOf(house, offered)
  const { searchValue: values } = house
  // `validateOneField` returns undefined when the value has no error.
  const passes = (handler: Rule, value: string | undefined) => validateOneField({ handler }, value) === undefined
  // The period is optional: an empty one passes the rule, while `13.2021` fails it.
  if (!type || (hasPeriod(type) && !passes(monthPeriod, values.period))) return false
  // Each identifier must be filled in as well as pass its rule, as a rule may accept an empty
  // value, the way the one for the period does.
  return type.fields.every(name => values[name]?.trim() && passes(identifiers[name].rule, values[name]))
}

/** The picked kind of premises, with only the numbers that belong to it. */
function premisesOf(values: Texts<PremisesField>): Texts<PremisesField> {
  // With the kind `NON_RESIDENTIAL_BLOCK`, a `nonResidentialBlock` of 2 is kept and a
  // `residentialPremise` of 9 is dropped. Without a known kind nothing is kept.
  const kind = premisesKinds.find(({ code }) => code === values.residential)
  return kind ? Object.fromEntries((['residential', ...kind.numbers] as const).map(name => [name, values[name]])) : {}
}

function monthsOf(period: string) {
  // `03.2021-01.2022` splits into four parts. `03.2021` gives only two, and the defaults repeat
  // them as the end of the range. The text isn't checked here, so it has to be a valid period
  // already.
  const [monthFrom, yearFrom, monthTo = monthFrom, yearTo = yearFrom] = period.split(/[.-]/)
  return { monthFrom, yearFrom, monthTo, yearTo }
}

export function houseToServer(house: House, isSmev3: boolean): ApartItem {
  const type = typeOf(house)
  const { searchValue: values } = house
  // A house without a known type has no fields that could be sent.
  if (!type) return {}
  return {
    ...Object.fromEntries(type.fields.map(name => [identifiers[name].sentAs, values[name]])),
    ...(hasPeriod(type) && values.period && monthsOf(values.period)),
    ...(hasPremises(type, isSmev3) && premisesOf(values)),
  }
}

export function houseFromServer(item: ApartItem, isSmev3: boolean): House {
  const sent = (name: Identifier) => item[identifiers[name].sentAs]
  // The server's item doesn't name its type, so it is the first one whose identifiers all have
  // values. The order matters for an item that fits several: one with `houseId`, `payDocNumber`
  // and `payDocId` is read as `documentNumber`, though `documentId` stands first in `searchTypes`.
  const type = [byDocumentNumber, ...searchTypes].find(({ fields }) => fields.every(sent))
  const { monthFrom, yearFrom, monthTo, yearTo } = item
  // The set merges equal ends, so March to March becomes `03.2021` again, while different ends are
  // joined as `03.2021-01.2022`. It is used below only if all four parts have values.
  const months = new Set([`${monthFrom}.${yearFrom}`, `${monthTo}.${yearTo}`])
  // The id comes from the local sequence and isn't part of the server's item. If no type fits, the
  // house has no type and no identifiers, and the customer can still pick one.
  return {
    searchId: idSequence.next(),
    searchType: type?.id,
    searchValue: {
      ...Object.fromEntries(type?.fields.map(name => [name, sent(name)]) ?? []),
      ...(monthFrom && yearFrom && monthTo && yearTo && { period: [...months].join('-') }),
      ...(type && hasPremises(type, isSmev3) && premisesOf(item)),
    },
  }
}
