import { documentSteps } from '@/core/serverValues'
import { createReducer } from '@/core/store/createReducer'
import { dispatch, getState } from '@/core/store/store'
import { caseSensitiveComparator } from '@/core/utils/lists'
import type { ConfirmationItem } from '@/documents/rows'
import { isStatusProcessed } from './documentStatusHelpers'
import type { ConfirmationRequest, ConfirmationResponse, StatusFields } from './records'

/** The confirmation on show. It holds callbacks and promises: nothing may freeze, copy or store it. */
export interface Confirmation {
  readonly visible: boolean
  readonly params?: ConfirmationRequest | undefined
  readonly reqs?: readonly ConfirmationItem[] | undefined
  readonly response?: ConfirmationResponse | undefined
  readonly scrolled: boolean
  readonly repeatPassword: string
  /** What the customer signs in with, for the steps in which he has to change it. */
  readonly oldPassword: string
  readonly login: string | null
  /** The chosen way to sign. */
  readonly sign: string | null
  readonly signSwitcher: boolean
  readonly finalStatus?: string | undefined
  /** What becomes of the document is being awaited. */
  readonly displayStatusLoader: boolean
  /** Something is being sent; nothing else may be. */
  readonly operationInProgress: boolean
  /** Keeps the announcements of documents whose numbers are not known yet. */
  readonly waitingOmni: boolean
  /** The step that was answered without the customer. */
  readonly confirmType?: string | null | undefined
  readonly sms?: { readonly attemptsRemaining?: number | undefined } | undefined
}

declare module '@/core/store/state' {
  interface RootState {
    readonly confirmation: Confirmation
  }
}

export const confirmationActionTypes = {
  SHOW_CONFIRMATION_DIALOG: 'CONFIRMATION.SHOW_CONFIRMATION_DIALOG',
  CLOSE_CONFIRMATION_DIALOG: 'CONFIRMATION.CLOSE_CONFIRMATION_DIALOG',
  SET_IN_PROGRESS: 'CONFIRMATION.SET_IN_PROGRESS',
  WAITING_OMNI: 'CONFIRMATION.WAITING_OMNI',
  SET_CONFIRM_TYPE: 'CONFIRMATION.SET_CONFIRM_TYPE',
  SET_CONFIRM_RESPONSE: 'CONFIRMATION.SET_CONFIRM_RESPONSE',
  SET_CODE: 'CONFIRMATION.SET_CODE',
  SET_VALUE: 'CONFIRMATION.SET_VALUE',
  SET_REPEAT_PASSWORD: 'CONFIRMATION.SET_REPEAT_PASSWORD',
  SET_KEYVANE_PIN: 'CONFIRMATION.SET_KEYVANE_PIN',
  SET_OLD_PASSWORD: 'CONFIRMATION.SET_OLD_PASSWORD',
  SET_CURRENT_LOGIN: 'CONFIRMATION.SET_CURRENT_LOGIN',
  SET_SIGN: 'CONFIRMATION.SET_SIGN',
  TOGGLE_SIGN_SWITCHER: 'CONFIRMATION.TOGGLE_SIGN_SWITCHER',
  SET_SCROLLED: 'CONFIRMATION.SET_SCROLLED',
  SET_ATTEMPTS_REMAINING_COUNT: 'CONFIRMATION.SET_ATTEMPTS_REMAINING_COUNT',
  SET_FINAL_STATUS: 'CONFIRMATION.SET_FINAL_STATUS',
  SET_FPS_SUBSCRIPTION_FINAL_STATUS: 'CONFIRMATION.SET_FPS_SUBSCRIPTION_FINAL_STATUS',
  TOGGLE_STATUS_LOADER: 'CONFIRMATION.TOGGLE_STATUS_LOADER',
  CONFIRM_ACCEPT: 'CONFIRMATION.CONFIRM_ACCEPT',
  CONFIRM_SUCCESS: 'CONFIRMATION.CONFIRM_SUCCESS',
} as const

type Shown = Pick<Confirmation, 'params' | 'response' | 'reqs'>

/** A status belongs to one document: that of another confirmation stays as it is. */
export interface FinalStatus extends StatusFields {
  readonly docId: string | undefined
  readonly text?: ConfirmationRequest['successText']
}

interface SubscriptionStatus {
  readonly docPaymentId: string
  readonly status: string
  readonly userMessage?: string | undefined
  readonly errorCode?: string | undefined
}

const initial: Confirmation = {
  visible: false,
  scrolled: false,
  repeatPassword: '',
  oldPassword: '',
  login: null,
  sign: null,
  signSwitcher: false,
  displayStatusLoader: false,
  operationInProgress: false,
  waitingOmni: false,
}

const firstSign = ({ response }: Shown): string | null =>
  [...(response?.confirm?.signs ?? [])].sort(caseSensitiveComparator('type'))[0]?.id ?? null

const isKnownAsProcessed = (before: Confirmation, { response }: Shown): boolean =>
  before.response?.docId === response?.docId && isStatusProcessed(before.params?.finalStatus)

/** The customer types: what the server said about the last try is out of date. */
const withoutMessages = (state: Confirmation): Confirmation =>
  state.response?.messages ? { ...state, response: { ...state.response, messages: null } } : state

