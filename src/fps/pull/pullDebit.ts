/*
 * Answers a request for a transfer, identified by its docId: the customer pays it from a chosen
 * product or refuses it. The values of the form go through answerOf both when the commission is
 * asked and when the request is paid, so the two calls send the same shape of data. Paying runs
 * through the shared confirmation flow of sendDocument, while a refusal is a plain question
 * followed by one post. The time left to answer is worked out here from the date of the request
 * and a lifetime in seconds.
 */
import { confirmationActions } from '@/confirmation/confirmationSlice'
import { asFailure, tellFailure } from '@/confirmation/flow/failure'
import { getFPSConfirmParams } from '@/confirmation/fpsConfirmParams'
import { setShouldUpdate } from '@/confirmation/historyIsStale'
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { type Fee, feeAsker, feeHandlers } from '@/documents/commission/fee'
import { DocType } from '@/documents/documentTypes'
import { declareForm } from '@/forms/state/declareForm'
import { parseDateCrutch } from '@/i18n/dates/read'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { carriedConsent, fetchConsent } from '@/payments/fpsConsent/fpsAgreement'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { navigation } from '@/platform/navigation'
import { sendIndicatorsData } from '../sendIndicatorsData'

declare module '@/core/data/configs' {
  interface Configs {
    readonly fpsMe2MePullDebit?: {
      /** For how many seconds a request can be answered. */
      readonly confirmationTimeout?: number
      readonly confirmationTimeoutMsg?: string
    }
  }
}

export interface DebitValues {
  readonly docId: string
  readonly from: string
  readonly bank: string
  readonly amount: string
  /** The product that pays later requests of the same bank, if the customer allows them. */
  readonly autoAcceptanceFrom: string
  readonly fpsAgreement: boolean
}

export const debitForm = declareForm<DebitValues>('PaymentMe2MePullDebitPage')
export const debitTitle = 'payments/me2me/debit/header'

const path = 'v1/transfers/fpsme2mepull'
const me2mePullDebitActions = declareSlice('payments.paymentMe2MePullDebit', 'ME2ME_PULL_DEBIT.', feeHandlers<Fee>())

/**
 * Takes the consent from the store at the moment of the call, so a result that is kept doesn't
 * follow later changes of the form or the store.
 */
function answerOf(values: Partial<DebitValues>, autoAcceptance: boolean) {
  const { from, docId, autoAcceptanceFrom } = values
  return { autoAcceptance, from, docId, autoAcceptanceFrom, fpsAgreement: carriedConsent(values, getState()) }
}

/**
 * The argument is ignored: the data is read from the form when the request is made. The commission
 * is asked with autoAcceptance false, whichever way the request is paid later.
 */
export const debitFeeAsker = feeAsker(
  me2mePullDebitActions,
  (_picked: object) => apiClient.post(`${path}/debit/commission`, { data: answerOf(debitForm.values(), false) }),
  500,
)

/** In milliseconds. 0 if the date or the lifetime is unknown. */
export function remainingConfirmationTime(date: string | undefined, lifetime: number | undefined): number {
  if (!date || !lifetime) return 0
  // The date is read as UTC, so the result doesn't depend on the time zone of the device. With a
  // lifetime of 60, a request made 45 seconds ago gives 15000, and one made 61 seconds ago gives 0
  // instead of -1000. A date that parses to NaN passes through Math.max as NaN, and the last "||
  // 0" turns it into 0.
  const made = parseDateCrutch(date, 'DD-MM-YYYY', false, 'utc').valueOf()
  return Math.max(made + lifetime * 1000 - Date.now(), 0) || 0
}

/** Pays the request. With `autoAcceptance`, later requests of the same bank are paid too. */
export function answerRequest(values: Partial<DebitValues>, autoAcceptance: boolean, onSigned?: () => void) {
  // Built once, before the confirmation starts: build, send and onSuccess share this object, so
  // edits made in the form meanwhile don't change what is sent.
  const data = answerOf(values, autoAcceptance)
  const title = localize(debitTitle)
  return sendDocument({
    ...getFPSConfirmParams(),
    operationId: DocType.Me2MePullDebit,
    operationType: 'payment',
    title,
    form: debitForm,
    build() {
      void sendIndicatorsData()
      return data
    },
    send: () => apiClient.post(`${path}/debit`, { data }),
    onSigned,
    onDoubt: () => navigation.move('/main'),
    onSuccess() {
      if (data.fpsAgreement) void fetchConsent()
      // Automatic acceptance changes what the bank holds for this customer, so the cached
      // applications are fetched again by force.
      if (autoAcceptance) void fetchData([{ id: dataIds.ME2ME_APPLICATIONS, forced: true }])
    },
    onError: failure => tellFailure(failure, { title, otherwise: localizeText('payments/me2me/paymentError') }),
  })
}

/** Refuses the request for good. */
export async function rejectPayment(docId: string): Promise<void> {
  const question = {
    title: localize(debitTitle),
    text: localize('payments/me2me/debit/rejectQuestion'),
    confirm: localize('payments/me2me/debit/reject'),
    cancel: localize('popup/answer/return'),
  }
  if (!(await popupService.askYesOrNo(question))) return
  // Checked after the question, since another operation may have started while the popup was open.
  // Both early returns stand before the try, so they leave the progress flag as it is.
  if (confirmationActions.checkOperationInProgress()) return
  try {
    const answer = await whileLoading(apiClient.post<ConfirmationResponse>(`${path}/reject`, { data: { docId } }))
    // A refusal by the bank arrives as an ordinary answer without result, not as an exception, and
    // the customer stays on the page.
    if (!answer.result) return void tellFailure(answer)
    setShouldUpdate()
    navigation.move('/main')
    const text = localize('payments/me2me/debit/rejected')
    void popupService.showAlert({ iconType: 'success', title: localize(debitTitle), text })
  } catch (error) {
    void tellFailure(asFailure(error), { title: localize('popup/message') })
  } finally {
    // Runs after success, a refused answer and a thrown error alike; otherwise the flag could stay
    // set and block the next operation.
    confirmationActions.setInProgress(false)
  }
}
