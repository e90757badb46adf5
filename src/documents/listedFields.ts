import type { Flags, Texts } from './documentRecords'

/** Fields of an operation that only the rows of lists show. */
export interface ListedFields
  extends Texts<
      /** Where a card was used. */
      | 'merchantName'
      /** Names the picture of a purchase or a service. */
      | 'operationIcon'
      /** The type of the document in the bank's own books. */
      | 'extDocType'
      /** The address of a VISA transfer, such as a phone number. */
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
      /** The bank asks the customer to confirm that it is they who pay. */
      | 'needConfirmFA'
    > {
  /** 1 for the first one of each day in a list. */
  readonly dateView?: 0 | 1
  /** Is kept in its list and not shown. */
  readonly _hidden?: boolean
}
