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
import type { NeededProduct } from '@/products/pickers/ProductNeeded'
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

/** What a screen passes to an embedded payment page instead of an address: the source, and one of the ids. */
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
  /** The credit whose next instalment the transfer is for. */
  readonly creditId?: string
}

/** The page is opened by its route, or embedded in another screen. */
export interface PaymentPageProps extends Partial<PageProps> {
  readonly embedding?: Embedding
}

export interface PaymentStep {
  readonly name: string
  /** Fields that must be valid before the next step is shown. The last step has none: its button checks all fields. */
  readonly fields?: readonly string[]
}

/**
 * Defines one payment page. `PaymentPageBase` does the rest, which all pages share: it fills the form, asks for the
 * fee, sends the document and saves templates.
 */
export interface PaymentPage<Values extends PaymentValues = PaymentValues, Document extends object = object> {
  readonly id: PaymentPageId
  /** The form keeps its values when the page closes. */
  readonly form: Form<Values>
  readonly title: TextKey
  readonly actions: PaymentPageActions<Values>
  /** The shared data that the page is filled from, with every list of its pickers. A failure is told above it. */
  readonly data: readonly DataId[]

  /** The first of these parameters that the address has decides why the page was opened. */
  readonly startedBy: Readonly<Record<string, PaymentPageType>>
  /** The path from which a past operation is read, if it isn't the usual one. */
  readonly operationsPath?: string
  /** Called with the template or the past operation that the address names. Returns what the form starts from. */
  fromTemplate(template: TransferTemplate, state: RootState): PaymentPrefill<Values>
  fromOperation(operation: OperationDocument, state: RootState): PaymentPrefill<Values>
  /**
   * Called for every other start except the usual one. Returns what the form starts from. May ask the bank for it, and
   * throws `NothingToPay` if the customer has to look for it again.
   */
  fromAddress?(start: PaymentStart, state: RootState): PaymentPrefill<Values> | Promise<PaymentPrefill<Values>>
  /** Called once the form is filled. Returns the products from which `PaymentPageBase` may choose a source. */
  getSources(state: RootState): readonly ProductRecord[]
  /**
   * Called at every change. Returns the product that the customer has to open before anything can be paid here. By
   * default that is a rouble account, if there is no source.
   */
  getNeeded?(state: RootState): NeededProduct | undefined
  /** The source of an earlier visit comes back only with a step back. */
  readonly choosesSourceAnew?: boolean
  /** By default the favourite is chosen as the source, else a card. With "account" that is an account instead. */
  readonly sourceChoice?: 'favourite' | 'account' | 'none'
  /** Called at a usual start, once the form is restored. Clears the values that belong to an earlier visit. */
  onResumed?(): void
  /** Called at the end of the filling. The form is shown when it has finished. */
  onFilled?(start: PaymentStart): void | Promise<void>

  /** The page has one child for each step. A template shows all steps at once. */
  readonly steps?: readonly PaymentStep[]
  /** Called at every change. Returns true while nearly all fields are filled in and locked, so that no step is needed. */
  hasNoSteps?(state: RootState): boolean
  /** Called at every change. Returns true while the button has to wait for an answer of the bank. */
  isBusy?(state: RootState): boolean
  /** Called at every change. Returns the checks of the fields. Checks of fields that aren't shown are ignored. */
  getRules?(values: Partial<Values>, state: RootState): FieldValidationRules
  /** Called at every change. Returns the kind of trusted recipients among whom one may be picked now. */
  getTrustedRecipientType?(values: Partial<Values>, state: RootState): TrustedRecipient['docTypeOperation']
  /** Whether the page can pay such a recipient at all. */
  canPayTrusted?(recipient: TrustedRecipient): boolean
  /** Called once the form has copied the picked recipient. */
  onSetTrustedRecipient?(recipient: TrustedRecipient): void
  /** Only the wide layout offers to save a template before the payment is made. */
  readonly savesOnWideOnly?: boolean
  /** The page offers to make its payment a periodic one. */
  readonly periodic?: {
    readonly onWideOnly?: boolean
    /** Called at every change. Returns true while the page pays a bill, which can't be repeated. */
    isReadOnly?(state: RootState): boolean
  }
  /** Called at every change. Returns true while the payment goes through the Faster Payments System. */
  isFps?(state: RootState): boolean
  /** The title of the page and of its confirmation while `isFps` returns true. */
  readonly fpsTitle?: TextKey
  /** The name under which its attachments are kept, for as long as it stays open with one address. */
  readonly pageName?: string

  /** Called at every change and on sending. Returns the document without its fee, or nothing while it can't be made. */
  getPaymentData(values: Partial<Values>, state: RootState): Document | undefined
  /** Returns the model of a template made from the form. Without it the page neither saves nor changes templates. */
  getTemplateData?(values: Partial<Values>, state: RootState): object
  /** The path that the document is sent to. The question for its fee is sent to the same path with "/commission". */
  readonly path: string
  /**
   * Fields of the document that don't change its fee, such as a recipient's name. While the customer types into any other
   * one, the fee is cleared and asked for again.
   */
  readonly unpriced?: readonly string[]
  /** The path of the question for the fee, if it is another one. */
  readonly commissionPath?: string
  /** The document doesn't tell the bank which fee the customer has seen. */
  readonly withoutFee?: boolean
  /** Called at every change. Returns the question for the fee, if any. By default it is the document with its sum. */
  getCommissionData?(values: Partial<Values>, state: RootState): object | undefined
  /** Returns the fee in the page's record, or undefined if the bank isn't asked for one. */
  getCommission(state: RootState): TransferCommission | null | undefined
  /** Called at every change. Returns the bank's terms that are shown below the fields. */
  getOffer?(values: Partial<Values>, state: RootState): Offer | undefined

  readonly docType: DocType
  /** Shown when the bank refuses the payment without a message of its own. */
  readonly errorText: TextKey
  /** Shows a refusal, instead of the alert that `PaymentPageBase` would show. */
  tellRefusal?(failure: ConfirmationFailure): unknown
  /** Called on sending, when all fields are right. May tell or ask the customer; returns false to send nothing. */
  mayPay?(values: Partial<Values>): boolean | Promise<boolean>
  /** Called after `mayPay`. May ask the bank or the customer. Returns what is sent, or undefined to send nothing. */
  complete?(document: Document): Promise<object | undefined>
  /** Sends the document, if it doesn't always go to `path`. */
  send?(data: object): Promise<ConfirmationResponse>
  /** Called on sending. Returns further options of the confirmation. The usual callbacks are called as well. */
  getConfirmation?(
    values: Partial<Values>,
    start: PaymentStart,
  ): Omit<ConfirmationRequest, 'type' | 'request' | 'response'>
}
