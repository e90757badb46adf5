import { givenAddress } from '@/core/address'
import { isSafeAddress } from '@/core/safeUrl'
import { nativePlugins } from './device/nativeBridge'
import { isNative } from './device/platform'
import { openInAppBrowser } from './device/systemBrowser'
import { navigation } from './navigation'
import { transitionIndicators } from './transitionIndicators'

/** An address of this client: "/main", or "#/main" as the browser shows it. */
export const isOwnAddress = (address: string): boolean => /^\s*[#/]/.test(address)

/** The one way to open an address that isn't written in the code. false when it is refused. */
export function openLink(address: string): boolean {
  if (!isSafeAddress(address)) return false
  if (isOwnAddress(address)) navigation.move(givenAddress(address.trim().replace(/^#/, '')))
  else if (isNative()) openInAppBrowser(address)
  else if (/^\s*http/i.test(address)) window.open(address, '_blank', 'noopener,noreferrer')
  else window.location.assign(address)
  return true
}

function followLink(event: MouseEvent) {
  const link = event.target instanceof Element ? event.target.closest<HTMLAnchorElement>('a[href]') : null
  const address = link?.getAttribute('href')?.trim()
  if (!link || !address) return
  if (address.startsWith('#')) {
    // The browser goes there by itself.
    if (address !== window.location.hash) transitionIndicators.turnTrigger(true)
    return
  }
  if (isOwnAddress(address)) openLink(address)
  else if (nativePlugins().browser?.open) openInAppBrowser(link.href)
  else return
  event.preventDefault()
}

/**
 * Links come with texts, too. Those to the client's own pages never load it anew, and on a phone, whose one window is
 * the client's, all others go to its browser.
 */
export const followLinks = () =>
  // On the way down, since dialogs keep clicks to themselves.
  document.addEventListener('click', followLink, true)
