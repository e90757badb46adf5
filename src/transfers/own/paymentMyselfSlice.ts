import { compareAmounts, parseAmount } from '@/core/money'
import { command, declareSlice } from '@/core/store/slice'
import type { Fee } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import type { ExchangeRate } from '@/i18n/money/conversion'
import { type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'
import { transfersState } from '../startingState'

export interface PaymentMyselfValues extends PaymentValues {
  readonly to: string
  /** The sum that was proposed for the target: a card's least payment, or an instalment. It leaves with the target. */
  readonly amountOfTarget: string
  /** For a transfer that provides a credit's next instalment: the credit, its account and the purpose. */
  readonly creditId: string
  readonly creditRepaymentId: string
  readonly description: string
}

export const paymentMyselfForm = declareForm<PaymentMyselfValues>('PaymentMyselfPage', { keeps: 'draft' })

export interface PaymentMyselfState extends Fee {
  /** Null if the bank has no rate for the two currencies, undefined while it isn't known. */
  readonly rate?: ExchangeRate | null | undefined
  /** The bank couldn't be asked for the rate. */
  readonly hasRateFailed?: boolean
}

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
  readonly target: Side & { readonly amount?: string | undefined }
  readonly substitutionAmount?: boolean
}

const prefix = 'PAYMENT_MYSELF.'

const withRate = (page: PaymentMyselfState, rate: PaymentMyselfState['rate'], hasRateFailed = false) =>
  page.rate === rate && (page.hasRateFailed ?? false) === hasRateFailed ? page : { ...page, rate, hasRateFailed }

export const paymentMyselfActions = {
  ...paymentPageActions({
    id: paymentPages.MYSELF_PAGE,
    prefix,
    record: 'paymentMyself',
    emptyRecord: transfersState.payments.paymentMyself,
    form: paymentMyselfForm,
    initialValues: { templateName: '', from: '', to: '', amount: '', amountCurrency: null },
  }),
  ...declareSlice('payments.paymentMyself', prefix, {
    fetchRate: {
      success: (page, { list }: { readonly list?: readonly ExchangeRate[] }) => withRate(page, list?.[0] ?? null),
      failure: page => withRate(page, undefined, true),
    },
    clearRate: page => withRate(page, undefined),
  }),
  pickSource: command<PickedSource>(`${prefix}PICK_SOURCE`),
  pickTarget: command<PickedTarget>(`${prefix}PICK_TARGET`),
  /** Names the currency of the sum from then on. */
  clearTarget: command<string | undefined>(`${prefix}CLEAR_TARGET`),
  setAmountCurrency: command<string>(`${prefix}SET_AMOUNT_CURRENCY`),
}

/** The currency of the sum once the target is chosen. */
function currencyAfterTarget(current: string | null | undefined, { source, target, substitutionAmount }: PickedTarget) {
  if (target.currencyIsoCode === current) return current
  if (substitutionAmount) return target.currencyIsoCode
  return source ? source.currencyIsoCode : current
}

/** The sum without one that came with the target. */
export function sumOfCustomer({ amount = '', amountOfTarget }: Partial<PaymentMyselfValues>): string {
  const isOfTarget = Boolean(amountOfTarget) && compareAmounts(parseAmount(amount), amountOfTarget) === 0
  return isOfTarget ? '' : amount
}

const { clearSource, pickSource, pickTarget, clearTarget, setAmountCurrency } = paymentMyselfActions

paymentMyselfForm.handle(clearSource, () => ({ amountCurrency: null }))
paymentMyselfForm.handle(pickSource, (_, { source, target, substitutionAmount }) => ({
  amountCurrency: (substitutionAmount ? target : source)?.currencyIsoCode,
}))
paymentMyselfForm.handle(pickTarget, ({ amountCurrency }, picked) => ({
  amountCurrency: currencyAfterTarget(amountCurrency, picked),
  amount: picked.target.amount,
  amountOfTarget: picked.substitutionAmount ? picked.target.amount : '',
}))
paymentMyselfForm.handle(clearTarget, (values, amountCurrency) => ({
  amountCurrency,
  to: '',
  amount: sumOfCustomer(values),
  amountOfTarget: '',
}))
paymentMyselfForm.handle(setAmountCurrency, (_, amountCurrency) => ({ amountCurrency }))
