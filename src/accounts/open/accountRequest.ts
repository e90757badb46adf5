import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { DocType } from '@/documents/documentTypes'
import type { FormValues } from '@/forms/state/formSlice'
import type { FieldCheck } from '@/forms/state/liveForm'
import { type Rule, validateOneField } from '@/forms/validation/validate'
import { isTrue, required } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { accountRequestActions } from './accountRequestSlice'

/** The name of the form, which keeps its values while the customer looks elsewhere. */
export const accountRequestForm = 'AccountRequestPage'

const check =
  (handler: Rule, message: TextKey): FieldCheck =>
  value =>
    validateOneField({ handler, message }, value)

export const accountRequestChecks = {
  accountType: check(required, 'accounts/open/selectAccountType'),
  currency: check(required, 'accounts/open/selectCurrency'),
  commissionProduct: check(required, 'accounts/open/selectProduct'),
  agreement: check(isTrue, 'accounts/open/agreementContractError'),
}

/** What the bank gets of the form: neither empty fields nor the consent to its offer. */
export const cleanRequestValues = ({ offerSwitcher, ...values }: FormValues): FormValues =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== ''))

/** Sends the request and leads it through the signature. */
export const requestAccount = (values: FormValues, reset: () => void): Promise<void> =>
  sendDocument({
    title: localize('accounts/open/openAccount'),
    operationId: DocType.accountRequestType,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    errorText: localizeText('accounts/open/openAccountError'),
    build: () => cleanRequestValues(values),
    send: data => apiClient.post<ConfirmationResponse>('v1/accounts', { data }),
    shared: [`form.${accountRequestForm}`],
    onSigned: () => {
      accountRequestActions.requestAccountSuccess()
      reset()
    },
    onSuccess: () => void fetchData([{ id: dataIds.ACCOUNTS, forced: true }]),
  })
