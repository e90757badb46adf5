import { asFailure, tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationFailure } from '@/confirmation/records'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { AppLoader } from '@/platform/loader/appLoader'
import { buildStep } from '../form/buildSteps'
import { loadAgain, sameForm } from '../form/loadForm'
import { type ServiceStepResponse, serviceStepPath } from '../form/serviceFields'
import { getPreparedDataForServicePayment } from '../form/servicePaymentRequest'
import { allValuesOf, servicePaymentActions } from '../form/servicePaymentSlice'

const loaderId = 'servicePayment.step'

/** Shows the server's message or a common one, and then starts the form again. */
export async function tellPayError({ messages }: ConfirmationFailure, isSameForm: () => boolean) {
  const title = localize('serviceStore/action/pay/header')
  await tellFailure({ messages }, { title, otherwise: localizeText('serviceStore/action/pay/error') })
  if (isSameForm()) await loadAgain()
}

/** Adds the step of an answer, after removing the last `replaced` ones. An answer without a step is an error. */
export async function makeNextStepFromResponse(answer: ServiceStepResponse, replaced = 0): Promise<void> {
  const { confirm, fields } = answer
  const { service } = getState().servicePayment
  if (confirm?.confirmType === 'nextServiceParams' && fields?.length && service) {
    for (let count = 0; count < replaced; count++) servicePaymentActions.removeStep()
    const form = getState().servicePayment
    servicePaymentActions.addStep.secretly(buildStep(answer, allValuesOf(form), { service, pageData: form.pageData }))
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
    const data = { ...getPreparedDataForServicePayment(getState()).data, action }
    AppLoader.showPageLoader(loaderId)
    const answer = await apiClient
      .post<ServiceStepResponse | undefined>(serviceStepPath, { data })
      .catch((failure): ServiceStepResponse => ({ messages: asFailure(failure).messages ?? null }))
    void AppLoader.hidePageLoader(loaderId)
    if (isSameForm()) await makeNextStepFromResponse(answer ?? {}, replaced)
  })

/** The server answers a button among the fields with other fields for the same step. */
export const buttonAction = (action: string | undefined) => requestStep(action, 1)

/** Asks the server for the step before. The first step also has fields of the client, so the form is loaded again. */
export const backAction = () =>
  getState().servicePayment.stepFields.length > 2 ? requestStep('back', 2) : exclusively(loadAgain)
