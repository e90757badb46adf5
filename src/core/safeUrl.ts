import { getApiPath } from './api/serverSelection'

const safeAddress = /^(https?:\/\/|mailto:|tel:|#|\/(?![/\\]))/i

/**
 * Whether an address that is not written in the code may become a link: the web, a letter, a call or a page
 * of this client. Browsers skip control characters in an address, so they don't count here either.
 */
export const isSafeAddress = (address: string): boolean =>
  // biome-ignore lint/suspicious/noControlCharactersInRegex: these are what hides a scheme
  safeAddress.test(address.replace(/[\u0000-\u0020]/g, ''))

/**
 * The address for a frame or a script, if it may go there: over https, or from the bank's own origin. What is returned
 * is the whole address as it was judged; a relative one is the bank's, which on a phone is not where the client lies.
 */
export function embeddableAddress(address: string | undefined): string | undefined {
  if (!address?.trim()) return undefined
  try {
    const bank = new URL(getApiPath(), document.baseURI)
    const { href, protocol, origin } = new URL(address, new URL('..', bank))
    // A blob has its maker's origin, so the scheme counts as well.
    return protocol === 'https:' || (protocol === 'http:' && origin === bank.origin) ? href : undefined
  } catch {
    return undefined
  }
}
