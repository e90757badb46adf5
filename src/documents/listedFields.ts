import type { Flags, Texts } from './documentRecords'

/** What only the rows of lists show of an operation. */
export interface ListedFields
  extends Texts<
      /** Where a card was used. */
      | 'merchantName'
      /** Names the picture of a purchase or a service. */
      | 'operationIcon'
      /** What the bank's own books call the document. */
      | 'extDocType'
      /** What a VISA transfer is addressed to, such as a phone number. */
      | 'alias'
      | 'aliasTypeId'
      /** The payment that this document takes back or returns. */
      | 'linkedDocId'
      /** The payment that a refusal sends back. */
      | 'incomingDocId'
      /** The request to recall this document. */
      | 'withdrawId'
      | 'autoPaymentState'
      | 'fromAccountId'
      | 'toAccountId'
    >,
    Flags<
      /** Made outside the client: with a card, or by the bank itself. */
      | 'external'
      /** A currency transfer that stays within the bank. */
      | 'internalPayment'
      | 'isInvoice'
      | 'isUtilityBill'
      | 'isCashbackReturn'
      | 'hasPaymentReturns'
      /** The bank wants to be sure that the customer himself is paying. */
      | 'needConfirmFA'
    > {
  /** 1 for the first one of each day in a list. */
  readonly dateView?: 0 | 1
  /** Stays in its list, but out of sight. */
  readonly _hidden?: boolean
}
