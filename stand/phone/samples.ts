/*
 * Supplies ready-made codes and bank cards for a scan, each keyed by a label that says what it
 * shows.
 */
import type { ScannedCard } from '@/platform/device/nativeBridge'

/** What the scanner offers to read, by name. */
export const demoCodes: Readonly<Record<string, string>> = {
  'Оплата по СБП, 100 ₽':
    'https://qr.sbp.example/AD10006M8KH234K782OQM0L13JI31LQD?type=02&bank=100000000099&sum=10000&cur=RUB',
  'Код, который банку незнаком': 'Просто текст',
}

/**
 * The year is counted from the current one at load. The second card has zeros for its expiry and
 * no name.
 */
export const demoCards: Readonly<Record<string, ScannedCard>> = {
  'Карта со сроком и именем': {
    cardNumber: '4111111111111111',
    cardholderName: 'ANNA SMIRNOVA',
    expiryMonth: 3,
    expiryYear: new Date().getFullYear() + 3,
  },
  'Карта без срока и имени': { cardNumber: '5555555555554444', expiryMonth: 0, expiryYear: 0 },
}
