import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { validAmount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { getStringValue } from '@/core/utils/values'
import type { PlainForm } from '@/forms/state/declareForm'
import type { FieldValidationRules } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { maskPhoneNumber, unmaskPhoneNumber } from '@/i18n/masks/phones'
import { inlineAmount } from '@/i18n/money/amounts'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { nationalNumber } from '@/i18n/numbers/phones'
import type { PaymentValues } from '../page/pageState'
import type { PaymentStep } from '../page/paymentPage'
import type { PaymentPageId } from '../paymentPages'
import { rouble } from '../roubles/roubleTransfers'
import { recipientEvents } from '../transferCommonActions'

// What the transfers by phone number have in common, within the bank and through the Faster Payments System.

declare module '@/core/data/configs' {
  interface Configs {
    /** With `customerInfoByPhone` the bank tells whose number it is. */
    readonly phoneNumberConfig?: { readonly customerInfoByPhone?: boolean }
  }
}

export interface PhoneValues extends PaymentValues {
  /** "+7 (900) 123-45-67" */
  readonly phoneNumber: string
  readonly amountFrom: string
  readonly description: string
}

export const emptyPhoneValues = { templateName: '', from: '', phoneNumber: '', amountFrom: '', description: '' }

export const phoneSteps = [
  { name: 'selectPhone', fields: ['phoneNumber'] },
  { name: 'selectSource' },
] as const satisfies readonly PaymentStep[]

export const phoneData = [
  dataIds.USER,
  dataIds.CONFIGS,
  dataIds.ACCOUNTS,
  dataIds.CARDS,
  dataIds.DEPOSITS,
  dataIds.CURRENCIES,
  dataIds.TRUSTED_RECIPIENTS,
] as const

const scaleOf = (state: RootState) => getCurrencyScale(rouble, selectData(dataIds.CURRENCIES)(state))

/** Formats a saved number for the field, however it is written. A foreign one can't be typed there. */
export const typedPhone = (number: unknown): string => maskPhoneNumber(nationalNumber(getStringValue(number)))

/** A saved sum for the field, or "" if the field would show another sum than the document has. */
export const typedSum = (sum: unknown, state: RootState): string => validAmount(sum, scaleOf(state)) ?? ''

/** The ten digits to ask the bank about. Undefined while the number is incomplete, or if the bank doesn't tell. */
export function numberToLookUp({ phoneNumber }: Partial<PhoneValues>, state: RootState): string | undefined {
  const national = unmaskPhoneNumber(phoneNumber)
  const isTold = selectData(dataIds.CONFIGS)(state).phoneNumberConfig?.customerInfoByPhone
  return isTold && national.length === 10 ? national : undefined
}

/** The part of a page's record that says which number the bank's answer is about. */
export interface Lookup {
  readonly lookedUpNumber?: string
}

/** Returns the record only if it is about the number that is in the field now. */
export const lookupOf = <Found extends Lookup>(
  record: Found,
  values: Partial<PhoneValues>,
  state: RootState,
): Found | undefined =>
  record.lookedUpNumber && record.lookedUpNumber === numberToLookUp(values, state) ? record : undefined

/** Fills in the number of a picked trusted recipient. Whenever the number changes, the values of `dropped` are set. */
export function followNumber<Values extends PhoneValues>(
  id: PaymentPageId,
  form: PlainForm<Values>,
  dropped: Partial<Values> = {},
) {
  form.handleChange('phoneNumber', () => dropped)
  form.handle(recipientEvents.setTrustedRecipient, (values, { pageId, recipient }) => {
    const phoneNumber = typedPhone(recipient.number)
    const isOther = pageId === id && phoneNumber && phoneNumber !== values.phoneNumber
    return isOther ? { ...dropped, phoneNumber } : {}
  })
}

interface Limits {
  /** The greatest length of the message. */
  readonly maxLength: number
  readonly maxAmount?: number | undefined
}

const { mandatoryHelper: needed } = validators

export const phoneRules = (
  texts: 'phone' | 'fps',
  { maxLength, maxAmount }: Limits,
  state: RootState,
): FieldValidationRules => [
  {
    fieldId: 'phoneNumber',
    validations: [
      needed(`payments/${texts}/phoneNumberEmpty`),
      { handler: validators.phoneNumber, message: `payments/${texts}/phoneNumberInvalid` },
    ],
  },
  {
    fieldId: 'amountFrom',
    validations: [
      needed('payments/amountEmpty'),
      { handler: validators.amount, message: 'payments/amountInvalid', scale: scaleOf(state) },
      {
        handler: maxAmount !== undefined && validators.maxAmount,
        max: maxAmount,
        message: [
          'payments/fps/error/MaxLimitExceeded/message',
          inlineAmount(maxAmount, { currencyIso: rouble, softScale: true }),
        ],
      },
    ],
  },
  {
    fieldId: 'description',
    validations: [
      { handler: validators.maxStringLength, max: maxLength, message: ['payments/maxLength', maxLength] },
      { handler: validators.notOnlySpaces },
    ],
  },
]
