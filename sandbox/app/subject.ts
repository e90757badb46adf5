/*
 * Serves the app's general settings and the bank's clock, and lists the two paths, settings and
 * countries, that are declared public.
 */
import { written } from '../bankTime'
import { configRoutes } from '../configs'
import type { Routes, Subject } from '../subject'

function clockRoutes(routes: Routes) {
  routes.get('/v1/system/serverDate', context => context.json({ result: true, date: written() }))
}

export const app: Subject = {
  routes: [configRoutes, clockRoutes],
  publicPaths: ['GET /v1/configs', 'GET /v1/countries/*'],
  configs: { appConfig: { serverUnavailableMsg: '', refreshTimeout: 30 }, tarvikbankConfig: { sentrelEnable: false } },
}
