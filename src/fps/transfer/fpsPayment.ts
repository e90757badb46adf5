/*
 * Holds the common part of a payment page, to be spread into a full definition, and turns form
 * values into the common part of a request. Limits, sources and the recipient are read from the
 * state passed in at each call, so they follow the current user and configs.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { unmaskPhoneNumber } from '@/i18n/masks/phones'
import { carriedConsent } from '@/payments/fpsConsent/fpsAgreement'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { phoneData, phoneRules } from '@/payments/phone/byPhone'
import { sourcesThat } from '@/payments/roubles/roubleTransfers'
import { sendIndicatorsData } from '../sendIndicatorsData'
import { type FpsValues, fpsForm, paymentFpsActions, selectRecipient } from './paymentFpsSlice'

// What a transfer by phone number and a payment to a shop have in common.

const longestMessage = 140

function maxAmountOf(state: RootState): number | undefined {
  // Undefined means no maximum, both for a user who may exceed the limit and for configs without
  // one. With 1000 in the configs, other users get 1000.
  const isUnlimited = selectData(dataIds.USER)(state).actions?.canTransferFpsAboveLimit
  return isUnlimited ? undefined : selectData(dataIds.CONFIGS)(state).commonTransfer?.amountLimitSendInn
}

export const fpsPayment = {
  form: fpsForm,
  actions: paymentFpsActions,
  data: [...phoneData, dataIds.INCOME_TYPES, dataIds.OFFERS, dataIds.FPS_FREQUENT_BANKS],
  getSources: sourcesThat('canFpsTransferFrom'),
  sourceChoice: 'account',
  getRules: (_, state) => phoneRules('fps', { maxLength: longestMessage, maxAmount: maxAmountOf(state) }, state),
  // The document is handed on unchanged once the indicators are sent. If sending them fails, this
  // promise fails too.
  complete: document => sendIndicatorsData().then(() => document),
} satisfies Partial<PaymentPage<FpsValues>>

/**
 * Empty texts become undefined, and the sum goes under two names: '700' is sent as both `amount`
 * and `amountFrom`. Without a known recipient `awId` is null.
 */
export function fpsPaymentData(values: Partial<FpsValues>, state: RootState) {
  const amount = values.amountFrom || undefined
  return {
    from: values.from,
    amount,
    amountFrom: amount,
    toCurrencyIsoCode: values.toCurrencyIsoCode,
    qrCode: values.qrCode,
    inn: values.inn,
    phoneNumber: unmaskPhoneNumber(values.phoneNumber),
    awId: selectRecipient(state)?.awId ?? null,
    incomeTypeId: values.incomeTypeId || undefined,
    fpsAgreement: carriedConsent(values, state),
  }
}
