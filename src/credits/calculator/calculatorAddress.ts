import { givenAddress } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'

/** Where the credit calculator is: on its own page, also in a frame, or at an outside address. */
export function calculatorAddress(state: RootState) {
  const { useRetailService, useFrame, url } = selectData(dataIds.CONFIGS)(state).creditCalcInfo ?? {}
  if (useRetailService || useFrame) return '/creditCalc'
  return url ? givenAddress(url) : undefined
}
