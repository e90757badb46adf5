/*
 * Runs the phone's start on a stubbed native bridge, with and without a certificate to compare,
 * and checks the warning and the stored link. The stub keeps the listener that the start
 * subscribes, so a test can open a link as the phone would. `client` is kept outside the tests so
 * that it is unmounted after each.
 */
import type { Root } from 'react-dom/client'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { startPhone } from './phoneStart'

const alert = vi.fn(async () => undefined)
let client: Root | undefined
let openLink: ((link: { url: string }) => void) | undefined

beforeEach(() => {
  document.body.innerHTML = '<div id="application"></div>'
  const universalLinks = {
    subscribe(listener: typeof openLink) {
      openLink = listener
    },
  }
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { notification: { alert }, universalLinks } })
})

afterEach(() => {
  client?.unmount()
  vi.unstubAllGlobals()
  alert.mockClear()
})

it('starts the client after a warning when the certificate can’t be checked', async () => {
  client = await startPhone([{ print: 'ab cd' }])
  expect(alert).toHaveBeenCalledOnce()
  expect(document.title).toContain('Тарвикбанк')
})

it('starts without a warning if the build trusts every certificate, and stores the last link', async () => {
  client = await startPhone()
  expect(alert).not.toHaveBeenCalled()
  // Both ways a link can arrive are used. They write to the same key, so the second address
  // replaces the first.
  globalThis.openedByAddress?.('bank100000000099://first')
  openLink?.({ url: 'https://link.bank.example/second' })
  expect(localStorage.getItem('customUrlScheme')).toBe('https://link.bank.example/second')
})
