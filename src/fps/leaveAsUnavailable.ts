import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'

/** A link has led to something that this customer can't use. Ends when she has read so. */
export function leaveAsUnavailable() {
  navigation.pushQuery('/main', '')
  return popupService.showAlert({ title: localize('popup/message'), text: localize('common/unavailableOperation') })
}
