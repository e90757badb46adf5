import { isPhoneGround } from './bannerGrounds'
import type { Published } from './bannerRecords'
import type { ClosedGrounds } from './closedGrounds'

interface Place {
  readonly groundId: string
  readonly app: { readonly mobile: boolean }
  readonly location?: { readonly pathname: string } | undefined
}

const isShownOn = ({ pages = [] }: Published, page: string) =>
  pages.some(({ code }) => page === `#/${code}` || page === `#${code}`)

/** All that the bank shows on a ground of the current page, in the server's order. */
export function publishedBanners<Banner extends Published>(
  banners: readonly Banner[],
  { groundId, app, location }: Place,
): readonly Banner[] {
  if (isPhoneGround(groundId) !== app.mobile) return []
  const page = location ? `#${location.pathname}` : window.location.hash
  return banners.filter(banner => banner.isPublished && banner.area?.code === groundId && isShownOn(banner, page))
}

/** The one banner of a ground, unless the customer has closed the ground. */
export function matchedPublished<Banner extends Published>(
  banners: readonly Banner[],
  place: Place,
  closed?: ClosedGrounds,
): Banner | undefined {
  if (closed?.closedGroundIds.includes(place.groundId)) return undefined
  return publishedBanners(banners, place)[0]
}
