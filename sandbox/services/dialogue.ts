/*
 * Leads a customer through a provider's form step by step and ends in a payment or an automatic
 * payment application. A request without a token picks the provider and gets the first fields with
 * a token; each later request sends the token back with the values of all steps so far. goOn then
 * goes back, rebuilds the current step for a pressed button, moves to the next step or finishes.
 * Dialogues are kept per customer and are not changed in place, so an older token still leads to
 * its own step.
 */
import { randomBytes } from 'node:crypto'
import type { Context } from 'hono'
import * as v from 'valibot'
import { multiplyAmount } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { ServiceFieldDescriptor as Field } from '@/services/form/serviceFields'
import type { SandboxEnv } from '../auth/sessions'
import type { Bank } from '../bank'
import { optionalText, readBody, sum } from '../body'
import { providerOfCityCharge } from '../charges/cityCharges'
import type { Customer } from '../customer'
import { periodOf, scheduleFields } from '../history/schedules/period'
import { receivePayment } from '../payments/servePayment'
import { serveNewTemplate } from '../payments/transferTemplates'
import { perCustomer } from '../perCustomer'
import { needWallet } from '../products/balances'
import { Refused, refusal, refuse } from '../refusal'
import type { Routes } from '../subject'
import { application, receiveApplication } from './autoPayments'
import { checkLimits, checkValues, filledFieldsOf } from './checkValues'
import { providerOfInvoice } from './invoices'
import { needProvider, type Provider, rentTerms } from './providers'

/** A provider's form that the customer is filling in, with the fields of each step so far. */
interface Dialogue {
  readonly provider: Provider
  readonly steps: readonly (readonly Field[])[]
}

/** The dialogues, by their tokens. Each answer has a new token, so that a repeated request leads to the same step. */
const dialoguesOf = perCustomer(() => new Map<string, Dialogue>())

const stepRequest = v.object({
  serviceId: optionalText,
  fsgChargeId: optionalText,
  chargeId: optionalText,
  confirmToken: optionalText,
  from: optionalText,
  action: optionalText,
  fieldValues: v.optional(v.record(v.string(), v.unknown()), {}),
  autoPayment: v.optional(application),
  ...scheduleFields.entries,
})
type StepRequest = v.InferOutput<typeof stepRequest>

const path = '/v1/transfers/service'

const feeOf = ({ feeRate = '0' }: Provider, amount: string | undefined) => multiplyAmount(amount, feeRate, 2)

