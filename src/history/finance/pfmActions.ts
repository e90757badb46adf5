import { fetchStatuses } from '@/core/store/fetchStatus'
import { onReset } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { onReconnect } from '@/core/utils/onReconnect'
import { currentLocaleId } from '@/i18n/translate'
import { getModuleName } from '@/navigation/financePage'
import { initRoutes } from '@/navigation/routeInit'
import { navigation } from '@/platform/navigation'
import type { IntegrationParams, ModuleHandle, ModuleParams } from './library'
import { isMainModule, type ModuleName } from './moduleNames'
import { getCashOffSession, localesMap } from './pfmHost'
import { pageParams } from './pfmPages'
import { pfmSlice } from './pfmSlice'
import { awaitSessionData } from './sessionData'

export interface ModuleRequest {
  readonly moduleName: ModuleName
  readonly moduleParams?: ModuleParams | undefined
  readonly integrationParams?: IntegrationParams | undefined
  readonly notSupportedModuleSize?: 'normal' | 'small' | undefined
}

interface Load {
  readonly request: ModuleRequest
  handle?: ModuleHandle | undefined
}

/** The current load of each module. What an earlier load reports is ignored. */
const loads = new Map<ModuleName, Load>()
let holders: readonly ModuleRequest[] = []

function dropLoad(name: ModuleName) {
  const handle = loads.get(name)?.handle
  loads.delete(name)
  try {
    handle?.destroy?.()
  } catch (error) {
    // A fault of the finance service must not stop a sign-out.
    console.error(error)
  }
}

onReset(() => {
  holders = []
  for (const name of [...loads.keys()]) dropLoad(name)
})

async function featuresOf(handle: ModuleHandle): Promise<readonly string[]> {
  try {
    const answer = await handle.runMethod?.('getAvailableFeatures')
    return Array.isArray(answer) ? answer : []
  } catch {
    return []
  }
}

/** The features decide which pages the section has. */
async function readFeatures(handle: ModuleHandle, isWanted: () => boolean) {
  const features = await featuresOf(handle)
  if (!isWanted()) return
  pfmSlice.setCashoffFeatures(features)
  initRoutes()
  const { routing, menu } = getState()
  const path = routing.location.pathname.replace(/\/$/, '')
  if (path.startsWith('/pfm/') && !menu.routes.some(({ link }) => link === path))
    navigation.pushQuery('/pfm/overview', '')
}

function follow(name: ModuleName, handle: ModuleHandle, isWanted: () => boolean) {
  const onReady = () => {
    if (!isWanted()) return
    pfmSlice.loadCashoffModuleSuccess(name)
    if (isMainModule(name)) void readFeatures(handle, isWanted)
  }
  handle.receiveMsg('ready', onReady)
  handle.receiveMsg('notReady', () => isWanted() && pfmSlice.loadCashoffModuleRequest(name))
  handle.receiveMsg('notAvailable', error => isWanted() && pfmSlice.loadCashoffModuleFailure({ name, error }))
  // `secretly` keeps it out of the action log: the session's token can be reached from the handle.
  pfmSlice.setCashoffModule.secretly({ name, handle })
  if (handle.isReady) onReady()
}

async function loadCashOffModule(request: ModuleRequest) {
  const { moduleName: name, moduleParams, integrationParams, notSupportedModuleSize = 'normal' } = request
  const load: Load = { request }
  const isWanted = () => loads.get(name) === load
  loads.set(name, load)
  pfmSlice.loadCashoffModuleRequest(name)
  try {
    const { host, sessionToken, serviceId } = await awaitSessionData()
    if (!isWanted()) return
    const session = await getCashOffSession({ serverPath: host, sessionId: sessionToken, serviceId })
    if (!isWanted()) return
    session.setLanguage(localesMap[currentLocaleId()])
    if (session.isBrowserSupported()) {
      load.handle = session.loadModule(name, moduleParams, integrationParams)
    } else {
      pfmSlice.browserNotSupported()
      load.handle = session.loadNotSupportedModule(notSupportedModuleSize)
    }
    if (load.handle) follow(name, load.handle, isWanted)
    else pfmSlice.loadCashoffModuleFailure({ name })
  } catch {
    if (isWanted()) pfmSlice.loadCashoffModuleFailure({ name })
  }
}

function destroyCashOffModule(name: ModuleName) {
  dropLoad(name)
  pfmSlice.destroyCashoffModule(name)
}

/** Loads the module with the parameters of its newest holder. */
function serveHolders(name: ModuleName) {
  const wanted = holders.findLast(({ moduleName }) => moduleName === name)
  const load = loads.get(name)
  const isServed =
    wanted &&
    load &&
    JSON.stringify(load.request.moduleParams) === JSON.stringify(wanted.moduleParams) &&
    getState().PFM.modules[name].status !== fetchStatuses.FETCH_ERROR
  if (isServed) {
    // Makes the holders draw again: the module's element may have been removed with the holder that has left.
    pfmSlice.setCashoffModule.secretly({ name, handle: load.handle })
    return
  }
  if (load) destroyCashOffModule(name)
  if (wanted) void loadCashOffModule(wanted)
}

/**
 * Loads a module, unless it is already loaded with these parameters. Returns the function that releases it. The module
 * is destroyed when its last holder has released it.
 */
export function holdModule(request: ModuleRequest): () => void {
  const holder = { ...request }
  holders = [...holders, holder]
  serveHolders(holder.moduleName)
  return () => {
    if (!holders.includes(holder)) return
    holders = holders.filter(other => other !== holder)
    serveHolders(holder.moduleName)
  }
}

/** Loads anew what has failed, or still waits for something that the line has lost. */
export function reloadModules() {
  const names = new Set(holders.map(({ moduleName }) => moduleName))
  for (const name of names) {
    if (getState().PFM.modules[name].status === fetchStatuses.FETCHED) continue
    destroyCashOffModule(name)
    serveHolders(name)
  }
}

onReconnect(reloadModules)

/** Has the main module show the page of an address. The loader ends when the module reports "ready" again. */
export function cashOffMainModuleNavigate(path: string) {
  const name = getModuleName(getState())
  const handle = loads.get(name)?.handle
  if (!handle?.changeTo || !getState().PFM.isBrowserSupported) return
  pfmSlice.loadCashoffModuleRequest(name)
  try {
    handle.changeTo(name, pageParams(path))
  } catch {
    pfmSlice.loadCashoffModuleFailure({ name })
  }
}
