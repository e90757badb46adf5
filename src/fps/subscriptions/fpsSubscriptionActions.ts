/*
 * Sends the customer's requests about FPS subscriptions and opens the windows for them. Granting,
 * changing and ending share one path: confirmationRequest picks the texts and operation by
 * applicationDocType and hands the document to sendDocument for confirmation. Renaming needs no
 * confirmation and is a plain request. The list of subscriptions is reloaded after each success,
 * and also after a failed confirmation, since the pages draw from that list.
 */
import { getStampText } from '@/confirmation/documentStatusHelpers'
import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import { type DocumentToSend, sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { updateUserSubscriptions } from '@/navigation/updateUserSubscriptions'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { modalActions } from '@/platform/modal/modalSlice'
import { type FpsSubscriptionRecord, type SubscriptionValues, termsOf } from './subscriptionRecords'

interface ManagementOptions {
  /** The text of the button that closes the result of a change. */
  readonly returnTextButton?: TextKey
  /**
   * Read by the management form, which shows the button unless this is true.
   */
  readonly hideUnsubscribeButton?: boolean
}

/**
 * Adds the options to the type of the modal's data, through which they travel from the opener to
 * the form and to change().
 */
declare module '@/platform/modal/modalSlice' {
  interface ModalData extends ManagementOptions {}
}

/**
 * The word is a part of the text keys: "change" leads to "fps/subscription/confirm/change/title",
 * and likewise to the success and failure texts. A new kind therefore needs all three texts.
 */
const kinds = {
  LINK: {
    operationId: DocType.FPSSubscriptionApplicationLink,
    word: 'subscribe',
    waiting: 'fps/subscription/confirm/subscribe/inprocess',
  },
  CHANGE: { operationId: DocType.FPSSubscriptionApplicationChange, word: 'change', waiting: 'fps/resultInprogress' },
  UNLINK: {
    operationId: DocType.FPSSubscriptionApplicationUnlink,
    word: 'unsubscribe',
    waiting: 'fps/subscription/confirm/unsubscribe/inprocess',
  },
} as const

interface FpsSubscriptionApplication extends Readonly<Record<string, unknown>> {
  readonly applicationDocType: keyof typeof kinds
}

type Options = Pick<
  DocumentToSend<object>,
  'form' | 'onDoubt' | 'redirectUrl' | 'returnTextButton' | 'staysOnPage' | 'onSuccess' | 'onClose'
>

/** Grants, changes or ends a subscription. */
function confirmationRequest(application: FpsSubscriptionApplication, options: Options) {
  const { operationId, word, waiting } = kinds[application.applicationDocType]
  // The caller's options are spread first, so the fields below win over them. That is why
  // onSuccess has to call the caller's own handler itself.
  return sendDocument({
    ...options,
    operationId,
    title: localize(`fps/subscription/confirm/${word}/title`),
    successText: localize(waiting),
    successTextDone: localize(`fps/subscription/confirm/${word}/success`),
    successTextFail: localize(`fps/subscription/confirm/${word}/failure`),
    successTextTimeout: localize('fps/resultInprogress'),
    waitForFinalStatusUpdate: true,
    isFPSSubscription: true,
    getStampText,
    build: () => application,
    send: data => apiClient.post('v1/fps/subscription/application', { data }),
    // The caller's handler goes first: for an ended subscription it closes the window before the
    // reloaded list loses the record, which the window would otherwise take for an ending on
    // another device.
    onSuccess(answer) {
      options.onSuccess?.(answer)
      void updateUserSubscriptions()
    },
    // The failure is told before the reload, so the list doesn't change under the message.
    async onError(failure) {
      await tellFailure(failure)
      // Another device may have ended the subscription.
      void updateUserSubscriptions()
    },
  })
}

/**
 * Each application repeats the terms of the subscription beside its id, even when only one of them
 * changes or the subscription ends.
 */
const about = (record: FpsSubscriptionRecord) => ({
  ...termsOf(record),
  subscriptionName: record.subscriptionName,
  subscriptionId: record.id,
})

/**
 * Shared by the two actions that start from the management window, which is closed on success and
 * also when the outcome is in doubt.
 */
const inWindow = {
  form: null,
  onDoubt: () => modalActions.closeModal(),
  staysOnPage: true,
  onSuccess: () => modalActions.closeModal(),
}
const look = { classModifiers: 'full-layout' } as const

export const fpsSubscriptionActions = {
  confirmationRequest,

  // The new product and limit come after the record's terms and so replace them. An emptied limit
  // is passed as undefined, not as an empty string. The button's text is read now, while the
  // window is open and its data are there.
  change: (record: FpsSubscriptionRecord, { productId, limitAmount }: Partial<SubscriptionValues>) =>
    confirmationRequest(
      { ...about(record), applicationDocType: 'CHANGE', productId, limitAmount: limitAmount || undefined },
      { ...inWindow, returnTextButton: getState().modal.data?.returnTextButton },
    ),

  unsubscribe: (record: FpsSubscriptionRecord) =>
    confirmationRequest({ ...about(record), applicationDocType: 'UNLINK' }, inWindow),

  async rename({ subscriptionId, subscriptionName }: Partial<SubscriptionValues>) {
    const data = { subscriptionId, subscriptionName }
    const request = apiClient.put<ConfirmationResponse>('v1/fps/subscription/rename', { data })
    // A failed request becomes an empty answer, so it takes the same way as a refusal: neither has
    // a result.
    const answer = await whileLoading(request).catch((): ConfirmationResponse => ({}))
    if (!answer.result) return void tellFailure(answer)
    // The reload isn't awaited, so the list is refreshed while the message is on the screen. The
    // window closes only after the message, and stays open on failure, so the customer can try
    // again.
    void updateUserSubscriptions()
    const text = localize('fps/subscription/rename/success')
    await popupService.showAlert({ iconType: 'success', title: localize('popup/success'), text })
    modalActions.closeModal()
  },

  // The product field tells the modal which form to show, and the id tells the form which
  // subscription to start with.
  openSubscriptionManagementModal: (id: string, extra?: ManagementOptions) =>
    modalActions.setData({ id, product: 'FPS_SUBSCRIPTION_MANAGEMENT', ...extra }, look),

  openSubscriptionRenameModal: (id: string) => modalActions.setData({ id, product: 'FPS_SUBSCRIPTION_RENAME' }, look),
}
