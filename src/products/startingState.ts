/*
 * Gives the store its starting product values: empty records and lists, a hidden product picker
 * and no chosen product.
 */
import type { StartingState } from '@/core/store/state'

export const productsState: StartingState<'fpsBanks' | 'bannersInfo' | 'multiBannersInfo' | 'productVisibility'> = {
  fpsBanks: {},
  bannersInfo: { closedGroundIds: [] },
  multiBannersInfo: { closedGroundIds: [] },
  productVisibility: { showProductPicker: false, model: { productId: '' } },
}
