/*
 * Drives the callbacks through a fake native bridge whose dialogs stay open until a test answers
 * them. The flags for the pause and the open dialog live in the module, so they carry over from
 * one test to the next.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { checkOffline, deviceCallbacks } from './deviceCallbacks'

/**
 * A timer fires after the pending promise callbacks, so `checkOffline` has gone on to its next
 * dialog by then.
 */
const quiet = () => new Promise(resolve => setTimeout(resolve))

afterEach(() => {
  vi.unstubAllGlobals()
})

function phone() {
  const network = { type: 'none', NONE: 'none' }
  const shown: string[] = []
  // Holds one resolver for each open dialog, so its length is the number of dialogs on the screen.
  const answers: ((button: number) => void)[] = []
  const exitApp = vi.fn()
  const splashScreen = { show: () => shown.push('splash'), hide: () => shown.push('client') }
  const notification = {
    confirm: () => new Promise<number>(resolve => answers.push(resolve)),
  }
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { network, splashScreen, notification }, exitApp })
  const press = async (button: number) => {
    answers.pop()?.(button)
    await quiet()
  }
  return { network, shown, answers, exitApp, press }
}

it('shows one dialog at a time until the network is back, and none in the background', async () => {
  const { network, shown, answers, press } = phone()
  deviceCallbacks.onPause?.()
  void checkOffline()
  expect(answers).toHaveLength(0)
  deviceCallbacks.onResume?.()
  void checkOffline()
  expect(answers).toHaveLength(1)
  await press(1)
  // The network is still missing, so the answered dialog was replaced by a new one.
  expect(answers).toHaveLength(1)
  network.type = 'wifi'
  await press(1)
  expect(answers).toHaveLength(0)
  expect(shown.at(-1)).toBe('client')
})

it('comes back on a phone that does not tell of its network', () => {
  const { network, shown } = phone()
  network.type = ''
  deviceCallbacks.onPause?.()
  deviceCallbacks.onResume?.()
  expect(shown).toEqual(['splash', 'client'])
})

// Exiting leaves the flag of the open dialog set, so a test placed after this one would get no
// dialog.
it('closes the app when the customer chooses to exit', async () => {
  const { exitApp, press } = phone()
  void checkOffline()
  await press(2)
  expect(exitApp).toHaveBeenCalledOnce()
})
