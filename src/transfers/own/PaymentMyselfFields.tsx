/*
 * Draws the two product pickers and the amount of a transfer between the customer's own products,
 * with the rate's failure and the cost below them. Each change of the form's values sets off
 * `checkRate`, whose answer comes back through the store as `rate` and feeds the amount field and
 * the sums. Picking a product goes through `pickSource` or `pickTarget`, which may change other
 * fields too. The amount is checked against the balance of the source, first by itself and then
 * together with the fee.
 */
import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, parseAmount } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { TransferCommission } from '@/documents/documentRecords'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import type { FieldCheck } from '@/forms/state/liveForm'
import { asText } from '@/forms/state/useField'
import { check } from '@/forms/validation/check'
import { amount as isAmount, required } from '@/forms/validation/validators'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { getProductBalance } from '@/products/helpers/productTexts'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { SourcePicker } from '@/products/pickers/SourcePicker'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { checkRate, forgetRate } from './exchangeRate'
import { PaymentMyselfCost, RateFailure } from './PaymentMyselfCost'
import { paymentMyselfSelectors, selectSource, selectTarget } from './paymentMyselfSelectors'
import { paymentMyselfActions, paymentMyselfForm } from './paymentMyselfSlice'
import { findOwnProduct, paymentMyselfSums, totalWithFee } from './paymentMyselfSums'
import { pickSource, pickTarget } from './pickProduct'

const { fields } = paymentMyselfForm

const checkSource = check({ handler: required, message: 'payments/sourceEmpty' })
const checkTarget = check({ handler: required, message: 'payments/myself/receiverEmpty' })

/**
 * The fee is bound when the check is made, while the products and the rate are read from the store
 * each time the check runs.
 */
const checkAmount =
  (commission: TransferCommission | null): FieldCheck =>
  (value, values) => {
    const state = getState()
    // The value under check takes the place of `values.amount`, so the sums are those of what is
    // being checked.
    const transfer = paymentMyselfSums({ ...values, amount: asText(value) }, state)
    const balance = getProductBalance(findOwnProduct(state, values.from), true)
    // Until the target is chosen the sum is in the currency of the source.
    const needed = transfer ? transfer.sums?.amountFrom : parseAmount(value)
    // With a balance of 1429.00, an amount of 1429.01 stops here. The comparison is skipped if the
    // balance is an empty text, or if `needed` is undefined because the sums can't be computed
    // yet.
    if (needed !== undefined && balance !== '' && compareAmounts(needed, balance) > 0) {
      return 'earlyRepayment/doNotEnought'
    }
    // Has to come after the check without the fee, so that the fee is blamed only when the sum
    // alone would fit. With a balance of 1429.00 and a fee of 429, 1000 passes and 1000.01 fails
    // here. A total that can't be told is no reason to refuse.
    const total = totalWithFee(values, commission, state)
    if (total !== undefined && balance !== '' && compareAmounts(total, balance) > 0) {
      return 'payments/myself/notEnoughWithFee'
    }
    // The number of decimals depends on the currency in which the amount is entered, and that may
    // be the target's.
    const scale = getCurrencyScale(transfer?.currency, selectData(dataIds.CURRENCIES)(state))
    return check(
      { handler: required, message: 'payments/amountEmpty' },
      { handler: isAmount, message: 'payments/amountInvalid', scale },
    )(value, values)
  }

const selectAmountCurrency = (state: RootState) => paymentMyselfSums(paymentMyselfForm.values(state), state)?.currency

/** The source, the target and the sum. */
export function PaymentMyselfFields() {
  const sources = useSelector(paymentMyselfSelectors.sources)
  const targets = useSelector(paymentMyselfSelectors.targets)
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  const rate = useSelector(({ payments }) => payments.paymentMyself.rate)
  const values = useSelector(state => paymentMyselfForm.values(state))
  const currency = useSelector(selectAmountCurrency)
  const commission = useSelector(({ payments }) => payments.paymentMyself.commission)
  // The handlers below get the products of the last render together with the newly picked id.
  // `pickSource` needs the former source to let two products change places: with a transfer from
  // `current` to `card`, picking `card` as the source turns it into one from `card` to `current`.
  const source = useSelector(selectSource)
  const target = useSelector(selectTarget)

  // biome-ignore lint/correctness/useExhaustiveDependencies: the rate may have changed since the last letter
  useEffect(checkRate, [values])
  // The effect does nothing at first and only returns `forgetRate` as its cleanup, so a question
  // still open is cancelled when the fields leave the screen.
  useEffect(() => forgetRate, [])

  // `checkAmount(commission)` is made anew at each render, so the amount is checked with the
  // latest fee. Without a source, the icon falls back to the currency stored in the form, and
  // `clearTarget` gets an empty currency.
  return (
    <>
      <SourcePicker
        name={fields.from}
        pickerId={PICKER_NAME.MYSELF_SOURCE}
        labelText="payments/sourceNew"
        pickText="payments/selectSource"
        headerText="payments/fromCard"
        emptyText="payments/noSources"
        items={sources}
        validate={checkSource}
        onPick={id => pickSource(id, source)}
        onClear={paymentMyselfActions.clearSource}
        required
      />
      <ProductPicker
        name={fields.to}
        pickerId={PICKER_NAME.MYSELF_TARGET}
        labelText="payments/receiverNew"
        pickText="payments/myself/receiverSelect"
        headerText="payments/receiverCardNew"
        emptyText="payments/myself/noReceivers"
        items={targets}
        itemsMap={productItemsMap}
        validate={checkTarget}
        onPick={id => pickTarget(id, target)}
        onClear={() => paymentMyselfActions.clearTarget(source?.currencyIsoCode ?? '')}
        required
      />
      <CurrencyAmountInput
        name={fields.amount}
        labelText="common/amount"
        placeholderText="common/enterAmount"
        currencies={currencies}
        amountCurrency={currency}
        amountSourceCurrency={source?.currencyIsoCode}
        amountTargetCurrency={target?.currencyIsoCode}
        rightIcon={source?.currencyIsoCode ?? asText(values.amountCurrency)}
        rate={rate}
        validate={checkAmount(commission)}
        onChangeAmountCurrency={paymentMyselfActions.setAmountCurrency}
        required
      />
      <RateFailure />
      <PaymentMyselfCost />
    </>
  )
}
