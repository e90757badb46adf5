/*
 * Shows the form that repays a credit from one of the customer's products. The page binds a form
 * kept under the credit's id, and `RepaymentFields` reads its values together with the bank's
 * settings to decide which fields appear, which are locked and whether sending is possible.
 * `startRepayment` runs when the fields mount, and submitted values go to `payCredit`. The limit,
 * the fixed sum and the target account are worked out anew on each render, so the fields follow
 * changes in the store.
 */
import { useLayoutEffect } from 'react'
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { BoundForm } from '@/forms/state/BoundForm'
import { check } from '@/forms/validation/check'
import { accountNumber, required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { digits } from '@/i18n/masks/letters'
import { accountGroups } from '@/i18n/masks/products'
import { endOfNumber, getProductTitle } from '@/products/helpers/productTexts'
import { ProductNeeded } from '@/products/pickers/ProductNeeded'
import { SourcePicker } from '@/products/pickers/SourcePicker'
import { RequireData } from '@/ui/data/RequireData'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { amountCheck } from './amountCheck'
import { creditRepaymentForm, isTargetOf, payCredit, paymentLimit, startRepayment } from './creditRepayment'
import { contextOf, getRecommendSum } from './creditRepaymentAmounts'
import { hostsOf, RepaymentFrame } from './RepaymentFrame'
import { CreditFact, NextPaymentNote, Notes, SumNote } from './RepaymentNotes'
import { repaymentSources, sourceData } from './repaymentSources'
import type { RepaymentProps } from './sendRepayment'

const { fields } = creditRepaymentForm
/**
 * Built once, as it depends on no props. The check of the amount is built while rendering because
 * it needs the current limit and source.
 */
const isAccount = check({ handler: required }, { handler: accountNumber })

function RepaymentFields(props: RepaymentProps) {
  const { product: credit, formData, isOnRoute } = props
  // `shallowEqual` compares the members, so a new object with the same members causes no render.
  const context = useSelector(state => contextOf(credit, state), shallowEqual)
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  const { account, amount, source } = useSelector(creditRepaymentForm.of(credit.id).values)
  const products = useSelector(state => repaymentSources(state, credit, 'canCreditRepayment'), shallowEqual)
  const { amountAutoFill, canEditAmount, repaymentAccountType } = context.configs.creditRepayment ?? {}

  // biome-ignore lint/correctness/useExhaustiveDependencies: when the form opens
  useLayoutEffect(() => startRepayment(props), [])

  // The customer can't change this sum, so a value from another day or device is replaced.
  const recommended = getRecommendSum(context)
  // Without settings for repayment this is false and the amount stays editable.
  const isLocked = amountAutoFill === true && !canEditAmount
  // Values handed over in `formData` are kept, so the recommended sum doesn't replace them.
  const fixed = isLocked && !formData ? recommended : undefined
  // Effects run in the order of their declaration, so on opening this one follows `startRepayment`
  // and the fixed sum prevails. Comparing with `amount` stops the repetition: once the form holds
  // the fixed sum, nothing is filled. A layout effect does this before the browser paints.
  useLayoutEffect(() => {
    if (fixed !== undefined && amount !== fixed) creditRepaymentForm.of(credit.id).fill({ amount: fixed })
  }, [credit.id, fixed, amount])

  const isTarget = isTargetOf(context, account)
  // A source that is also the target stays in the list but is marked invalid. The mark goes on a
  // copy, because the record belongs to the store.
  const sources = products.map(product => (isTarget(product) ? { ...product, valid: false } : product))
  const limit = paymentLimit(context)
  // A limit or fixed sum of zero or less leaves nothing to pay, and an absent one is skipped. With
  // a limit of 0 the amount field is hidden and the button disabled, even if the fixed sum is 100.
  // A recommended sum that isn't fixed has no such effect.
  const isCovered = [limit, fixed].some(sum => sum !== undefined && compareAmounts(sum, 0) <= 0)
  // Set if each source is the target itself, so no transfer is possible. With sources A and B and
  // only A as the target it stays undefined. `every` also holds for an empty list, but then there
  // is no first product and `ProductNeeded` takes over.
  const [only] = products.every(isTarget) ? products : []

  return (
    <RepaymentFrame
      title="credits/creditRepayment"
      isOnRoute={isOnRoute}
      isImpossible={isCovered || only !== undefined}
    >
      <ProductNeeded product={products.length === 0 ? 'credit' : undefined} currency={credit.currencyIsoCode} />
      <CreditFact label="earlyRepayment/contractNumber" value={credit.contractNumber} />
      <SourcePicker
        name={fields.source}
        visible={!only}
        pickerId={PICKER_NAME.CREDIT_REPAYMENT}
        labelText="earlyRepayment/transferFrom"
        pickText="earlyRepayment/selectProduct"
        emptyText="earlyRepayment/noProducts"
        items={sources}
        validate={id =>
          products.some(one => one.id === id && isTarget(one)) ? 'creditRepayment/sourceIsTarget' : undefined
        }
        withStatus
        required
      />
      <Notes>
        {only && (
          <p>
            <Text k="creditRepayment/takenFrom" args={[`${getProductTitle(only)} ${endOfNumber(only)}`]} />
          </p>
        )}
        <NextPaymentNote credit={credit} />
        <SumNote k="creditRepayment/paymentRest" credit={credit} sum={credit.repaymentAccountRest} />
        <SumNote k="creditRepayment/overdueSum" credit={credit} sum={credit.overdueSum} />
        <SumNote k="creditRepayment/recommendedSum" credit={credit} sum={recommended} />
      </Notes>
      <InputField
        name={fields.account}
        visible={repaymentAccountType === 'CLIENT'}
        labelText="creditRepayment/repaymentAccount"
        placeholderText="creditRepayment/typeRepaymentAccount"
        mask={accountGroups}
        normalizer={digits}
        validate={isAccount}
        digitsOnly
        required
      />
      <Notes>
        {isCovered && (
          <p>
            <Text k="creditRepayment/amountAlreadyExists" />
          </p>
        )}
      </Notes>
      <CurrencyAmountInput
        name={fields.amount}
        visible={!isCovered && !only}
        labelText="common/amount"
        placeholderText="earlyRepayment/typeAmount"
        currencies={currencies}
        amountCurrency={credit.currencyIsoCode}
        rightIcon={credit.currencyIsoCode}
        readOnly={isLocked}
        validate={amountCheck(
          credit,
          currencies,
          limit,
          products.find(({ id }) => id === source),
        )}
        required
      />
    </RepaymentFrame>
  )
}

/** Pays money to the account from which the bank takes the credit's payments. */
export const CreditRepaymentPage = (props: RepaymentProps) => (
  <RequireData optional={sourceData}>
    <BoundForm
      form={creditRepaymentForm.of(props.product.id)}
      className={props.isOnRoute ? 'ryx-page' : undefined}
      onSubmit={values => payCredit(props, values)}
    >
      <RepaymentFields {...props} />
    </BoundForm>
  </RequireData>
)

/**
 * Called once for the module, so the three components keep their identity. Creating them during a
 * render would remount the form each time.
 */
export const {
  InWindow: CreditRepaymentInWindow,
  OnRoute: CreditRepaymentRoute,
  InOperation: CreditRepaymentInOperation,
} = hostsOf(CreditRepaymentPage)
