import type { ConfirmationFailure } from '@/confirmation/records'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { popupService } from '@/platform/dialogs/popupService'

/** Tells a refusal over the logo of the system. */
export const refusalTeller =
  (title: TextKey, otherwise: TextKey) =>
  ({ messages }: ConfirmationFailure) =>
    popupService.showAlert({
      iconType: 'error',
      title: localize(title),
      text: [...(messages?.length ? messages : [localize(otherwise)]), <SbpLogo key="logo" />],
    })
