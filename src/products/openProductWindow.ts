import type { EntityType } from '@/core/data/entityTypes'
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { currentOpener } from './windowOpener'

/** Whether the open window, or the one that returns after the open operation, was opened by the page's address. */
export const isWindowAddressed = () => currentOpener(getState().modal)?.data.isAddressed === true

/** The page's address has to be reset when its window closes, also if the window shows another product by then. */
export const openProductWindow = (product: EntityType, id: string, isAddressed = isWindowAddressed()) =>
  modalActions.setData({ product, id, isAddressed }, { classModifiers: ['full-layout', 'product'] })
