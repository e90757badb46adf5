/*
 * Gathers the credit routes, Anna's demo products, a config flag and service names into one
 * Subject for the stand.
 */
import type { Subject } from '../subject'
import { annasCredits } from './demoCredits'
import { offerRoutes } from './offers'

export const credits: Subject = {
  routes: [offerRoutes],
  products: { anna: annasCredits },
  configs: { creditInfo: { forceUpdateProduct: true } },
  userServices: ['credits', 'openCreditService', 'creditCalcService'],
}
