/*
 * Asks the native plug-in for a server's fingerprint and looks for it among the pins that have not
 * expired. Missing arguments or a missing plug-in reject the promise, while a failed fetch
 * resolves to NOT_AVAILABLE, so callers have to handle both.
 */
import { dayjs } from '@/i18n/dates/dayjs'
import { nativePlugins } from './nativeBridge'

export interface CertificatePin {
  readonly print: string
  /** "DD.MM.YYYY"; the pin is valid until the end of that day. */
  readonly expireTo?: string
}

export const RESULTS = { SECURE: 'SECURE', NOT_SECURE: 'NOT_SECURE', NOT_AVAILABLE: 'NOT_AVAILABLE' } as const

export type SSLResult = keyof typeof RESULTS

const normalise = (print: string) => print.toLowerCase().replace(/\s/g, '')

/**
 * The difference is in whole days from the midnight that begins expireTo: at 15:00 on that day it
 * is 0 and the pin counts, a day later it is 1.
 */
const isValid = ({ print, expireTo }: CertificatePin) =>
  print !== '' && (!expireTo || dayjs().diff(dayjs(expireTo, 'DD.MM.YYYY'), 'day') <= 0)

/** Compares the certificate of a server with the fingerprints that the build trusts. */
export async function checkSSL({
  server,
  fingerprints = [],
}: {
  readonly server: string
  readonly fingerprints?: readonly CertificatePin[]
}): Promise<SSLResult> {
  if (!server || !Array.isArray(fingerprints)) throw new Error('checkSSL: missing arguments')
  const { certificates } = nativePlugins()
  if (!certificates) throw new Error('checkSSL: certInfo plugin not available')
  const trusted = fingerprints.filter(isValid).map(({ print }) => normalise(print))
  if (!server.startsWith('https://')) return RESULTS.NOT_SECURE
  try {
    const fingerprint = (await certificates.fetch(server))?.fingerprint
    // An answer without a fingerprint, or an empty list of pins, gives NOT_SECURE.
    return fingerprint && trusted.includes(normalise(fingerprint)) ? RESULTS.SECURE : RESULTS.NOT_SECURE
  } catch {
    return RESULTS.NOT_AVAILABLE
  }
}
