import { addressOf, givenAddress } from '@/core/address'
import { entityTypes } from '@/core/data/entityTypes'
import { globals } from '@/core/globals'
import { ports } from '@/core/ports'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { catchLinks } from '@/platform/device/catchLinks'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { getPathnameFromInnerLink } from '@/platform/urlHelpers'
import { customUrlActions, type LinkOrigin, linkOrigins } from './customUrlSlice'

const { URL_FROM_UNIVERSAL_LINK, URL_FROM_PUSH, DOC_FROM_PUSH, REQUEST_FROM_PUSH } = linkOrigins

/** Under this key the start-up script stores the link that opened the app. */
const startLinkKey = 'customUrlScheme'

const { appLinkHost, qrNspkHost, me2meNspkHost, fpsNspkHost, subNspkHost, fpsPayHost } = globals

/** Links to these hosts are recognised by the bank, like scanned codes. */
const paymentHosts: readonly (string | undefined)[] = [qrNspkHost, me2meNspkHost, fpsNspkHost, subNspkHost]

/** The client only follows links to these hosts. */
const knownHosts: ReadonlySet<string | undefined> = new Set([appLinkHost, ...paymentHosts, fpsPayHost])

export function hostOf(link: string): string | undefined {
  try {
    return new URL(link).hostname.toLowerCase() || undefined
  } catch {
    return undefined
  }
}

function isKnown(link: string): boolean {
  const host = hostOf(link)
  return host !== undefined && knownHosts.has(host)
}

const isOfFpsPay = (link: string) => isKnown(link) && hostOf(link) === fpsPayHost

/** The id in a link by which SBPay asks for an account. */
const tokenIntentIdQueryParam = (link: string): string | undefined => /tokenIntent\/(.+)$/.exec(link)?.[1]

let isSubscribed = false

/** Closes an open window first, since it would hide the page. */
function openPage(address: string) {
  if (getState().modal.isOpen) modalActions.closeModal()
  navigation.move(givenAddress(address))
}

function openTarget(url: string, origin: LinkOrigin) {
  if (origin === URL_FROM_PUSH) openPage(url)
  else if (origin === DOC_FROM_PUSH) void ports.openOperation(url)
  else if (origin === REQUEST_FROM_PUSH) void ports.openOperation(url, entityTypes.SERVICE_OPERATION)
  else if (paymentHosts.includes(hostOf(url) ?? '')) void ports.openPaymentLink(url)
  else if (isOfFpsPay(url)) {
    const tokenIntentId = tokenIntentIdQueryParam(url)
    if (tokenIntentId) openPage(addressOf('/fpsPay', { tokenIntentId }))
  } else if (hostOf(url) === appLinkHost) {
    // Only the path within the client is used. The router decides whether there is such a page.
    const { pathname, search } = getPathnameFromInnerLink(url.replace('/#/', '/'))
    openPage(pathname + search)
  } else {
    void popupService.showAlert({ title: localize('popup/message'), text: localize('service/notAvailable2') })
  }
}

/** Links and push messages that open the client. The latest one waits until a signed-in customer can follow it. */
export const deepLinks = {
  setStateURL(url: string, origin: LinkOrigin) {
    const isFollowed = origin !== URL_FROM_UNIVERSAL_LINK || isKnown(url)
    customUrlActions.set(isFollowed ? { url, urlOriginType: origin } : { url: null, urlOriginType: null })
    ports.watchTokenIntent(isOfFpsPay(url) ? tokenIntentIdQueryParam(url) : undefined)
  },

  isCustomURLExist(): boolean {
    const { url, urlOriginType } = getState().customURL
    return Boolean(url && urlOriginType)
  },

  /** Takes over the link from the start-up script and listens for later ones. Does so only once. */
  subscribeOnUniversalLinks() {
    if (isSubscribed) return
    isSubscribed = true
    const follow = (link: string) => deepLinks.setStateURL(link, URL_FROM_UNIVERSAL_LINK)
    const startLink = localStore.get(startLinkKey)
    const kept = customUrlActions.kept()
    if (typeof startLink === 'string' && startLink) follow(startLink)
    else if (kept.url && kept.urlOriginType) deepLinks.setStateURL(kept.url, kept.urlOriginType)
    localStore.remove(startLinkKey)
    catchLinks(link => {
      follow(link)
      // The phone sends the link when the app is in the foreground already, so it is opened here.
      deepLinks.customUrlHandler()
    })
  },

  /** Opens the waiting link if the customer is signed in, and forgets it. */
  customUrlHandler() {
    const { customURL, app } = getState()
    const { url, urlOriginType } = customURL
    if (!url || !urlOriginType || !app.userIsAuthorized) return
    customUrlActions.clear()
    openTarget(url, urlOriginType)
  },
}
