/*
 * Sends the documents that change where a customer's transfers arrive: one sets the default bank,
 * one removes it and one names the receiving product. Each action gives sendDocument its texts, a
 * build and a send step, and callbacks for the outcome. After a success or a doubtful outcome the
 * consent is fetched again, because the bank's answer may have changed it. A success also moves
 * the customer on to another page.
 */
import { getStampText } from '@/confirmation/documentStatusHelpers'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { fetchConsent } from '@/payments/fpsConsent/fpsAgreement'
import { navigation } from '@/platform/navigation'
import { refusalTeller } from '../refusalTeller'

declare module '@/core/data/configs' {
  interface DefaultBankConfig {
    /** The notes on the pages that set and remove the default bank. */
    readonly inputFormText?: string
    readonly deleteFormText?: string
    readonly successText?: string
  }
}

export interface DefaultBankValues {
  readonly phoneNumber: string
  readonly productId: string
  readonly offerSwitcher: boolean
}

const path = 'v1/transfers/fps/account'
export const defaultBankOffer = { url: `${path}/offer`, data: {} }

export const selectDefaultBankTexts = (state: RootState) => selectData(dataIds.CONFIGS)(state).fps?.defaultBank

/**
 * Callers don't wait for the fetch, so the navigation after it starts before the new consent has
 * arrived.
 */
const followBank = () => void fetchConsent()
const openBankServices = () => navigation.move('/bankServicesListMobile')

/** Changes where transfers to the customer arrive. */
export const fpsAccountActions = {
  /** Makes this bank the one that senders are offered first. */
  startConfirmation(data: Partial<DefaultBankValues>) {
    // Read at the time of the call, since the configuration lives in the store.
    const text = selectDefaultBankTexts(getState())?.successText
    // Without a configured text this stays undefined or empty, and successTextDone below turns an
    // empty one into undefined.
    const successText = text && localize.serverKey(text)
    return sendDocument({
      operationId: DocType.setFpsAccount,
      title: localize('fps/sign/page/title'),
      successText,
      successTextDone: successText || undefined,
      errorText: localizeText('fps/submit/error'),
      form: null,
      build: () => data,
      // Posts the object from the closure, the same one that build returns, so the argument isn't
      // needed.
      send: () => apiClient.post(path, { data }),
      onDoubt: followBank,
      onSuccess() {
        followBank()
        openBankServices()
      },
    })
  },

  unlinkConfirmation: () =>
    sendDocument({
      operationId: DocType.fpsLinkDeleteService,
      title: localize('fps/unlink/title'),
      successText: localize('fps/unlink/success'),
      successTextDone: localize('fps/unlink/success'),
      smsExplanationText: localize('fps/unlink/explanation'),
      additionalReqs: { logoFPS: 'none' },
      form: null,
      build: () => ({ operationType: 'DELETE' }),
      // The path is the one that startConfirmation posts to. The HTTP method and the operationType
      // in the body mark this as a removal.
      send: data => apiClient.delete(path, { data }),
      onDoubt: followBank,
      onSuccess() {
        followBank()
        openBankServices()
      },
      // The customer moves on only when the promise of refusalTeller has resolved, not at the
      // moment of the failure.
      onError: failure =>
        refusalTeller('fps/unlink/error', 'popup/defaultErrorDescription')(failure).then(openBankServices),
    }),

  setReceivingAccount: ({ productId }: Partial<DefaultBankValues>) =>
    sendDocument({
      operationId: DocType.setFpsAccountApiE,
      title: localize('fa01/title'),
      successText: localize('common/requestAccepted'),
      successTextDone: localize('payments/fps/confirmation/successTextDone'),
      successTextFail: localize('payments/fps/confirmation/successTextFail'),
      successTextTimeout: localize('fps/resultInprogress'),
      getStampText,
      form: null,
      // Passes on the product alone, even if the form's values hold a phone number too.
      build: () => ({ productId }),
      send: data => apiClient.post('v1/fpsAccountApiE', { data }),
      onDoubt: followBank,
      onSuccess() {
        followBank()
        navigation.move('/serviceHistory')
      },
    }),
}
