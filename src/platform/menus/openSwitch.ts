/*
 * Declares the slice of a menu whose whole state is one flag; only `toggle` depends on the former
 * value.
 */
import { declareSlice } from '@/core/store/slice'

export interface OpenState {
  readonly isOpen: boolean
}

/** A menu that is open or closed. */
export const openSwitch = (path: 'leftInternalMenu' | 'modalMenu', prefix: string) =>
  declareSlice(path, prefix, {
    toggle: ({ isOpen }) => ({ isOpen: !isOpen }),
    open: () => ({ isOpen: true }),
    close: () => ({ isOpen: false }),
  })
