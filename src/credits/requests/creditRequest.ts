/*
 * Builds the credit request from the form's values and the store, and hands it to sendDocument,
 * which is given the request to post and the callbacks for what follows. The terms are a separate
 * function because the question for an offer needs the same data. In them a term that is empty,
 * zero or not a number becomes null, and an amount that can't be parsed becomes an empty string.
 * Attached files go along as ids only.
 */
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { parseAmount } from '@/core/money'
import { creditPaymentTypes } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { attachmentActions, selectAttachments } from '@/forms/attachments/attachmentsSlice'
import { setGroupsValues } from '@/forms/requisites/setGroupsValues'
import { localize } from '@/i18n/localize'
import { findCurrency } from '@/i18n/money/currencyList'
import { localizeText } from '@/i18n/translate'
import { navigation } from '@/platform/navigation'
import type { CreditProgram } from '../programs/creditPrograms'
import type { CreditRequestValues } from './creditRequestSlices'
import { creditRequestActions, creditRequestForm } from './creditRequestSlices'

type Values = Partial<CreditRequestValues>

/** The data that both the request and the question for its offer contain. */
export const requestTerms = (values: Values, state: RootState) => ({
  programId: values.program,
  isoCode: findCurrency(values.currency, selectData(dataIds.CURRENCIES)(state))?.isoCode,
  term: Number(values.term) || null,
  amount: parseAmount(values.amount) ?? '',
  attachInfo: selectAttachments(state, creditRequestForm.name).map(({ fileId }) => ({ id: fileId })),
})

const { ANNUITE, DIFFERENTIATED } = creditPaymentTypes

/**
 * The attachments are kept apart from the form's values, so both have to be cleared. Clearing the
 * program also empties the fields and versions of the form and sets the step back to 0. It serves
 * `onSigned` and `onDoubt` alike, so that after either one nothing of the old request is left to
 * be sent again.
 */
function beginAnew() {
  attachmentActions.clearAttachments(creditRequestForm.name)
  creditRequestActions.clearProgram()
}

export const requestCredit = (program: CreditProgram, values: Values): Promise<void> =>
  sendDocument({
    title: localize('credits/open/header'),
    operationId: DocType.creditOpenType,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    successTextDone: localize('common/requestAccepted'),
    errorText: localizeText('credits/open/error'),
    // The store is read when this function is called, not when requestCredit is, whereas `values`
    // are those passed in. Any payment type other than ANNUITE, null included, goes out as
    // DIFFERENTIATED.
    build: () => ({
      ...requestTerms(values, getState()),
      requisiteGroups: setGroupsValues(program.requisiteGroups ?? [], values),
      rate: Number(values.rate),
      paymentType: values.paymentType === ANNUITE ? ANNUITE : DIFFERENTIATED,
    }),
    send: data => apiClient.post<ConfirmationResponse>('v1/credits', { data }),
    form: creditRequestForm,
    onSigned: beginAnew,
    onDoubt: beginAnew,
    onSuccess: () => navigation.move('/credits'),
  })
