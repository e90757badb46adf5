/*
 * Draws the form for a transfer to a brokerage account: a source, a target and an amount that can
 * be stated in the currency of either side. The pickers take their lists from the selectors, which
 * mark each item by whether it fits the choice on the other side, so a pick in one list changes
 * the marks in the other. Picks and clears also call currency actions; the slice turns these into
 * form values, which return here through the store. PaymentPageBase receives the definition that
 * holds the rest of the payment.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import type { FieldCheck } from '@/forms/state/liveForm'
import { asText } from '@/forms/state/useField'
import { check } from '@/forms/validation/check'
import { amount as isAmount, required } from '@/forms/validation/validators'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import { productItemsMap, sourceItemsMap } from '@/products/pickers/itemsMaps'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { brokerageReplenish } from './brokerageReplenish'
import { brokerageReplenishSelectors as selectors } from './brokerageReplenishSelectors'
import { brokerageReplenishActions as actions, brokerageReplenishForm as form } from './brokerageReplenishSlice'

const checkSource = check({ handler: required, message: 'payments/sourceEmpty' })
const checkTarget = check({ handler: required, message: 'brokerage/receiverEmpty' })

/**
 * The permitted scale depends on the currency that the amount is in, so the check is built anew at
 * each validation from the current form values and the currency list in the store. Built once at
 * module level, it would keep the scale of a single currency.
 */
const checkAmount: FieldCheck = (value, values) => {
  const scale = getCurrencyScale(asText(values.amountCurrency), selectData(dataIds.CURRENCIES)(getState()))
  return check(
    { handler: required, message: 'brokerage/amountEmpty' },
    { handler: isAmount, message: 'brokerage/amountInvalid', scale },
  )(value, values)
}

function ReplenishFields() {
  const sources = useSelector(selectors.sources)
  const targets = useSelector(selectors.targets)
  const source = useSelector(selectors.source)
  const target = useSelector(selectors.target)
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  // Held in the form apart from the products, because the customer can switch it between the two
  // sides. It is null once the source has been cleared.
  const amountCurrency = useSelector(state => form.values(state).amountCurrency)
  // When either side changes, the amount is in the source's currency again.
  const followSource = (id: unknown) =>
    actions.setAmountCurrency(sources.find(one => one.id === id)?.currencyIsoCode ?? null)

  // The target's picker hands the source's id to followSource, on a pick as well as on a clear, so
  // a new target doesn't bring its own currency along. With a source in RUR and the amount in the
  // old target's USD, the amount returns to RUR; with no source the currency becomes null. The
  // icon beside the amount falls back to the target's currency while no source is chosen.
  return (
    <>
      <ProductPicker
        name={form.fields.from}
        pickerId={PICKER_NAME.BROKERAGE_REPLENISH_SOURCE}
        labelText="payments/sourceNew"
        pickText="payments/selectSource"
        emptyText="payments/noSources"
        items={sources}
        itemsMap={sourceItemsMap}
        validate={checkSource}
        onPick={followSource}
        onClear={actions.clearSource}
        required
      />
      <ProductPicker
        name={form.fields.to}
        pickerId={PICKER_NAME.BROKERAGE_REPLENISH_TARGET}
        labelText="brokerage/receiver"
        pickText="brokerage/receiverSelect"
        emptyText="brokerage/noReceivers"
        items={targets}
        itemsMap={productItemsMap}
        validate={checkTarget}
        onPick={() => followSource(source?.id)}
        onClear={() => followSource(source?.id)}
        required
      />
      <CurrencyAmountInput
        name={form.fields.amount}
        labelText="common/amount"
        placeholderText="common/enterAmount"
        currencies={currencies}
        amountCurrency={amountCurrency}
        amountSourceCurrency={source?.currencyIsoCode}
        amountTargetCurrency={target?.currencyIsoCode}
        rightIcon={source?.currencyIsoCode ?? target?.currencyIsoCode}
        validate={checkAmount}
        onChangeAmountCurrency={actions.setAmountCurrency}
        required
      />
    </>
  )
}

export const BrokerageReplenishPage = () => (
  <PaymentPageBase page={brokerageReplenish}>
    <ReplenishFields />
  </PaymentPageBase>
)
