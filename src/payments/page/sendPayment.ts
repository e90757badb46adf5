import { SentElsewhereError, tellFailure } from '@/confirmation/flow/failure'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { omniSync } from '@/core/omni/omniSync'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { attachmentActions } from '@/forms/attachments/attachmentsSlice'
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
  keepTemplate,
  savePaidTemplate,
  templateOn,
  wantedTemplateOn,
} from '../templates/templateFlows'
import { transferCommonActions } from '../transferCommonActions'
import { isOwn } from './fillPayment'
import type { PaymentValues } from './pageState'
import type { PaymentPage, PaymentStart } from './paymentPage'
import { refusedPayment } from './refusedPayment'
import { paymentHeader, scheduleOn } from './scheduledPayment'

/**
 * Called once the bank has the payment, or may have it, so that nothing offers it again. Clears what belongs to the form,
 * the address that may have filled it, and what the customer's next session would restore.
 */
function forget(page: PaymentPage, isEmbedded: boolean) {
  transferCommonActions.clearData(page.id)
  page.actions.clearData()
  if (page.pageName) attachmentActions.clearAttachments(page.pageName)
  if (page.steps?.[0]) stepsActions.setStep(page.steps[0].name)
  if (!isEmbedded) navigation.dropQuery()
}

function forgetLastPage({ form }: PaymentPage) {
  periodicPaymentActions.setInitial(form.name)
  void omniSync.lastSessionPage.clear()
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
  const wanted = wantedTemplateOn(page)
  const hasTemplate = wanted !== undefined || isKeptTemplate(page, getState())
  const isEmbedded = start.type === paymentPageTypes.FAST
  // A template stays open with its values, to be paid again.
  const staysFilled = start.type === paymentPageTypes.TEMPLATE
  const isSameCustomer = sameCustomer()
  const isOfCode = Boolean(start.address.fromQR || start.address.isCustomUrl)
  let mayBePaid = false
  function keepUnpaid() {
    if (isOwn(start) && !omniSync.draftAt(page.form.draft)) refusedPayment.keep(page.form)
  }

  return sendDocument({
    operationId: page.docType,
    operationType: 'payment',
    title,
    successText: localize('payments/confirmation/successText'),
    hasTemplate,
    ...(page.getTemplateData && !hasTemplate && { onSaveTemplate: () => void savePaidTemplate(page, template) }),
    ...own,
    ...(schedule && asPlan(schedule)),
    ...(isEmbedded && {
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
    form: page.form,
    staysFilled,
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
      if (isOfCode) keptCode.forget()
      return page.send?.(data) ?? apiClient.post(page.path, { data })
    },
    onSigned: () => {
      forgetLastPage(page)
      if (!staysFilled) forget(page, isEmbedded)
      own?.onSigned?.()
      if (wanted) void keepTemplate(page, wanted)
    },
    onDoubt() {
      mayBePaid = true
      forgetLastPage(page)
      forget(page, isEmbedded)
      own?.onDoubt?.()
      if (isEmbedded) fastPaymentActions.closeDialog()
      // Without its code the form would be empty, and ask for a payment again.
      if (isOfCode) navigation.redirect('/operations')
    },
    onClose(answer) {
      own?.onClose?.(answer)
      if (!mayBePaid && isSameCustomer()) keepUnpaid()
    },
    onError: failure => {
      if (!(failure instanceof SentElsewhereError)) keepUnpaid()
      own?.onError?.(failure)
      return page.tellRefusal?.(failure) ?? tellFailure(failure, { title, otherwise: localizeText(page.errorText) })
    },
  })
}
