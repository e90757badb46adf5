/*
 * Keeps what the modal window shows and which frames are open. `setPage` chooses the page,
 * `setData` fills the window and opens it, and `closeModal` brings back the starting state. The
 * raw `setPage` and `setData` are taken out of the slice because the exported actions wrap them,
 * turning positional arguments into one payload; the others are exported unchanged.
 */
import { declareSlice } from '@/core/store/slice'
import { platformState } from '../startingState'
import type { WindowLook, WindowName, WindowPage } from './windows'

type Fields = Readonly<Record<string, unknown>>

/** Data of the window that all pages share. `product` names what it shows. */
export interface ModalData extends Fields {
  readonly product?: WindowName
}

export interface ModalState {
  readonly page: WindowPage | '' | null
  readonly pageParams: Fields
  readonly data: ModalData | null
  /** Properties of the window itself. */
  readonly params: Fields
  readonly isOpen: boolean
  /** Asks the open window to close. */
  readonly toggleClose: boolean
  /** Opened from the main page: closing it leads back there. */
  readonly isMainPage: boolean
  readonly scrolled: boolean
  readonly showLogo?: boolean | undefined
  readonly height?: number | undefined
  readonly openedClass: string
  /** Frames by their id. `visible` is that of the frame that was opened or closed last. */
  readonly shell: { readonly visible: boolean; readonly [frameId: string]: boolean | { readonly visible: boolean } }
}

declare module '@/core/store/state' {
  interface RootState {
    readonly modal: ModalState
  }
}

/** The ids of the frames that `openShell` opens. */
export const modalShellIds = {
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

/**
 * The old entries are spread first, so other frames keep theirs. Closing A while B is open gives
 * `visible: false`, A as `{ visible: false }` and B still as `{ visible: true }`.
 */
const withFrame = ({ shell }: ModalState, id: string, visible: boolean) => ({ ...shell, visible, [id]: { visible } })

const { setPage, setData, ...modal } = declareSlice(
  'modal',
  'MODAL.',
  {
    setPage: (state, page: Pick<ModalState, 'page' | 'pageParams'>) => ({ ...state, ...page }),
    // Replaces `data`, `params` and `height` whole: what a call leaves out falls back to null,
    // `{}` or undefined and doesn't survive from the window before. `page` and `isMainPage` stay,
    // so they may be set earlier.
    setData: (state, { data = null, params = {}, height }: DataPayload) => ({
      ...state,
      data,
      params,
      isOpen: true,
      showLogo: typeof data?.showLogo === 'boolean' ? data.showLogo : undefined,
      height,
    }),
    setIsMainPage: (state, isMainPage: boolean) => ({ ...state, isMainPage }),
    closeModal: () => platformState.modal,
    setScrolled: state => ({ ...state, scrolled: true }),
    // Merges one level deep and works while `data` is null, since spreading null adds nothing.
    updateData: (state, fields: ModalData) => ({ ...state, data: { ...state.data, ...fields } }),
    openShell: (state, id: string) => ({ ...state, shell: withFrame(state, id, true) }),
    // Resets the window along with the frame, so its page and data go too; `closeModal` also
    // forgets the frames.
    closeShell: (state, id: string) => ({ ...platformState.modal, shell: withFrame(state, id, false) }),
    toggleClose: (state, toggleClose: boolean) => ({ ...state, toggleClose }),
  },
  { closeModal: 'MODAL.CLOSE', setScrolled: 'MODAL.SCROLLED', toggleClose: 'MODAL.SET_TOGGLE_CLOSE' },
)

export const modalActions = {
  ...modal,
  setPage: (page: ModalState['page'], pageParams: Fields = {}) => setPage({ page, pageParams }),
  /** Opens the window. */
  setData: (data: ModalData, params: Fields & { readonly classModifiers?: WindowLook } = {}) =>
    setData({ data, params }),
}
