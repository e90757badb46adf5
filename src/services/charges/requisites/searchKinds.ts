/*
 * Describes the three kinds of search and translates their requisites between the shape the forms
 * edit and the shape the server stores. The table at the end tells the shared actions which
 * address, field and column belong to a kind, so they need no branches of their own. Both
 * translations choose by the field that is present: documents first, then housing, and otherwise
 * the taxpayer. Housing also depends on a setting read from the store at the moment of the call.
 */
import { chargeKinds } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { idSequence } from '@/core/utils/idSequence'
import type { Texts } from '@/documents/documentRecords'
import { isSMEV3Selector } from '@/forms/validation/chargeFormat'
import { layOutInsuranceNumber, unmaskInsuranceNumber } from '@/i18n/masks/documents'
import { modalShellIds } from '@/platform/modal/modalSlice'
import { type ApartItem, type House, houseFromServer, houseToServer } from '../housing/searchTypes'

/** One of a driver's documents. */
export interface DocumentBlock {
  /**
   * Identifies the block within the form, for changing or removing it. It is not sent to the
   * server.
   */
  readonly searchId: string
  /** The id of the kind of document. */
  readonly searchType?: string | undefined
  readonly searchValue?: string | undefined
}

export interface Taxpayer
  extends Texts<
    'lastName' | 'firstName' | 'middleName' | 'inn' | 'insuranceNumber' | `doc${'Type' | 'Serial' | 'Number'}`
  > {
  /** Search for the taxes of an entrepreneur. */
  readonly isIndividual?: boolean
}

/** The requisites of a search, as the forms hold them. Each kind of charge has one of the three. */
export interface SearchRequisites {
  readonly docs?: readonly DocumentBlock[]
  /**
   * Used when neither of the other two is present, so requisites without any field are also
   * translated as a taxpayer.
   */
  readonly esia?: Taxpayer
  readonly apartments?: readonly House[]
}

/** The requisites of a search, as the server keeps them. */
export interface ServerRequisites {
  readonly docs?: readonly Texts<'id' | 'value'>[]
  readonly esia?: Texts<'secondName' | 'firstName' | 'patronomicName' | 'snils' | 'inn'> &
    Texts<'documentType' | 'series' | 'number'> & { readonly isIP?: boolean }
  readonly apartItems?: readonly ApartItem[]
}

/** A masked number from the bank is sent back with its stars. */
const snilsOf = (text: string | undefined) => unmaskInsuranceNumber(text, true).slice(-11)

export function requisitesToServer({ docs, apartments, esia = {} }: SearchRequisites): ServerRequisites {
  // Drops `searchId`, so equal documents give equal results whatever their local ids are.
  if (docs) return { docs: docs.map(({ searchType, searchValue }) => ({ id: searchType, value: searchValue })) }
  if (apartments) return { apartItems: apartments.map(house => houseToServer(house, isSMEV3Selector(getState()))) }
  // The server has other names for the same values: `lastName` travels as `secondName`,
  // `middleName` as `patronomicName` and `isIndividual` as `isIP`. `requisitesFromServer` has to
  // mirror every change made here.
  const { lastName: secondName, firstName, middleName: patronomicName, inn, isIndividual: isIP } = esia
  const document = { documentType: esia.docType, series: esia.docSerial, number: esia.docNumber }
  return {
    esia: { secondName, firstName, patronomicName, snils: snilsOf(esia.insuranceNumber), ...document, inn, isIP },
  }
}

export function requisitesFromServer({ docs, apartItems, esia = {} }: ServerRequisites): SearchRequisites {
  // Each call hands out new ids, so two translations of one reply are not deeply equal.
  if (docs)
    return { docs: docs.map(({ id, value }) => ({ searchId: idSequence.next(), searchType: id, searchValue: value })) }
  if (apartItems) return { apartments: apartItems.map(item => houseFromServer(item, isSMEV3Selector(getState()))) }
  const { secondName: lastName, firstName, patronomicName: middleName = '', inn, isIP: isIndividual } = esia
  const document = { docType: esia.documentType, docSerial: esia.series, docNumber: esia.number }
  // At most the last 11 characters are kept before the number is laid out for the form, the same
  // reduction as on the way back.
  const insuranceNumber = layOutInsuranceNumber(snilsOf(esia.snils))
  return { esia: { lastName, firstName, middleName, insuranceNumber, ...document, inn, isIndividual } }
}

/**
 * The kind comes last in two of the addresses but before `search` in the third: X gives
 * `requisites/X`, `subscribe/X` and `X/search`.
 */
const pathsInRegister = (kind: string) => ({
  requisites: `v1/eggCharges/requisites/${kind}`,
  search: `v1/eggCharges/${kind}/search`,
  subscription: `v1/eggCharges/subscribe/${kind}`,
})

/** The keys are branches of the state. `part` is the field in `ServerRequisites`, `column` its name in a search. */
export const searchKinds = {
  fines: {
    chargeType: chargeKinds.PENALTY,
    paths: pathsInRegister(chargeKinds.PENALTY),
    part: 'docs',
    column: 'docs',
    sheet: modalShellIds.AUTOSEARCH_FINES_IP,
    switchText: 'charges/fines/ip/autosearch/title',
    serviceType: 'chargePenalty',
  },
  taxes: {
    chargeType: chargeKinds.TAXES,
    paths: pathsInRegister(chargeKinds.TAXES),
    part: 'esia',
    column: 'taxByESIA',
    sheet: modalShellIds.AUTOSEARCH_TAXES_IP,
    switchText: 'charges/fines/ip/autosearch/title',
    serviceType: 'chargeTax',
  },
  housing: {
    chargeType: chargeKinds.COMMUNAL,
    paths: {
      requisites: 'v1/uCharges/requisites',
      search: 'v1/uCharges/search',
      subscription: 'v1/uCharges/subscribe',
    },
    part: 'apartItems',
    column: 'apartments',
    sheet: modalShellIds.AUTOSEARCH_HOUSING,
    switchText: 'charges/housing/autosearch/title',
    serviceType: 'ucharge',
  },
} as const

/**
 * Follows the keys of the table. A new key also needs a branch in `ChargesState['IP']` and in
 * `noCharges`, because the actions index the state by it.
 */
export type SearchKind = keyof typeof searchKinds
