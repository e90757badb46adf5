/*
 * Checks the verdicts of checkSSL with a stubbed certificate plug-in. A server without a matching
 * pin gives a result, whereas missing arguments or a missing plug-in reject, so the two kinds of
 * outcome are tested apart.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { checkSSL } from './checkSSL'

const server = 'https://online.bank.example/'
/**
 * Counts in local time; getMonth starts at 0, hence the + 1.
 */
const day = (shift: number) => {
  const date = new Date(Date.now() + shift * 86_400_000)
  return [date.getDate(), date.getMonth() + 1, date.getFullYear()].map(part => String(part).padStart(2, '0')).join('.')
}

afterEach(() => {
  vi.unstubAllGlobals()
})

const answer = (fetch: () => Promise<{ fingerprint?: string }>) =>
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { certificates: { fetch } } })

// A pin passes on its last day and fails a day later. Colons are not stripped as white space is,
// so the fourth pin differs from the certificate's print.
it.each([
  ['SECURE', { print: 'AB CD 12' }, server],
  ['SECURE', { print: 'abcd12', expireTo: day(0) }, server],
  ['NOT_SECURE', { print: 'abcd12', expireTo: day(-1) }, server],
  ['NOT_SECURE', { print: 'ab:cd:12' }, server],
  ['NOT_SECURE', { print: 'abcd12' }, 'http://online.bank.example/'],
])('finds %s with the pin %o for %s', async (result, pin, address) => {
  answer(async () => ({ fingerprint: 'ab cd 12' }))
  expect(await checkSSL({ server: address, fingerprints: [pin] })).toBe(result)
})

it('can’t judge a certificate that it did not get, nor work without the plug-in', async () => {
  answer(() => Promise.reject(new Error('offline')))
  expect(await checkSSL({ server, fingerprints: [{ print: 'ab' }] })).toBe('NOT_AVAILABLE')
  vi.stubGlobal('nativeBridge', undefined)
  await expect(checkSSL({ server })).rejects.toThrow('checkSSL: certInfo plugin not available')
  await expect(checkSSL({ server: '' })).rejects.toThrow('checkSSL: missing arguments')
})
