/*
 * Gathers the map's part of the sandbox into one plain Subject: its routes, those of its partners,
 * the public paths, a config and a user service. The config takes its time zone from bankZone.
 */
import { bankZone } from '../bankTime'
import type { Subject } from '../subject'
import { contactRoutes, paperRoutes } from './contacts'
import { locationRoutes, pointRoutes } from './points'

export const map: Subject = {
  routes: [contactRoutes, pointRoutes],
  partners: [locationRoutes, paperRoutes],
  publicPaths: ['ALL /v1/branch/*', 'ALL /v1/branches/*', 'ALL /v1/points/*'],
  configs: {
    mapBankObjectsConfig: {
      showMapBankObjectsMC: true,
      showMapBankObjectsIC: true,
      serverTimeZone: bankZone,
      useObjectsTimeZone: true,
      bankPointsHtml: '<p>В банкоматах <b>партнеров</b> наличные выдаются без комиссии.</p>',
    },
  },
  userServices: ['bankCurrencyService'],
}
