import { type EbsConfiguration, nativePlugins } from '@/platform/device/nativeBridge'
import { isIOS, isVirtual } from '@/platform/device/platform'

export const ebsReasons = { CANCELED: 'canceled', PERMISSION: 'permission', REPEAT: 'repeat' } as const

function plugin() {
  const { EbsRt } = nativePlugins()
  if (!EbsRt) throw new Error('This phone has no biometric identification')
  return EbsRt
}

const isEbsAppInstalled = () => new Promise<boolean>(resolve => plugin().isEbsAppInstalled(resolve))

let waiting: AbortController | undefined

/** The state's app for biometric identification. */
export const ebsPlugin = {
  isEbsAppInstalled,

  /** Ends when the person is back from the store. Tells whether the app is installed now. */
  async openEbsInStore(): Promise<boolean> {
    waiting?.abort()
    waiting = new AbortController()
    const { signal } = waiting
    await new Promise<void>(resolve => plugin().openEbsInStore(resolve))
    // A simulator has no store to come back from.
    if (isIOS() && isVirtual()) return true
    await new Promise(resolve => document.addEventListener('resume', resolve, { once: true, signal }))
    return isEbsAppInstalled()
  },

  configure: (configuration: EbsConfiguration) => new Promise(resolve => plugin().configure(configuration, resolve)),

  requestEbsVerification: () =>
    new Promise<{ readonly secret?: string } | undefined>((resolve, reject) =>
      plugin().requestEbsVerification(resolve, reject),
    ),
}
