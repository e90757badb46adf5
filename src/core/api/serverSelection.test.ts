/*
 * Checks how a server address is chosen, tried and turned into the API path. The tests change two
 * shared states: globals, which afterEach restores, and the address remembered inside
 * serverSelection, which stays from one test to the next.
 */
import { plugTestPorts } from '@test/ports'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { type BuildSettings, globals } from '../globals'
import { localStore } from '../storage/localStore'
import { checkStend, defaultServerUrl, getApiPath, getServerUrl } from './serverSelection'

/**
 * Copied before any test changes globals, so that afterEach can write the built values back.
 */
const built = { ...globals }
const build = (settings: Partial<BuildSettings>) => Object.assign(globals, settings)
const answers = (...reachable: string[]) =>
  vi.stubGlobal('fetch', async (url: string) => {
    // Status 500 is enough here, because a server counts as reachable once it answers at all.
    if (reachable.some(server => url === `${server}api/v1/auth/tokens`)) return new Response('{}', { status: 500 })
    throw new TypeError('Failed to fetch')
  })

beforeEach(() => {
  build({ standType: 'test', deploy: false })
})
afterEach(() => {
  build(built)
})

describe('the choice of a server', () => {
  it('is not offered to customers', async () => {
    build({ standType: 'production' })
    // This relies on running before the tests that select another server, since a production build
    // returns the remembered address.
    await expect(getServerUrl()).resolves.toBe(defaultServerUrl)
  })

  it('asks until an address has the right form', async () => {
    // The first address has a wrong scheme and the second lacks the closing slash. The third
    // prompt offers the second address again for correction.
    const typed = ['ftp://stand/', 'https://stand', 'https://stand:8443/']
    const showPrompt = vi.fn(async () => typed.shift() ?? '')
    plugTestPorts({ nativeDialogs: { showPrompt, showConfirm: () => null } })
    answers('https://stand:8443/')
    await expect(getServerUrl()).resolves.toBe('https://stand:8443/')
    expect(showPrompt).toHaveBeenLastCalledWith(expect.objectContaining({ value: 'https://stand' }))
    expect(localStore.get('lastUserSelectedPath')).toBe('https://stand:8443/')
    expect(getApiPath()).toBe('https://stand:8443/api/')
  })

  it('asks to retry or to name another server while one does not answer', async () => {
    // The first confirmation resolves, so the same server is tried again; the second rejects,
    // which leads to the prompt.
    const showConfirm = vi.fn(() => Promise.reject(new Error('cancelled'))).mockResolvedValueOnce(undefined as never)
    plugTestPorts({ nativeDialogs: { showPrompt: async () => 'https://second/', showConfirm } })
    answers('https://second/')
    await expect(getServerUrl('https://first/')).resolves.toBe('https://second/')
    expect(showConfirm).toHaveBeenCalledTimes(2)
  })

  it('goes on where the device has no dialogs', async () => {
    plugTestPorts()
    answers()
    await expect(getServerUrl('https://first/')).resolves.toBe('https://first/')
  })
})

it('gives a silent server 15 s', async () => {
  vi.useFakeTimers()
  // This fetch never answers and rejects only when its signal is aborted.
  vi.stubGlobal(
    'fetch',
    (_: string, { signal }: RequestInit) =>
      new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  )
  // The expectation is attached before the time moves, so the rejection already has a handler when
  // it comes.
  const failed = expect(checkStend('https://silent/')).rejects.toThrow('Запрос к серверу выполняется больше 15000ms')
  await vi.advanceTimersByTimeAsync(15_000)
  await failed
  vi.useRealTimers()
})

it('finds the server on the page’s own origin when it is deployed there', () => {
  build({ deploy: true })
  expect(getApiPath()).toBe(`${location.origin}/api/`)
})
