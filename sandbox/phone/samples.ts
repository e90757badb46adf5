import type { ScannedCard } from '@/platform/device/nativeBridge'
import { fpsCodes, receiptCodes } from '../fps/demoCodes'

/** What the scanner offers to read, by name. */
export const demoCodes: Readonly<Record<string, string>> = {
  ...fpsCodes,
  ...receiptCodes,
  'Код, который банку незнаком': 'Просто текст',
}

export const demoCards: Readonly<Record<string, ScannedCard>> = {
  'Карта со сроком и именем': {
    cardNumber: '4111111111111111',
    cardholderName: 'ANNA SMIRNOVA',
    expiryMonth: 3,
    expiryYear: new Date().getFullYear() + 3,
  },
  'Карта без срока и имени': { cardNumber: '5555555555554444', expiryMonth: 0, expiryYear: 0 },
}
