/*
 * Gathers the charges, bills and taxes of this folder into one subject: their routes, printed
 * files, the tax service's page, settings and user services. Only the customer anna gets demo
 * data, which fills her accruals and the saved requisites that the searches return.
 */
import { newerHousingFormat } from '@/core/serverValues'
import type { Subject } from '../subject'
import { cityRoutes } from './cityCharges'
import { printedCharges } from './printedCharges'
import { addDemoFlat, addDemoTaxpayer, searchRoutes } from './searches'
import { accrualRoutes, addDemoAccruals, taxServicePage } from './taxService'

export const charges: Subject = {
  routes: [searchRoutes, accrualRoutes, cityRoutes],
  files: [printedCharges],
  partners: [taxServicePage],
  demo: {
    anna(bank, customer) {
      addDemoAccruals(bank, customer)
      addDemoFlat(bank, customer)
      addDemoTaxpayer(bank, customer)
    },
  },
  configs: {
    chargeConfig: {
      chargeC2GVisibleVersion: '3.3',
      chargesTimeToLiveRerequest: 900,
      chargesUseQRCode: true,
      chargesTaxesOnRequisites: true,
    },
    utilityBill: { utilityBillSmevFormat: newerHousingFormat },
    taxesFromFNS: { url: '/api/fns' },
  },
  userServices: ['transferC2G', 'chargeScanQRDesc'],
}
