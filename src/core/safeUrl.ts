const safeAddress = /^(https?:\/\/|mailto:|tel:|#|\/(?![/\\]))/i

/**
 * Whether an address that is not written in the code may become a link: the web, a letter, a call or a page
 * of this client. Browsers skip control characters in an address, so they don't count here either.
 */
export const isSafeAddress = (address: string): boolean =>
  // biome-ignore lint/suspicious/noControlCharactersInRegex: these are what hides a scheme
  safeAddress.test(address.replace(/[\u0000-\u0020]/g, ''))
