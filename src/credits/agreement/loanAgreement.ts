/*
 * Sends the customer's answer to a loan agreement. Signing is handed to `sendDocument`, which gets
 * the request and the steps that follow it; refusing asks first and then posts by itself. Both use
 * the same contract path and, when they succeed, clear the stored contract and lead to the
 * credits.
 */
import { asFailure, tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { DocType } from '@/documents/documentTypes'
import { contractDataActions } from '@/history/requests/contractDataSlice'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { navigation } from '@/platform/navigation'

const contractPath = (id: string) => path`v1/credits/${id}/contract`

/** Called after the answer, so that the agreement isn't offered again when the customer goes back. */
const forgetContract = () => contractDataActions.setContractData({})

export const signContract = (id: string): Promise<void> =>
  sendDocument({
    title: localize('credits/open/signingLoanAgreement'),
    operationId: DocType.loanAgreementType,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    errorText: localizeText('credits/open/error'),
    form: null,
    // No fields are sent: the id in the path tells which contract is signed.
    build: () => ({}),
    send: data => apiClient.post<ConfirmationResponse>(contractPath(id), { data }),
    onSigned: forgetContract,
    onDoubt: forgetContract,
    onSuccess() {
      // Not awaited, so the move to the credits doesn't wait for the new list.
      void fetchData([{ id: dataIds.CREDITS, forced: true }])
      navigation.move('/credits')
    },
  })

/**
 * Refuses the agreement after a question. If the bank does not accept the refusal, the customer is told and stays on
 * the page.
 */
export async function refuseContract(id: string): Promise<void> {
  const isSure = await popupService.askYesOrNo({
    title: localize('popup/alert/defaultTitle'),
    text: localizeText('credits/open/confirmRefuse'),
    confirm: localizeText('popup/answer/refuse'),
    cancel: localizeText('popup/answer/keep'),
  })
  // Nothing has been sent or cleared yet, so the agreement can still be signed.
  if (!isSure) return
  try {
    const reply = await whileLoading(apiClient.post<ConfirmationResponse | undefined>(`${contractPath(id)}/decline`))
    // A refusal can be turned down in an ordinary reply. Throwing it leads to the same message as
    // a failed request and skips the two steps below. An empty reply counts as accepted.
    if (reply?.result === false) throw reply
    forgetContract()
    navigation.move('/credits')
  } catch (error) {
    // The error ends here, so the promise resolves even then; the contract stays in the store and
    // the customer can try again.
    void tellFailure(asFailure(error))
  }
}
