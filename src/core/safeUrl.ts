import { getApiPath } from './api/serverSelection'

const safeAddress = /^(https?:\/\/|mailto:|tel:|#|\/(?![/\\]))/i

/**
 * Whether an address that is not written in the code may become a link: the web, a letter, a call or a page
 * of this client. Browsers skip control characters in an address, so they are ignored here too.
 */
export const isSafeAddress = (address: string): boolean =>
  // biome-ignore lint/suspicious/noControlCharactersInRegex: these are what hides a scheme
  safeAddress.test(address.replace(/[\u0000-\u0020]/g, ''))

/**
 * Checks an address for a frame or a script: it has to be https or of the bank's own origin. Returns the full address
 * that was checked, or undefined. A relative address belongs to the bank's server, which on a phone is not the origin
 * of the page.
 */
export function embeddableAddress(address: string | undefined): string | undefined {
  if (!address?.trim()) return undefined
  try {
    const bank = new URL(getApiPath(), document.baseURI)
    const { href, protocol, origin } = new URL(address, new URL('..', bank))
    // A blob has the origin of the page that made it, so the scheme is checked as well.
    return protocol === 'https:' || (protocol === 'http:' && origin === bank.origin) ? href : undefined
  } catch {
    return undefined
  }
}

/**
 * The rights of a page in a frame. It can't lead the whole window away, to a false sign-in page for example. What it
 * opens in a new tab is free of these limits, under which browsers show no PDF.
 */
export const frameRights =
  'allow-scripts allow-forms allow-same-origin allow-popups allow-popups-to-escape-sandbox allow-downloads'
