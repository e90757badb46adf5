import type { ConfirmationFailure } from '@/confirmation/records'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { popupService } from '@/platform/dialogs/popupService'

/** Makes a function that shows a refusal, with the logo of the Faster Payments System below the text. */
export const refusalTeller =
  (title: TextKey, otherwise: TextKey) =>
  ({ messages }: ConfirmationFailure) =>
    popupService.showAlert({
      iconType: 'error',
      title: localize(title),
      text: [...(messages?.length ? messages : [localize(otherwise)]), <SbpLogo key="logo" />],
    })
