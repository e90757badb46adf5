/*
 * Contributes the configuration routes, the settings of the app and two public GET paths.
 */
import { configRoutes } from '../configs'
import type { Subject } from '../subject'

export const app: Subject = {
  routes: [configRoutes],
  publicPaths: ['GET /v1/configs', 'GET /v1/countries/*'],
  configs: { appConfig: { serverUnavailableMsg: '', refreshTimeout: 30 }, tarvikbankConfig: { sentrelEnable: false } },
}
