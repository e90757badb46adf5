import type { EntityType } from '@/core/data/entityTypes'
import type { Amount } from '@/core/money'
import type { AttachedFile } from '@/forms/attachments/attachedFile'
import type { Day, ServerDate } from '@/i18n/dates/days'
import type {
  Amounts,
  Days,
  DocumentFields,
  DocumentOffer,
  Flags,
  PeriodInfo,
  PeriodicChange,
  ServerDates,
  Texts,
} from './documentRecords'
import type { ListedFields } from './listedFields'

export const documentStatus = {
  canceled: 'canceled',
  commited: 'commited',
  dealing: 'dealing',
  declined: 'declined',
  declinedByClient: 'declinedByClient',
  waiting_for_user_accept: 'waiting_for_user_accept',
  wait_for_confirm_contract: 'wait_for_confirm_contract',
  inprogress: 'inprogress',
  planned: 'planned',
  processed: 'processed',
  processed_hold: 'processed_hold',
  recalled: 'recalled',
  recallInquiry: 'recallInquiry',
  returned: 'returned',
  stopped_as_fraud: 'stopped_as_fraud',
  need_confirm_fa: 'need_confirm_fa',
  accepted: 'accepted',
  unknown: 'unknown',
  expired: 'EXPIRED',
  accept: 'ACCEPT',
  decline: 'DECLINE',
  on_processing: 'ON_PROCESSING',
  issued: 'ISSUED',
} as const
export type DocumentStatus = (typeof documentStatus)[keyof typeof documentStatus]

export interface LoanPayment {
  readonly type?: string
  readonly paymentDate: Day
  readonly paymentAmount: Amount
}

/** A field of a service payment as the customer has filled it in. */
export interface FilledField {
  readonly id?: string
  readonly name: string
  readonly type?: string
  readonly value?: string | null
  /** The text to show. Its lines are separated by tabs. */
  readonly valueLabel?: string | null
}

/** Where the money comes from. */
type Source = Texts<
  'from' | 'fromNumber' | 'fromType' | 'fromCardBin' | 'payerName' | 'payer' | 'payerInn' | 'clientInn' | 'fromClient'
>

/** Where the money goes. */
type Target = Texts<
  | 'to'
  | 'toNumber'
  | 'toAccount'
  | 'account'
  | 'toType'
  | 'toCardBin'
  | 'receiverName'
  | 'toName'
  | 'fio'
  | 'orgName'
  | 'recipientName'
  | 'toInn'
  | 'toKpp'
  | 'toAddress'
  | 'toPlace'
  | 'toCountryCode'
  | 'toPhoneNumber'
  | 'toBranchName'
  | 'toBranchBic'
  | 'toBic'
  | 'bic'
  | 'toBranchCorAcc'
  | 'toBranchAddress'
  | 'toBranchPlace'
  | 'toBranchCountryCode'
  | 'mediaBankName'
  | 'mediaBankBic'
  | 'mediaBankBIC'
  | 'mediaBankAddress'
  | 'mediaBankPlace'
  | 'mediaBankCountryCode'
>

/** What it takes to repeat a transfer between cards. Only the bank can read an encrypted number. */
type CardTransfer = Texts<
  'fromNumberEncrypted' | 'toNumberEncrypted' | 'fromCardHolder' | 'receiptEmail' | 'recipientReceiptEmail'
>

type Sums = Amounts<
  | 'amountFrom'
  | 'amountTo'
  | 'toSum'
  | 'fromRate'
  | 'toRate'
  | 'totalAmount'
  | 'cashbackAmount'
  | 'commissionAmount'
  | 'amountProduct'
  | 'discountSize'
  | 'autoLimit'
  | 'autoThresholdAmount'
>

/** Who pays the fee of a transfer abroad: "BEN" is the receiver. */
type Charges = Texts<
  | 'chargesType'
  | 'chargesFromId'
  | 'chargesFrom'
  | 'chargesFromNumber'
  | 'chargesFromType'
  | 'chargesFromCurrencyIsoCode'
>

/** The fields 101 to 109 of a payment to the state, which have other names in some of the bank's channels. */
type Budget = Days<'billDate' | 'discountDate'> &
  Texts<
    | 'field101'
    | 'field102'
    | 'field103'
    | 'field104'
    | 'field105'
    | 'field106'
    | 'field107Param1'
    | 'field107Param2'
    | 'field107Param3'
    | 'field108'
    | 'field109'
    | 'taxStatus'
    | 'taxCBC'
    | 'taxOKATO'
    | 'taxReason'
    | 'taxPeriodParam1'
    | 'taxPeriodParam2'
    | 'taxPeriodParam3'
    | 'taxDocNum'
    | 'taxDocDate'
    | 'uip'
    | 'gisUip'
    | 'legalAct'
    | 'docDateTime'
    | 'payerKpp'
    | 'payerAddress'
    | 'discountType'
  >

/** Fields that only operations of the Faster Payments System have. */
type FpsTexts = Texts<
  | 'phoneNumber'
  | 'bankRecipientId'
  | 'senderBankId'
  | 'bankSenderId'
  | 'awId'
  | 'fromPhoneNumber'
  | 'fromName'
  | 'fromLegalName'
  | 'fpsStatus'
  | 'fpsC2BScenario'
  | 'fpsB2CScenario'
  | 'fpsC2CScenario'
  | 'direction'
  | 'fpsSubscriptionPurpose'
  | 'fpsSubscriptionName'
  | 'fpsSubscriptionId'
  | 'toLegalName'
  | 'toLegalInn'
  | 'toLegalOgrn'
  | 'toOgrn'
  | 'refBizId'
  | 'autoAcceptanceFromId'
  | 'autoAcceptanceFrom'
  | 'autoAcceptanceFromNumber'
  | 'autoAcceptanceFromType'
