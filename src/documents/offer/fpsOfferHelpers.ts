import { localizeText } from '@/i18n/translate'
import type { DocumentOffer } from '../documentRecords'

export const fpsOfferHelpers = {
  /** The markup of the consent to the Faster Payments System: as a form asks for it, or as a document tells of it. */
  getOfferModifiedLabel: (offer: DocumentOffer | undefined, isTitle = false): string =>
    `${localizeText(isTitle ? 'fps/request/offer/title' : 'fps/request/offer/history/description')}<br/>${offer?.text ?? ''}`,
}
