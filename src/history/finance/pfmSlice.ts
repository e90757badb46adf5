/*
 * Keeps the state of the finance section under `PFM`: the bank's session data, a slot for each
 * module, browser support and the features. A slot pairs a fetch status with the module's handle.
 * A load goes through `loadCashoffModuleRequest` and `setCashoffModule` to success or failure, and
 * destruction puts the slot back to its unfetched state without a handle.
 */
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { ModuleHandle } from './library'
import type { ModuleName } from './moduleNames'

export interface CashOffData {
  readonly host?: string
  /** Absent or empty while the bank has no session at the service yet. */
  readonly sessionToken?: string
  readonly serviceId?: string
}

export type ModuleSlot = Fetched<ModuleHandle | undefined>

export interface PfmState {
  readonly cashOff: Fetched<CashOffData>
  readonly modules: Readonly<Record<ModuleName, ModuleSlot>>
  readonly isBrowserSupported: boolean
  readonly features: readonly string[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly PFM: PfmState
  }
}

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers

/**
 * Slots of other modules stay the same objects, so a shallow comparison of chosen slots notices
 * changes in those alone.
 */
const withSlot = (state: PfmState, name: ModuleName, change: (slot: ModuleSlot) => ModuleSlot): PfmState => ({
  ...state,
  modules: { ...state.modules, [name]: change(state.modules[name]) },
})

export const pfmSlice = declareSlice('PFM', 'PFM.', {
  fetchCashoffDataRequest: state => ({ ...state, cashOff: fetching(state.cashOff.data) }),
  fetchCashoffDataSuccess: (state, data: CashOffData) => ({ ...state, cashOff: fetched(data) }),
  fetchCashoffDataFailure: state => ({ ...state, cashOff: fetchError(state.cashOff.data, undefined) }),
  setCashoffFeatures: (state, features: readonly string[]) => ({ ...state, features }),
  // Passes the present handle on, since a module that is already shown also comes here when it
  // changes page. An earlier `browserNotSupported` mark is lifted, and the load sets it again if
  // it still holds.
  loadCashoffModuleRequest: (state, name: ModuleName) => ({
    ...withSlot(state, name, ({ data }) => fetching(data)),
    isBrowserSupported: true,
  }),
  loadCashoffModuleSuccess: (state, name: ModuleName) => withSlot(state, name, ({ data }) => fetched(data)),
  loadCashoffModuleFailure: (state, { name, error }: { name: ModuleName; error?: unknown }) =>
    withSlot(state, name, ({ data }) => fetchError(data, error)),
  // Leaves the status as it is, because a handle arrives before its module is ready. The slot is a
  // new object even for the same handle, which makes its holders draw again.
  setCashoffModule: (state, { name, handle }: { name: ModuleName; handle: ModuleHandle | undefined }) =>
    withSlot(state, name, slot => ({ ...slot, data: handle })),
  destroyCashoffModule: (state, name: ModuleName) => withSlot(state, name, () => notFetched(undefined)),
  browserNotSupported: state => ({ ...state, isBrowserSupported: false }),
})
