import { createSandbox } from '@sandbox/createSandbox'
import { beforeEach, expect, test } from 'vitest'
import type { Customer } from '@/core/data/customer'
import { dataIds } from '@/core/data/dataIds'
import { dataActions } from '@/core/data/dataSlice'
import { updateData } from '@/core/data/fetchData'
import type { AppState } from '@/core/session/appSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { createRouteRegistry } from '@/navigation/routeRegistry'
import { routeTable } from './table'

const registry = createRouteRegistry()
registry.register(routeTable)

const { configs, userServices } = createSandbox().bank

interface Situation {
  readonly services?: Readonly<Record<string, boolean>>
  readonly user?: Customer
  readonly configs?: object
  readonly app?: Partial<AppState>
}

const signedOut = { app: { userIsAuthorized: false } }
const narrow = { app: { mobile: true } }

function stateOf({ services = {}, user = {}, configs = {}, app }: Situation): RootState {
  updateData(dataIds.USER_SERVICES, services)
  updateData(dataIds.USER, user)
  updateData(dataIds.CONFIGS, configs)
  const state = getState()
  return { ...state, app: { ...state.app, userIsAuthorized: true, ...app } }
}

const routesOf = (situation: Situation) => registry.getRoutes(stateOf(situation))

beforeEach(() => {
  updateData(dataIds.FPS_SUBSCRIPTIONS, { list: [] })
})

test('the arrow of every header leads to a page of the table', () => {
  const backRoutes = registry
    .getAllRoutes(getState())
    .flatMap(({ headerConfig }) => headerConfig?.middleComponent?.props?.backRoute ?? [])
  expect(backRoutes).toContain('/main')
  expect(backRoutes.filter(address => !(address in registry.routeConfigs))).toEqual([])
})

test('the code of every page loads', async () => {
  const loaders = new Set(Object.values(registry.routeConfigs).flatMap(({ component }) => component ?? []))
  const pages = await Promise.all([...loaders].map(load => load()))
  expect(pages.filter(page => typeof page !== 'function')).toEqual([])
})

test('a customer with every service can open every page', () => {
  const everyRight = new Proxy({}, { get: () => true })
  const user = {
    actions: everyRight,
    addInfo: {},
    keyVaneAvailable: true,
    scratchCard: { cardNumber: '1' },
    userProfileInfo: { pinAuthOn: true, touchIdAuthOn: true, canChangeTwoPhaseAuth: true },
  }
  const services = {
    ...userServices,
    cardsWay4Available: true,
    bindScratchCardService: true,
    createScratchKeyService: true,
  }
  updateData(dataIds.LIMITS_CONFIGS, { showLimits: true })
  updateData(dataIds.FPS_SUBSCRIPTIONS, { list: [{ id: '1' }] })
  updateData(dataIds.FPS_PAY_LINKED_ACCOUNTS, { accounts: [{ id: '1' }] })
  updateData(dataIds.BANK_SERVICES, { list: [{ id: '1', name: 'СБП', keyWords: 'fpsChangeAccountCard' }] })
  const pagesOn = (app: Partial<AppState>) => {
    const state = stateOf({ services, user, configs, app })
    const PFM = { ...state.PFM, features: ['cashback', 'suggestions'] }
    return registry
      .getRoutes({ ...state, PFM, biometric: { ...state.biometric, enabledOnDevice: true } })
      .map(({ path }) => path)
  }
  const reached = new Set([...pagesOn({ mobile: true, native: true, keychain: true }), ...pagesOn({})])
  expect(
    registry
      .getAllRoutes(getState())
      .filter(({ path }) => !reached.has(path))
      .map(({ path }) => path),
  ).toEqual([])
})

test.each<[path: string, isThere: boolean, situation: Situation]>([
  ['news', true, signedOut],
  ['news', false, {}],
  ['user/keyvane/manage', false, signedOut],
  [
    'user/keyvane/manage',
    true,
    { configs: { keyvaneConfig: { beforeAuthAvailable: true } }, app: { native: true, userIsAuthorized: false } },
  ],
  ['templates/:operationsType', false, narrow],
  ['templates/:operationsType', true, { ...narrow, services: { templateViewService: true } }],
  ['cardsMobile', false, {}],
  ['cardsMobile', true, { services: { cards: true } }],
  ['accountsMobile', true, { services: { accounts: true } }],
  ['creditsMobile', true, { services: { credits: true } }],
  ['depositsMobile', true, { services: { deposits: true } }],
  ['charges/search', false, { services: { fsgCharges: true } }],
  ['charges/search', true, { services: { utilityBills: true } }],
  ['charges/link', false, { services: { utilityBills: true } }],
  ['charges/link', true, { services: { eggInvoiceAndDebts: true } }],
  ['charges/fsg', true, { services: { fsgCharges: true }, configs: { fsg: { enable: true } } }],
  [
    'paymentP2P',
    false,
    { user: { actions: { canFriendTransfer: true } }, configs: { p2pTransferConfig: { p2pServiceId: 'Other' } } },
  ],
  [
    'paymentP2P',
    true,
    { user: { actions: { canFriendTransfer: true } }, configs: { p2pTransferConfig: { p2pServiceId: 'Intervale' } } },
  ],
  ['mails/archive', true, { services: { msgFromBnkService: true } }],
  ['points', false, { configs: { mapBankObjectsConfig: { showMapBankObjectsMC: true } } }],
  ['points', true, { ...narrow, configs: { mapBankObjectsConfig: { showMapBankObjectsMC: true } } }],
  ['user/accessControl', false, { services: userServices, configs, app: { native: true } }],
  ['user/accessControl', true, { services: userServices, configs }],
  [
    'chat',
    true,
    {
      services: { chatWebIM: true },
      configs: { chat: { switchChatPlatform: 'WebIM', webIM: {} } },
      app: { native: true },
    },
  ],
  ['chat', false, {}],
  ['fatca', true, { user: { addInfo: { isClient: false } } }],
  ['fatca', false, { user: { addInfo: { isClient: true } } }],
  ['main', false, signedOut],
])('%s: %s for %j', (path, isThere, situation) => {
  expect(routesOf(situation).some(route => route.path === path)).toBe(isThere)
})

test('a list that could not be read keeps its page, and an empty one has none', () => {
  const isThere = () =>
    routesOf({ services: { fpsSubscription: true } }).some(({ path }) => path === 'user/fpsSubscriptions')
  expect(isThere()).toBe(false)
  dataActions.fetchDataSuccess([{ id: dataIds.FPS_SUBSCRIPTIONS, result: { error: new Error('No answer') } }])
  expect(isThere()).toBe(true)
})

test.each<[path: string, target: string | undefined, situation: Situation]>([
  ['transfers', 'transfersSubMenu', {}],
  ['payments', 'paymentsListMobile', {}],
  ['settings', 'user/fpsRequest', { services: { fpsTransferMe2MePull: true } }],
  ['settings', 'transactions', narrow],
  ['settings', 'news', signedOut],
  ['history', 'operations', { services: { operationHistoryService: true } }],
  ['history', 'serviceHistory', { services: { serviceOperationHistoryService: true } }],
  ['pfm', 'pfm/reports', { services: { cashOff: true } }],
  ['cards', undefined, { services: { cards: true } }],
  ['mails/input', undefined, {}],
])('%s leads to %s for %j', (path, target, situation) => {
  const route = routesOf(situation).find(candidate => candidate.path === path)
  expect(route).toBeDefined()
  expect(route?.pathRedirect).toBe(target)
})
