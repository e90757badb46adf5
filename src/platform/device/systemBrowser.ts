import { nativePlugins } from './nativeBridge'

const refused = /^(javascript|vbscript|data|file):/i

/** Opens an address in the phone's own browser. It may open other apps, but not run code or read files. */
export function openInAppBrowser(address: string) {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: browsers skip these in an address
  if (refused.test(address.replace(/[\u0000-\u0020]/g, ''))) return
  nativePlugins().browser?.open?.(address, '_system')
}
