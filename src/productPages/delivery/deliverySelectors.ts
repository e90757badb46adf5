/*
 * Describes the bank's delivery types, regions and offices, and selects them from the store for
 * the forms. The server's record of a type has only a string for its kind; the selector matches it
 * with the known kinds and adds a name in the current language. Forms and orders then rely on
 * `type`, which is set only for a known kind.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'

/** The server's names for the ways in which a card or a document is delivered. */
export const deliveryKinds = {
  COURIER: 'COURIER',
  EMAIL: 'EMAIL',
  SUBDIVISION: 'SUBDIVISION',
  INTERNET_BANK: 'INTERNET_BANK',
  MAIL: 'MAIL',
} as const

/**
 * Derived from the object, so a new kind is added there, and the table of names below then fails
 * to compile until it has a text.
 */
export type DeliveryKind = keyof typeof deliveryKinds

export interface DeliveryTypeRecord {
  readonly id: string
  /**
   * A plain string, because the server may send a kind that isn't in the list.
   */
  readonly deliveryType: string
  readonly useForCards?: boolean
  readonly useForBankServices?: boolean
  readonly useForInquiries?: boolean
}

/** A type that the client doesn't know has neither a name nor a kind. */
export interface DeliveryType extends DeliveryTypeRecord {
  readonly name?: string
  readonly type?: DeliveryKind
}

export interface DeliveryRegion {
  readonly id: string
  readonly name: string
}

/** An office of the bank in which orders can be collected. */
export interface DeliveryDivision {
  readonly id: string
  readonly name: string
  readonly address?: string
  /**
   * An office without a region is found only when no region is asked for.
   */
  readonly regionId?: string
  readonly useForCards?: boolean
  readonly useForCreditCards?: boolean
  readonly useForInquiries?: boolean
  readonly allBankService?: boolean
  readonly bankServices?: readonly { readonly id: string }[]
}

/**
 * Adds the three lists to the known data, which gives `selectData` their types.
 */
declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly DELIVERY_TYPES: readonly DeliveryTypeRecord[]
    readonly DELIVERY_REGIONS: readonly DeliveryRegion[]
    readonly DELIVERY_DIVISIONS: readonly DeliveryDivision[]
  }
}

/**
 * The three lists that a delivery form draws on, together in one place for whoever has to load
 * them.
 */
export const deliveryData = [dataIds.DELIVERY_TYPES, dataIds.DELIVERY_DIVISIONS, dataIds.DELIVERY_REGIONS] as const

const names: Readonly<Record<DeliveryKind, TextKey>> = {
  COURIER: 'delivery/deliveryType/courier',
  EMAIL: 'delivery/deliveryType/email',
  SUBDIVISION: 'delivery/deliveryType/subdivision',
  INTERNET_BANK: 'delivery/deliveryType/internet',
  MAIL: 'delivery/deliveryType/mail',
}

/**
 * The match is exact, including the case of the letters. A record without a match is passed on
 * unchanged, so its id can still be chosen and sent.
 */
function named(record: DeliveryTypeRecord): DeliveryType {
  const type = Object.values(deliveryKinds).find(kind => kind === record.deliveryType)
  return type ? { ...record, type, name: localizeText(names[type]) } : record
}

/**
 * The types are cached, and the locale is an input although the function ignores it:
 * `localizeText` depends on the language, so without it the names would stay in the old one after
 * a switch. The offices aren't cached, and each call gives a new array, so a component that
 * selects them should compare the items.
 */
export const deliverySelectors = {
  deliveryTypes: createSelector(
    [selectData(dataIds.DELIVERY_TYPES), ({ locale }: RootState) => locale],
    (records, _locale) => records.map(named),
  ),
  deliveryRegions: selectData(dataIds.DELIVERY_REGIONS),
  /** The offices of one region. Without a region, all offices. */
  deliveryDivisions: (state: RootState, regionId: string | null | undefined): readonly DeliveryDivision[] =>
    selectData(dataIds.DELIVERY_DIVISIONS)(state).filter(division => !regionId || division.regionId === regionId),
}
