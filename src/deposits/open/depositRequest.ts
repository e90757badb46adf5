import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { madeFrom, sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { isDepositSigned } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { navigation } from '@/platform/navigation'
import { depositCalcForm } from '../calc/depositCalcSlice'
import { showDeposits } from '../showDeposits'
import { depositRequestActions, depositRequestForm } from './depositRequestSlice'
import { isCalculatorActive, openingSelector } from './opening'

/** Present when the customer has to read the table of the contract's conditions before signing. */
export interface Acceptance {
  readonly token: string
  readonly attachmentId: string | undefined
}

function signing() {
  const withCalculator = isCalculatorActive(getState())
  /** The calculator and the address would fill the form again. */
  function startAnew() {
    if (withCalculator) depositCalcForm.reset()
    navigation.dropQuery()
  }
  return {
    title: localize('history/type/openDepositService'),
    operationId: DocType.depositRequestType,
    operationType: 'service',
    additionalReqs: { name: selectData(dataIds.USER)(getState()).fio },
    successText: localize('deposits/open/statementAccepted'),
    noCommission: true,
    onSigned() {
      depositRequestActions.requestDepositSuccess()
      startAnew()
    },
    onDoubt: startAnew,
    onSuccess: showDeposits,
    onError: failure => tellFailure(failure, { otherwise: localizeText('deposits/open/depositOpenError') }),
  } satisfies ConfirmationRequest
}

/**
 * Sends the request and has it signed, or stops at the acceptance of the conditions. Neither of the two signs by itself:
 * a code follows.
 */
export const requestDeposit = (onAccept: (acceptance: Acceptance) => void): Promise<void> =>
  sendDocument({
    ...signing(),
    form: depositRequestForm,
    isQuestion: isDepositSigned,
    build: () => openingSelector(getState())?.body,
    send: data => apiClient.post<ConfirmationResponse>('v1/deposits', { data }),
    onAccept: ({ confirm, acceptModel }) =>
      onAccept({ token: confirm?.confirmToken ?? '', attachmentId: acceptModel?.attachments?.[0]?.id }),
  })

/** `goBack` is called when the confirmation ends without a signature. */
export function requestDepositAccept({ token }: Acceptance, goBack: () => void) {
  const params = signing()
  confirmSteps.accept({
    ...params,
    type: 'doc',
    isQuestion: isDepositSigned,
    token,
    ...madeFrom(depositRequestForm),
    onCancel: goBack,
    onError(failure) {
      goBack()
      return params.onError(failure)
    },
  })
}
