import { nativePlugins } from '@/platform/device/nativeBridge'
import { biometricActions } from './biometricSlice'

/** Finds out which sensor the phone has, if any. */
export async function initBiometric(): Promise<void> {
  const kind = await nativePlugins()
    .fingerprint?.isAvailable()
    .catch(() => undefined)
  if (kind) biometricActions.setType(kind)
}
