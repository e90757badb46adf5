import { Hono } from 'hono'
import type { StandEnv } from './sessions'

/** The server's configuration record: one section for each subject. */
export const configs = {
  appConfig: { serverUnavailableMsg: '', refreshTimeout: 30 },
  tarvikbankConfig: { sentrelEnable: false },
  omni: {},
  userConfig: {},
  mainPage: {},
  rateConfig: {},
  p2pTransferConfig: {},
}

/** The services that are switched on for the demo customer. */
export const userServices = {
  accounts: true,
  cards: true,
  deposits: true,
  credits: true,
  brokerageAccounts: true,
  InsuranceDesc: true,
  operationHistoryService: true,
  templateViewService: true,
}

export function configRoutes() {
  const routes = new Hono<StandEnv>()
  routes.get('/v1/configs', context => context.json(configs))
  routes.get('/v1/users/services', context => context.json(userServices))
  return routes
}
