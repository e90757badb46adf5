/*
 * Runs the antifraud service against a stubbed native bridge. The order of the calls matters: the
 * module's started flag is not reset, so the refused settings have to come before the ones that
 * start the service.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { antifraud } from './antifraud'

const tarvikbankConfig = { sentrelEnable: true, sentrelDomain: 'fraud.example', sentrelCampaign: 'bank' }

afterEach(() => vi.unstubAllGlobals())

it('starts one session only, and only if the bank names the service', () => {
  const initSession = vi.fn()
  const getSession = (take: (session: string) => void) => take('session-1')
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { webantifraud: { initSession, getSession } } })
  antifraud.start({})
  antifraud.start({ tarvikbankConfig: { ...tarvikbankConfig, sentrelDomain: '' } })
  expect(initSession).not.toHaveBeenCalled()

  antifraud.start({ tarvikbankConfig })
  antifraud.start({ tarvikbankConfig })
  expect(initSession.mock.calls).toEqual([['fraud.example', 'bank', '', false]])

  const take = vi.fn()
  antifraud.askSession(take)
  // Takes the bridge away, so the second request must leave the callback at its one call.
  vi.unstubAllGlobals()
  antifraud.askSession(take)
  expect(take.mock.calls).toEqual([['session-1']])
})
