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
import { cleared, declareForm, draftOf } from '@/forms/state/declareForm'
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
      ? declareForm<Values>(names.form, { keeps: names.keeps })
      : declareForm<Values>(names.form, names.keeps && { keeps: names.keeps })
  const handlers = feeHandlers<Fee>()
  const actions = declareSlice(`cards.${fee}`, `${prefix}.`, {
    ...handlers,
    success: (state: Fee, _signed: { readonly formKey: string }) => handlers.clearCommission(state),
  })
  if (form.keeps) form.handleRecord(actions.success, cleared)
  const asker = feeAsker(actions, ({ url, data }: Question) => apiClient.post<TransferCommission>(url, { data }), 300)
  return { form, fee, asker, success: actions.success }
}

/** One operation on one card: what is sent to the bank for the form's values. */
export interface CardOperation<Values extends object> {
  readonly kind: ReturnType<typeof declareCardOperation<Values>>
  readonly cardId: string
  /** The card's id, unless the card has several sets of values in the form. */
  readonly formKey?: string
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
  readonly onSigned?: () => void
  /** Called when the customer leaves the result. */
  readonly onSuccess?: () => void
}

export const operationPath = ({ cardId, segment }: { readonly cardId: string; readonly segment: string }) =>
  path`v1/cards/${cardId}/` + segment

export function sendCardOperation<Values extends object>(operation: CardOperation<Values>, values: Partial<Values>) {
  const { kind, cardId, formKey = cardId, method = 'put', back = 'manage' } = operation
  const sensitiveData = operation.sensitiveData?.(values)
  const fee = commission(getState().cards[kind.fee].commission)
  // On a route no window is open, and the next one must not open on this page.
  const isInWindow = () => getState().modal.data?.product === entityTypes.CARD
  const goBack = () => isInWindow() && modalActions.setPage(back)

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
    draft: draftOf(kind.form, formKey),
    staysOnPage: isInWindow(),
    onSigned() {
      kind.success({ formKey })
      operation.onSigned?.()
    },
    onSuccess() {
      operation.onSuccess?.()
      goBack()
    },
    onClose: operation.staysUnlessSigned ? undefined : goBack,
  })
}
