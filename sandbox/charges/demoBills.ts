/*
 * Supplies demo housing bills: seven for one flat, expanded from a compact table, and a fixed pair
 * for a scanned receipt. The flat's bills are built on every call, so their periods move with the
 * current date. The payee's requisites are kept apart and spread into each bill, so their keys
 * have to be field names of HousingCharge.
 */
import type { HousingCharge } from '@/payments/housing/housingCharge'
import { findBank, treasury } from '../products/banks'
import { monthsAgo } from './days'
import { treasuryAccount } from './demoCharges'

export const demoHouseId = '5f2c9a10-7b3e-4d61-9c08-1a2b3c4d5e6f'

const company = {
  executorLEName: 'ООО «Уютный дом»',
  executorInn: '7704123456',
  executorLEKpp: '770401001',
  payeeName: 'ООО «Уютный дом»',
  payeeInn: '7704123456',
  payeeKpp: '770401001',
  account: '40702810000000009003',
  bankBic: '044525225',
}
/**
 * A sole trader has a name in three parts, an INN of 12 digits instead of 10, and no KPP.
 */
const entrepreneur = {
  executorIELastName: 'Гаврилов',
  executorIEFirstName: 'Семён',
  executorIESecondName: 'Юрьевич',
  executorInn: '502912345678',
  payeeName: 'ИП Гаврилов Семён Юрьевич',
  payeeInn: '502912345678',
  account: '40802810000000004410',
  bankBic: '044525593',
}
/**
 * The money goes to a treasury account, so this payee also needs a kbk and an oktmo, which the
 * other two lack.
 */
const city = {
  executorLEName: 'Департамент городского имущества',
  executorInn: '7705031674',
  executorLEKpp: '770301001',
  payeeName: 'УФК по г. Москве (Департамент городского имущества)',
  payeeInn: '7705031674',
  payeeKpp: '770301001',
  account: treasuryAccount,
  bankBic: treasury.bic,
  kbk: '07111109044020100120',
  oktmo: '45382000',
}

/**
 * The columns are the name, the service code, the age in months, the sum and the payee. The
 * position of a row sets its bill number, and the tests in charges.test.ts rely on the numbers and
 * counts, so a new row belongs at the end and may change the expected counts.
 */
const bills = [
  ['Содержание жилья', '01', 1, '4120.00', company],
  ['Плата за наём', '02', 1, '612.40', city],
  ['Обслуживание домофона', '03', 1, '180.00', entrepreneur],
  ['Отопление', '04', 1, '2310.55', company],
  ['Взнос на капитальный ремонт', '05', 1, '1204.00', { ...company, isCapitalRepair: true }],
  ['Содержание жилья', '01', 2, '3980.00', company],
  ['Плата за наём', '02', 2, '598.10', city],
] as const

export const demoFlatAccount = '75АВ123456'

/** The housing bills of one flat. */
export const demoBills = (): readonly HousingCharge[] =>
  bills.map(([billFor, service, age, docRest, payee], place) => {
    // The last row, at place 6, becomes number 7007 with the payDocId '75АВ123456-02-7007'.
    const payDocNumber = String(7001 + place)
    // Bills of one service for different months share this id; only payDocId tells them apart.
    const serviceId = `${demoFlatAccount}-${service}`
    // The three sums are equal, so each bill starts unpaid and without older debt. Requisites that
    // only some payees have, such as kbk or isCapitalRepair, appear only on their bills. The
    // bank's name is looked up by BIC and is undefined if the bank isn't found.
    return {
      id: `bill-${payDocNumber}`,
      payDocNumber,
      payDocId: `${serviceId}-${payDocNumber}`,
      serviceId,
      unifiedAccountNumber: demoFlatAccount,
      manOrgAccountNumber: '4500123',
      billFor,
      period: monthsAgo(age),
      serviceName: 'Жилищно-коммунальные услуги',
      docRest,
      amount: docRest,
      totalWithDebt: docRest,
      city: 'Москва',
      street: 'ул. Садовая',
      house: '12',
      residentialPremise: '45',
      address: 'Москва, ул. Садовая, д. 12, кв. 45',
      ...payee,
      bankName: findBank(payee.bankBic)?.name,
    }
  })

/**
 * Common to both scanned bills. The period is plain text here, unlike the computed month of the
 * flat's bills.
 */
const scannedHouse = {
  city: 'Москва',
  street: 'ул. Садовая',
  house: 'д. 12',
  address: 'Москва, ул. Садовая, д. 12, кв. 45',
  period: 'прошлый месяц',
}

/** The bills that the code of a receipt leads to. */
export const scannedBills: readonly HousingCharge[] = [
  {
    id: 'qr-1',
    payDocId: '10АВ123456-01-6011',
    payDocNumber: '6011',
    docRest: '4120.00',
    ...scannedHouse,
    billFor: 'Содержание жилья',
    serviceName: 'Содержание и ремонт',
    executorLEName: 'ООО «Уютный дом»',
    payeeName: 'ООО «Уютный дом»',
    payeeInn: '7704123456',
    payeeKpp: '770401001',
    account: '40702810000000009003',
    bankBic: '044525225',
  },
  {
    id: 'qr-2',
    payDocId: '10АВ123456-02-6012',
    payDocNumber: '6012',
    docRest: '612.40',
    ...scannedHouse,
    billFor: 'Плата за наём',
    executorLEName: 'Департамент городского имущества',
    payeeName: 'Казначейство России',
    payeeInn: '7727406020',
    payeeKpp: '770801001',
    account: '03100643000000018500',
    bankBic: treasury.bic,
    kbk: '18210604012021000110',
    oktmo: '45382000',
  },
]
