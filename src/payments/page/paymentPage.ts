import type { ConfirmationFailure, ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import type { DataId } from '@/core/data/dataIds'
import type { RootState } from '@/core/store/state'
import type { TransferCommission } from '@/documents/documentRecords'
import type { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Offer } from '@/forms/fields/OfferAgreementField'
import type { Form } from '@/forms/state/declareForm'
import type { FieldValidationRules } from '@/forms/validation/validate'
import type { TextKey } from '@/i18n/dictionary'
import type { PageProps } from '@/navigation/types'
import type { ProductRecord } from '@/products/productRecords'
import type { PaymentPageId, PaymentPageType } from '../paymentPages'
import type { TransferTemplate } from '../templates/transferTemplate'
import type { TrustedRecipient } from '../trustedRecipients'
import type { PaymentPageActions, PaymentPrefill, PaymentValues } from './pageState'

/** Why the page was opened, and what its address says. */
export interface PaymentStart {
  readonly type: PaymentPageType
  /** The parameters of the address, decoded. */
  readonly address: Readonly<Partial<Record<string, string>>>
}

/** What a screen that embeds a payment page tells it in place of an address: the source, and one of the ids. */
export interface Embedding {
  readonly sourceId: string
  readonly templateId?: string
  readonly paymentId?: string
  readonly chargeId?: string
  readonly chargeHousingId?: string
  readonly phoneNumber?: string
  /** The customer's product that gets the money, or the number of somebody else's card. */
  readonly targetId?: string
  readonly toNumber?: string
  readonly amountCurrency?: string
  /** The credit whose next instalment is provided for. */
  readonly creditId?: string
}

/** A page of the route table, or one inside another screen. */
export interface PaymentPageProps extends Partial<PageProps> {
  readonly embedding?: Embedding
}

export interface PaymentStep {
  readonly name: string
  /** What has to be right before the next step shows. The last step names none: its button checks all. */
  readonly fields?: readonly string[]
}

/**
 * What one payment page is. `PaymentPageBase` does with it what all of them do alike: it fills the form, asks for the
 * fee, sends the document and keeps templates.
 */
export interface PaymentPage<Values extends PaymentValues = PaymentValues, Document extends object = object> {
  readonly id: PaymentPageId
  /** Its values outlive the page. */
  readonly form: Form<Values>
  readonly title: TextKey
  readonly actions: PaymentPageActions<Values>
  /** The shared data that the page is filled from, with every list of its pickers. A failure is told above it. */
  readonly data: readonly DataId[]

  /** The first of these parameters that the address has decides why the page was opened. */
  readonly startedBy: Readonly<Record<string, PaymentPageType>>
  /** Where a past operation is read, if not among the ordinary ones. */
  readonly operationsPath?: string
  /** Called when the page opens, before anything is read. Takes out of the kept form what contradicts the address. */
  prepare?(start: PaymentStart): void
  /** Called with the template or the past operation that the address names. Returns what the form starts from. */
  fromTemplate(template: TransferTemplate, state: RootState): PaymentPrefill<Values>
  fromOperation(operation: OperationDocument, state: RootState): PaymentPrefill<Values>
  /** The same for every other start but the usual one. */
  fromAddress?(start: PaymentStart, state: RootState): PaymentPrefill<Values>
  /** Called once the form is filled. Returns the products from which the frame may choose a source by itself. */
  getSources(state: RootState): readonly ProductRecord[]
  /** Without it the frame chooses the favourite, else the card that the bank would; "account" takes an account there. */
  readonly sourceChoice?: 'favourite' | 'account' | 'none'
  /** Called at a usual start, once the kept form is back. Takes out of it what belonged to an earlier load. */
  onResumed?(): void
  /** Called last of the filling. The form shows when it has ended. */
  onFilled?(start: PaymentStart): void | Promise<void>

  /** The page gives one child for each. A template shows them all at once. */
  readonly steps?: readonly PaymentStep[]
  /** Called at every change. Returns true while the button has to wait for an answer of the bank. */
  isBusy?(state: RootState): boolean
  /** Called at every change. Returns the checks of the fields; those of a field that isn't drawn hold nothing up. */
  getRules?(values: Partial<Values>, state: RootState): FieldValidationRules
  /** Called at every change. Returns the kind of trusted recipients among whom one may be picked now. */
  getTrustedRecipientType?(values: Partial<Values>, state: RootState): TrustedRecipient['docTypeOperation']
  /** Called once the form has copied the one who was picked. */
  onSetTrustedRecipient?(recipient: TrustedRecipient): void
  /** Only the wide layout offers to keep the payment as a template beforehand. */
  readonly savesOnWideOnly?: boolean
  /** The page offers to make its payment a periodic one. */
  readonly periodic?: {
    readonly onWideOnly?: boolean
    /** Called at every change. Returns true while it pays a bill, which is paid once. */
    isReadOnly?(state: RootState): boolean
  }
  /** Called at every change. Returns true while the payment goes through the Faster Payments System. */
  isFps?(state: RootState): boolean
  /** What the page and its confirmation are called then. */
  readonly fpsTitle?: TextKey
  /** The name under which its attachments are kept, for as long as it stays open with one address. */
  readonly pageName?: string

  /** Called at every change and on sending. Returns the document without its fee, or nothing while it can't be made. */
  getPaymentData(values: Partial<Values>, state: RootState): Document | undefined
  /** Returns the model that a template keeps of the form. Without it the page neither saves nor changes templates. */
  getTemplateData?(values: Partial<Values>, state: RootState): object
  /** Where the document goes. The question for its fee goes to the same path with "/commission". */
  readonly path: string
  /** Where that question goes instead. */
  readonly commissionPath?: string
  /** The document doesn't tell the bank which fee the customer has seen. */
  readonly withoutFee?: boolean
  /** Called at every change. Returns that question, or nothing. Without it the document is asked about once it has a sum. */
  getCommissionData?(values: Partial<Values>, state: RootState): object | undefined
  /** Returns the fee that the page's record holds; nothing where the bank isn't asked for one. */
  getCommission(state: RootState): TransferCommission | null | undefined
  /** Called at every change. Returns the bank's terms that stand below the fields. */
  getOffer?(values: Partial<Values>, state: RootState): Offer | undefined

  readonly docType: DocType
  /** What to say of a refusal for which the bank gives no words. */
  readonly errorText: TextKey
  /** Tells a refusal in place of the frame. */
  tellRefusal?(failure: ConfirmationFailure): unknown
  /** Called on sending, when all fields are right. May tell or ask the customer; returns false to send nothing. */
  mayPay?(values: Partial<Values>): boolean | Promise<boolean>
  /** Called next, while nothing else can be sent. May ask the bank or the customer; returns what is sent, if anything. */
  complete?(document: Document): Promise<object | undefined>
  /** Sends that, where it doesn't always go to `path`. */
  send?(data: object): Promise<ConfirmationResponse>
  /** Called on sending. Returns what the confirmation gets beyond the usual; its callbacks run beside the frame's. */
  getConfirmation?(
    values: Partial<Values>,
    start: PaymentStart,
  ): Omit<ConfirmationRequest, 'type' | 'request' | 'response'>
}
