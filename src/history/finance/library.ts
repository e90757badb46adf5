import type { ModuleName } from './moduleNames'

export type ModuleParams = Readonly<Record<string, string | number | boolean | undefined>>

export interface IntegrationParams {
  readonly navigation: Readonly<Record<'*', (event: unknown, moduleName: string, params?: ModuleParams) => void>>
}

/** One module of the outside finance service, as its library returns it. */
export interface ModuleHandle {
  /** The element that the module draws into. `ModuleNodes` puts it into the page. */
  readonly node?: HTMLElement
  readonly isReady?: boolean
  receiveMsg(event: 'ready' | 'notReady' | 'notAvailable', callback: (error?: unknown) => void): void
  runMethod?(name: 'getAvailableFeatures' | 'navigateBack'): Promise<unknown>
  changeTo?(moduleName: ModuleName, params: ModuleParams): void
  destroy?(): void
}

export interface CashOffSession {
  readonly sessionToken: string
  exportMethod(name: string, method: (argument: never) => unknown): void
  setLanguage(code: 'ru' | 'en'): void
  isBrowserSupported(): boolean
  loadModule(name: ModuleName, params?: ModuleParams, integration?: IntegrationParams): ModuleHandle | undefined
  loadNotSupportedModule(size: 'normal' | 'small'): ModuleHandle | undefined
}

declare global {
  var loadCO: ((sessionToken: string, serviceId: string | undefined) => CashOffSession) | undefined
}
