/*
 * Brings the finance service's script into the page and opens the customer's session through it.
 * `getCashOffSession` loads the script while `loadCO` is missing, checks that the customer is
 * still the same, then reuses or replaces the shared `session` and gives the library the client
 * functions that it may call. A reset forgets the session but leaves a loaded script in the page.
 */
import { embeddableAddress } from '@/core/safeUrl'
import { onReset, sameCustomer } from '@/core/store/reset'
import { device } from '@/platform/device/device'
import { scanner } from '@/platform/device/scanner'
import { leftInternalMenuActions } from '@/platform/menus/leftInternalMenuSlice'
import { openLink } from '@/platform/openLink'
import type { CashOffSession } from './library'

const libraryPath = '/static/build/cashoff/js/integration/libco.js'
const libraryWait = 10_000

export const localesMap = { RU: 'ru', EN: 'en' } as const

/**
 * Shared by the callers that come while the script loads, so that several modules at once add one
 * script element. It is cleared however the load ends.
 */
let arriving: Promise<void> | undefined
let session: CashOffSession | undefined

onReset(() => {
  session = undefined
})

/** Adds the service's library to the page. A failed script is removed, so that the next module can try again. */
function addLibrary(host: string | undefined): Promise<void> {
  // One trailing slash of the host is cut, since `libraryPath` begins with one.
  const src = host && embeddableAddress(host.replace(/\/$/, '') + libraryPath)
  if (!src) return Promise.reject(new Error('The finance service is at an address that may not run here'))
  const script = Object.assign(document.createElement('script'), { id: 'cashOffLib', src })
  return new Promise((resolve, reject) => {
    // Load, error and timeout all end here, and the presence of `loadCO` decides, not the kind of
    // event.
    const settle = () => {
      clearTimeout(timer)
      if (globalThis.loadCO) return resolve()
      script.remove()
      reject(new Error('The finance library has not arrived'))
    }
    const timer = setTimeout(settle, libraryWait)
    script.addEventListener('load', settle)
    script.addEventListener('error', settle)
    document.head.append(script)
  })
}

function exportMethods(to: CashOffSession) {
  to.exportMethod('toggleMenu', () => leftInternalMenuActions.toggle())
  // Outside the native app the library gets the menu toggle alone.
  if (!device.isNative()) return
  to.exportMethod('openQRScanner', ({ prompt }: { prompt?: string } = {}) =>
    scanner.scan({ ...(prompt && { prompt }), formats: 'QR_CODE' }),
  )
  to.exportMethod('openLinkInBrowser', (address: unknown) => typeof address === 'string' && openLink(address))
  to.exportMethod('geolocationGetCurrentPosition', device.geolocationGetCurrentPosition)
  to.exportMethod('geolocationWatchPosition', device.geolocationWatchPosition)
}

interface SessionAddress {
  readonly serverPath: string | undefined
  readonly sessionId: string
  readonly serviceId: string | undefined
}

/** Opens the customer's session at the finance service. The first call loads the service's library. */
export async function getCashOffSession({ serverPath, sessionId, serviceId }: SessionAddress) {
  const isSameCustomer = sameCustomer()
  if (!globalThis.loadCO) {
    arriving ??= addLibrary(serverPath).finally(() => {
      arriving = undefined
    })
    await arriving
  }
  // The wait for the script may outlast a sign-out, and a session stored now would escape the
  // reset that has already run.
  if (!isSameCustomer()) throw new Error('The customer has signed out')
  // A session is reused only while its token equals `sessionId`.
  if (session?.sessionToken !== sessionId) session = globalThis.loadCO?.(sessionId, serviceId)
  if (!session) throw new Error('The finance service has refused the session')
  exportMethods(session)
  return session
}
