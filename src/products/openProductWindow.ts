import type { EntityType } from '@/core/data/entityTypes'
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { currentOpener } from './windowOpener'

/** Whether the window on show, or the one that an operation would bring back, was opened by the address. */
export const isWindowAddressed = () => currentOpener(getState().modal)?.data.isAddressed === true

/** An address has to be given back when its window closes, also by another product's that has taken its place. */
export const openProductWindow = (product: EntityType, id: string, isAddressed = isWindowAddressed()) =>
  modalActions.setData({ product, id, isAddressed }, { classModifiers: ['full-layout', 'product'] })
