import type { NativePlugins, ScannedCard } from '@/platform/device/nativeBridge'
import { askScan, element } from './dialogs'
import { phoneFiles } from './files'
import { demoCards, demoCodes } from './samples'
import { isOn } from './switches'

const chooseFile = (accept: string) =>
  new Promise<File | undefined>(resolve => {
    const chooser = element('input', { type: 'file', accept })
    for (const type of ['change', 'cancel']) chooser.addEventListener(type, () => resolve(chooser.files?.[0]))
    chooser.click()
  })

async function getPicture({ sourceType, mediaType }: { readonly sourceType?: string; readonly mediaType?: string }) {
  const isPhoto = sourceType === 'CAMERA'
  if (isPhoto && isOn('cameraRefused')) throw 'Camera permission denied'
  const file = await chooseFile(isPhoto || mediaType === 'PICTURE' ? 'image/*' : '')
  if (!file) throw 'No Image Selected'
  const address = `file:///pictures/${phoneFiles.size}/${encodeURIComponent(file.name)}`
  phoneFiles.set(address, file)
  return address
}

async function readCode() {
  if (isOn('cameraRefused')) throw 'Illegal access'
  const samples = Object.entries(demoCodes).map(([name, text]) => ({ name, text, answer: text }))
  return askScan('Сканер кодов', 'Текст кода', samples, text => text)
}

function readCard() {
  const samples = Object.entries(demoCards).map(([name, card]) => ({ name, text: card.cardNumber, answer: card }))
  return askScan<ScannedCard>('Сканер карт', 'Номер карты', samples, text => ({ cardNumber: text.replace(/\D/g, '') }))
}

export const cameraPlugins: NativePlugins = {
  camera: { getPicture },
  barcodeScanner: {
    async scan() {
      const text = await readCode()
      return text === undefined
        ? { cancelled: true }
        : { cancelled: false, text, format: /^\d+$/.test(text) ? 'CODE_128' : 'QR_CODE' }
    },
  },
  scanKit: {
    async scan() {
      const originalValue = await readCode()
      if (originalValue === undefined) throw new Error('Result from Scan kit is null')
      return { originalValue }
    },
  },
  cardScanner: {
    canScan: done => done(!isOn('cameraRefused')),
    scan: (_, onCard, onCancel) => void readCard().then(card => (card ? onCard(card) : onCancel())),
  },
}
