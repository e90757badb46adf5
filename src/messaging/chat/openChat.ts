/*
 * Leads the user to the chat in the way that the configuration and the platform allow, or shows an
 * alert.
 */
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { ChatConfig } from './ChatConfig'
import { showLiveTexWindow } from './widgets/livetexWidget'
import { showWebimWindow } from './widgets/webimWidget'

export const tellChatUnavailable = () => void popupService.showAlert({ text: localize('chat/unavailable') })

/** Opens the chat: its page in the phone's app, the service's widget in a browser. */
export function openChat() {
  const { isAvaliableChat, isAvaliableLiveTex } = new ChatConfig()
  // Only chosen here: the window is opened in the last branch, and a falsy result from it leads to
  // the alert.
  const showWindow = isAvaliableLiveTex ? showLiveTexWindow : showWebimWindow
  if (isAvaliableChat && getState().app.native) navigation.move('/chat')
  else if (!isAvaliableChat || !showWindow()) tellChatUnavailable()
}
