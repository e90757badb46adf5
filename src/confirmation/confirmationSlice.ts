import { documentSteps } from '@/core/serverValues'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { caseSensitiveComparator } from '@/core/utils/lists'
import type { ConfirmationItem } from '@/documents/rows'
import { isStatusProcessed } from './documentStatusHelpers'
import type { ConfirmationRequest, ConfirmationResponse, StatusFields } from './records'
import { confirmationState } from './startingState'

/** The open confirmation. It contains callbacks and promises: nothing may freeze, copy or store it. */
export interface Confirmation {
  readonly visible: boolean
  readonly params?: ConfirmationRequest | undefined
  readonly reqs?: readonly ConfirmationItem[] | undefined
  readonly response?: ConfirmationResponse | undefined
  readonly scrolled: boolean
  readonly repeatPassword: string
  /** The password and the login of the sign-in, for the steps in which the customer has to change them. */
  readonly oldPassword: string
  readonly login: string | null
  /** The chosen way to sign. */
  readonly sign: string | null
  readonly signSwitcher: boolean
  readonly finalStatus?: string | undefined
  /** The document's final status is being awaited. */
  readonly displayStatusLoader: boolean
  /** A document or a step is being sent; nothing else may be sent. */
  readonly operationInProgress: boolean
  /** While true, announcements of documents whose ids are not known yet are kept. */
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

type Shown = Pick<Confirmation, 'params' | 'response' | 'reqs'>

/** The final status of one document. It doesn't change the confirmation of another document. */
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

const firstSign = ({ response }: Shown): string | null =>
  (response?.confirm?.signs ?? []).toSorted(caseSensitiveComparator('type'))[0]?.id ?? null

const isKnownAsProcessed = (before: Confirmation, { response }: Shown): boolean =>
  before.response?.docId === response?.docId && isStatusProcessed(before.params?.finalStatus)

/** Removes the server's messages about the last try, once the customer types again. */
const withoutMessages = (state: Confirmation): Confirmation =>
  state.response?.messages ? { ...state, response: { ...state.response, messages: null } } : state

const initial = confirmationState.confirmation

export const confirmationSlice = declareSlice(
  'confirmation',
  'CONFIRMATION.',
  {
    showConfirmationDialog: (state, shown: Shown) => ({
      ...state,
      visible: true,
      repeatPassword: '',
      sign: shown.response?.isUnsent ? state.sign : firstSign(shown),
      ...shown,
      finalStatus: isKnownAsProcessed(state, shown) ? documentSteps.PROCESSED : undefined,
    }),
    closeConfirmationDialog: () => initial,
    confirmSuccess: () => initial,
    confirmAccept: state => state,
    /** Changes nothing here: the code and the typed values are kept in the form of the step. */
    setCode: (state, _code: string) => state,
    setValue: withoutMessages,
    setKeyVanePin: withoutMessages,
    setRepeatPassword: (state, repeatPassword: string) => ({ ...withoutMessages(state), repeatPassword }),
    setOldPassword: (state, oldPassword: string) => ({ ...state, oldPassword }),
    setCurrentLogin: (state, login: string | null) => ({ ...state, login }),
    setSign: (state, sign: string | null) => ({ ...state, sign }),
    toggleSignSwitcher: (state, signSwitcher: boolean) => ({ ...state, signSwitcher }),
    setFinalStatus(state, { docId, text, ...status }: FinalStatus) {
      if (state.response?.docId !== docId) return state
      const successText = text || state.params?.successText
      return { ...state, params: { ...state.params, ...status, successText } }
    },
    setFPSSubscriptionFinalStatus: (state, { docPaymentId, status, userMessage }: SubscriptionStatus) => ({
      ...state,
      params: {
        ...state.params,
        subscriptionDocPaymentId: docPaymentId,
        subscriptionStatus: status,
        subscriptionUserMessage: userMessage,
      },
    }),
    toggleStatusLoader: (state, displayStatusLoader: boolean) => ({ ...state, displayStatusLoader }),
    setType: (state, confirmType: string | null) => ({ ...state, confirmType }),
    setConfirmResponse: (state, response: ConfirmationResponse) => ({ ...state, response }),
    setScrolled: state => ({ ...state, scrolled: true }),
    setAttemptsRemaining: (state, attemptsRemaining: number | undefined) => ({
      ...state,
      sms: { ...state.sms, attemptsRemaining },
    }),
    setInProgress: (state, operationInProgress: boolean) => ({ ...state, operationInProgress }),
    waitingOmni: (state, waitingOmni: boolean) => ({ ...state, waitingOmni }),
  },
  {
    setKeyVanePin: 'CONFIRMATION.SET_KEYVANE_PIN',
    setFPSSubscriptionFinalStatus: 'CONFIRMATION.SET_FPS_SUBSCRIPTION_FINAL_STATUS',
    setType: 'CONFIRMATION.SET_CONFIRM_TYPE',
    setAttemptsRemaining: 'CONFIRMATION.SET_ATTEMPTS_REMAINING_COUNT',
  },
)

const { closeConfirmationDialog, setRepeatPassword, setOldPassword, ...others } = confirmationSlice

/** The actions that only change the state. What is sent to the bank is in `flow/`. */
export const confirmationActions = {
  ...others,

  /** Marks a confirmation as running. Returns true if another one is running already: then nothing may be sent. */
  checkOperationInProgress(): boolean {
    if (getState().confirmation.operationInProgress) return true
    others.setInProgress(true)
    return false
  },

  closeConfirmationDialog(params?: ConfirmationRequest, response?: ConfirmationResponse) {
    params?.onCancel?.(response)
    closeConfirmationDialog()
  },

  /** Puts a code into its field, such as one that came by push. */
  setCode: others.setCode.secretly,
  setOneTimePassword(value?: string | number) {
    if (value) confirmationActions.setCode(String(value))
  },
  setRepeatPassword: setRepeatPassword.secretly,
  setOldPassword: setOldPassword.secretly,
}
