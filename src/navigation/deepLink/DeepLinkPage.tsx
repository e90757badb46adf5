import { useEffect } from 'react'
import { givenAddress } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { encodeQuery, path } from '@/core/api/path'
import { getState } from '@/core/store/store'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { parseQueryStringFromLocation } from '@/platform/urlHelpers'

/** The bank's answer to a short link. */
interface Destination {
  readonly result?: boolean
  readonly action?: string
  /** A path of the client without its leading slash. */
  readonly target?: string
  readonly params?: Readonly<Record<string, unknown>>
}

async function findAddress(): Promise<string> {
  const routeId = parseQueryStringFromLocation(getState().routing.location)?.routeId
  if (!routeId) return '/'
  const answer = await apiClient.get<Destination | null>(path`v1/deeplink/${decodeURIComponent(routeId)}`)
  if (answer?.result !== true || answer.action !== 'redirect' || !answer.target) return '/'
  return `/${answer.target}${answer.params ? `?${encodeQuery(answer.params)}` : ''}`
}

/** Asks the bank where a short link leads, and goes there. */
export function DeepLinkPage() {
  useEffect(() => {
    AppLoader.showMainLoader()
    findAddress()
      .catch(() => '/')
      .then(address => navigation.redirect(givenAddress(address)))
      .finally(AppLoader.hideMainLoader)
  }, [])
  return null
}
