import type { Amount } from '@/core/money'
import type { AttachedFile } from '@/forms/attachments/attachedFile'
import type { Day, ServerDate } from '@/i18n/dates/days'
import type { PaymentPeriod } from '@/i18n/dates/schedules'

export type Texts<Names extends string> = { readonly [Name in Names]?: string }
export type Days<Names extends string> = { readonly [Name in Names]?: Day }
export type ServerDates<Names extends string> = { readonly [Name in Names]?: ServerDate }
export type Flags<Names extends string> = { readonly [Name in Names]?: boolean }
export type Amounts<Names extends string> = { readonly [Name in Names]?: Amount }

/** The fee of an operation: an exact amount, its limits or the bank's own words. */
export interface TransferCommission {
  readonly amount?: Amount | null
  readonly minAmount?: Amount | null
  readonly maxAmount?: Amount | null
  readonly currencyIsoCode?: string
  readonly currCode?: string
  readonly currency?: string
  /** HTML that may hold links to the tariffs. */
  readonly commissionText?: string | null
  readonly link?: string | null
  readonly tariffsUrl?: string | null
  /** The bank has changed the fee since the customer saw it. */
  readonly changed?: boolean
  readonly commissionDetails?: readonly { readonly text: string }[] | null
}

/** The terms of an operation. */
export interface DocumentOffer {
  readonly needApprove?: boolean
  /** The terms are also shown when the customer undoes what they are about. */
  readonly showForDeletion?: boolean
  /** HTML. */
  readonly text?: string | null
  /** Where a provider's terms can be read. */
  readonly url?: string
}

/** When a periodic payment is made, and what happens when there is not enough money. */
export interface PeriodInfo extends PaymentPeriod {
  readonly startDate?: Day
  readonly endDate?: Day
  readonly lackMoneyCancel?: boolean
  readonly lackMoneyRepeat?: boolean
  /** For how many days a payment is tried again when there is not enough money. */
  readonly repeatPeriod?: number
  /** The balance that has to be left on the account. */
  readonly minAmount?: Amount
  readonly paymentName?: string
}

/** One change of a periodic payment. Every list may be absent. */
export interface PeriodicChange {
  readonly id?: string
  readonly date?: ServerDate
  /** The new sum of all payments that are still to come. */
  readonly amount?: Amount
  readonly amountDates?: readonly { readonly date: ServerDate; readonly amount?: Amount }[]
  readonly movedDates?: readonly { readonly date: ServerDate; readonly newDate?: ServerDate }[]
  readonly deleteDates?: readonly ServerDate[]
  readonly deleteAllDates?: boolean
  /** The new days of the schedule. */
  readonly monthPeriod?: readonly ChangedDay[]
  readonly yearPeriod?: readonly ChangedDay[]
}
export type ChangedDay = ServerDate | { readonly date?: ServerDate; readonly newDate: ServerDate }

type IdentityDocument = Texts<
  | 'documentType'
  | 'documentSerial'
  | 'documentNumber'
  | 'documentGivenDate'
  | 'documentGivenPlace'
  | 'issueUnit'
  | 'personalIdDocTypeName'
  | 'personalIdDocType'
  | 'personalIdDocSerial'
  | 'personalIdDocNumber'
  | 'personalIdDocGivenDate'
  | 'personalIdDocGivenPlace'
  | 'passportSeries'
  | 'passportNumber'
  | 'passportDate'
  | 'passportPlace'
>

/** What a document of any kind may carry. The server may send more, and any field may be missing. */
export interface DocumentFields extends IdentityDocument {
  readonly id?: string
  /** The type of a document comes in `docType` or in `type`, its day in `docDate` or in `date`. */
  readonly docType?: string
  readonly type?: string
  readonly docDate?: ServerDate
  readonly date?: ServerDate
  /** The format in which the document's rows show its date. */
  readonly dateFormat?: string
  readonly docNumber?: string
  readonly status?: string
  /** Sets the colour of a status that has none of its own. */
  readonly iconTag?: string
  readonly closeType?: string

  /** The customer who pays or makes the request. */
  readonly name?: string
  readonly customer?: string
  readonly inn?: string
  readonly kpp?: string
  readonly fromBranchName?: string
  readonly fromBranchBic?: string
  readonly branchName?: string
  readonly branchBic?: string

  readonly commission?: TransferCommission | null
  readonly offer?: DocumentOffer | null
  readonly noteFromBank?: string | null
  readonly comment?: string | null
  readonly bankResult?: string
  readonly description?: string
  readonly attachments?: readonly AttachedFile[] | null
  /** What the customer may still do. */
  readonly actions?: Flags<
    | 'canEditSum'
    | 'canChangeAutoPayment'
    | 'canTerminateAutoPayment'
    | 'canConfirmCreditContract'
    | 'canEditDate'
    | 'canDelete'
    | 'canWithdraw'
    | 'canSign'
  >
  /** The present state of a periodic payment, not the document that began it. */
  readonly isCurrentData?: boolean
  readonly isPeriodicChange?: boolean
  readonly changes?: readonly PeriodicChange[]
  /** Values of the page from which the document was sent. */
  readonly additionalReqs?: Readonly<Record<string, unknown>>
}
