/*
 * Runs the scanner and the camera helpers against a stubbed bridge, with no real phone. Each test
 * puts in just the plug-ins it needs through `beNative`, calls the public function and checks what
 * the caller gets. The stubbed globals are taken away after each test, so one test's plug-ins
 * can't serve the next.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { keyboardAndCamera } from './keyboardAndCamera'
import type { NativePlugins } from './nativeBridge'
import { scanner } from './scanner'

/**
 * `browserInfo` was parsed at import, before this stub, so the agent given here reaches just the
 * code that reads `navigator` at call time, such as `isHuawei`.
 */
const beNative = (plugins: NativePlugins, userAgent = '') => {
  vi.stubGlobal('nativeBridge', { isReady: true, plugins })
  vi.stubGlobal('navigator', { userAgent })
}

afterEach(() => {
  vi.unstubAllGlobals()
})

it('scans with the kit on a Huawei phone, where no code means that the customer left', async () => {
  const scan = vi.fn()
  const scanKit = { scan: vi.fn(async () => ({ originalValue: 'code' })) }
  beNative({ barcodeScanner: { scan }, scanKit }, 'HONOR')
  expect(await scanner.scan()).toEqual({ text: 'code' })
  scanKit.scan.mockRejectedValue(new Error('Result from Scan kit is null'))
  expect(await scanner.scan()).toEqual({ cancelled: true })
  expect(scan).not.toHaveBeenCalled()
})

it('lets the caller change how the scanner looks', async () => {
  const scan = vi.fn(async () => ({ text: 'code' }))
  localStorage.setItem('googleServices', 'true')
  beNative({ barcodeScanner: { scan } })
  await scanner.scan({ prompt: '' })
  // The caller's empty prompt wins over the translated one, while 0.75 shows that untouched
  // defaults remain.
  expect(scan).toHaveBeenCalledWith(expect.objectContaining({ prompt: '', frameSize: 0.75 }))
})

it.each([
  ['/storage/x.jpg', 'file:///storage/x.jpg'],
  ['content://media/1', 'content://media/1'],
])('finds the file at %s', async (address, filePath) => {
  beNative({ camera: { getPicture: async () => address } })
  expect(await keyboardAndCamera.openMediaFile({ useUri: true })).toEqual({ file: {}, filePath })
})

it('tells the caller alone when the customer takes no photo', async () => {
  beNative({ camera: { getPicture: () => Promise.reject('No Image Selected') } })
  const onCancel = vi.fn()
  // Passed as both handlers, so a result and a rejection would both be noticed.
  const settled = vi.fn()
  void keyboardAndCamera.takePhoto({ onCancel }).then(settled, settled)
  // Lets the pending promise callbacks run first; otherwise the check on `settled` would pass too
  // early.
  await new Promise(resolve => setTimeout(resolve))
  expect(onCancel).toHaveBeenCalledOnce()
  expect(settled).not.toHaveBeenCalled()
})

it('packs a photo under its own name', async () => {
  const form = await keyboardAndCamera.createFormDataFromFile(new File(['photo'], 'a.jpg', { type: 'image/jpeg' }))
  expect(form.get('0')).toMatchObject({ name: 'a.jpg', type: 'image/jpeg' })
})
