/*
 * Defines the overdraft request: the shape of the bank's questions, the settings that govern the
 * form, and the operation that asks for the fee, gets the offer and sends the request. Answers sit
 * in the form beside the amount and consents, keyed by question id, and are turned into a list of
 * requisites when a body is made. Attached files live in their own store under a name made from
 * the card id, so the form and the request must both take that name from here.
 */
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { attachmentActions, selectAttachments } from '@/forms/attachments/attachmentsSlice'
import type { AttachmentSettings } from '@/forms/attachments/checkFiles'
import { getDateApiDMY } from '@/i18n/dates/forServer'
import { localize } from '@/i18n/localize'
import { type CardOperation, declareCardOperation } from '../operation/cardOperation'

/** A question of the bank to customers who want an overdraft. */
export interface OverdraftField {
  readonly id: string
  readonly name: string
  /** "DATE", "MONEY", "BOOLEAN", "NUMBER", "LATINSTRING", "REGEXPR"; anything else is a text. */
  readonly reqType?: string
  readonly mandatory?: boolean
  readonly comment?: string
  readonly fieldOrder?: number
  readonly length?: number
  readonly valueList?: readonly { readonly label: string; readonly description?: string }[]
  /** Used only for a switch. */
  readonly visible?: boolean
  readonly regExpr?: string
}

/**
 * Merges the type into the shared data records, so that selecting this key gives a list of
 * questions without a cast.
 */
declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CARD_OVERDRAFT_FIELDS: readonly OverdraftField[]
  }
}

declare module '@/core/data/configs' {
  interface CardInfoConfig {
    readonly cardsOverdraftAcceptTerms?: boolean
    readonly cardsOverdraftAcceptPersonal?: boolean
    readonly cardsOverdraftAttachments?: boolean
    readonly cardsOverdraftAttachmentsSettings?: AttachmentSettings
  }
  interface TarvikbankConfig {
    /** Text with markup. */
    readonly overCardRequestInfo?: string
  }
}

/** The form also holds the answers, under the ids of their fields. */
interface OverdraftValues {
  readonly amount: string
  readonly terms: boolean
  readonly personalData: boolean
}

const kind = declareCardOperation<OverdraftValues>({
  form: 'CardOverdraft',
  fee: 'overdraft',
  prefix: 'CARD_OVERDRAFT',
  keeps: 'visit',
})

/** The name under which the files for this card's request are kept. */
export const overdraftFilesOf = (cardId: string) => `overdraftForm ${cardId}`

/**
 * Returns a list so that flatMap can drop unanswered questions: an empty value gives no entry at
 * all. False and 0 are answers and are kept. For NUMBER, "12" becomes 12, and text that does not
 * start with a number becomes 0; a DATE is converted to the server's form.
 */
function requisiteOf({ id, reqType }: OverdraftField, value: unknown) {
  if (value === undefined || value === null || value === '') return []
  if (reqType === 'DATE') return [{ id, value: getDateApiDMY(String(value)) }]
  return [{ id, value: reqType === 'NUMBER' ? Number.parseInt(String(value), 10) || 0 : value }]
}

export function overdraftRequest(cardId: string, fields: readonly OverdraftField[]): CardOperation<OverdraftValues> {
  // Serves both the offer and the final body, so the two are made by the same rules. Files are
  // read from the store at the moment of the call, and Reflect.get is needed because the question
  // ids are not part of the declared values.
  const prepareDataToSend = (values: Partial<OverdraftValues>) => ({
    amount: values.amount,
    requisites: fields.flatMap(field => requisiteOf(field, Reflect.get(values, field.id))),
    attachInfo: selectAttachments(getState(), overdraftFilesOf(cardId)).map(({ fileId }) => ({ id: fileId })),
  })
  return {
    kind,
    cardId,
    segment: 'overdraft',
    method: 'post',
    docType: DocType.cardOverdraftType,
    title: localize('overdraft/overdraftStatement'),
    successText: 'overdraft/statementAccepted',
    doneText: () => 'overdraft/statementAccepted',
    errorText: 'cards/functionNotAvailable',
    isGated: true,
    // Without an amount there is no fee to ask about, hence undefined. With one, the requisites
    // are sent as an empty list, so the answers play no part in the fee.
    feeData: ({ amount }) => (amount ? { requisites: [] } : undefined),
    offerData: prepareDataToSend,
    body: prepareDataToSend,
    // Clears only this card's files, so that the next request for it does not start with files
    // already sent.
    onSent: () => attachmentActions.clearAttachments(overdraftFilesOf(cardId)),
  }
}
