import type { ReactNode } from 'react'
import type { PasswordPolicy } from '@/core/data/customer'
import type { SharedPath } from '@/core/omni/omniSync'
import type { ConfirmationItem } from '@/documents/rows'
import type { FormValues } from '@/forms/state/formSlice'
import type { TextKey } from '@/i18n/dictionary'
import type { TextLike } from '@/i18n/localize'

/** One way to sign, where the customer has a choice. */
export interface Signature {
  readonly id: string
  readonly type: string
  readonly caption?: string
}

/** The step that the server wants next, and the token that goes back with it. */
export interface NextStep {
  readonly confirmType: string
  readonly confirmToken: string
  readonly signs?: readonly Signature[] | null
}

export interface CodeInfo {
  readonly attemptsRemaining?: number
  /** How many more codes the bank will send. */
  readonly remainingGeneration?: number
  readonly generateCount?: number
  readonly generationCountEnabled?: boolean
  /** In seconds. */
  readonly timeToLive?: number
}

/** The document as the bank has understood it. */
export interface DocumentModel {
  readonly docType?: string
  /** The ids of the customer's products on both ends. */
  readonly from?: string
  readonly to?: string
  readonly fpsPayment?: boolean
  readonly amount?: string | number | null
  readonly amountTo?: string | number | null
  readonly creditLimit?: string | number | null
  readonly toCurrencyIsoCode?: string
  readonly fromCurrencyIsoCode?: string
  readonly currencyISOCode?: string
  readonly cardCurrencyIsoCode?: string
  readonly phoneNumber?: string
  readonly recipientName?: string
  readonly toName?: string
  readonly [field: string]: unknown
}

/** What the server answers to a document, a sign-in or a step of the confirmation. */
export interface ConfirmationResponse {
  /** The operation is done. */
  readonly result?: boolean
  readonly docId?: string
  readonly status?: string
  readonly signDate?: string
  readonly date?: string
  /** Present once a customer has signed in. */
  readonly userId?: string
  readonly messages?: readonly string[] | null
  readonly userLocked?: boolean
  readonly confirm?: NextStep | null
  /** With the step "accept": the first attachment holds what is to be accepted. */
  readonly acceptModel?: { readonly attachments?: readonly { readonly id: string }[] }
  /** The kind of code: "sms", "fps", "keyVane", "scratchCard" or another. */
  readonly type?: string
  readonly smsInfo?: CodeInfo
  readonly keyVaneInfo?: {
    readonly keyVaneLock?: boolean
    readonly attemptsRemaining?: number
    /** The document's code number, of which the token makes its key. */
    readonly code?: string
  }
  readonly scratchCardInfo?: {
    readonly scratchCardLock?: boolean
    readonly attemptsRemaining?: number
    readonly keysLeft?: number
    /** Until when the card is valid. */
    readonly aliveTime?: string
  }
  /** Says which code is wanted. */
  readonly prompt?: string
  /** A warning that goes with the code. */
  readonly proactiveNotification?: string
  /** The 3-D Secure page. */
  readonly url?: string
  /** What becomes of the document is told later, over the cross-channel store. */
  readonly needWaitOmni?: boolean
  /** How many seconds that may take. */
  readonly finalStateTimeout?: number
  /** The server gave up waiting for the bank's systems. */
  readonly timeout?: boolean
  readonly model?: DocumentModel
  readonly lockInfo?: string
  readonly login?: string
  readonly isOldPasswordRequired?: boolean
  readonly userProfileInfo?: PasswordPolicy
  readonly authToken?: string
  readonly authKey?: string
}

/** A refusal of the server, or the failure of the request. */
export interface ConfirmationFailure {
  /** What to tell the customer; without it the page has words of its own. */
  readonly messages?: readonly string[] | null | undefined
  /** The bank may have the document all the same: the messages say so, and nothing may call it failed. */
  readonly isOutcomeUnknown?: boolean
}

/** An answer, with the request that it belongs to. */
export interface ConfirmationStep {
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse
}

type Answered = (answer: ConfirmationResponse) => unknown

/**
 * What a page hands over with its request. Of `onSuccess`, `onClose` and `onError` exactly one is called, whatever
 * way the confirmation ends.
 */