export function dialogueRoutes(routes: Routes, bank: Bank) {
  // The request must name the provider for which the token was given. This holds for invoices and
  // city charges too, so later requests need the serviceId even if the first one had only a charge
  // id.
  function needDialogue(customer: Customer, { confirmToken = '', serviceId }: StepRequest): Dialogue {
    const dialogue = dialoguesOf(bank, customer).get(confirmToken)
    return dialogue && dialogue.provider.record.id === serviceId ? dialogue : refuse('Платеж устарел. Начните заново')
  }

  // An invoice wins over a city charge, and a plain serviceId counts only when neither is given.
  // This runs for the first request alone; afterwards the dialogue carries its provider.
  function providerOf(customer: Customer, { serviceId, chargeId, fsgChargeId }: StepRequest): Provider {
    if (chargeId) return providerOfInvoice(bank, customer, chargeId)
    return fsgChargeId ? providerOfCityCharge(bank, fsgChargeId) : needProvider(serviceId)
  }

  function answerWith(customer: Customer, dialogue: Dialogue) {
    const { provider, steps } = dialogue
    const confirmToken = randomBytes(12).toString('hex')
    dialoguesOf(bank, customer).set(confirmToken, dialogue)
    // The fields are those of the last step only. Going back is offered from the second step on,
    // which matches the condition in goOn.
    return {
      result: true,
      confirm: { confirmType: 'nextServiceParams', confirmToken },
      fields: steps.at(-1),
      tags: { service_name: provider.record.name },
      nextActionAvailable: true,
      backActionAvailable: steps.length > 1,
    }
  }

  // The values of all earlier steps are checked again before the next fields are built, because
  // the dialogue stores fields but not values. In the rent form the third step therefore needs the
  // account and the readings together.
  function stepAfter(customer: Customer, { provider, steps }: Dialogue, { fieldValues, action }: StepRequest) {
    // The number of steps done is the index of the next one. A provider with an empty list of
    // steps is refused here at the first request.
    const next = provider.steps[steps.length] ?? refuse('Поставщик сейчас не принимает платежи')
    const fields = next(checkValues(steps.flat(), fieldValues), action)
    return answerWith(customer, { provider, steps: [...steps, fields] })
  }

  function finish(context: Context<SandboxEnv>, { provider, steps }: Dialogue, request: StepRequest) {
    const customer = context.get('customer')
    // The rest of the record holds the sum limits and the flags for automatic and periodic
    // payments. A provider without a recipient is shown under its own name.
    const { id: serviceId, name, recipient = name, offer, ...limits } = provider.record
    const entered = checkValues(steps.flat(), request.fieldValues)
    const { amount = '0' } = entered
    const source = needWallet(bank, customer, request.from)
    if (!source.actions?.canTransferServiceFrom) refuse('С этого счета или карты услуги оплатить нельзя')
    const details = {
      serviceId,
      serviceName: name,
      receiverName: recipient,
      operationIcon: provider.operationIcon,
      fieldValues: filledFieldsOf(steps.flat(), entered),
      ...provider.chargeDetails,
    }
    const { autoPayment, paymentName, confirmToken = '' } = request
    // The autoPayment of the request holds the terms the customer chose, while limits.autoPayment
    // says whether the provider allows them. This branch uses the automatic limits: a phone
    // provider takes up to 3000 here but up to 15000 in a single payment.
    if (autoPayment) {
      if (!limits.autoPayment) refuse('Для этой услуги автоплатеж недоступен')
      checkLimits(amount, limits.autoMinAmount, limits.autoMaxAmount)
      return receiveApplication(context, bank, { ...autoPayment, paymentName, amount, source, details })
    }
    checkLimits(amount, limits.minSum, limits.maxSum)
    // The fee is passed both as a result for this amount and as a function, so that both follow
    // the same rate. A rate of 0.01 on 1000 gives 10, and a provider without a rate gives zero.
    const feeFor = (sum: string) => ({ amount: feeOf(provider, sum), payer: source })
    const period = periodOf(request)
    if (period && !limits.canCreatePeriodicPayment) refuse('Эту услугу нельзя оплачивать регулярно')
    return receivePayment(context, bank, {
      period,
      docType: DocType.service,
      source,
      amount,
      fee: feeFor(amount),
      feeFor,
      details: { ...details, ...(offer && { offerta: offer, offer: { url: rentTerms, text: 'Условия оплаты' } }) },
      refusal: provider.charge?.refusal,
      // After either callback has run, another request with this token is refused as out of date.
      // Until then the token stays valid, so a refused attempt can be corrected and sent again.
      onPlanned: () => dialoguesOf(bank, customer).delete(confirmToken),
      execute(document) {
        dialoguesOf(bank, customer).delete(confirmToken)
        provider.charge?.execute?.(document)
      },
    })
  }

  function goOn(context: Context<SandboxEnv>, request: StepRequest) {
    const customer = context.get('customer')
    const dialogue = needDialogue(customer, request)
    const { provider, steps } = dialogue
    // Dropping the last step gives the state from which that step was built. It serves both for
    // going back and for building the step anew after a button.
    const before = { provider, steps: steps.slice(0, -1) }
    if (request.action === 'back' && steps.length > 1) return answerWith(customer, before)
    if (request.action) {
      // An action must belong to a button of the step on screen. "back" on the first step also
      // arrives here, and is refused unless a button has that action.
      if (!steps.at(-1)?.some(({ action }) => action === request.action)) refuse('Такого действия нет')
      return stepAfter(customer, before, request)
    }
    // While steps remain, the next one is shown; the values of the last step lead to the payment.
    return steps.length < provider.steps.length
      ? stepAfter(customer, dialogue, request)
      : finish(context, dialogue, request)
  }

  routes.post(path, async context => {
    const request = await readBody(context, stepRequest)
    const { confirmToken } = request
    if (!confirmToken) {
      const customer = context.get('customer')
      return context.json(stepAfter(customer, { provider: providerOf(customer, request), steps: [] }, request))
    }
    try {
      return context.json(goOn(context, request))
    } catch (error) {
      // A refusal inside an open dialogue is answered with the same token, so the customer stays
      // on the step and can fix the values. Other errors go on to the outer handler, as do
      // refusals of the first request, which has no token yet.
      if (!(error instanceof Refused)) throw error
      return context.json({ ...refusal(error.message), confirm: { confirmType: 'actionError', confirmToken } })
    }
  })

  // Works out the fee while the form is still being filled, so only the amount is checked and the
  // dialogue does not move.
  routes.post(`${path}/commission`, async context => {
    const request = await readBody(context, stepRequest)
    const { provider, steps } = needDialogue(context.get('customer'), request)
    const amount = v.safeParse(sum, request.fieldValues.amount)
    // The sum must also be a field of a step already shown. In the rent form that is true only
    // from the third step.
    if (!amount.success || !steps.flat().some(({ isAmount }) => isAmount)) refuse('Сумма еще не известна')
    const fee = feeOf(provider, amount.output)
    return context.json({ result: true, minAmount: fee, maxAmount: fee, currencyIsoCode: 'RUR' })
  })

  serveNewTemplate(routes, bank, '/v1/templates2/transfers/service', DocType.service)
}
