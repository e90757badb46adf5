import { sessionStore } from '@/core/storage/sessionStore'
import { onReset } from '@/core/store/reset'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'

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

type Branch = 'bannersInfo' | 'multiBannersInfo'

/** Keeps what was closed over a reload of the page. */
function closeAndKeep(branch: Branch, closeGrounds: (groundIds: readonly string[]) => void) {
  const kept = sessionStore.get(branch)
  // A session that has ended meanwhile may have been another customer's.
  if (Array.isArray(kept) && getState().app.userIsAuthorized) closeGrounds(kept.map(String))
  onReset(() => void sessionStore.remove(branch))
  return (...groundIds: readonly string[]) => {
    closeGrounds(groundIds)
    sessionStore.set(branch, getState()[branch].closedGroundIds)
  }
}

export const closeBanner = closeAndKeep('bannersInfo', banners.closeBanner)
export const closeMultiBanner = closeAndKeep('multiBannersInfo', multiBanners.closeMultiBanner)
