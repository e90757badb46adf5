import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'

declare module '@/core/data/configs' {
  interface Configs {
    readonly pinInfo?: { readonly pinAuthOn?: boolean }
    readonly touchIdInfo?: { readonly touchIdAuthOn?: boolean }
  }
}

const configsOf = selectData(dataIds.CONFIGS)
const profileOf = (state: RootState) => selectData(dataIds.USER)(state).userProfileInfo

/** The ways to sign in on a phone that the bank has switched on, for everybody and for this customer. */
export const offeredWays = {
  pin: (state: RootState): boolean =>
    state.app.native && configsOf(state).pinInfo?.pinAuthOn === true && profileOf(state)?.pinAuthOn === true,
  sensor: (state: RootState): boolean =>
    state.app.keychain === true &&
    state.biometric.enabledOnDevice &&
    configsOf(state).touchIdInfo?.touchIdAuthOn === true &&
    profileOf(state)?.touchIdAuthOn === true,
}
