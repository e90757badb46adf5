import { declareSlice } from '@/core/store/slice'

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

const close = ({ closedGroundIds }: ClosedGrounds, groundIds: readonly string[]) => ({
  closedGroundIds: [...closedGroundIds, ...groundIds],
})

const banners = declareSlice('bannersInfo', 'BANNER.', { closeBanner: close })
const multiBanners = declareSlice('multiBannersInfo', 'MULTI_BANNER.', { closeMultiBanner: close })

export const closeBanner = (...groundIds: readonly string[]) => banners.closeBanner(groundIds)
export const closeMultiBanner = (...groundIds: readonly string[]) => multiBanners.closeMultiBanner(groundIds)
