import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'

/** Called when a link leads to something that the customer can't use. Ends when they have closed the alert. */
export function leaveAsUnavailable() {
  navigation.pushQuery('/main', '')
  return popupService.showAlert({ title: localize('popup/message'), text: localize('common/unavailableOperation') })
}
