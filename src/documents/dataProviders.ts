import type { DataId } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'

/** What the detail view of a document needs beside the document. */
export interface DataProviderConfig {
  readonly pledgeSymbol?: symbol
  /** By name: a type of shared data, or a function that fetches other data. */
  readonly providers?: Readonly<Record<string, DataId | (() => unknown)>>
  /** By the same names: read from the state what those functions have fetched. */
  readonly selectors?: Readonly<Record<string, (state: RootState) => unknown>>
}

export const dataProviders = {
  async fetch({ providers = {} }: DataProviderConfig): Promise<void> {
    const sources = Object.values(providers)
    await fetchData(sources.filter(source => typeof source === 'string'))
    for (const source of sources) if (typeof source === 'function') source()
  },

  mapStateToData(state: RootState, { pledgeSymbol, providers, selectors }: DataProviderConfig) {
    if (!providers) return {}
    const data = Object.entries(providers).map(([name, source]) => [
      name,
      typeof source === 'string' ? selectData(source)(state) : selectors?.[name]?.(state),
    ])
    return { pledgeSymbol, ...Object.fromEntries(data) }
  },
}
