import type { Amount } from '@/core/money'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import type { Days, Texts } from '../documentRecords'

declare module '@/core/data/configs' {
  interface Configs {
    readonly chargeConfig?: {
      /** The first version of the app that pays charges through the Faster Payments System. */
      readonly chargeC2GVisibleVersion?: string
      /** Seconds for which a check code is valid. */
      readonly chargesTimeToLiveRerequest?: number
      readonly chargesUseQRCode?: boolean
      readonly chargesTaxesOnRequisites?: boolean
    }
  }
}

interface AdditionalItem {
  /** The label, if the charge's window shows the value. */
  readonly name?: string
  /** The field of the charge that the value belongs to. */
  readonly originalName?: string
  readonly value?: string
}

/** A tax, a duty or a fine in the state's register of payments. */
export interface ChargeRecord
  extends Texts<'id' | 'chargeType' | 'supplierBillId' | 'billFor' | 'billNum'>,
    Days<'billDate' | 'validUntil' | 'discountDate' | 'paymentTerm'>,
    Texts<'recipient' | 'account' | 'inn' | 'kpp' | 'bankName' | 'bankBic' | 'realBankCorAcc'>,
    Texts<
      'status' | 'cbc' | 'oktmo' | 'purpose' | 'paymentType' | `taxPeriod${1 | 2 | 3}` | `taxDoc${'Number' | 'Date'}`
    >,
    Texts<`payer${'Name' | 'Inn' | 'Kpp' | 'Id' | 'DocSeries' | 'PropertyType'}`>,
    Texts<'discountType' | 'legalAct'>,
    Readonly<Partial<Record<'totalAmount' | 'remainingAmount' | 'amountToPay' | 'discountSize', Amount>>> {
  /** Ends with the time at which the register has issued it. */
  readonly fpsCheckCode?: string
  /** The customer has sent a payment for it. */
  readonly isPaid?: boolean
  readonly payForOther?: boolean
  readonly linkedCharges?: readonly Texts<'supplierBillId'>[]
  readonly additionalData?: readonly AdditionalItem[]
}

export const hasDiscount = ({ discountDate, discountSize }: ChargeRecord): boolean =>
  Boolean(discountDate && discountSize)

export const fullSumOf = ({ remainingAmount, totalAmount }: ChargeRecord) => remainingAmount ?? totalAmount

/** The sum that the charge's row shows and its payment form begins with. */
export const dueSumOf = (charge: ChargeRecord) =>
  (hasDiscount(charge) ? charge.amountToPay : undefined) ?? fullSumOf(charge)

/** The registers use up to four decimal places. Without a sum the text is empty. */
export const inRoubles = (sum: Amount | undefined): string =>
  sum === undefined
    ? ''
    : getFormattedAmount(sum, { currencyIso: currencyCodes.currISOCodeLegacy, scale: 4, softScale: true, isRate: true })

export const allowsFps = (checkCode: unknown): boolean => Boolean(checkCode) && checkCode !== 'NONE'

/** A scanned code may give the charge as the `params` of another record. */
export function unwrapped({ params, ...wrapper }: ChargeRecord & { readonly params?: ChargeRecord }): ChargeRecord {
  const charge = params ?? wrapper
  const added = [wrapper, charge]
    .flatMap(({ additionalData }) => additionalData ?? [])
    .find(({ originalName }) => originalName === 'fpsCheckCode')
  const fpsCheckCode = wrapper.fpsCheckCode || charge.fpsCheckCode || added?.value
  return { ...charge, id: wrapper.id ?? charge.id, fpsCheckCode }
}
