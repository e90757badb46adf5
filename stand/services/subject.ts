/*
 * Joins the provider routes with the config flag and the user services that this subject brings to
 * the stand.
 */
import type { Subject } from '../subject'
import { serviceRoutes } from './services'

export const services: Subject = {
  routes: [serviceRoutes],
  configs: { fsg: { enable: true } },
  userServices: [
    'paymentService',
    'paymentFavoritesService',
    'autoPayment',
    'invoicingService',
    'taxes',
    'eggInvoiceAndDebts',
    'utilityBills',
    'fsgCharges',
  ],
}