>

type CreditPayment = Days<'repaymentDate'> &
  Texts<
    | 'contractNumber'
    | 'creditId'
    | 'repaymentType'
    | 'reduceType'
    | 'afterRepaymentType'
    | 'provideScheduleType'
    | 'email'
    | 'receivePTSPlace'
  >

type Facts = Flags<
  /** Made for another person, whom the fields of the payer then describe. */
  | 'payForOther'
  /** A budget payment made through the Faster Payments System. */
  | 'fpsPayment'
  | 'fpsAgreement'
  /** Made by a payment link instead of a QR code. */
  | 'byLink'
  /** Paid through the payment application of the Faster Payments System. */
  | 'fpsDocumentSBPay'
  | 'fpsSubscriptionAgreement'
  | 'isPayByFpsSubscription'
  | 'autoAcceptance'
  | 'doPeriodically'
>

/** The automatic payment that a service payment belongs to. */
export interface AutoPayment
  extends Texts<
      | 'autoBaseDocId'
      | 'autoPaymentState'
      | 'autoPaymentRequestType'
      | 'fromId'
      | 'fromType'
      | 'fromNumber'
      | 'paymentName'
      | 'serviceId'
    >,
    Amounts<'amount' | 'autoLimit' | 'autoThresholdAmount'> {
  readonly autoPaymentChanges?: readonly (AutoPayment & Texts<'id'> & ServerDates<'date'>)[]
  /** The payments that it has made. */
  readonly autoPaymentHistory?: readonly (Texts<'id'> & ServerDates<'date'> & Amounts<'amount'>)[]
}

/** A refund, or the payment that was refunded. */
export interface RelatedOperation {
  readonly docId?: string
  readonly date?: ServerDate
  readonly amount?: Amount
  readonly currencyIsoCode?: string
}

/** A payment, a transfer or a letter to the bank, whether sent, planned or made outside the client. */
export interface OperationDocument
  extends DocumentFields,
    Source,
    Target,
    CardTransfer,
    Sums,
    Charges,
    Budget,
    FpsTexts,
    CreditPayment,
    Facts,
    ListedFields,
    Omit<PeriodInfo, 'monthPeriod' | 'yearPeriod'>,
    Pick<PeriodicChange, 'monthPeriod' | 'yearPeriod'> {
  readonly id: string
  readonly entityType?: EntityType
  readonly status?: DocumentStatus
  /** The server's own words for the state of a payment by QR code. */
  readonly statusText?: string
  readonly operDate?: ServerDate
  readonly amount?: Amount
  readonly fromId?: string
  readonly fromCurrencyIsoCode?: string
  readonly toId?: string
  readonly toCurrencyIsoCode?: string
  readonly toCardType?: { readonly cardTypeImgUrl?: string }

  /** Only operations made outside the client have these. */
  readonly fromCurrencyIsoCodeProduct?: string
  readonly mcc?: string
  readonly merchantId?: string
  readonly payerOrReceiver?: string

  readonly incomeTypeCode?: string
  readonly exchangeAttachIds?: readonly string[]
  readonly exchangeAttachments?: readonly AttachedFile[]
  readonly exchangeRepatriationDate?: Day
  readonly loanCurrencyIsoCode?: string
  /** The name of the currency of the loan. */
  readonly fullCurrency?: string
  readonly loanPayments?: readonly LoanPayment[]

  readonly agreementOffer?: DocumentOffer
  readonly fpsSubscriptionLimitAmount?: Amount

  readonly periodInfo?: PeriodInfo
  readonly payments?: readonly Partial<Pick<OperationDocument, 'id' | 'date' | 'amount' | 'status' | 'actions'>>[]
  readonly currentData?: Partial<OperationDocument>
  /** The periodic payment that made this one. */
  readonly periodDocId?: string
  /** The periodic payment that this document changes. */
  readonly doc?: Partial<OperationDocument>
  readonly autoPayment?: AutoPayment
  readonly autoPaymentRequestType?: string
  /** The document that ordered these payments. */
  readonly autoBaseDocId?: string

  readonly baseOperation?: RelatedOperation
  readonly refunds?: readonly RelatedOperation[]
  /** The bill that was paid. */
  readonly chargeId?: string

  readonly serviceId?: string
  readonly serviceName?: string
  readonly paySystemOperationId?: string
  readonly filledFields?: readonly FilledField[]
  readonly fieldValues?: readonly FilledField[]
  readonly offerta?: DocumentOffer
  readonly ground?: string
  /** Only letters to the bank have these. */
  readonly title?: string
  readonly text?: string
}

/** A request for a bank service, as its list shows it. */
export interface ServiceOperation
  extends Pick<DocumentFields, 'docType' | 'type' | 'docDate' | 'date' | 'docNumber' | 'iconTag'> {
  readonly docId: string
  readonly clientState?: DocumentStatus
  /** The product that the request is about. */
  readonly targetId?: string
  readonly targetType?: string
  readonly targetNumber?: string
  /** What kind of product is asked for. */
  readonly targetProductType?: string
  readonly contractNumber?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly OPERATIONS: readonly OperationDocument[]
    readonly AUTOPAYMENTS: readonly OperationDocument[]
    readonly BROKERAGEACCOUNTS_OPERATIONS: readonly OperationDocument[]
  }
}
