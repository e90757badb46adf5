import type { ConfirmationRequest } from '@/confirmation/records'
import type { DataId } from '@/core/data/dataIds'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { TransferCommission } from '@/documents/documentRecords'
import type { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Offer } from '@/forms/fields/OfferAgreementField'
import { type FormValues, selectForm } from '@/forms/state/formSlice'
import type { TextKey } from '@/i18n/dictionary'
import type { ProductRecord } from '@/products/productRecords'
import type { PaymentPageId, PaymentPageType } from '../paymentPages'
import type { TransferTemplate } from '../templates/transferTemplate'
import type { PaymentPageActions, PaymentPrefill } from './pageState'

/** Why the page was opened, and what its address says. */
export interface PaymentStart {
  readonly type: PaymentPageType
  /** The parameters of the address, decoded. */
  readonly address: Readonly<Partial<Record<string, string>>>
}

/**
 * What one payment page is. `PaymentPageBase` does with it what all of them do alike: it fills the form, asks for the
 * fee, sends the document and keeps templates.
 */
export interface PaymentPage<Document extends object = object> {
  readonly id: PaymentPageId
  /** The name of the form's record, whose values outlive the page. */
  readonly formName: string
  readonly title: TextKey
  readonly actions: PaymentPageActions
  /** The shared data without which the page can't be filled in. */
  readonly data: readonly DataId[]

  /** What the parameters of the address make of the page, in the order in which they count. */
  readonly startedBy: Readonly<Record<string, PaymentPageType>>
  /** Before anything else: what of the kept form contradicts the new address. */
  readonly prepare?: (start: PaymentStart) => void
  readonly fromTemplate: (template: TransferTemplate, state: RootState) => PaymentPrefill
  readonly fromOperation: (operation: OperationDocument, state: RootState) => PaymentPrefill
  /** For starts that are neither a template nor a past operation. */
  readonly fromAddress?: (start: PaymentStart, state: RootState) => PaymentPrefill
  /** What may pay what the form holds. The customer’s favourite, or else a usual card, is chosen by itself. */
  readonly getSources: (state: RootState) => readonly ProductRecord[]
  /** The form is filled; the page shows it next. */
  readonly onFilled?: (start: PaymentStart) => void

  /** The document without its fee; nothing while it can't be made. */
  readonly getPaymentData: (values: FormValues, state: RootState) => Document | undefined
  /** What a template keeps of it. */
  readonly getTemplateData: (values: FormValues, state: RootState) => object
  /** Where the document goes. The question for its fee goes to the same path with "/commission". */
  readonly path: string
  /** What that question says: without this rule the document, as soon as there is a sum. */
  readonly getCommissionData?: (values: FormValues, state: RootState) => object | undefined
  readonly getCommission: (state: RootState) => TransferCommission | null | undefined
  /** The terms of the bank for this payment. */
  readonly getOffer?: (values: FormValues, state: RootState) => Offer | undefined

  readonly docType: DocType
  /** What to say of a refusal for which the bank gives no words. */
  readonly errorText: TextKey
  /** All fields are right, and something may still speak against it: tells or asks the customer. False stops here. */
  readonly mayPay?: (values: FormValues) => boolean | Promise<boolean>
  /** What the confirmation gets beyond the usual. Its callbacks run after those of the frame. */
  readonly getConfirmation?: (values: FormValues) => Omit<ConfirmationRequest, 'type' | 'request' | 'response'>
}

const noValues: FormValues = {}

/** What the page's form holds now. */
export const valuesOf = ({ formName }: PaymentPage, state = getState()): FormValues =>
  selectForm(state, formName)?.values ?? noValues
