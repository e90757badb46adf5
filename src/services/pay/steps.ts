import { asFailure, isReadableRefusal, isUnanswered, tellFailure, UnsentError } from '@/confirmation/flow/failure'
import type { ConfirmationFailure } from '@/confirmation/records'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { AppLoader } from '@/platform/loader/appLoader'
import { buildStep } from '../form/buildSteps'
import { loadAgain, sameForm } from '../form/loadForm'
import { type ServiceStepResponse, serviceStepPath } from '../form/serviceFields'
import { serviceDraft } from '../form/serviceForm'
import { getPreparedDataForServicePayment } from '../form/servicePaymentRequest'
import { selectForms, servicePaymentActions } from '../form/servicePaymentSlice'

const loaderId = 'servicePayment.step'

const tell = ({ messages }: ConfirmationFailure) =>
  tellFailure(
    { messages },
    { title: localize('serviceStore/action/pay/header'), otherwise: localizeText('serviceStore/action/pay/error') },
  )

/** Otherwise the request has not reached the bank, or nobody could answer it. */
export const isBanksWord = (failure: ConfirmationFailure) =>
  failure instanceof HttpError ? isReadableRefusal(failure) : !(failure instanceof Error)

/**
 * Shows the server's message or a common one. After the bank's own word the form starts again with what was typed;
 * otherwise the step stays, so that the same button tries again.
 */
export async function tellPayError(failure: ConfirmationFailure, isSameForm: () => boolean) {
  await tell(failure)
  if (isBanksWord(failure) && isSameForm()) await loadAgain().catch(console.error)
}

/** Of a request that only leads from step to step. */
const failureOf = (failure: unknown) => (isUnanswered(failure) ? new UnsentError() : asFailure(failure))

/** Adds the step of an answer, after removing the last `replaced` ones. An answer without a step is an error. */
export async function makeNextStepFromResponse(answer: ServiceStepResponse, replaced = 0): Promise<void> {
  const { confirm, fields } = answer
  const { service } = getState().servicePayment
  if (confirm?.confirmType === 'nextServiceParams' && fields?.length && service) {
    for (let count = 0; count < replaced; count++) servicePaymentActions.removeStep()
    const { pageData } = getState().servicePayment
    servicePaymentActions.addStep.secretly(buildStep(answer, { service, pageData }))
    serviceDraft.hold(getState().servicePayment.stepFields.length)
    return
  }
  const isRefusal = !confirm || confirm.confirmType === 'actionError'
  if (isRefusal && confirm?.confirmToken) servicePaymentActions.setConfirmToken(confirm.confirmToken)
  await tellPayError(isRefusal ? answer : {}, sameForm())
}

/** One exchange with the server at a time: a second tap does nothing. */
export async function exclusively(exchange: (isSameForm: () => boolean) => Promise<void>): Promise<void> {
  if (getState().servicePayment.payInProgress) return
  const isSameForm = sameForm()
  servicePaymentActions.setProgress(true)
  try {
    await exchange(isSameForm)
  } finally {
    if (isSameForm()) servicePaymentActions.setProgress(false)
  }
}

const requestStep = (action: string | undefined, replaced: number) =>
  exclusively(async isSameForm => {
    const data = { ...getPreparedDataForServicePayment(selectForms(getState())).data, action }
    AppLoader.showPageLoader(loaderId)
    try {
      const answer = await apiClient
        .post<ServiceStepResponse | undefined>(serviceStepPath, { data })
        .finally(() => void AppLoader.hidePageLoader(loaderId))
      if (isSameForm()) await makeNextStepFromResponse(answer ?? {}, replaced)
    } catch (failure) {
      if (isSameForm()) await tellPayError(failureOf(failure), isSameForm)
    }
  })

/** The server answers a button among the fields with other fields for the same step. */
export const buttonAction = (action: string | undefined) => requestStep(action, 1)

/** Asks the server for the step before. The first step also has fields of the client, so the form is loaded again. */
export const backAction = () =>
  getState().servicePayment.stepFields.length > 2
    ? requestStep('back', 2)
    : exclusively(async () => {
        await loadAgain().catch(failure => tell(failureOf(failure)))
      })
