import { nativePlugins } from './nativeBridge'

/** Calls the listener with every address that opens the app. It replaces an earlier listener. */
export function catchLinks(follow: (address: string) => void) {
  globalThis.openedByAddress = follow
  nativePlugins().universalLinks?.subscribe(({ url }) => follow(url))
}
