import { createActionReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'
import type { TransferCommission } from '@/documents/documentRecords'
import type { FormPlugin, FormState, FormValues } from '@/forms/state/formSlice'
import type { ExchangeRate } from '@/i18n/money/conversion'
import { formHandlers, pageActionTypes, pageHandlers, paymentPageActions, withValues } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'

export interface PaymentMyselfState {
  readonly commission: TransferCommission | null
  /** Null where the bank has none for the two currencies, nothing while it isn't known. */
  readonly rate?: ExchangeRate | null | undefined
}

export const paymentMyselfActionTypes = {
  ...pageActionTypes('PAYMENT_MYSELF'),
  PICK_SOURCE: 'PAYMENT_MYSELF.PICK_SOURCE',
  PICK_TARGET: 'PAYMENT_MYSELF.PICK_TARGET',
  CLEAR_TARGET: 'PAYMENT_MYSELF.CLEAR_TARGET',
  SET_AMOUNT_CURRENCY: 'PAYMENT_MYSELF.SET_AMOUNT_CURRENCY',
  FETCH_RATE_SUCCESS: 'PAYMENT_MYSELF.FETCH_RATE_SUCCESS',
  FETCH_RATE_FAILURE: 'PAYMENT_MYSELF.FETCH_RATE_FAILURE',
  CLEAR_RATE: 'PAYMENT_MYSELF.CLEAR_RATE',
} as const
const types = paymentMyselfActionTypes

interface Side {
  readonly id?: string
  readonly currencyIsoCode?: string | undefined
}

interface PickedSource {
  readonly source: Side
  readonly target?: Side | undefined
  /** The sum is the least payment that the chosen credit card asks for. */
  readonly substitutionAmount?: boolean
}

interface PickedTarget {
  readonly source?: Side | undefined
  readonly target: Side & { readonly amount?: unknown }
  readonly substitutionAmount?: boolean
}

interface RateAnswer {
  readonly list?: readonly ExchangeRate[]
}

export const paymentMyselfActions = {
  ...paymentPageActions(types),
  pickSource: (params: PickedSource) => dispatch({ type: types.PICK_SOURCE, params }),
  pickTarget: (params: PickedTarget) => dispatch({ type: types.PICK_TARGET, params }),
  clearTarget: (amountCurrency?: string) => dispatch({ type: types.CLEAR_TARGET, amountCurrency }),
  setAmountCurrency: (currency: string) => dispatch({ type: types.SET_AMOUNT_CURRENCY, currency }),
  /** What the bank answers to the question for the rate; nothing where it gives none. */
  setRate: (response: RateAnswer | undefined) =>
    dispatch(response ? { type: types.FETCH_RATE_SUCCESS, response } : { type: types.FETCH_RATE_FAILURE }),
  clearRate: () => dispatch({ type: types.CLEAR_RATE }),
}

const initial: PaymentMyselfState = { commission: null }
const withRate = (page: PaymentMyselfState, rate: PaymentMyselfState['rate']) =>
  page.rate === rate ? page : { ...page, rate }

export const paymentMyselfReducer = createActionReducer<PaymentMyselfState>(initial, {
  ...pageHandlers(types, initial),
  [types.FETCH_RATE_SUCCESS]: (page, { response }: { readonly response: RateAnswer }) =>
    withRate(page, response.list?.[0] ?? null),
  [types.FETCH_RATE_FAILURE]: page => withRate(page, null),
  [types.CLEAR_RATE]: page => withRate(page, undefined),
})

const initialValues: FormValues = { templateName: '', from: '', to: '', amount: '', amountCurrency: null }

/** In which currency the sum stands once the target is chosen. */
function currencyAfterTarget(current: unknown, { source, target, substitutionAmount }: PickedTarget): unknown {
  if (target.currencyIsoCode === current) return current
  if (substitutionAmount) return target.currencyIsoCode
  return source ? source.currencyIsoCode : current
}

const form = formHandlers({ pageId: paymentPages.MYSELF_PAGE, types, initial: initialValues })

export const paymentMyselfFormPlugin: FormPlugin = createActionReducer<FormState>(
  { initial: initialValues, values: initialValues },
  {
    ...form,
    [types.CLEAR_SOURCE]: record => withValues(record, { from: '', amountCurrency: null }),
    [types.PICK_SOURCE]: (record, { params }: { readonly params: PickedSource }) =>
      withValues(record, {
        amountCurrency: (params.substitutionAmount ? params.target : params.source)?.currencyIsoCode,
      }),
    [types.PICK_TARGET]: (record, { params }: { readonly params: PickedTarget }) =>
      withValues(record, {
        amountCurrency: currencyAfterTarget(record.values?.amountCurrency, params),
        amount: params.target.amount,
      }),
    [types.CLEAR_TARGET]: (record, { amountCurrency }: { readonly amountCurrency?: string }) =>
      withValues(record, { amountCurrency, to: '' }),
    [types.SET_AMOUNT_CURRENCY]: (record, { currency }: { readonly currency: string }) =>
      withValues(record, { amountCurrency: currency }),
  },
)
