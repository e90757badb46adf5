import { popupService } from '../dialogs/popupService'
import type { IdentificationPlugin, NativeBridge, SecureStorage } from './nativeBridge'
import { emulateBrowser } from './userAgent'

declare global {
  /** Presses the phone's back key from the browser's console. */
  var pressBackKey: (() => void) | undefined
  /** Makes every request to the emulated state identification fail. */
  var emulateEbsError: boolean | undefined
}

const secret = 'emulated-secret'
const answerDelay = 100
const scanDelay = 1000
const scannedLink =
  'https://qr.sbp.example/AD10006M8KH234K782OQM0L13JI31LQD?type=02&bank=100000000099&sum=10000&cur=RUB'

const later = (run: () => void, delay = answerDelay) => setTimeout(run, delay)

function askForFinger(
  texts: { readonly title?: string; readonly text?: string },
  onSuccess: (secret: string) => void,
  onError: (error: unknown) => void,
) {
  popupService.showConfirm(texts).then(() => onSuccess(secret), onError)
}

const requestVerification = (name: string) => () =>
  new Promise<void>((resolve, reject) => {
    later(() => {
      if (globalThis.emulateEbsError) reject(new Error(`Emulator Ebs send error in ${name}`))
      else resolve()
    })
  })

const identification: IdentificationPlugin = {
  configure: (_, done) => later(done),
  isAppInstalled: done => later(() => done()),
  openAppInStore: done => later(done),
  requestEsiaVerification: requestVerification('requestEsiaVerification'),
  requestExtendedEsiaVerification: requestVerification('requestExtendedEsiaVerification'),
  requestEbsVerification: requestVerification('requestEbsVerification'),
}

function openSecureStorage(service: string): SecureStorage {
  const nameOf = (key: string) => `${service}_${key}`
  return {
    get(onSuccess, onError, key) {
      const value = localStorage.getItem(nameOf(key))
      if (value === null) onError(new Error(`Key [${key}] not found`))
      else onSuccess(value)
    },
    set(onSuccess, _, key, value) {
      localStorage.setItem(nameOf(key), value)
      onSuccess(key)
    },
    remove(onSuccess, _, key) {
      localStorage.removeItem(nameOf(key))
      onSuccess(key)
    },
  }
}

const emulatedBridge = (): NativeBridge => ({
  isReady: false,
  plugins: {
    device: {
      id: '0123456789abcdef',
      model: 'Android SDK built for x86',
      platform: 'Android',
      version: '9',
      isVirtual: true,
    },
    deviceIdentifiers: { imei: '000000000000000', imsi: '000000000000000', mac: '02:00:00:00:00:00' },
    push: { init: () => ({ on: () => undefined }) },
    fingerprint: { isAvailable: onSuccess => onSuccess({ isAvailable: true }), encrypt: askForFinger },
    touch: { isAvailable: onSuccess => onSuccess(true), verify: askForFinger },
    barcodeScanner: {
      scan: () =>
        new Promise(resolve => {
          later(() => resolve({ cancelled: false, text: scannedLink, format: 'unknown_format' }), scanDelay)
        }),
    },
    identification,
    secureStorage: {
      open(onSuccess, _, service) {
        later(onSuccess, 0)
        return openSecureStorage(service)
      },
    },
  },
})

/** Puts an Android phone's plug-ins into a desktop browser, for work without a phone. */
export const pluginEmulation = {
  init() {
    const bridge = emulatedBridge()
    globalThis.nativeBridge = bridge
    globalThis.pressBackKey = () => document.dispatchEvent(new Event('backbutton', { cancelable: true }))
    emulateBrowser({ android: true, ios: false, osname: 'Android', osversion: '9' })
    later(() => {
      bridge.isReady = true
      document.dispatchEvent(new Event('deviceReady', { cancelable: true }))
    })
  },
}
