/*
 * Chooses between two code scanners and gives callers one kind of result. Huawei phones and
 * Android phones without Google services go to the scan kit; the others go to the barcode plug-in
 * with the client's look and translated texts. A missing plug-in rejects with an error, whereas
 * leaving the kit resolves with `cancelled`.
 */
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { device } from './device'
import { nativePlugins, type ScanResult } from './nativeBridge'

/**
 * Compared as a whole with the kit's message, so the text must match exactly.
 */
const noCode = 'Result from Scan kit is null'

const look = {
  resultDisplayDuration: 0,
  disableSuccessBeep: true,
  enableGallery: true,
  enableFlash: true,
  enableBack: true,
  buttonSize: 40,
  frameSize: 0.75,
  frameColor: '#99000000',
  cornerRadius: 0.1,
  cornerLength: 0.3,
  cornerLineWidth: 0.02,
  cornersColor: '#ffffff',
  promptColor: '#ffffff',
  promptSize: 14,
  takeFromGalleryButtonSize: 14,
  takeFromGalleryButtonTextColor: '#ffffff',
  takeFromGalleryButtonColor: '#fc0654',
  barBackgroundColor: '#ffffff',
  barItemsColor: '#fc0654',
} as const

async function scanWithKit(): Promise<ScanResult> {
  const { scanKit } = nativePlugins()
  if (!scanKit) throw new Error('HMS BarcodeScanner plugin not exists!')
  try {
    return { text: (await scanKit.scan()).originalValue }
  } catch (error) {
    // The kit may reject with an `Error` or with a bare value; both are reduced to the message,
    // and that is what is thrown on.
    const message = error instanceof Error ? error.message : error
    if (message === noCode) return { cancelled: true }
    throw message
  }
}

/** Reads a QR code or a barcode with the phone's camera. */
export const scanner = {
  /** The scanner's errors when it may not use the camera. */
  BARCODE_ILLEGAL_ACCESS_STRING_ANDROID: 'Illegal access',
  BARCODE_ILLEGAL_ACCESS_STRING_IOS:
    'Access to the camera has been prohibited; please enable it in the Settings app to continue.',

  // The options affect the barcode plug-in alone, because the kit's `scan` takes none. They are
  // spread last, so they replace both the look and the translated texts.
  async scan(options: Readonly<Record<string, unknown>> = {}): Promise<ScanResult> {
    if (device.isHuawei() || device.isAndroidWithoutGoogleServices()) return scanWithKit()
    const { barcodeScanner } = nativePlugins()
    if (!barcodeScanner?.scan) throw new Error('BarcodeScanner plugin not exists!')
    const text = localize.plain(getState().locale)
    return barcodeScanner.scan({
      ...look,
      prompt: text('components/quittanceScanner/prompt'),
      takeFromGalleryButtonText: text('components/quittanceScanner/chooseFromMedia'),
      ...options,
    })
  },
}
