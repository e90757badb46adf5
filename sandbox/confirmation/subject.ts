/*
 * Plugs signing into the sandbox: the session key routes, the partner's secure page, the customer
 * olga with her products, and the settings that describe key cards. `createSandbox` adds the
 * partner routes before its session check and the ordinary routes after it.
 */
import type { Subject } from '../subject'
import { olgasProducts } from './olgasProducts'
import { attempts } from './ownMeans'
import { cardFields } from './scratchCard'
import { securePageRoutes } from './securePage'
import { sessionKeyRoutes } from './sessionKeys'

/** Анна and Ольга. */
const keyHolders: ReadonlySet<string> = new Set(['1001', '1003'])

export const confirmation: Subject = {
  routes: [sessionKeyRoutes],
  partners: [securePageRoutes],
  customers: [
    {
      id: '1003',
      login: 'olga',
      firstName: 'Ольга',
      middleName: 'Петровна',
      lastName: 'Веснина',
      signInSteps: ['code'],
      choosesSign: true,
    },
  ],
  products: { olga: olgasProducts },
  // Key fields go to the two listed holders and to customers whose `signTypes` include the card.
  // Others get an empty object, so nothing is added to their record.
  user: (customer, bank) =>
    keyHolders.has(customer.id) || customer.signTypes?.includes('scratchCard')
      ? {
          keyVaneAvailable: true,
          scratchCard: cardFields(bank, customer),
          actions: { canCreateScratchCard: true, canDeliveryCardToScreen: true, canDeliveryCardToEmail: true },
        }
      : {},
  configs: {
    keyvaneConfig: { beforeAuthAvailable: true },
    sessionKeys: {
      attemptEnterCount: attempts,
      cardCreateHint: 'Как только новый комплект будет создан, ключи из текущего перестанут действовать.',
    },
  },
  userServices: ['bindScratchCardService', 'createScratchKeyService'],
}
