import type { ReactNode } from 'react'
import type { PasswordPolicy } from '@/core/data/customer'
import type { SentDraft } from '@/core/omni/omniActions'
import type { FilledField } from '@/documents/operationRecords'
import type { ConfirmationItem } from '@/documents/rows'
import type { Form } from '@/forms/state/declareForm'
import type { FormValues } from '@/forms/state/formSlice'
import type { ServerDate } from '@/i18n/dates/days'
import type { TextKey } from '@/i18n/dictionary'
import type { TextLike } from '@/i18n/localize'

/** One way to sign, where the customer has a choice. */
export interface Signature {
  readonly id: string
  readonly type: string
  readonly caption?: string
}

/** The step that the server wants next, and the token to send back with it. */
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
  /** The ids of the customer's products that pay and receive the money. */
  readonly from?: string
  readonly to?: string
  readonly fpsPayment?: boolean
  readonly amount?: string | number | null
  readonly amountTo?: string | number | null
  readonly creditLimit?: string | number | null
  /** What is left on an account that is being closed. */
  readonly rest?: string | number | null
  readonly toCurrencyIsoCode?: string
  readonly fromCurrencyIsoCode?: string
  readonly currencyISOCode?: string
  readonly currencyIsoCode?: string
  readonly cardCurrencyIsoCode?: string
  readonly phoneNumber?: string
  readonly recipientName?: string
  readonly toName?: string
  /** What was entered for a provider, under either name. */
  readonly filledFields?: readonly FilledField[]
  readonly fieldValues?: readonly FilledField[]
  readonly [field: string]: unknown
}

/** What the server answers to a document, a sign-in or a step of the confirmation. */
export interface ConfirmationResponse {
  /** Set by the client in place of an answer: the step was not sent, so that what was typed for it stays. */
  readonly isUnsent?: boolean
  /** The operation is done. */
  readonly result?: boolean
  readonly docId?: string
  readonly status?: string
  readonly signDate?: ServerDate
  readonly date?: ServerDate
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
    /** The document's code number, from which the token computes its key. */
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
  /** A warning to show with the code. */
  readonly proactiveNotification?: string
  /** The 3-D Secure page. */
  readonly url?: string
  /** The document's outcome is announced later, through the cross-channel store. */
  readonly needWaitOmni?: boolean
  /** How many seconds to wait for the outcome. */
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
  /** What to tell the customer; without it the page shows its own text. */
  readonly messages?: readonly string[] | null | undefined
  /** The bank may have the document nevertheless: the messages say so, and nothing may say that it failed. */
  readonly isOutcomeUnknown?: boolean
}

/** An answer, with the request that it belongs to. */
export interface ConfirmationStep {
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse
}

/** A form, or what it holds for one product. */
export type SentForm = Pick<Form, 'draft' | 'keeps' | 'reset'>

type Answered = (answer: ConfirmationResponse) => unknown

/**
 * What a page passes to the confirmation. Of `onSuccess`, `onClose` and `onError` exactly one is called, however the
 * confirmation ends.
 */
export interface ConfirmationRequest extends StatusFields {
  readonly title?: ReactNode
  /** Stands in the result in place of `title`. */
  readonly resultTitle?: ReactNode
  /** "doc" for documents and settings, "login" for a sign-in. */
  readonly type?: 'doc' | 'login' | 'fast'
  /** The request that has been sent. */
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
  /**
   * Returns a new PIN or a card's data if the server asks for it. A function keeps it out of the state and the logs.
   */
  readonly sensitiveData?: () => unknown
  readonly token?: string
  /** What was shown before the page of the card's bank. */
  readonly intervale?: { readonly reqs?: readonly ConfirmationItem[]; readonly response?: ConfirmationResponse }

  /** The document's final status is awaited while the result page is shown. */
  readonly waitForFinalStatusUpdate?: boolean
  readonly successText?: ReactNode
  /** The bank has accepted the document but could not do all of it. `successText` says what is missing. */
  readonly isIncomplete?: boolean
  readonly getSuccessText?: (answer: ConfirmationResponse) => ReactNode
  readonly successTextDone?: ReactNode
  readonly successTextFail?: ReactNode
  readonly successTextTimeout?: ReactNode
  readonly beforeProcessedText?: ReactNode
  readonly afterProcessedText?: ReactNode
  readonly hideCloseButtonsWhenLoader?: boolean
  /** If the document is declined, its subscription is declined too. */
  readonly isFPSSubscription?: boolean
  /** The shop's address to which the customer returns. */
  readonly redirectUrl?: string | undefined
  /** The text of the button that leaves the result. The button is red then. */
  readonly returnTextButton?: TextKey | undefined
  readonly getStampText?: (answer: ConfirmationResponse, request: ConfirmationRequest) => TextLike

