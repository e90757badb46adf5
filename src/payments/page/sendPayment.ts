import { SentElsewhereError, tellFailure } from '@/confirmation/flow/failure'
import { sendDocument } from '@/confirmation/sendDocument'
import { givenAddress } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { omniSync } from '@/core/omni/omniSync'
import { getState } from '@/core/store/store'
import { attachmentActions } from '@/forms/attachments/attachmentsSlice'
import { draftOf } from '@/forms/state/declareForm'
import { commission } from '@/i18n/details'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { navigation } from '@/platform/navigation'
import { stepsActions } from '@/ui/steps/stepsSlice'
import { fastPaymentActions } from '../embedded/fastPaymentSlice'
import { paymentPageTypes } from '../paymentPages'
import { asPlan } from '../periodic/plannedPayment'
import { periodicPaymentActions } from '../periodic/scheduleSlice'
import { keptCode } from '../qr/keptCode'
import {
  isKeptTemplate,
  keepNamedTemplate,
  namedTemplateOn,
  savePaidTemplate,
  templateOn,
} from '../templates/templateFlows'
import { transferCommonActions } from '../transferCommonActions'
import { isOwn } from './fillPayment'
import type { PaymentValues } from './pageState'
import type { PaymentPage, PaymentStart } from './paymentPage'
import { refusedPayment } from './refusedPayment'
import { paymentHeader, scheduleOn } from './scheduledPayment'

/** Filled from outside, the form would stand there ready to be paid again. A charge is asked for by its address. */
const isBrought = (start: PaymentStart) =>
  start.type === paymentPageTypes.PAYMENT || (start.type === paymentPageTypes.SUBSTITUTION && !isOwn(start))

/**
 * Called once the bank has the payment, or may have it, so that nothing offers it again. Clears the form, the address
 * that may have filled it, and what the customer's other devices and next session would restore.
 */
async function forget(page: PaymentPage, { type }: PaymentStart) {
  const { location } = getState().routing
  const lastPageCleared = omniSync.lastSessionPage.clear()
  periodicPaymentActions.setInitial(page.form.name)
  // A template stays open with its values, to be paid again.
  if (type === paymentPageTypes.TEMPLATE) return
  transferCommonActions.clearData(page.id)
  page.actions.clearData()
  page.form.reset()
  if (page.pageName) attachmentActions.clearAttachments(page.pageName)
  if (page.steps?.[0]) stepsActions.setStep(page.steps[0].name)
  await lastPageCleared
  if (type !== paymentPageTypes.FAST && location.search && getState().routing.location === location)
    navigation.pushQuery(givenAddress(location.pathname), '')
}

/** Sends the payment and leads it through its confirmation. Ends when the page may be used again. */
export async function sendPayment(
  page: PaymentPage,
  start: PaymentStart,
  values: Partial<PaymentValues>,
): Promise<void> {
  if (page.mayPay && !(await page.mayPay(values))) return
  const schedule = scheduleOn(page, getState())
  const title = paymentHeader(page, getState())
  const own = page.getConfirmation?.(values, start)
  const template = templateOn(page)
  const named = namedTemplateOn(page)
  const hasTemplate = named !== undefined || isKeptTemplate(page, getState())

  return sendDocument({
    operationId: page.docType,
    operationType: 'payment',
    title,
    successText: localize('payments/confirmation/successText'),
    hasTemplate,
    ...(page.getTemplateData && !hasTemplate && { onSaveTemplate: () => void savePaidTemplate(page, template) }),
    ...own,
    ...(schedule && asPlan(schedule)),
    ...(start.type === paymentPageTypes.FAST && {
      onStart: () => {
        fastPaymentActions.closeDialog()
        own?.onStart?.()
      },
      onSuccess: answer => {
        // Also called at the step that hands over a card's data, when nothing is paid yet.
        if (answer.confirm?.confirmType !== 'sensitive') fastPaymentActions.successPayment()
        return own?.onSuccess?.(answer)
      },
    }),
    // A form that isn't shared now must not clear what was begun on another device.
    draft: draftOf(page.form),
    build: () => {
      const state = getState()
      const document = page.getPaymentData(values, state)
      const fee = !page.withoutFee && commission(page.getCommission(state))
      const priced = document && { ...document, ...schedule, ...(fee && { commission: fee }) }
      return priced && page.complete ? page.complete(priced) : priced
    },
    send: data => {
      // From now on the bank may have the payment, so no reload may offer it again.
      refusedPayment.forget(page.form)
      if (start.address.fromQR || start.address.isCustomUrl) keptCode.forget()
      return page.send?.(data) ?? apiClient.post(page.path, { data })
    },
    onSigned: () => {
      void forget(page, start)
      own?.onSigned?.()
      if (named) void keepNamedTemplate(page, named)
    },
    ...(isBrought(start) && { onDoubt: () => void forget(page, start) }),
    onError: failure => {
      const isRefused = !(failure instanceof SentElsewhereError) && !omniSync.draftAt(draftOf(page.form))
      if (isRefused && isOwn(start)) refusedPayment.keep(page.form)
      own?.onError?.(failure)
      return page.tellRefusal?.(failure) ?? tellFailure(failure, { title, otherwise: localizeText(page.errorText) })
    },
  })
}
