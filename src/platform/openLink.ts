import { type Address, givenAddress } from '@/core/address'
import { isSafeAddress } from '@/core/safeUrl'
import { nativePlugins } from './device/nativeBridge'
import { isNative } from './device/platform'
import { openInAppBrowser } from './device/systemBrowser'
import { navigation } from './navigation'
import { transitionIndicators } from './transitionIndicators'

/** An address of this client: "/main", or "#/main" as the browser shows it. */
export const isOwnAddress = (address: string): boolean => /^\s*[#/]/.test(address)

/** The page that such an address leads to. */
export const ownPageOf = (address: string): Address => givenAddress(address.trim().replace(/^#/, ''))

/** Opens an address that isn't written in the code. Returns false if the address is not safe. */
export function openLink(address: string): boolean {
  if (!isSafeAddress(address)) return false
  if (isOwnAddress(address)) navigation.move(ownPageOf(address))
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
    // The browser follows this link by itself.
    if (address !== window.location.hash) transitionIndicators.turnTrigger(true)
    return
  }
  if (isOwnAddress(address)) openLink(address)
  else if (nativePlugins().browser?.open) openInAppBrowser(link.href)
  else return
  event.preventDefault()
}

/**
 * Follows links inside texts. Links to the client's own pages open without a reload. On a phone all others open in its
 * browser, since they would replace the client in its only window.
 */
export const followLinks = () =>
  // In the capture phase, since dialogs stop clicks from bubbling.
  document.addEventListener('click', followLink, true)
