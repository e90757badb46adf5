import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

const { notFetched } = fetchStatusWrappers

export const productsState: StartingState<'fpsBanks' | 'bannersInfo' | 'multiBannersInfo' | 'productVisibility'> = {
  fpsBanks: notFetched([]),
  bannersInfo: { closedGroundIds: [] },
  multiBannersInfo: { closedGroundIds: [] },
  productVisibility: { showProductPicker: false, model: { productId: '' } },
}
