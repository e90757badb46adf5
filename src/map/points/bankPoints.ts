/*
 * Describes the points of the bank as they arrive in the data, and derives from them what the map
 * and the lists need. The type names are the link between the data and the code: kindOf turns one
 * into a group and a partner flag, and both image functions build on that. The module declaration
 * adds the point records to DataRecords, so that their readers get these types.
 */
import type { OpeningHours } from '@/i18n/dates/schedules'

/**
 * The latitude comes first. A pair in the other order would still compile, as both are numbers.
 */
export type Coordinates = readonly [latitude: number, longitude: number]
export type PointId = string | number

export interface PointType {
  readonly id: PointId
  readonly typeName?: string
  readonly name?: string
  readonly enabled?: boolean
}

export interface PointOperationType {
  readonly id: PointId
  readonly name?: string
  readonly enabled?: boolean
}

/** An office, a cash machine or a terminal, of the bank or of a partner. */
export interface BankPoint {
  readonly id: PointId
  readonly type?: PointType
  readonly latitude?: number
  readonly longitude?: number
  readonly name?: string
  readonly branch?: string
  readonly region?: string
  readonly place?: string
  readonly locality?: string
  readonly schedule?: readonly OpeningHours[]
  readonly allDayAvailable?: boolean
  /** For example "GMT+03:00". */
  readonly timeZone?: string
  readonly operations?: readonly PointOperationType[]
  readonly enabled?: boolean
  /** Phone numbers, separated by ";". */
  readonly phone?: string
  readonly individuals?: boolean
  readonly legal?: boolean
  readonly addInfo?: string
  readonly web?: string
  /** The distance from the customer in metres. It is added by the client. */
  readonly distance?: number | undefined
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly POINTS: readonly BankPoint[]
    readonly POINTS_QUANTITY: readonly BankPoint[]
    readonly POINT_TYPES: readonly PointType[]
    readonly POINT_OPERATION_TYPES: readonly PointOperationType[]
  }
}

/** The letters of "АТМ" are Cyrillic. */
export const pointTypeNames = {
  ATM: 'АТМ',
  PARTNER_ATM: 'АТМ партнера',
  OFFICE: 'Офис',
  PARTNER_OFFICE: 'Офис партнера',
  TERMINAL: 'Платежный терминал',
  PARTNER_TERMINAL: 'Платежный терминал партнера',
} as const

export const pointViewTypes = { MAP: 'map', LIST: 'list' } as const
export type PointViewType = (typeof pointViewTypes)[keyof typeof pointViewTypes]

export const pointImages = { atm: './images/atm.svg', office: './images/office.svg' } as const

/**
 * A missing isPartner means that the type isn't known to be a partner's, which includes unknown
 * types.
 */
interface PointKind {
  readonly group: 'atm' | 'office' | 'terminal' | 'other'
  readonly isPartner?: boolean
}

/**
 * Matched by the exact name. A name in other letters, such as a Latin "ATM", isn't found.
 */
const kinds: ReadonlyMap<string | undefined, PointKind> = new Map<string | undefined, PointKind>([
  [pointTypeNames.ATM, { group: 'atm' }],
  [pointTypeNames.PARTNER_ATM, { group: 'atm', isPartner: true }],
  [pointTypeNames.OFFICE, { group: 'office' }],
  [pointTypeNames.PARTNER_OFFICE, { group: 'office', isPartner: true }],
  [pointTypeNames.TERMINAL, { group: 'terminal' }],
  [pointTypeNames.PARTNER_TERMINAL, { group: 'terminal', isPartner: true }],
])

/**
 * Never fails: a missing type, a type without a name and an unknown name all give the group
 * 'other'.
 */
export const kindOf = (type: PointType | undefined): PointKind => kinds.get(type?.typeName) ?? { group: 'other' }

/**
 * The picture knows only two groups, the class knows more. A partner's cash machine gives atm.svg
 * with 'ico-atm-partner', a terminal gives atm.svg with 'ico-terminal', and an unknown type gives
 * atm.svg with 'ico-terminal-other'.
 */
export function getPointImage(type: PointType | undefined) {
  const { group, isPartner } = kindOf(type)
  return {
    src: group === 'office' ? pointImages.office : pointImages.atm,
    className: group === 'other' ? 'ico-terminal-other' : `ico-${group}${isPartner ? '-partner' : ''}`,
  }
}

/**
 * One picture stands for the whole cluster. Offices alone, or with only one of the groups atm and
 * terminal, give the office. All three together give the cash machine, and so does a cluster
 * without offices.
 */
export function getClusterImage(points: readonly BankPoint[]): string {
  const groups = new Set(points.map(({ type }) => kindOf(type).group))
  return groups.has('office') && !(groups.has('atm') && groups.has('terminal')) ? pointImages.office : pointImages.atm
}

/**
 * Numeric strings are converted, so '55.7' becomes 55.7. A missing, unreadable or zero value in
 * either field gives undefined, and callers must check for that before they use the map.
 */
export const coordinatesOf = ({ latitude, longitude }: BankPoint): Coordinates | undefined =>
  Number(latitude) && Number(longitude) ? [Number(latitude), Number(longitude)] : undefined

/**
 * An operation without the flag counts as disabled. A point without operations gives an empty
 * list, so callers can read its length directly.
 */
export const enabledOperations = ({ operations = [] }: BankPoint) => operations.filter(({ enabled }) => enabled)
