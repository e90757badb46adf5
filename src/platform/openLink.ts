import { isSafeAddress } from '@/core/safeUrl'
import { isNative } from './device/platform'
import { openInAppBrowser } from './device/systemBrowser'
import { navigation } from './navigation'

/** An address of this client: "/main", or "#/main" as the browser shows it. */
export const isOwnAddress = (address: string): boolean => /^\s*[#/]/.test(address)

/** The one way to open an address that isn't written in the code. false when it is refused. */
export function openLink(address: string): boolean {
  if (!isSafeAddress(address)) return false
  if (isOwnAddress(address)) navigation.move(address.trim().replace(/^#/, ''))
  else if (isNative()) openInAppBrowser(address)
  else if (/^\s*http/i.test(address)) window.open(address, '_blank', 'noopener,noreferrer')
  else window.location.assign(address)
  return true
}
