import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import type { Coordinates } from './bankPoints'

export interface MapConfig {
  /** Whether the map is shown on phones (MC) and on wide pages (IC). */
  readonly showMapBankObjectsMC?: boolean
  readonly showMapBankObjectsIC?: boolean
  readonly serverTimeZone?: string
  /** Opening hours are read in the time zone of each point. */
  readonly useObjectsTimeZone?: boolean
  /** Text with markup, shown under the map. */
  readonly bankPointsHtml?: string
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly mapBankObjectsConfig?: MapConfig
  }
  interface MainPageConfig {
    readonly yandexAPIKey?: string
    readonly yandexDefaultCenter?: Coordinates
  }
}

const none: MapConfig = {}

export const selectMapConfig = (state: RootState): MapConfig =>
  selectData(dataIds.CONFIGS)(state).mapBankObjectsConfig ?? none

export const serverZoneOf = ({ serverTimeZone }: MapConfig) => serverTimeZone || 'GMT+03:00'

export function isMapShown(state: RootState): boolean {
  const { showMapBankObjectsMC, showMapBankObjectsIC } = selectMapConfig(state)
  return Boolean(state.app.mobile ? showMapBankObjectsMC : showMapBankObjectsIC)
}
