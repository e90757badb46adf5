import { sessionService } from '@/core/session/sessionService'
import { localize } from '@/i18n/localize'
import { popupService } from './popupService'

export async function confirmSignOut(): Promise<void> {
  const answer = popupService.showConfirm({ text: localize('user/logout'), confirm: localize('common/exit') })
  const isSure = await answer.catch(() => false)
  if (isSure) await sessionService.userSignOut()
}