  /** The bank's logo above a sign-in's step on a phone. */
  readonly showLogo?: boolean
  readonly showLogoInTop?: boolean
  readonly hideInfoComponent?: boolean
  readonly noCommission?: boolean
  /** The document only plans payments or changes a plan: its result tells of no money that has moved. */
  readonly isPlan?: boolean
  readonly smsExplanationText?: ReactNode

  /**
   * What the document is made from. It is emptied when the bank has signed it, and opens anew when nobody knows whether
   * it has. After a refusal it stays as it is.
   */
  readonly form?: SentForm | null | undefined
  /** The form keeps its values after the signature: a template can be paid again. */
  readonly staysFilled?: boolean
  /** The form's draft. No other device offers it while the bank may be signing. */
  readonly draft?: SentDraft | undefined
  /** The request only asks for what comes next and can't sign anything, so that without an answer it has simply failed. */
  readonly isQuestion?: boolean | undefined

  /** Called at the first answer that continues the confirmation. */
  readonly onStart?: (() => void) | undefined
  /**
   * Called when the bank has the signed document, whose outcome may still be open. The page clears here what belongs to
   * its form, such as files: the client may be closed before the customer leaves the result page.
   */
  readonly onSigned?: (() => void) | undefined
  /**
   * Called when nobody knows whether the bank has signed the document, and `form` is emptied. The page clears or reads
   * anew whatever else would offer it again.
   */
  readonly onDoubt?: (() => void) | undefined
  /** Returns the step to continue with, changed or not, or false to stop here: the page then continues by itself. */
  readonly onBeforeNextStep?:
    | ((step: ConfirmationStep) => ConfirmationStep | boolean | Promise<ConfirmationStep | boolean>)
    | undefined
  /** Called if the page has to ask for the acceptance itself. It then calls `accept`. */
  readonly onAccept?: Answered
  /** Called with the next fields of a form that the server describes. */
  readonly onNextParams?: Answered
  /** A returned promise keeps the result page open until it settles. With `stayOnResult` the page stays open. */
  readonly onSuccess?: Answered
  /** Leaving the result leads back to the page under it, not to the main page. */
  readonly staysOnPage?: boolean
  /**
   * Called if the bank has refused or nothing was sent, but never for an unknown outcome, which the flow shows itself.
   */
  readonly onError?: (failure: ConfirmationFailure) => unknown
  /** Called when the dialog is closed before a result; without an answer if the flow closes it. */
  readonly onCancel?: (answer?: ConfirmationResponse) => unknown
  /** Called if the customer gave up, the session ended or the document's outcome is unknown. */
  readonly onClose?: (answer?: ConfirmationResponse) => unknown
  /** Called if the customer or their means of signing were locked. Without it `onClose` is called. */
  readonly onLocked?: Answered
  /** Given if the document may be saved as a template. Asks for the template's name. */
  readonly onSaveTemplate?: (() => void) | undefined
  /** The payment is kept as a template already, so its result doesn't offer to make one. */
  readonly hasTemplate?: boolean
  readonly successFinishCallBack?: () => void
  readonly onOmniStarted?: () => void
  readonly onOmniFinished?: () => void
}

/** What the flow knows about the document's status. */
export interface StatusFields {
  readonly status?: string | undefined
  /** The final status, or true if it was known before the dialog opened. Nothing more is awaited then. */
  readonly finalStatus?: string | true | undefined
  /** The bank's message about the status. */
  readonly statusNote?: string | undefined
  readonly errorCode?: string | undefined
  readonly awId?: string | undefined
  readonly fpsStatus?: string | undefined
  readonly subscriptionDocPaymentId?: string | undefined
  readonly subscriptionStatus?: string | undefined
  readonly subscriptionUserMessage?: string | undefined
}

/** Returned by `onSuccess` if the customer decides to stay on the result page. */
export const stayOnResult = Symbol('stayOnResult')
