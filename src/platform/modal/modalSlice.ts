import { createReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'
import { coveredClass } from '../layers'

type Fields = Readonly<Record<string, unknown>>

/** The one window that any page can fill: its `product` names the page that the shell shows in it. */
export interface ModalData extends Fields {
  readonly product?: string
}

export interface ModalState {
  readonly page: string | null
  readonly pageParams: Fields
  readonly data: ModalData | null
  /** Properties of the window itself. */
  readonly params: Fields
  readonly isOpen: boolean
  /** Asks the open window to close. */
  readonly toggleClose: boolean
  /** Opened from the main page, where closing it leads back to. */
  readonly isMainPage: boolean
  readonly scrolled: boolean
  readonly showLogo?: boolean | undefined
  readonly height?: number | undefined
  readonly openedClass: string
  /** Frames by their id; `visible` tells whether the last one touched is open. */
  readonly shell: { readonly visible: boolean; readonly [frameId: string]: boolean | { readonly visible: boolean } }
}

declare module '@/core/store/state' {
  interface RootState {
    readonly modal: ModalState
  }
}

export const modalActionTypes = {
  SET_PAGE: 'MODAL.SET_PAGE',
  SET_DATA: 'MODAL.SET_DATA',
  SET_IS_MAIN_PAGE: 'MODAL.SET_IS_MAIN_PAGE',
  CLOSE: 'MODAL.CLOSE',
  SCROLLED: 'MODAL.SCROLLED',
  UPDATE_DATA: 'MODAL.UPDATE_DATA',
  OPEN_SHELL: 'MODAL.OPEN_SHELL',
  CLOSE_SHELL: 'MODAL.CLOSE_SHELL',
  SET_TOGGLE_CLOSE: 'MODAL.SET_TOGGLE_CLOSE',

  INVOICES_LIST_REJECT: 'MODAL.INVOICES_LIST_REJECT',
  INVOICES_ITEM_REJECT: 'MODAL.INVOICES_ITEM_REJECT',
  CONTACT_PHONES: 'MODAL.CONTACT_PHONES',
  CHARGE_HOUSING: 'MODAL.CHARGE_HOUSING',
  AUTOSEARCH_HOUSING: 'MODAL.AUTOSEARCH_HOUSING',
  AUTOSEARCH_FINES_IP: 'MODAL.AUTOSEARCH_FINES_IP',
  AUTOSEARCH_TAXES_IP: 'MODAL.AUTOSEARCH_TAXES_IP',

  FPS_SUBSCRIPTION_MANAGEMENT: 'FPS_SUBSCRIPTION_MANAGEMENT',
  FPS_SUBSCRIPTION_RENAME: 'FPS_SUBSCRIPTION_RENAME',
} as const

interface DataPayload {
  readonly data?: ModalData | null
  readonly params?: Fields
  readonly height?: number
}

const initial: ModalState = {
  page: null,
  pageParams: {},
  data: null,
  params: {},
  isOpen: false,
  toggleClose: false,
  isMainPage: false,
  scrolled: false,
  showLogo: false,
  openedClass: coveredClass,
  shell: { visible: false },
}

const withFrame = ({ shell }: ModalState, id: string, visible: boolean) => ({ ...shell, visible, [id]: { visible } })

export const modalReducer = createReducer(initial, modalActionTypes, {
  SET_PAGE: (state, { page, pageParams }: Pick<ModalState, 'page' | 'pageParams'>) => ({ ...state, page, pageParams }),
  SET_DATA: (state, { data = null, params = {}, height }: DataPayload): ModalState => ({
    ...state,
    data,
    params,
    isOpen: true,
    showLogo: typeof data?.showLogo === 'boolean' ? data.showLogo : undefined,
    height,
  }),
  SET_IS_MAIN_PAGE: (state, isMainPage: boolean) => ({ ...state, isMainPage }),
  CLOSE: () => initial,
  SCROLLED: state => ({ ...state, scrolled: true }),
  UPDATE_DATA: (state, fields: ModalData) => ({ ...state, data: { ...state.data, ...fields } }),
  OPEN_SHELL: (state, id: string) => ({ ...state, shell: withFrame(state, id, true) }),
  CLOSE_SHELL: (state, id: string) => ({ ...initial, shell: withFrame(state, id, false) }),
  SET_TOGGLE_CLOSE: (state, toggleClose: boolean) => ({ ...state, toggleClose }),
})

const send = (type: string, data?: unknown) => dispatch({ type, data })

export const modalActions = {
  setPage: (page: string | null, pageParams: Fields = {}) => send(modalActionTypes.SET_PAGE, { page, pageParams }),
  /** Opens the window. */
  setData: (data: ModalData, params: Fields = {}) => send(modalActionTypes.SET_DATA, { data, params }),
  setScrolled: () => send(modalActionTypes.SCROLLED),
  closeModal: () => send(modalActionTypes.CLOSE),
  updateData: (fields: ModalData) => send(modalActionTypes.UPDATE_DATA, fields),
  setIsMainPage: (isMainPage: boolean) => send(modalActionTypes.SET_IS_MAIN_PAGE, isMainPage),
  openShell: (frameId: string) => send(modalActionTypes.OPEN_SHELL, frameId),
  closeShell: (frameId: string) => send(modalActionTypes.CLOSE_SHELL, frameId),
  toggleClose: (isAsked: boolean) => send(modalActionTypes.SET_TOGGLE_CLOSE, isAsked),
}
