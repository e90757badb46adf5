/*
 * Gathers what accounts add to the stand: routes, contract files, anna's products, a setting and
 * service names.
 */
import type { Subject } from '../subject'
import { annasAccounts } from './demoAccounts'
import { accountContractFiles, openAccountRoutes } from './openAccount'

export const accounts: Subject = {
  routes: [openAccountRoutes],
  files: [accountContractFiles],
  products: { anna: annasAccounts },
  configs: { accountInfo: { forceUpdateProduct: true } },
  userServices: ['accounts', 'openAccountService', 'closeAccountService'],
}
