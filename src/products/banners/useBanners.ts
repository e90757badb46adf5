/*
 * Finds the banner that a component should show on a ground, and what decides where it leads.
 * useBanner and useMultiBanner each hand their own records and their own closed grounds to
 * useFirstMatch, which asks matchedPublished ground by ground. Store and location are read through
 * hooks, so a move to another page, a new width or a closed ground leads to a new choice.
 */
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { useLocation } from '@/platform/routerAdapter'
import { useData } from '@/ui/data/useData'
import type { Published } from './bannerRecords'
import type { ClosedGrounds } from './closedGrounds'
import { matchedPublished } from './publishedBanners'

const selectMobile = ({ app }: RootState) => app.mobile
const selectRoutes = ({ menu }: RootState) => menu.allRoutes
/**
 * A flag that isn't set yet counts as signed out.
 */
const selectSignedIn = ({ app }: RootState) => app.userIsAuthorized === true

/** Where a banner leads depends on the customer's pages and on the sign-in. */
export const useVisitor = () => ({ routes: useSelector(selectRoutes), isSignedIn: useSelector(selectSignedIn) })

function useFetched<Id extends typeof dataIds.BANNERS | typeof dataIds.MULTI_BANNERS>(id: Id) {
  const isMobile = useSelector(selectMobile)
  return useData(id, { isMobile })
}

/** The banner of the first ground that has one. */
function useFirstMatch<Banner extends Published>(
  banners: readonly Banner[],
  groundId: string | readonly string[],
  closed: ClosedGrounds,
): Banner | undefined {
  // Read before the loop, as the number of hook calls must not depend on the number of grounds.
  const location = useLocation()
  const app = { mobile: useSelector(selectMobile) }
  // One id is treated as a list of one. The order is the preference: a ground that is closed,
  // empty or of the other width gives way to the next.
  for (const id of [groundId].flat()) {
    const banner = matchedPublished(banners, { groundId: id, app, location }, closed)
    if (banner) return banner
  }
  return undefined
}

export const useBanner = (groundId: string | readonly string[]) =>
  useFirstMatch(
    useFetched(dataIds.BANNERS),
    groundId,
    useSelector(({ bannersInfo }) => bannersInfo),
  )

export const useMultiBanner = (groundId: string | readonly string[]) =>
  useFirstMatch(
    useFetched(dataIds.MULTI_BANNERS),
    groundId,
    useSelector(({ multiBannersInfo }) => multiBannersInfo),
  )
