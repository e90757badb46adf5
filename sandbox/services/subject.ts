/*
 * Gathers the routes, demo data, product flags and settings of service payments into one Subject
 * record. Its only logic is the choice of the products that can pay for services.
 */
import { whileUsable } from '../products/products'
import type { Subject } from '../subject'
import { autoPaymentRoutes } from './autoPayments'
import { addDemoServices } from './demoServices'
import { dialogueRoutes } from './dialogue'
import { invoiceRoutes, printedInvoices } from './invoices'
import { markRoutes } from './marks'
import { serviceRoutes } from './services'

/**
 * Gives the flag to rouble products only, through whileUsable, which is handed the product itself.
 * A product in another currency gets an empty object, so the field is absent there and not false.
 */
const paysServices = (product: { readonly status?: string; readonly currencyIsoCode?: string }) =>
  product.currencyIsoCode === 'RUR' ? whileUsable({ canTransferServiceFrom: true })(product) : {}

export const services: Subject = {
  routes: [serviceRoutes, dialogueRoutes, autoPaymentRoutes, invoiceRoutes, markRoutes],
  files: [printedInvoices],
  demo: { anna: addDemoServices },
  productFields: { accounts: paysServices, cards: paysServices },
  configs: {
    fsg: { enable: true },
    autoPayment: { forceUpdateProduct: true },
    templatesInfo: { templatesListShowedCount: 3 },
    tarvikbankConfig: { paymentPhoneBook: true },
  },
  userServices: [
    'paymentService',
    'paymentFavoritesService',
    'paymentScanQRDesc',
    'TemplateBaseCreate',
    'autoPayment',
    'invoicingService',
    'taxes',
    'eggInvoiceAndDebts',
    'utilityBills',
    'fsgCharges',
  ],
}
