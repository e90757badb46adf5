import type { ReactNode } from 'react'
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { entityTypes } from '@/core/data/entityTypes'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { type Fee, feeAsker, feeHandlers } from '@/documents/commission/fee'
import type { TransferCommission } from '@/documents/documentRecords'
import type { DocType } from '@/documents/documentTypes'
import { cleared, declareForm } from '@/forms/state/declareForm'
import { commission } from '@/i18n/details'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import type { CardFeeName } from '../startingState'
import type { CardPageName } from '../window/cardPages'

interface Question {
  readonly url: string
  readonly data: object
}

interface OperationNames {
  readonly form: string
  /** The branch of `cards` that holds its fee. */
  readonly fee: CardFeeName
  /** Of its action types. */
  readonly prefix: string
  /** "shared": other devices may go on with the form. "page": it goes with its page. Else it stays until it is signed. */
  readonly life?: 'shared' | 'page'
}

/** The state of one kind of operations: its form, in which each card has values of its own, and its fee. */
export function declareCardOperation<Values extends object>({ form: name, fee, prefix, life }: OperationNames) {
  const form = declareForm<Values & { readonly offerSwitcher: boolean }>(name)
  const handlers = feeHandlers<Fee>()
  const actions = declareSlice(`cards.${fee}`, `${prefix}.`, {
    ...handlers,
    success: (state: Fee, _signed: { readonly formKey: string }) => handlers.clearCommission(state),
  })
  if (life !== 'page') form.handleRecord(actions.success, cleared)
  const asker = feeAsker(actions, ({ url, data }: Question) => apiClient.post<TransferCommission>(url, { data }), 300)
  return { form, fee, life, asker, success: actions.success }
}

/** One operation on one card: what its values mean to the bank. */
export interface CardOperation<Values extends object> {
  readonly kind: ReturnType<typeof declareCardOperation<Values>>
  readonly cardId: string
  /** The card's id, unless the card has several sets of values in the form. */
  readonly formKey?: string
  /** Follows the card's id in the three paths of the operation. */
  readonly segment: string
  readonly method?: 'post'
  readonly docType: DocType
  readonly title: ReactNode
  readonly successText?: TextKey
  readonly errorText?: TextKey
  /** Where the window returns to; the management menu when absent. */
  readonly back?: CardPageName
  /** Who closes the confirmation is back at the form. */
  readonly staysUnlessSigned?: boolean
  readonly dialog?: Pick<ConfirmationRequest, 'noCommission' | 'questionnaireButtonName'>
  /** No fee is asked for while the terms await consent. */
  readonly isGated?: boolean
  /** What the fee is asked about; nothing while there is no question. */
  feeData(values: Partial<Values>): object | undefined
  offerData(values: Partial<Values>): object | undefined
  body(values: Partial<Values>): object
  /** Goes in the body, and once more when the bank asks for it. */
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
  // On a route there is no window, and the next one must not open on this page.
  const goBack = () => getState().modal.data?.product === entityTypes.CARD && modalActions.setPage(back)

  return sendDocument({
    ...operation.dialog,
    title: operation.title,
    operationId: operation.docType,
    operationType: 'service',
    successText: localize(operation.successText ?? 'common/requestAccepted'),
    errorText: localizeText(operation.errorText ?? 'common/statementCreationError'),
    build: () => ({ ...operation.body(values), commission: fee, sensitiveData }),
    send: data => apiClient[method]<ConfirmationResponse>(operationPath(operation), { data }),
    sensitiveData: () => sensitiveData,
    shared: kind.life === 'shared' ? [`form.${kind.form.name}`] : undefined,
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
