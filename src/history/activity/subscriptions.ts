import { asFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import { apiClient } from '@/core/api/apiClient'
import { sameCustomer } from '@/core/store/reset'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { type ActivityType, channels, userActivityActions } from './userActivitySlice'

const place = 'v1/users/subscriptions'

/** Whether the bank sends pushes about any of these types. */
export const isPushEnabled = (types: readonly ActivityType[]): boolean =>
  types.some(({ push }) => push?.enabled && push.value)

/** Returns whether the types have been read. */
export async function fetchActivityTypes(): Promise<boolean> {
  const answer = await userActivityActions.fetchActivityTypes({ url: place })
  return answer !== undefined && answer.result !== false
}

/** The other channels are sent unchanged. A channel that the bank does not offer is always off. */
const subscriptionOf = (type: ActivityType, push: boolean) => ({
  id: type.id,
  name: type.name,
  ...Object.fromEntries(
    channels.map(name => {
      const { enabled = false, value = false } = type[name] ?? {}
      return [name, { value: enabled && (name === 'push' ? push : value) }]
    }),
  ),
})

/** Switches the push messages of these types on or off and shows the bank's answer. */
export async function updateActivityTypes(types: readonly ActivityType[], push: boolean): Promise<void> {
  const data = { list: types.map(type => subscriptionOf(type, push)) }
  const isSameCustomer = sameCustomer()
  const reply = await apiClient
    .put<Pick<ConfirmationResponse, 'result' | 'messages'> | undefined>(place, { data })
    .catch(error => ({ result: false, messages: asFailure(error).messages }))
  if (!isSameCustomer()) return
  if (!reply?.result) {
    const text = reply?.messages?.join('. ') || localize('popup/defaultErrorDescription')
    void popupService.showAlert({ title: localize('popup/error'), text })
    return
  }
  void popupService.showAlert({ title: localize('popup/success'), text: localize('user/notifications/successAnswer') })
  await fetchActivityTypes()
}
