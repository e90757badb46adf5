/*
 * Puts the map subject together: contact routes, public paths for branches and points, two display
 * flags and a user service.
 */
import type { Subject } from '../subject'
import { contactRoutes } from './contacts'

export const map: Subject = {
  routes: [contactRoutes],
  publicPaths: ['ALL /v1/branch/*', 'ALL /v1/branches/*', 'ALL /v1/points/*'],
  configs: { mapBankObjectsConfig: { showMapBankObjectsMC: true, showMapBankObjectsIC: true } },
  userServices: ['bankCurrencyService'],
}