export interface ConfirmationRequest extends StatusFields {
  readonly title?: ReactNode
  /** "doc" for documents and settings, "login" for a sign-in. */
  readonly type?: 'doc' | 'login' | 'fast'
  /** The call that has been sent. */
  readonly request?: Promise<ConfirmationResponse> | undefined
  /** The type of the document. */
  readonly operationId?: string
  /** No history lists a "setting" or new "credentials". */
  readonly operationType?: 'payment' | 'service' | 'setting' | 'credentials' | 'push'
  /** The page loader that shows while a request runs. */
  readonly loaderId?: string
  /** False leaves the loader on after a success: the next page goes on loading. */
  readonly hideLoaderOnSuccess?: boolean
  /** Opens the dialog with the ready `response` and these buttons; nothing is sent. */
  readonly isQuestionnaireStepNeeded?: boolean
  readonly response?: ConfirmationResponse
  readonly questionnaireButtons?: ReactNode
  readonly questionnaireButtonName?: ReactNode
  /** Values of the page that the document's rows show. */
  readonly additionalReqs?: FormValues
  /** Rows that follow those of the document. */
  readonly reqs?: (answer: ConfirmationResponse) => readonly ConfirmationItem[]
  readonly reqsTitle?: ReactNode
  /** A new PIN or a card's data, for when the server asks. A function keeps it out of the state and every log. */
  readonly sensitiveData?: () => unknown
  readonly token?: string
  /** What was on show before the page of the card's bank. */
  readonly intervale?: { readonly reqs?: readonly ConfirmationItem[]; readonly response?: ConfirmationResponse }

  /** What becomes of the document is awaited beside the result page. */
  readonly waitForFinalStatusUpdate?: boolean
  readonly successText?: ReactNode
  readonly getSuccessText?: (answer: ConfirmationResponse) => ReactNode
  readonly successTextDone?: ReactNode
  readonly successTextFail?: ReactNode
  readonly successTextTimeout?: ReactNode
  readonly beforeProcessedText?: ReactNode
  readonly afterProcessedText?: ReactNode
  readonly hideCloseButtonsWhenLoader?: boolean
  /** A declined document declines its subscription, too. */
  readonly isFPSSubscription?: boolean
  /** Where a shop wants its customer back. */
  readonly redirectUrl?: string | undefined
  /** Names the button that leaves the result, which is red then. */
  readonly returnTextButton?: TextKey | undefined
  readonly getStampText?: (answer: ConfirmationResponse, request: ConfirmationRequest) => TextLike

  /** The bank's logo above a sign-in's step on a phone. */
  readonly showLogo?: boolean
  readonly showLogoInTop?: boolean
  readonly hideInfoComponent?: boolean
  readonly noCommission?: boolean
  readonly smsExplanationText?: ReactNode

  /**
   * The paths of the state that the document is made from, as far as other devices may go on with them. They can't
   * while the bank may be signing it.
   */
  readonly shared?: readonly SharedPath[] | undefined

  /** The first answer that leads on. */
  readonly onStart?: (() => void) | undefined
  /**
   * The bank has the signed document, whose outcome may still be open. What it was made from goes now: the client may
   * be closed before the customer leaves the result page, and must not offer him the same document again.
   */
  readonly onSigned?: (() => void) | undefined
  /** Gives the step to go on with, which it may have changed, or false to stop here: the page goes on by itself. */
  readonly onBeforeNextStep?:
    | ((step: ConfirmationStep) => ConfirmationStep | boolean | Promise<ConfirmationStep | boolean>)
    | undefined
  /** The server leaves the acceptance to the page, which then calls `accept`. */
  readonly onAccept?: Answered
  /** The next fields of a form that the server describes. */
  readonly onNextParams?: Answered
  /** A promise keeps the result page open until it settles, and for good when it gives `stayOnResult`. */
  readonly onSuccess?: Answered
  /** Who leaves the result is back on the page under it, not on the main page. */
  readonly staysOnPage?: boolean
  /** The bank has refused, or nothing was sent. An unknown outcome never comes here: the flow tells it itself. */
  readonly onError?: (failure: ConfirmationFailure) => unknown
  /** Also called when the flow itself closes the dialog, then without an answer. */
  readonly onCancel?: (answer?: ConfirmationResponse) => unknown
  /** The customer gave up, the session ended, or nobody knows what became of the document. */
  readonly onClose?: (answer?: ConfirmationResponse) => unknown
  /** The customer or his means of signing were locked; without it `onClose` is called. */
  readonly onLocked?: Answered
  /** The document may be kept as a template; this asks for its name. */
  readonly onSaveTemplate?: (() => void) | undefined
  readonly successFinishCallBack?: () => void
  readonly onOmniStarted?: () => void
  readonly onOmniFinished?: () => void
}

/** What the flow has learned of the document. */
export interface StatusFields {
  readonly status?: string | undefined
  /** The status, or true where it was known before the dialog opened. Nothing more is awaited then. */
  readonly finalStatus?: string | true | undefined
  /** The bank's words that came with it. */
  readonly statusNote?: string | undefined
  readonly errorCode?: string | undefined
  readonly awId?: string | undefined
  readonly fpsStatus?: string | undefined
  readonly subscriptionDocPaymentId?: string | undefined
  readonly subscriptionStatus?: string | undefined
  readonly subscriptionUserMessage?: string | undefined
}

/** What `onSuccess` gives when the customer has thought better of leaving the result page. */
export const stayOnResult = Symbol('stayOnResult')
