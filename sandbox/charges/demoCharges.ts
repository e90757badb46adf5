/*
 * Builds the demo register of fines and taxes. Two builders turn a few arguments into full records
 * that share the treasury's requisites, and demoCharges pairs each record with the document
 * numbers that find it and, for some, with how a fast payment behaves. Dates are counted from
 * today at each call, so the charges don't grow stale. The accruals and the housing bills reuse
 * the payee constants from here.
 */
import { multiplyAmount } from '@/core/money'
import { chargeKinds } from '@/core/serverValues'
import type { ChargeRecord } from '@/documents/charges/chargeRecords'
import { treasury } from '../products/banks'
import { dayFromToday, lastYear } from './days'

export interface RegisteredCharge {
  readonly record: ChargeRecord & { readonly id: string; readonly supplierBillId: string }
  /** The numbers of the payer's documents. A search for any of them finds the charge. */
  readonly foundBy: readonly string[]
  /** Set if the charge can be paid through the Faster Payments System, which declines "declinedOnce" at first. */
  readonly fps?: 'taken' | 'declinedOnce'
}

export const treasuryAccount = '03100643000000018500'

const toTreasury = {
  account: treasuryAccount,
  bankBic: treasury.bic,
  bankName: treasury.name,
  realBankCorAcc: treasury.corrAccount,
  oktmo: '45382000',
  taxDocDate: '0',
  payerPropertyType: 'FL',
}

/**
 * The position in this list is the kind that fine takes.
 */
const offences = [
  ['Превышение скорости на 20–40 км/ч', '12.9 ч. 2', '750.00'],
  ['Проезд на запрещающий сигнал', '12.12 ч. 1', '1500.00'],
  ['Остановка под запрещающим знаком', '12.16 ч. 5', '4500.00'],
] as const

/**
 * Without totalAmount the fine costs the usual sum of its kind. The id takes the last three digits
 * of the uin, so these must differ between fines.
 */
function fine(uin: string, daysAgo: number, kind: number, totalAmount?: string) {
  // A kind outside the list falls back to the first offence.
  const [billFor, article, usualSum] = offences[kind] ?? offences[0]
  const sum = totalAmount ?? usualSum
  // The discount ends 20 days after the bill: a fine from 3 days ago keeps it for 17 more, and its
  // payment term is 67 days ahead.
  const discount = { discountType: 'PERCENT', discountSize: 50, discountDate: dayFromToday(20 - daysAgo) }
  // The discount and amountToPay appear only while the fine is younger than 20 days. A fine of
  // 1000.00 from 3 days ago has 500.00 to pay; one from 22 days ago has neither field, because
  // spreading false adds nothing.
  return {
    ...toTreasury,
    id: `fine-${uin.slice(-3)}`,
    chargeType: chargeKinds.PENALTY,
    supplierBillId: uin,
    billNum: uin.slice(-6),
    recipient: 'УФК по г. Москве (Управление ГИБДД)',
    inn: '7707089101',
    kpp: '770731005',
    status: '24',
    cbc: '18811601123010001140',
    purpose: '0',
    taxPeriod1: '0',
    taxDocNumber: '22;77АВ123456',
    billFor,
    billDate: dayFromToday(-daysAgo),
    paymentTerm: dayFromToday(70 - daysAgo),
    payerName: 'Смирнова Анна Сергеевна',
    legalAct: `КоАП РФ, ст. ${article}`,
    totalAmount: sum,
    ...(daysAgo < 20 && { ...discount, amountToPay: multiplyAmount(sum, '0.5', 2) }),
    additionalData: [
      { name: 'OffensePlace', value: `Москва, Ленинградский пр-т, д. ${30 + daysAgo}` },
      { name: 'LegalAct', value: `КоАП РФ, ст. ${article}` },
      { name: 'CameraId', value: 'K-1147' },
    ],
  }
}

export const taxOffice = { name: 'Казначейство России (ФНС России)', inn: '7727406020', kpp: '770801001' }
export const taxKbk = '18210604012021000110'

/**
 * The sums are spread last, so they can replace any field set above. As with fines, the id uses
 * the last three digits of the uin.
 */
const tax = (uin: string, billFor: string, payerName: string, sums: ChargeRecord) => ({
  ...toTreasury,
  id: `tax-${uin.slice(-3)}`,
  chargeType: chargeKinds.TAXES,
  supplierBillId: uin,
  billNum: uin.slice(-6),
  recipient: taxOffice.name,
  inn: taxOffice.inn,
  kpp: taxOffice.kpp,
  status: '13',
  cbc: taxKbk,
  purpose: 'ТП',
  taxPeriod1: 'ГД',
  taxPeriod2: '00',
  taxPeriod3: lastYear(),
  taxDocNumber: '0',
  billFor,
  payerName,
  billDate: dayFromToday(-40),
  paymentTerm: dayFromToday(30),
  ...sums,
})

/**
 * All twelve fines carry this number, so a search for it finds every one of them.
 */
const licence = ['77АВ123456']
const anna = ['770412345601', '11223344595', '4515204817']
const pavel = ['15678912340', '4515731550']

/**
 * The ten generated fines have uins ending in 101 to 110 and ages from 12 to 57 days in steps of
 * five, and they cycle through the three offences. Only the first two of them, at 12 and 17 days,
 * still have the discount. The transport tax is partly paid: 2400.00 remains of 5400.00. Charges
 * without fps can't be paid through the Faster Payments System.
 */
export const demoCharges = (): readonly RegisteredCharge[] => [
  { record: fine('18810177260010000013', 3, 0, '1000.00'), foundBy: [...licence, '9912345678'], fps: 'taken' },
  { record: fine('18810177260010000021', 5, 1), foundBy: licence, fps: 'declinedOnce' },
  ...Array.from({ length: 10 }, (_, place) => ({
    record: fine(`18810177260010000${101 + place}`, 12 + place * 5, place % offences.length),
    foundBy: licence,
  })),
  {
    record: tax('18207704260020000015', 'Транспортный налог', 'Смирнова Анна Сергеевна', {
      totalAmount: '5400.00',
      remainingAmount: '2400.00',
    }),
    foundBy: anna,
    fps: 'taken',
  },
  {
    record: tax('18207704260020000023', 'Налог на имущество', 'Смирнова Анна Сергеевна', { totalAmount: '1870.00' }),
    foundBy: anna,
  },
  { record: tax('18207704260020000031', 'Земельный налог', '0', { totalAmount: '960.00' }), foundBy: pavel },
]
