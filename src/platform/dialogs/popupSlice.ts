import type { ReactNode } from 'react'
import { declareSlice } from '@/core/store/slice'
import type { Modifier } from '@/core/utils/classNames'
import { platformState } from '../startingState'

/** What one dialog shows and calls. */
export interface PopupData {
  /** Tells the dialogs apart, since several may wait for their turn. */
  readonly id?: string
  readonly title?: ReactNode
  readonly subTitle?: ReactNode
  /** A list is shown one item per line. */
  readonly text?: ReactNode
  readonly customBody?: (() => ReactNode) | null
  readonly isVerticalButtons?: boolean
  readonly preventBubbling?: boolean
  readonly iconType?: 'error' | 'success' | 'process' | undefined
  readonly classModifiers?: Modifier<never>
  /** Shows an input for a line of text, which is kept in `value`. */
  readonly input?: boolean | null
  readonly value?: string
  readonly buttonSuccess?: ReactNode
  readonly buttonFail?: ReactNode
  readonly onSuccess?: ((popup: PopupState) => void) | null
  readonly onFail?: (() => void) | null
}

/** The visible dialog, and those that wait behind it. */
export interface PopupState extends PopupData {
  readonly value: string
  readonly isVisible: boolean
  readonly nextPopups: readonly PopupData[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly popup: PopupState
  }
}

const initial = platformState.popup

const showFirst = ([first, ...nextPopups]: readonly PopupData[]): PopupState =>
  first ? { ...initial, ...first, isVisible: true, nextPopups } : initial

const isVisible = (state: PopupState, id: string | undefined) => id === undefined || id === state.id

export const popupActions = declareSlice('popup', 'POPUP.', {
  showPopup: (state, popup: PopupData) =>
    state.isVisible ? { ...state, nextPopups: [...state.nextPopups, popup] } : showFirst([popup]),

  /** Closes the visible dialog if there is no id, and nothing if the dialog is closed already. */
  closePopup: (state, id?: string) =>
    isVisible(state, id)
      ? showFirst(state.nextPopups)
      : { ...state, nextPopups: state.nextPopups.filter(popup => popup.id !== id) },

  input: (state, value: string) => ({ ...state, value }),

  updatePopup: (state, fields: PopupData) =>
    isVisible(state, fields.id)
      ? { ...state, ...fields }
      : {
          ...state,
          nextPopups: state.nextPopups.map(popup => (popup.id === fields.id ? { ...popup, ...fields } : popup)),
        },
})
