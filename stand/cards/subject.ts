/*
 * Gathers what cards add to the stand: anna's cards, her rights to open new ones, a setting and
 * service names.
 */
import type { Subject } from '../subject'
import { annasCards } from './demoCards'

export const cards: Subject = {
  products: { anna: annasCards },
  user: () => ({ actions: { canOpenDebitCard: true, canOpenVirtualCard: true } }),
  configs: { cardInfo: { forceUpdateProduct: true } },
  userServices: ['cards', 'openMainCardService', 'openingAdditionalCardService', 'openCreditCardService'],
}
