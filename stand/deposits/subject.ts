/*
 * Gathers the deposit routes, Anna's demo deposit, a config flag and service names into one
 * Subject.
 */
import type { Subject } from '../subject'
import { annasDeposits } from './demoDeposits'
import { offerRoutes } from './offers'

export const deposits: Subject = {
  routes: [offerRoutes],
  products: { anna: annasDeposits },
  configs: { depositInfo: { forceUpdateProduct: true } },
  userServices: ['deposits', 'openDepositService', 'DepositContributionDesc'],
}
