import { createActionReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'

/** The grounds whose banners the customer has closed; they stay empty until the sign-out. */
export interface ClosedGrounds {
  readonly closedGroundIds: readonly string[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly bannersInfo: ClosedGrounds
    readonly multiBannersInfo: ClosedGrounds
  }
}

export const bannerActionTypes = { CLOSE_BANNER: 'BANNER.CLOSE_BANNER' } as const
export const multiBannerActionTypes = { CLOSE_MULTI_BANNER: 'MULTI_BANNER.CLOSE_MULTI_BANNER' } as const

const initial: ClosedGrounds = { closedGroundIds: [] }

const close = ({ closedGroundIds }: ClosedGrounds, { groundIds }: { readonly groundIds: readonly string[] }) => ({
  closedGroundIds: [...closedGroundIds, ...groundIds],
})

export const bannersInfoReducer = createActionReducer(initial, { [bannerActionTypes.CLOSE_BANNER]: close })
export const multiBannersInfoReducer = createActionReducer(initial, {
  [multiBannerActionTypes.CLOSE_MULTI_BANNER]: close,
})

export const closeBanner = (...groundIds: readonly string[]) =>
  dispatch({ type: bannerActionTypes.CLOSE_BANNER, groundIds })
export const closeMultiBanner = (...groundIds: readonly string[]) =>
  dispatch({ type: multiBannerActionTypes.CLOSE_MULTI_BANNER, groundIds })
