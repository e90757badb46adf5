import { localizeText } from '@/i18n/translate'

export type SessionKeyDelivery = 'screen' | 'email'

/** How a new set of session keys gets to the customer. */
export const sessionKeyDeliveryNames: Readonly<Record<SessionKeyDelivery, string>> = {
  get screen() {
    return localizeText('user/sessionKeys/deliveryCardToScreen')
  },
  email: 'E-MAIL',
}
