import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { newerHousingFormat } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'

declare module '@/core/data/configs' {
  interface Configs {
    readonly utilityBill?: {
      readonly utilityBillSmevFormat?: string
      /** The codes of the search types that the bank offers, in their order. */
      readonly utilityBillSearchParams?: readonly string[]
      readonly utilityBillChargesRowsOnPage?: number
    }
  }
}

const selectConfigs = selectData(dataIds.CONFIGS)

/** Whether housing charges are searched by the newer format of the state's exchange, which admits fewer letters. */
export const isSMEV3Selector = (state: RootState): boolean =>
  selectConfigs(state)?.utilityBill?.utilityBillSmevFormat === newerHousingFormat
