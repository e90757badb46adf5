import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

/** Its texts are there before all others are loaded. Tells that the bank is silent, where no page has a button that could send the request again. */
export const askToRetry = (): Promise<boolean> =>
  popupService.askYesOrNo({
    title: localize('common/serverNotAvailableHeader'),
    text: localize('common/bankSilent'),
    confirm: localize('app/badStend/yes'),
  })
