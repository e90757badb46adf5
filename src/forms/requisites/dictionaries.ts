/*
 * Turns the stored lists of countries, regions, towns and credit offices into choices for
 * described fields, and fetches the lists that are still empty. A field's own list goes before its
 * dictionary. The two halves meet only in the store: useChoices just reads, so useDictionaries has
 * to run for the same fields, or the lists may never arrive.
 */
import { useEffect, useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { isEmpty } from '@/core/utils/values'
import { AppLoader } from '@/platform/loader/appLoader'
import { type DynamicFieldDescriptor, kindOf } from './descriptors'

export interface Country {
  readonly id: string
  readonly code: string
  readonly nameRus: string
  readonly nameShort: string
  /** "RUS" */
  readonly mnemoCode03?: string
}

export const countryItemsMap = { title: ({ code, nameShort }: Country) => `${code}-${nameShort}` }

export interface Region {
  readonly id: string
  readonly regionName: string
}

export interface Town extends Region {
  readonly townName: string
}

/**
 * The id is the office's own. Its region is given twice, by regionId and by the inherited
 * regionName, and useOffices needs both.
 */
export interface CreditOffice extends Region {
  readonly name: string
  readonly regionId: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly COUNTRIES: readonly Country[]
    readonly REGIONS: readonly Region[]
    readonly CITIES: readonly Town[]
    readonly DELIVERY_DIVISIONS_CREDIT: readonly CreditOffice[]
  }
}

/** An answer that a field offers. A picker stores its id, radio buttons its code, a text field its value. */
export interface Choice {
  readonly id: string | number
  readonly code?: string | number
  readonly value: string | number
  readonly title: string
  readonly description?: string | undefined
}

/**
 * The title doubles as the value, so a text field that holds a name can be matched by value while
 * a picker is matched by id.
 */
export const named = (id: string, title: string, description?: string): Choice => ({
  id,
  title,
  description,
  value: title,
})

const { COUNTRIES, REGIONS, CITIES, DELIVERY_DIVISIONS_CREDIT: OFFICES, CURRENCIES } = dataIds

/**
 * From a field's dictionary name to the stored list behind it. Two names lead to the offices,
 * because the regions that have offices are derived from the offices themselves.
 */
const sources = {
  COUNTRY: COUNTRIES,
  REGION: REGIONS,
  CITY: CITIES,
  DELIVERYDIVISIONCREDIT: OFFICES,
  REGIONDELIVERYDIVISIONCREDIT: OFFICES,
} as const

/**
 * Offices are left out, since useOffices filters them by region. A name without an entry gives
 * undefined, which useChoices passes on as no choices.
 */
const choicesOf: Readonly<Record<string, (state: RootState) => readonly Choice[]>> = {
  COUNTRY: createSelector([selectData(COUNTRIES)], countries =>
    countries.map(({ id, code, nameRus, nameShort }) => ({ ...named(id, nameRus, `${code}-${nameShort}`), code })),
  ),
  REGION: createSelector([selectData(REGIONS)], regions => regions.map(({ id, regionName }) => named(id, regionName))),
  CITY: createSelector([selectData(CITIES)], towns =>
    towns.map(({ id, townName, regionName }) => named(id, townName, regionName)),
  ),
}

/**
 * Built from the offices and not from REGIONS, so a region without an office isn't offered.
 */
const selectOfficeRegions = createSelector([selectData(OFFICES)], offices =>
  getUniqueValuesFromArray(offices, 'regionId').map(({ regionId, regionName }) => named(regionId, regionName)),
)

export const isOfficeRegion = ({ dictionary, extId }: DynamicFieldDescriptor) =>
  dictionary === 'REGIONDELIVERYDIVISIONCREDIT' && extId === 'officeCityFront'

/** The choices of the field's own list; undefined if that is empty. */
export const useOwnChoices = ({ valueList }: DynamicFieldDescriptor): readonly Choice[] | undefined =>
  useMemo(
    () =>
      valueList?.length
        ? valueList.map(({ code, label, description }) => ({ id: code, value: code, title: label, description }))
        : undefined,
    [valueList],
  )

/** The choices of a field's own list or its dictionary; undefined if it has neither. `useOffices` gives the offices. */
export function useChoices(field: DynamicFieldDescriptor): readonly Choice[] | undefined {
  const own = useOwnChoices(field)
  const select = isOfficeRegion(field) ? selectOfficeRegions : choicesOf[field.dictionary ?? '']
  // The own list wins even if the field names a dictionary too.
  return useSelector(state => own ?? select?.(state))
}

/** Fetches the dictionaries that the fields need and that aren't loaded yet, under the local loader. */
export function useDictionaries(fields: readonly DynamicFieldDescriptor[]) {
  // This set is new on each render, so the effect depends on the joined ids instead. A region
  // field and an office field together add the offices once.
  const needed = new Set([
    ...Object.entries(sources).flatMap(([name, id]) => (fields.some(field => field.dictionary === name) ? id : [])),
    ...(fields.some(field => kindOf(field) === 'money') ? [CURRENCIES] : []),
  ])
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again only when other dictionaries are needed
  useEffect(() => {
    // The store is read when the effect runs, without a subscription, so a list that is already
    // there isn't requested again.
    const missing = [...needed].filter(id => isEmpty(selectData(id)(getState())))
    // Each list has a request of its own, and the loader isn't started if nothing is missing.
    if (missing.length > 0) void AppLoader.fetchPageData(missing.map(id => fetchData([id])))
  }, [[...needed].join()])
}