export const confirmationReducer = createReducer(initial, confirmationActionTypes, {
  SHOW_CONFIRMATION_DIALOG: (state, shown: Shown) => ({
    ...state,
    visible: true,
    repeatPassword: '',
    sign: firstSign(shown),
    ...shown,
    finalStatus: isKnownAsProcessed(state, shown) ? documentSteps.PROCESSED : undefined,
  }),
  CLOSE_CONFIRMATION_DIALOG: () => initial,
  CONFIRM_SUCCESS: () => initial,
  SET_VALUE: withoutMessages,
  SET_KEYVANE_PIN: withoutMessages,
  SET_REPEAT_PASSWORD: (state, repeatPassword: string) => ({ ...withoutMessages(state), repeatPassword }),
  SET_OLD_PASSWORD: (state, oldPassword: string) => ({ ...state, oldPassword }),
  SET_CURRENT_LOGIN: (state, login: string | null) => ({ ...state, login }),
  SET_SIGN: (state, sign: string | null) => ({ ...state, sign }),
  TOGGLE_SIGN_SWITCHER: (state, signSwitcher: boolean) => ({ ...state, signSwitcher }),
  SET_FINAL_STATUS: (state, { docId, text, ...status }: FinalStatus) =>
    state.response?.docId === docId
      ? { ...state, params: { ...state.params, ...status, ...(text && { successText: text }) } }
      : state,
  SET_FPS_SUBSCRIPTION_FINAL_STATUS: (state, { docPaymentId, status, userMessage }: SubscriptionStatus) => ({
    ...state,
    params: {
      ...state.params,
      subscriptionDocPaymentId: docPaymentId,
      subscriptionStatus: status,
      subscriptionUserMessage: userMessage,
    },
  }),
  TOGGLE_STATUS_LOADER: (state, displayStatusLoader: boolean) => ({ ...state, displayStatusLoader }),
  SET_CONFIRM_TYPE: (state, confirmType: string | null) => ({ ...state, confirmType }),
  SET_CONFIRM_RESPONSE: (state, response: ConfirmationResponse) => ({ ...state, response }),
  SET_SCROLLED: state => ({ ...state, scrolled: true }),
  SET_ATTEMPTS_REMAINING_COUNT: (state, attemptsRemaining: number | undefined) => ({
    ...state,
    sms: { ...state.sms, attemptsRemaining },
  }),
  SET_IN_PROGRESS: (state, operationInProgress: boolean) => ({ ...state, operationInProgress }),
  WAITING_OMNI: (state, waitingOmni: boolean) => ({ ...state, waitingOmni }),
})

const types = confirmationActionTypes
const send = (type: string, data?: unknown) => dispatch({ type, data })
/** Marked, so that it gets into no log. */
const sendSecret = (type: string, data: string) => dispatch({ type, data, meta: { secret: true } })

/** What only shows, closes or notes something. What is sent to the bank stands in `flow/`. */
export const confirmationActions = {
  /** Takes the mark of the one confirmation that may run. True when another has it: then nothing may be sent. */
  checkOperationInProgress(): boolean {
    if (getState().confirmation.operationInProgress) return true
    confirmationActions.setInProgress(true)
    return false
  },

  /** Opens a ready step, such as a warning with the page's own buttons. */
  showConfirmationDialog: (shown: Shown) => send(types.SHOW_CONFIRMATION_DIALOG, shown),

  closeConfirmationDialog(params?: ConfirmationRequest, response?: ConfirmationResponse) {
    params?.onCancel?.(response)
    send(types.CLOSE_CONFIRMATION_DIALOG)
  },

  /** The value itself lives in the form of the step. */
  setValue: () => send(types.SET_VALUE),
  setKeyVanePin: () => send(types.SET_KEYVANE_PIN),
  /** Puts a code into its field; one may come by push. */
  setCode: (value: string) => sendSecret(types.SET_CODE, value),
  setOneTimePassword(value?: string | number) {
    if (value) confirmationActions.setCode(String(value))
  },
  setRepeatPassword: (password: string) => sendSecret(types.SET_REPEAT_PASSWORD, password),
  setOldPassword: (password: string) => sendSecret(types.SET_OLD_PASSWORD, password),
  setCurrentLogin: (login: string | null) => send(types.SET_CURRENT_LOGIN, login),
  setSign: (id: string) => send(types.SET_SIGN, id),
  toggleSignSwitcher: (isOn: boolean) => send(types.TOGGLE_SIGN_SWITCHER, isOn),
  setConfirmResponse: (response: ConfirmationResponse) => send(types.SET_CONFIRM_RESPONSE, response),
  setScrolled: () => send(types.SET_SCROLLED),
  setInProgress: (isInProgress: boolean) => send(types.SET_IN_PROGRESS, isInProgress),
  setAttemptsRemaining: (attempts: number | undefined) => send(types.SET_ATTEMPTS_REMAINING_COUNT, attempts),
  setType: (confirmType: string | null) => send(types.SET_CONFIRM_TYPE, confirmType),
  setFinalStatus: (status: FinalStatus) => send(types.SET_FINAL_STATUS, status),
  toggleStatusLoader: (isShown: boolean) => send(types.TOGGLE_STATUS_LOADER, isShown),
  setFPSSubscriptionFinalStatus: (status: SubscriptionStatus) => send(types.SET_FPS_SUBSCRIPTION_FINAL_STATUS, status),
}
