import type { MenuRoute } from '@/navigation/types'
import { formatUrlWithQuery, getPathnameFromInnerLink, getQueryParamFromLocation } from '@/platform/urlHelpers'
import type { BannerContent } from './bannerRecords'

type Routes = readonly Pick<MenuRoute, 'link'>[]

const outside = /^(https?|ftp|file):\/\//i
const isKnown = (routes: Routes, link: string) => routes.some(route => route.link === link)

/** A target without a path or a scheme is the id of a service. */
function serviceAddress(id: string, routes: Routes): string | undefined {
  return isKnown(routes, '/service/:serviceId') ? `/service/${id}` : undefined
}

/** The address of a page on another host. Full addresses on this host are no pages of the client. */
function otherHostAddress(link: string): string | undefined {
  try {
    const { href, origin } = new URL(link, window.location.href)
    return origin === window.location.origin ? undefined : href
  } catch {
    return undefined
  }
}

interface Visitor {
  readonly routes: Routes
  readonly isSignedIn: boolean
}

/** Where a single banner leads, if anywhere: to pages of this client only with a signed-in customer. */
export function bannerTarget({ targetLink }: BannerContent, { routes, isSignedIn }: Visitor): string | undefined {
  if (!targetLink) return undefined
  if (/^(https?:)?\/\//i.test(targetLink)) return otherHostAddress(targetLink)
  if (!isSignedIn || outside.test(targetLink)) return undefined
  if (!targetLink.startsWith('/')) return serviceAddress(targetLink, routes)
  return isKnown(routes, targetLink) ? targetLink : undefined
}

/** The query that follows the link in the banner's markup. */
function queryInMarkup(link: string, htmlText = ''): string {
  const [, rest = ''] = htmlText.split(`${link}?`)
  const [query = ''] = /^[^"'|<>\s]*/.exec(rest) ?? []
  return query && `?${query.replaceAll('&amp;', '&')}`
}

/** Pages whose parameters have other names than those of the banners. */
const specialRoutes: Readonly<Record<string, (query: string) => string>> = {
  '/openNewCreditRequest': query =>
    formatUrlWithQuery('/openNewCreditRequest', {
      programId: getQueryParamFromLocation(query, 'id'),
      redirectFromCredit: getQueryParamFromLocation(query, 'redirectFromCredit'),
    }),
}

/** Where a slide of a banners area leads, if anywhere. */
export function slideTarget({ targetLink, htmlText }: BannerContent, routes: Routes): string | undefined {
  if (!targetLink) return undefined
  if (outside.test(targetLink)) return /^http/i.test(targetLink) ? targetLink : undefined
  if (!targetLink.startsWith('/')) return serviceAddress(targetLink, routes)
  const link = targetLink + queryInMarkup(targetLink, htmlText)
  const { pathname, search } = getPathnameFromInnerLink(link)
  if (!isKnown(routes, pathname)) return undefined
  return specialRoutes[pathname]?.(search) ?? link
}
