import type { ReactNode } from 'react'
import { createReducer } from '@/core/store/createReducer'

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
  readonly classModifiers?: string | readonly string[] | undefined
  /** Asks for a line of text, which `value` holds. */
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

export const popupActionTypes = {
  SHOW_POPUP: 'POPUP.SHOW_POPUP',
  CLOSE_POPUP: 'POPUP.CLOSE_POPUP',
  INPUT: 'POPUP.INPUT',
  UPDATE_POPUP: 'POPUP.UPDATE_POPUP',
} as const

const initial: PopupState = {
  isVisible: false,
  title: '',
  subTitle: '',
  text: '',
  value: '',
  input: null,
  buttonSuccess: null,
  buttonFail: null,
  onSuccess: null,
  onFail: null,
  customBody: null,
  isVerticalButtons: false,
  nextPopups: [],
}

const showFirst = ([first, ...nextPopups]: readonly PopupData[]): PopupState =>
  first ? { ...initial, ...first, isVisible: true, nextPopups } : initial

const isVisible = (state: PopupState, id: string | undefined) => id === undefined || id === state.id

export const popupReducer = createReducer(initial, popupActionTypes, {
  SHOW_POPUP: (state, popup: PopupData) =>
    state.isVisible ? { ...state, nextPopups: [...state.nextPopups, popup] } : showFirst([popup]),

  /** Without an id the visible one closes; one that is gone already closes nothing. */
  CLOSE_POPUP: (state, id?: string) =>
    isVisible(state, id)
      ? showFirst(state.nextPopups)
      : { ...state, nextPopups: state.nextPopups.filter(popup => popup.id !== id) },

  INPUT: (state, value: string) => ({ ...state, value }),

  UPDATE_POPUP: (state, fields: PopupData) =>
    isVisible(state, fields.id)
      ? { ...state, ...fields }
      : {
          ...state,
          nextPopups: state.nextPopups.map(popup => (popup.id === fields.id ? { ...popup, ...fields } : popup)),
        },
})
