/*
 * Holds the checks of the request's fields, the asker for the opening fee and the sending of the
 * finished request. The form's values are cleaned before they leave, both for the request and for
 * the offer check of the fields. Once the request is signed the slice returns to its starting
 * state, and success leads to a new fetch of the accounts.
 */
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { feeAsker } from '@/documents/commission/fee'
import { DocType } from '@/documents/documentTypes'
import { check } from '@/forms/validation/check'
import { isTrue, required } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { accountFee } from '../accountFee'
import { type AccountRequestValues, accountRequestActions, accountRequestForm } from './accountRequestSlice'

/**
 * The agreement is a boolean, so its check demands true, while the others only need a value.
 */
export const accountRequestChecks = {
  accountType: check({ handler: required, message: 'accounts/open/selectAccountType' }),
  currency: check({ handler: required, message: 'accounts/open/selectCurrency' }),
  commissionProduct: check({ handler: required, message: 'accounts/open/selectProduct' }),
  agreement: check({ handler: isTrue, message: 'accounts/open/agreementContractError' }),
}

/**
 * Created once for the module, so the component passes the same asker to useQuestion on each
 * render.
 */
export const accountFeeAsker = feeAsker(accountRequestActions, accountFee('OPENING'), 0)

/** The form's values for the bank, without empty fields and without the consent to the offer. */
export const cleanRequestValues = ({ offerSwitcher, ...values }: Partial<AccountRequestValues>): object =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== ''))

/** Sends the request and has it signed. */
export const requestAccount = (values: Partial<AccountRequestValues>): Promise<void> =>
  sendDocument({
    title: localize('accounts/open/openAccount'),
    operationId: DocType.accountRequestType,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    errorText: localizeText('accounts/open/openAccountError'),
    build: () => cleanRequestValues(values),
    send: data => apiClient.post<ConfirmationResponse>('v1/accounts', { data }),
    form: accountRequestForm,
    // Drops the fee and the currency code together.
    onSigned: () => accountRequestActions.requestAccountSuccess(),
    // The fetch is forced because the accounts may already be loaded without the new one. Its
    // promise is discarded, so nothing here waits for the list.
    onSuccess: () => void fetchData([{ id: dataIds.ACCOUNTS, forced: true }]),
  })
