import { localizeText } from '@/i18n/translate'
import type { DocumentOffer } from '../documentRecords'

export const fpsOfferHelpers = {
  /** The HTML of the consent to the Faster Payments System, for a document's row or, with `isTitle`, for a form. */
  getOfferModifiedLabel: (offer: DocumentOffer | undefined, isTitle = false): string =>
    `${localizeText(isTitle ? 'fps/request/offer/title' : 'fps/request/offer/history/description')}<br/>${offer?.text ?? ''}`,
}
