import type { NativePlugins } from '@/platform/device/nativeBridge'
import { identificationPlugins } from './identification'
import { screenshots } from './screenshots'
import { secureStorage } from './secureStorage'
import { fingerprint } from './sensor'

export const securityPlugins: NativePlugins = {
  fingerprint,
  screenshots,
  ...identificationPlugins,
  secureStorage,
}
