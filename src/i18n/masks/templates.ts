import { dateTemplate, expiryTemplate, maskChars } from './slots'

const digits = (count: number) => '9'.repeat(count)

export const maskTemplates = {
  accountNumber: digits(20),
  iban: 'z'.repeat(34),
  cardNumber: '9999 9999 9999 9999999',
  encryptedCardNumber: '9999 99nn nnnn nnn9999',
  strictCardNumber: '9999 9999 9999 9999999',
  missingCardNumber: '999999',
  cardExpirationDate: expiryTemplate,
  cvv: '999',
  phoneNumber: '+7 (999) 999-99-99',
  // The bank describes phones with room for whatever is pasted. The field itself reads that, so it shows `phoneNumber`.
  phoneValue: `+7 (999) 999-99-99 ${digits(237)}`,
  phoneValue8: `8(999)999-99-99${digits(235)}`,
  inn12: digits(12),
  inn10: digits(10),
  kpp: '9999zz999',
  bic: digits(9),
  corrNumber: digits(20),
  swift: 'z'.repeat(11),
  uip: '*'.repeat(25),
  uin: '*'.repeat(25),
  payerStatus: '99',
  kbk: digits(20),
  oktmo: digits(8),
  oktmoExt: digits(11),
  countryCode: '999',
  paymentReason: 'ww',
  payPeriod: '99.9999',
  field107TaxPayment: 'yy.99.9999',
  field107CustomsPayment: digits(8),
  field107UndefinedPayment: '',
  personDocType: 'x'.repeat(15),
  chargeDocumentNumber: '*'.repeat(30),
  chargeDocumentId: '99aa999999-99-9999',
  chargePersonalAccount: '99aa999999',
  chargeHouseId: 'gggggggg-gggg-gggg-gggg-gggggggggggg',
  chargePayerId: '*'.repeat(30),
  chargeServiceId: '99aa999999-99',
  date: dateTemplate,
  dayDate: '99',
  monthDate: '99.99',
  monthPeriod: '99.9999-99.9999',
  smsCode: digits(8),
  keyVanePin: '9999',
  keyVaneKeyPart: digits(8),
  keyVaneDocumentCode: digits(6),
  passport: '9999 999999',
  passportSerial: '9999',
  passportNumber: '999999',
  insuranceNumber: '999-999-999 99',
  limitCount: digits(14),
  passportDivisionCode: '999-999',
} as const satisfies Readonly<Record<string, string>>

/** Replace those of `maskTemplates` where housing charges are searched in SMEV3 mode. */
export const MasksSMEV3 = {
  chargePersonalAccount: '99ee999999',
  chargeServiceId: '99ee999999-99',
  chargeDocumentId: '99ee999999-99-9999',
} as const

/** For values that the server sends partly hidden with "*". */
export const maskedValueTemplates = {
  phoneNumber: '+7 (nnn) nnn-nn-nn',
  inn12: 'nnnnnnnnnnnn',
  date: 'nn.nn.nnnn',
  dayDate: 'nn',
  monthDate: 'nn.nn',
  passportSerial: 'nnnn',
  passportNumber: 'nnnnnn',
  insuranceNumber: 'nnn-nnn-nnn nn',
} as const

export const fieldMaxLengths = { recipient: '160', payer: '160', description: '210' } as const

/** The mask of a field whose value the server may send partly hidden. */
export const getMask = (kind: keyof typeof maskedValueTemplates, masked = false): string =>
  (masked ? maskedValueTemplates : maskTemplates)[kind]

/** "1" for each slot of a template and "0" for each fixed character; a backslash makes the next one fixed. */
export const getBitMask = (template: string): string =>
  template.replace(/\\(.?)|./gs, (character, fixed?: string) => {
    if (fixed !== undefined) return fixed && '0'
    return Object.hasOwn(maskChars, character) ? '1' : '0'
  })

/** The characters in the slots of a mask: "9001234567" for "+7 (900) 123-45-67". */
export function cleanMaskField(value: string, mask: string): string {
  const slots = getBitMask(mask)
  return [...value].filter((_, index) => slots[index] === '1').join('')
}

/** Whether a template accepts only digits. */
export function isDigitsMask(template: string | null | undefined): boolean {
  const slots = [...(template ?? '').replace(/\\./gs, '').toLowerCase()].filter(sign => Object.hasOwn(maskChars, sign))
  return slots.length > 0 && slots.every(slot => slot === '9')
}
