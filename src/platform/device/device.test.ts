/*
 * Exercises the device object and the modules behind it through stubbed globals. Device keeps its
 * initialisation state in module variables, so the modules are reset before each test and
 * freshDevice imports a new copy; a static import would carry that state from one test to the
 * next.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { NativePlugins } from './nativeBridge'

/**
 * Replaces the whole navigator, so the tested code finds only these two properties on it.
 */
function beNative(plugins: NativePlugins = {}, agent = 'Android 9') {
  vi.stubGlobal('nativeBridge', { isReady: true, plugins })
  vi.stubGlobal('navigator', { userAgent: agent, maxTouchPoints: 5 })
}

const setWidth = (width: number) => vi.stubGlobal('innerWidth', width)

async function freshDevice() {
  const { device } = await import('./device')
  return device
}

beforeEach(() => {
  vi.resetModules()
})

afterEach(() => {
  vi.unstubAllGlobals()
})

describe('the device’s type', () => {
  // 900 is the widest window that still counts as mobile. In the app the width does not matter,
  // because getType asks for the native platform first.
  it.each([
    [900, false, 'MOBILE'],
    [901, false, 'DESKTOP'],
    [901, true, 'APPLICATION'],
  ])('of a window %i px wide, native %s, is %s, and unknown before the start', async (width, native, type) => {
    if (native) beNative()
    setWidth(width)
    const device = await freshDevice()
    expect(() => device.getType()).toThrow('Device:: not initialized')
    await device.init()
    expect(device.getType()).toBe(type)
  })
})

describe('the platform tests', () => {
  const secureStorage = { open: () => ({ get() {}, set() {}, remove() {} }) }

  // The storage plug-in is the same in each case, so the user agent alone decides.
  it.each([
    ['Mozilla/5.0 (Linux; Android 4.3; Nexus)', false],
    ['Mozilla/5.0 (Linux; Android 4.4.2; Nexus)', true],
    ['Mozilla/5.0 (iPhone; CPU iPhone OS 14_2 like Mac OS X)', true],
  ])('find a safe for keys in %s: %s', async (agent, available) => {
    beNative({ secureStorage }, agent)
    expect((await freshDevice()).isKeychainAvailable()).toBe(available)
  })

  it('know a Huawei phone only from inside the app', async () => {
    const agent = 'Mozilla/5.0 (Linux; Android 10; HONOR 9X) Chrome/96.0.1 Mobile Safari/537.36'
    beNative({}, agent)
    const device = await freshDevice()
    expect(device.isHuawei()).toBe(true)
    // The agent names Chrome 96 throughout; inside the app a Huawei phone is still reported as
    // Chrome-100, and the real number returns once the bridge is gone.
    expect(device.getFullName()).toBe('Chrome-100')
    vi.stubGlobal('nativeBridge', undefined)
    expect(device.isHuawei()).toBe(false)
    expect(device.getFullName()).toBe('Chrome-96')
  })

  it('take a phone for one without Google services until push has registered it', async () => {
    beNative()
    const device = await freshDevice()
    expect(device.isAndroidWithoutGoogleServices()).toBe(true)
    // The same device object must notice the marker, as it is read again at each call.
    localStorage.setItem(device.GOOGLE_MARKER, 'true')
    expect(device.isAndroidWithoutGoogleServices()).toBe(false)
  })
})

it('opens app schemes outside, and never what runs or reads files', async () => {
  const open = vi.fn()
  beNative({ browser: { open } })
  const device = await freshDevice()
  // URL parsers drop leading spaces and line breaks, so the third address is still a javascript:
  // one and has to be refused like the second.
  for (const address of [
    'sbpay://pay/1',
    'javascript:alert(1)',
    ' java\nscript:alert(1)',
    'file:///etc/hosts',
    'data:,x',
  ]) {
    device.openInAppBrowser(address)
  }
  expect(open.mock.calls).toEqual([['sbpay://pay/1', '_system']])
})

it('reports a new size only while the keyboard is closed', async () => {
  vi.useFakeTimers()
  const keyboard = { isVisible: true }
  beNative({ keyboard })
  const onResize = vi.fn()
  await (await freshDevice()).init({ onResize })
  // Resizes are debounced by 100 ms, so the clock has to move that far before the callback can
  // run.
  const resize = () => {
    window.dispatchEvent(new Event('resize'))
    vi.advanceTimersByTime(100)
  }
  resize()
  expect(onResize).not.toHaveBeenCalled()
  keyboard.isVisible = false
  resize()
  expect(onResize).toHaveBeenCalledOnce()
  vi.useRealTimers()
})

it('reports an unknown place when the position can’t be read', async () => {
  vi.stubGlobal('navigator', {
    userAgent: '',
    geolocation: {
      // Puts the timeout into the error, which shows whether the caller's 3000 or the default 1000
      // reached the browser.
      getCurrentPosition: (_: unknown, reject: (error: string) => void, { timeout }: PositionOptions) =>
        reject(`none after ${timeout}`),
    },
  })
  const device = await freshDevice()
  await expect(device.geolocationGetCurrentPosition({ timeout: 3000 })).rejects.toBe('none after 3000')
  await expect(device.geolocationGetCurrentPosition()).rejects.toBe('none after 1000')
  expect(await device.getGeolocationData()).toEqual({ latitude: null, longitude: null, geoDesc: 'False' })
})
