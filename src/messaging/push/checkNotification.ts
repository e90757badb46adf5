/*
 * Turns the payload of a push into one of three results. A one-time password push with a token is
 * exchanged for its code, which is shown and then stored for the confirmation. Other pushes that
 * have a text go to `openNotification` if tapped in the tray, or into the notifications list,
 * which the banner draws, if the app was open.
 */
import { confirmationActions } from '@/confirmation/confirmationSlice'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { idSequence } from '@/core/utils/idSequence'
import { loadAllTexts } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { notificationActions } from './notificationsSlice'
import { openNotification } from './openNotification'
import { noticeKindOf, type PushPayload, pushNotificationTypes } from './pushTypes'

const { NOTIFICATION_DEFAULT_TYPE, NOTIFICATION_WITH_OTP_TYPE } = pushNotificationTypes

async function receiveCode(token: string) {
  const { response } = await apiClient.get<{ readonly value?: string | number } | null>(
    path`v1/pushNotifications/oneTimePassword/${token}`,
    { alwaysResolve: true },
  )
  // Without a value there is neither an alert nor a change of the stored password.
  if (!response?.value) return
  await popupService.showAlert({
    title: localize('user/pushNotifications/oneTimePasswordTitle'),
    text: localize('user/pushNotifications/oneTimePasswordText', String(response.value)),
  })
  confirmationActions.setOneTimePassword(response.value)
}

/** Handles a push from the phone, also before the sign-in: shows a code, opens its page or adds a banner. */
export async function checkNotification(push: PushPayload | undefined): Promise<void> {
  const data = push?.additionalData
  if (!data) return
  // Only an explicit true means the open app; a missing flag counts as a tap in the tray.
  const isFromTray = data.foreground !== true
  const type = data.type || NOTIFICATION_DEFAULT_TYPE
  // `openNotification` clears this mark again unless the kind opens nothing: it ends false for
  // "chargeTax" but stays true for "fps".
  if (isFromTray) notificationActions.markAppAsOpenedByPush()
  if (type === NOTIFICATION_WITH_OTP_TYPE && data.token) return receiveCode(data.token)

  const message = data.text || push.message
  if (!message) return
  if (isFromTray) return openNotification({ type, data })
  // The chat shows its own messages.
  if (noticeKindOf(type).page?.({}) === '/chat') return
  await loadAllTexts()
  const title = data.subject || push.title || localizeText('user/pushNotifications/defaultPushTitle')
  // The list holds one item per id, so a push delivered twice under one id replaces its own
  // banner.
  const id = data.id || data['google.message_id'] || `push-${idSequence.next()}`
  notificationActions.addNotification({ id, title, message, type, data })
}
