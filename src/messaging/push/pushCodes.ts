/*
 * Reads and changes which of the customer's phones is the master for codes, and keeps the answers
 * in the `pushNotifications` state. Both reads share a runner that reports the stages of a
 * request; the change is sent as a document and, on success, writes its value to the state and
 * refreshes the activation.
 */
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { sameCustomer } from '@/core/store/reset'
import type { Request } from '@/core/store/slice'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { pushNotificationsActions } from './pushNotificationsSlice'
import { type PushRegistration, pushRegistration } from './pushRegistration'

async function runStages(stages: Request<boolean>, ask: () => Promise<boolean>): Promise<void> {
  // Taken before the request, so that an answer arriving after a change of customer is dropped and
  // doesn't land in the next one's state.
  const isSameCustomer = sameCustomer()
  stages.request()
  // A rejection becomes the failure stage and isn't passed on, so callers must read the result
  // from the state.
  await ask().then(
    answer => isSameCustomer() && stages.success(answer),
    error => isSameCustomer() && stages.failure(error),
  )
}

/** Which phone gets the confirmation codes by push instead of an SMS. */
export const pushCodes = {
  // True if any registration is master, even that of another phone; an empty list gives false.
  checkActivation: () =>
    runStages(pushNotificationsActions.fetchIsActivated, async () =>
      (await pushRegistration.list()).some(({ isMaster }) => isMaster),
    ),

  getIsMaster: () =>
    runStages(pushNotificationsActions.fetchIsMaster, async () => {
      // Rejects for an unregistered phone, which leaves `isMaster` null. `offerCodes` relies on
      // the difference, as it asks the customer only on false.
      const id = await pushRegistration.needId()
      return (await apiClient.get<PushRegistration>(path`v1/pushNotifications/${id}`)).isMaster === true
    }),

  setIsMaster(value: boolean): Promise<void> {
    const change = value ? 'set' : 'reset'
    return sendDocument({
      title: localize('user/pushNotifications/smsByPush/title'),
      type: 'login',
      operationType: 'push',
      form: null,
      build: pushRegistration.needId,
      // The id is the one that `build` resolved to.
      send: id => apiClient.post(path`v1/pushNotifications/${id}/master`, { data: { value } }),
      onSuccess({ messages }) {
        // The accepted value is stored without asking again; the activation also depends on the
        // other phones, so it is fetched.
        pushNotificationsActions.setIsMaster(value)
        void pushCodes.checkActivation()
        const text = messages?.length ? messages : localize(`user/pushNotifications/${change}/success`)
        void popupService.showAlert({ title: localize('popup/success'), text })
      },
      onError: () =>
        popupService.showAlert({
          title: localize('popup/error'),
          text: localize(`user/pushNotifications/${change}/error`),
        }),
    })
  },
}
