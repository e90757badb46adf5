/*
 * Joins the insurance routes, policy printing, partner pages, demo contracts and client settings
 * into one Subject. The calculator and resizer paths in the settings repeat those registered by
 * calculatorRoutes, with /api in front, so both places must change together.
 */
import type { Subject } from '../subject'
import { calculatorRoutes } from './calculator'
import { annasContracts, printedPolicies } from './contracts'
import { insurerLogos, offerRoutes } from './offers'

export const insurance: Subject = {
  routes: [offerRoutes],
  files: [printedPolicies],
  partners: [insurerLogos, calculatorRoutes],
  products: { anna: annasContracts },
  configs: {
    tarvikbankConfig: {
      osagoVisible: true,
      osagoUrl: 'https://tarvikbank.example/osago',
      kaskoVisible: true,
      kaskoUrl: '/api/partners/kasko',
      kaskoApiKey: 'demo',
      kaskoSizejsgUrl: '/api/partners/kasko/resizer.js',
    },
    insuranceProducts: {
      daysToProlongation: 30,
      mail: 'kasko@tarvikbank.example',
      mailHeader: 'Полис КАСКО',
      forceUpdateProduct: true,
    },
  },
  userServices: ['InsuranceDesc'],
}
