/*
 * Asks the camera plug-in for a picture or a media file and turns the answer into an address, a
 * File or a form. takePhoto and openMediaFile both go through askCamera, which has three outcomes:
 * an address, a rejection, or a promise left pending after a cancellation.
 */
import { device } from './device'
import { nativePlugins } from './nativeBridge'

const KEYBOARD = { MONEY: 'KEYBOARD.MONEY', NUMBER: 'KEYBOARD.NUMBER' } as const

interface CameraOptions extends Readonly<Record<string, unknown>> {
  /** Called when the customer leaves the camera without a picture. The promise of the call then never settles. */
  readonly onCancel?: () => void
}

interface MediaOptions extends CameraOptions {
  /** Returns the address alone, without reading the file. */
  readonly useUri?: boolean
  readonly sourceType?: string
  readonly allowEdit?: boolean
}

/**
 * A cancellation arrives as an error that only its text tells apart. Case is ignored, and any
 * other wording counts as a failure.
 */
const isCancelled = (message: unknown): boolean =>
  typeof message === 'string' && ['selection cancelled.', 'no image selected'].includes(message.toLowerCase())

async function askCamera(options: object, onCancel: (() => void) | undefined): Promise<string> {
  const { camera } = nativePlugins()
  if (!camera) throw new Error('Camera plugin not exists!')
  try {
    const address = await camera.getPicture({ allowEdit: false, correctOrientation: true, ...options })
    if (address) return address
  } catch (error) {
    const message = error instanceof Error ? error.message : error
    // Rejects with the bare message, so callers catch a string and not the Error.
    if (!isCancelled(message)) throw message
    onCancel?.()
    // Code after the caller's await, a finally block included, does not run; onCancel is the only
    // sign.
    return new Promise(() => undefined)
  }
  throw undefined
}

interface MediaFile<Content> {
  readonly file: Content
  readonly filePath: string
}

function openMediaFile(options?: MediaOptions & { readonly useUri?: false }): Promise<MediaFile<File>>
function openMediaFile(options: MediaOptions): Promise<MediaFile<File | Record<string, never>>>
async function openMediaFile({ onCancel, useUri = false, ...options }: MediaOptions = {}): Promise<MediaFile<object>> {
  // The caller's options are spread last, so they override these defaults, even the destination
  // derived from allowEdit.
  const wanted = {
    destinationType: options.allowEdit ? 'FILE_URI' : 'NATIVE_URI',
    sourceType: 'PHOTOLIBRARY',
    mediaType: 'ALLMEDIA',
    ...options,
  }
  const address = await askCamera(wanted, onCancel)
  const filePath = /^[\w-]+:\/\//.test(address) ? address : `file://${address}`
  if (useUri) return { file: {}, filePath }
  const file = await nativePlugins()
    .files?.open(filePath)
    .catch(() => undefined)
  // A missing files plug-in and a failed opening end alike, in a rejection without a reason.
  if (!file) throw undefined
  return { file, filePath }
}

/** The numeric keyboard, the camera and the files of the phone. */
export const keyboardAndCamera = {
  KEYBOARD,

  /** Properties that make a text field open the right keyboard. */
  mobileKeyboardTypeProps(kind?: (typeof KEYBOARD)[keyof typeof KEYBOARD]): { type?: string; pattern?: string } {
    if (!device.isNative() || kind !== KEYBOARD.NUMBER) return {}
    return device.isAndroid() ? { type: 'tel' } : { type: 'text', pattern: '[0-9]*' }
  },

  /** Resolves to the address of the new picture. */
  takePhoto: ({ onCancel, ...options }: CameraOptions = {}): Promise<string> =>
    askCamera({ destinationType: 'FILE_URI', sourceType: 'CAMERA', mediaType: 'PICTURE', ...options }, onCancel),

  openMediaFile,

  async createFormDataFromFile(file: File): Promise<FormData> {
    // Reading the bytes first makes an unreadable file fail here, before a form exists.
    const bytes = await file.arrayBuffer().catch(() => undefined)
    if (!bytes) throw undefined
    const form = new FormData()
    form.append('0', new File([bytes], file.name, { type: file.type }))
    return form
  },
}
