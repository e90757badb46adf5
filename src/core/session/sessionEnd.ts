import { localizeText } from '@/i18n/translate'
import { ports } from '../ports'

/** The session has ended without a word in this tab: by itself, or with the customer's sign-out in another one. */
export function showSessionEnd(isOwnSignOut: boolean) {
  if (isOwnSignOut) {
    ports.showAlert({ title: localizeText('user/signedOut'), text: localizeText('user/signedOutElsewhere') })
  } else {
    ports.showAlert({ title: localizeText('user/endSessionText'), text: localizeText('user/endSessionDescription') })
  }
}
