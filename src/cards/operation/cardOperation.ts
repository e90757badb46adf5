import type { ReactNode } from 'react'
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { entityTypes } from '@/core/data/entityTypes'
import type { DraftForms } from '@/core/omni/sharedPaths'
import { documentSteps } from '@/core/serverValues'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { type Fee, feeAsker, feeHandlers } from '@/documents/commission/fee'
import type { TransferCommission } from '@/documents/documentRecords'
import type { DocType } from '@/documents/documentTypes'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import { commission } from '@/i18n/details'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import type { CardFeeName } from '../startingState'
import type { CardPageName } from '../window/cardPages'

interface Question {
  readonly url: string
  readonly data: object
}

type OperationNames = {
  /** The branch of `cards` that holds its fee. */
  readonly fee: CardFeeName
  /** The prefix of the action types. */
  readonly prefix: string
} & ({ readonly form: keyof DraftForms; readonly keeps: 'draft' } | { readonly form: string; readonly keeps?: 'visit' })

/** Declares the state of one kind of operation: its fee, and its form, in which each card has its own values. */
export function declareCardOperation<Own extends object>({ fee, prefix, ...names }: OperationNames) {
  type Values = Own & { readonly offerSwitcher: boolean }
  const form =
    names.keeps === 'draft'
      ? declareSectionedForm<Values>(names.form, { keeps: names.keeps })
      : declareSectionedForm<Values>(names.form, names.keeps && { keeps: names.keeps })
  const handlers = feeHandlers<Fee>()
  const actions = declareSlice(`cards.${fee}`, `${prefix}.`, { ...handlers, success: handlers.clearCommission })
  const asker = feeAsker(actions, ({ url, data }: Question) => apiClient.post<TransferCommission>(url, { data }), 300)
  return { form, fee, asker, success: actions.success }
}

/** One operation on one card: what is sent to the bank for the form's values. */
export interface CardOperation<Values extends object> {
  readonly kind: ReturnType<typeof declareCardOperation<Values>>
  readonly cardId: string
  /** The section of the form: the card's id, unless the card has several sets of values. */
  readonly section?: string
  /** Follows the card's id in the three paths of the operation: the request, its fee and its offer. */
  readonly segment: string
  readonly method?: 'post'
  readonly docType: DocType
  readonly title: ReactNode
  readonly successText?: TextKey
  /** Told when the bank has carried the request out. */
  readonly doneText?: (answer: ConfirmationResponse) => TextLike
  readonly errorText?: TextKey
  /** The page to which the window returns. Without it, the management menu. */
  readonly back?: CardPageName
  /** After closing the confirmation the customer is back at the form. */
  readonly staysUnlessSigned?: boolean
  readonly dialog?: Pick<ConfirmationRequest, 'noCommission' | 'questionnaireButtonName'>
  /** The fee is requested only after the customer has agreed to the terms. */
  readonly isGated?: boolean
  /** The question for the fee. Undefined while there is nothing to ask. */
  feeData(values: Partial<Values>): object | undefined
  offerData(values: Partial<Values>): object | undefined
  body(values: Partial<Values>): object
  /** Sent in the body, and once more when the bank asks for it. */
  sensitiveData?(values: Partial<Values>): object
  /** Clears what belongs to the form, such as files, once the bank has signed the request or may have done so. */
  readonly onSent?: () => void
  /** Called when the customer leaves the result. */
  readonly onSuccess?: () => void
}

export const operationPath = ({ cardId, segment }: { readonly cardId: string; readonly segment: string }) =>
  path`v1/cards/${cardId}/` + segment

/** What the operation's form holds for its card. */
export const formOf = <Values extends object>({ kind, cardId, section = cardId }: CardOperation<Values>) =>
  kind.form.of(section)

export function sendCardOperation<Values extends object>(operation: CardOperation<Values>, values: Partial<Values>) {
  const { kind, method = 'put', back = 'manage' } = operation
  const sensitiveData = operation.sensitiveData?.(values)
  const fee = commission(getState().cards[kind.fee].commission)
  // On a route no window is open, and the next one must not open on this page.
  const isInWindow = () => getState().modal.data?.product === entityTypes.CARD
  const goBack = () => isInWindow() && modalActions.setPage(back)
  function clear() {
    kind.success()
    operation.onSent?.()
  }

  return sendDocument({
    ...operation.dialog,
    title: operation.title,
    operationId: operation.docType,
    operationType: 'service',
    successText: localize(operation.successText ?? 'common/requestAccepted'),
    getSuccessText: answer =>
      answer.status === documentSteps.PROCESSED && operation.doneText
        ? localize.textPropsPrepare(operation.doneText(answer))
        : undefined,
    errorText: localizeText(operation.errorText ?? 'common/statementCreationError'),
    build: () => ({ ...operation.body(values), commission: fee, sensitiveData }),
    send: data => apiClient[method]<ConfirmationResponse>(operationPath(operation), { data }),
    sensitiveData: () => sensitiveData,
    form: formOf(operation),
    staysOnPage: isInWindow(),
    onSigned: clear,
    onDoubt: clear,
    onSuccess() {
      operation.onSuccess?.()
      goBack()
    },
    onClose: operation.staysUnlessSigned ? undefined : goBack,
  })
}
