import { nativePlugins } from './nativeBridge'

/** From now on every address that opens the app goes to this listener, and to no earlier one. */
export function catchLinks(follow: (address: string) => void) {
  globalThis.openedByAddress = follow
  nativePlugins().universalLinks?.subscribe(({ url }) => follow(url))
}
