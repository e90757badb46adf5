import { nativePlugins } from './nativeBridge'

const refused = /^(javascript|vbscript|data|file):/i

/** Opens an address in the phone's own browser; other apps' schemes may pass, what runs or reads files may not. */
export function openInAppBrowser(address: string) {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: browsers skip these in an address
  if (refused.test(address.replace(/[\u0000-\u0020]/g, ''))) return
  nativePlugins().browser?.open?.(address, '_system')
}

/** A new window has no place in the app: such links go to the phone's browser. */
export function openNewWindowsOutside() {
  const follow = (event: MouseEvent) => {
    const link = event.target instanceof Element ? event.target.closest<HTMLAnchorElement>('a[target="_blank"]') : null
    if (!link?.href) return
    event.preventDefault()
    openInAppBrowser(link.href)
  }
  // On the way down, since dialogs keep clicks to themselves.
  document.addEventListener('click', follow, true)
}
