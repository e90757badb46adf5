/*
 * Sends the request to close an account through the shared confirmation flow, and supplies the
 * question that fetches the closing fee. `closeAccount` takes the request ready-made from
 * `closingRequest` and adds the texts, the call and what follows success.
 */
import type { ConfirmationResponse, SentForm } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { compareAmounts } from '@/core/money'
import { feeAsker } from '@/documents/commission/fee'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { inlineAmount } from '@/i18n/money/amounts'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import type { AccountRecord } from '@/products/productRecords'
import { accountFee } from '../accountFee'
import { accountCloseActions } from './accountCloseSlice'
import type { ClosingRequest } from './closingChoices'

const { ACCOUNTS, ACCOUNTS_HIDDEN, CARDS, DEPOSITS } = dataIds

export const closingFeeAsker = feeAsker(accountCloseActions, accountFee('CLOSING'), 0)

export function closeAccount(form: SentForm, account: AccountRecord, request: ClosingRequest): Promise<void> {
  const { id, rest, currencyIsoCode } = account
  // The warning is for money that is really lost: 1250.40 with TOBANK gives one, while TOPRODUCT
  // or a rest of 0.00 gives `false` instead of a text.
  const isGivenAway = request.optionOfRest === 'TOBANK' && compareAmounts(rest, 0) > 0
  return sendDocument({
    title: localize('accounts/close/closeAccount'),
    operationId: DocType.accountCloseType,
    operationType: 'service',
    smsExplanationText: isGivenAway && localize('accounts/close/restIsLost', inlineAmount(rest, currencyIsoCode)),
    successText: localize('common/requestAccepted'),
    errorText: localizeText('accounts/close/closeAccountError'),
    build: () => request,
    send: data => apiClient.post<ConfirmationResponse>(path`v1/accounts/${id}/closed`, { data }),
    form,
    // Resets the fee state in the store; the lists and the navigation wait for `onSuccess`.
    onSigned: () => accountCloseActions.closeAccountSuccess(),
    onSuccess() {
      // The target or payer may be a card or a deposit, so those lists are reloaded too, not just
      // the accounts. The reload isn't awaited and doesn't delay leaving the page.
      void fetchData([ACCOUNTS, ACCOUNTS_HIDDEN, CARDS, DEPOSITS].map(list => ({ id: list, forced: true })))
      modalActions.closeModal()
      navigation.move('/accounts')
    },
    onClose: () => modalActions.setPage('details'),
  })
}
