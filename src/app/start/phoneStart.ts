import { getServerUrl } from '@/core/api/serverSelection'
import { localStore } from '@/core/storage/localStore'
import { localizeText } from '@/i18n/translate'
import { catchLinks } from '@/platform/device/catchLinks'
import type { CertificatePin } from '@/platform/device/checkSSL'
import { nativeDialogs } from '@/platform/dialogs/nativeDialogs'
import { plugPorts } from './plugPorts'

/** The certificates that this build trusts. If the list is empty, the phone's own check is enough. */
const certificatePins: readonly CertificatePin[] = []

/** Stores the address that opened the app until the client reads it. */
const keepLink = (address: string) => {
  localStore.set('customUrlScheme', address, true)
}

/** Warns of a server with an unknown certificate; the customer decides whether to go on. */
async function warnOfCertificate(server: string, fingerprints: readonly CertificatePin[]) {
  if (fingerprints.length === 0) return
  // Loaded only here, since it imports the date library.
  const { checkSSL, RESULTS } = await import('@/platform/device/checkSSL')
  const result = await checkSSL({ server, fingerprints }).catch(() => RESULTS.NOT_SECURE)
  if (result !== RESULTS.NOT_SECURE) return
  await nativeDialogs.showAlert({
    title: localizeText('app/checkSSL/title'),
    text: localizeText('app/checkSSL/text'),
  })
}

/** Runs on a phone before the client itself starts. */
export async function startPhone(fingerprints = certificatePins) {
  plugPorts()
  catchLinks(keepLink)
  await warnOfCertificate(await getServerUrl(), fingerprints)
  const { bootstrapMain } = await import('./bootstrapMain')
  return bootstrapMain()
}
