import type { Amount } from '@/core/money'
import type { Texts } from '@/documents/documentRecords'
import type { FormValues } from '@/forms/state/formSlice'
import type { BankRecord } from '@/products/banks/bankInfo'

export const addressParts = [
  'region',
  'district',
  'city',
  'settlement',
  'street',
  'house',
  'houseBlock',
  'houseBuilding',
  'consumerFlat',
  'consumerRoom',
  'residentialPremise',
  'residentialPremiseRoom',
  'residentialBlock',
  'residentialBlockRoom',
  'nonResidentialApartment',
  'nonResidentialBlock',
] as const

/** A bill for housing and utilities. */
export interface HousingCharge
  extends Texts<(typeof addressParts)[number] | (typeof executorFields)[number]>,
    Texts<'id' | 'payDocId' | 'payDocNumber' | 'billFor' | 'period' | 'serviceId' | 'serviceName' | 'address'>,
    Texts<'unifiedAccountNumber' | 'manOrgAccountNumber' | 'consumerIEInn' | `consumerLE${'Name' | 'Inn' | 'Kpp'}`>,
    Texts<`payee${'Name' | 'Inn' | 'Kpp'}` | `bank${'Name' | 'Bic' | 'CorAcc'}` | 'account' | 'postAddress'>,
    Texts<'kbk' | 'oktmo' | 'numberBudgetaryAccount'>,
    Readonly<Partial<Record<'amount' | 'debtOrAdvance' | 'totalWithDebt', Amount>>> {
  /** What is still to be paid. */
  readonly docRest?: Amount
  readonly isCapitalRepair?: boolean | string
  /** The payments that already exist for the bill. */
  readonly payDocuments?: readonly unknown[]
}

export const executorFields = [
  'executorInn',
  'executorIELastName',
  'executorIEFirstName',
  'executorIESecondName',
  'executorLEKpp',
  'executorLEName',
] as const

/** Nobody should pay such a bill once more. */
export const isBeingPaid = ({ payDocuments }: HousingCharge): boolean => Boolean(payDocuments?.length)

export const executorOf = ({ executorLEName, ...person }: HousingCharge): string =>
  executorLEName ||
  [person.executorIELastName, person.executorIEFirstName, person.executorIESecondName].filter(Boolean).join(' ')

/** The fields about a bill in the document that pays it. */
export const billFields = (charge: HousingCharge) => ({
  utilityBillsPayDocId: charge.payDocId,
  ...Object.fromEntries(executorFields.filter(name => charge[name]).map(name => [name, charge[name]])),
})

export const housingAddressOf = (charge: HousingCharge): string =>
  addressParts
    .map(part => charge[part])
    .filter(Boolean)
    .join(',')

interface HousingData {
  readonly charge: HousingCharge | null | undefined
  /** The values that the page has prepared, by the names of its fields. */
  readonly map: FormValues
  readonly banks: readonly BankRecord[]
  readonly user: { readonly fio?: string }
  readonly maxDescriptionLength: number
}

/** The values that the form of a payment takes from a bill. */
export function getBaseChargeHousingData(
  { charge, map, banks, user, maxDescriptionLength }: HousingData,
  withDescription: boolean,
): FormValues {
  if (!charge) return {}
  const { payDocId, billFor = '' } = charge
  const address = housingAddressOf(charge)
  const values: FormValues = {
    toBranchName: banks.find(({ bic }) => bic === charge.bankBic)?.name ?? '',
    payer: user.fio,
    amount: charge.docRest,
    ...map,
    ...(payDocId && {
      zku: { form: { ipd: payDocId }, maxLength: maxDescriptionLength, description: billFor, address },
    }),
    ...(withDescription && { description: `${billFor}///${address}` }),
  }
  return { ...values, uip: values.uip || 0 }
}
