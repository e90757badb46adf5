/*
 * Renders the lower half of the budget payment: sum, payer, purpose and VAT. What is shown depends
 * on two sources, the budget record with its charge, bill and flags, and the form's current
 * values, both followed through selectors. The purpose field comes first or near the end depending
 * on beginsWithSum. Paying for another person replaces the plain payer field by a block of its
 * own.
 */
import { compareAmounts, parseAmount } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { type ChargeRecord, dueSumOf, fullSumOf, hasDiscount, inRoubles } from '@/documents/charges/chargeRecords'
import { discountText } from '@/documents/fields/discountText'
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { LabelField } from '@/forms/frame/LabelField'
import { localize, Text } from '@/i18n/localize'
import { unifiedFormat, upperCase } from '@/i18n/masks/letters'
import { maskTemplates } from '@/i18n/masks/templates'
import { FpsAgreementSwitcher } from '@/payments/fpsConsent/FpsAgreementSwitcher'
import { ZkuPaymentFields } from '@/payments/housing/ZkuFieldsBlock'
import { canPayForOtherPerson } from '@/payments/roubles/budgetIndicators'
import { CommissionLine, RoubleAmountField } from '@/payments/roubles/roubleFields'
import { VatSelector } from '@/payments/vat/VatSelector'
import { BlockHeaderTitle } from '@/ui/blocks/HeaderBlock'
import { followPayForOther } from './budgetChanges'
import { selectVatId } from './budgetRules'
import { beginsWithSum, isOrganisation } from './budgetSelectors'
import { type BudgetValues, budgetForm, isStatus26, selectBudget } from './budgetSlice'
import { paymentBudget as page } from './paymentBudget'

const { fields } = budgetForm
/**
 * Tells the housing fields under which names this form keeps the bank details, for instance the
 * KPP in `field103`.
 */
const fieldMap = { inn: 'toInn', bic: 'toBic', kpp: 'field103', account: 'toAccount' }

/**
 * Follows one value derived from the form and the state. The reader should return a plain value: a
 * new object on each call would look like a change after every store update. The comma in
 * `<Result,>` keeps the TSX parser from taking it for a tag.
 */
const useValue = <Result,>(read: (values: Partial<BudgetValues>, state: RootState) => Result) =>
  useSelector(state => read(budgetForm.values(state), state))

function ChargeSums({ charge }: { readonly charge: ChargeRecord }) {
  const { totalAmount, amountToPay } = charge
  // Keyed by the result of comparing the sum to pay with zero. A sum of -50 gives -1 and the
  // overpayment hint, 0 gives the zero hint, and 300 gives 1 and no hint. If the charge has no
  // `amountToPay`, the full sum is shown without a hint.
  const tips = {
    '-1': 'payments/budget/amountToPayOverpayHint',
    0: 'payments/budget/amountToPayZeroHint',
    1: undefined,
  } as const
  return (
    <>
      <LabelField
        labelHeading="taxes/detailFields/accrualAmount"
        labelText={<span>{inRoubles(totalAmount)}</span>}
        visible
      />
      <LabelField
        labelHeading="taxes/detailFields/amount"
        labelText={<span>{inRoubles(amountToPay ?? fullSumOf(charge))}</span>}
        tipText={amountToPay === undefined ? undefined : tips[compareAmounts(amountToPay, 0)]}
        visible
      />
    </>
  )
}

/** Another sum than the proposed one has no discount to tell of. */
function discountTip(charge: ChargeRecord | undefined, isRefused: boolean | undefined, amount: string | undefined) {
  // The order matters, because a refused discount is told whatever sum is typed. With a full sum
  // of 1000 and 500 due, a refusal names 1000; otherwise 500 brings the discount text and 600
  // brings nothing.
  if (!charge || !hasDiscount(charge)) return undefined
  if (isRefused) return localize('payments/budget/amountToPayWithoutDiscountTip', inRoubles(fullSumOf(charge)))
  // The form keeps the amount as text, so it is parsed first; comparing the strings would treat
  // different spellings of one sum as different sums.
  if (compareAmounts(parseAmount(amount), dueSumOf(charge)) !== 0) return undefined
  return discountText(charge.discountType, charge.discountSize, charge.discountDate)
}

/**
 * Used in two places that exclude each other: beside a bill when the customer pays for themselves,
 * and inside the other person's block. The form's single `payer` field is therefore not rendered
 * twice.
 */
function PayerField() {
  const readOnly = useSelector(state => selectBudget(state).isPayerFixed)
  return (
    <InputField
      name={fields.payer}
      labelText="payments/budget/payer"
      placeholderText="payments/budget/typePayer"
      tipText="payments/budget/payerTip"
      maxLength={160}
      normalizer={unifiedFormat}
      readOnly={readOnly}
      required
    />
  )
}

function OtherPerson({ isFps }: { readonly isFps: boolean }) {
  // With this status the payer's name is asked for through the `payer` field at the end of the
  // block, and `payerName` is hidden.
  const isDebtor = useValue(isStatus26)
  // The INN length that tells organisations (10) from people (12). It also ends the text keys, as
  // in "payerName10", so both endings need their texts. At 10, `field102` is shown and required
  // even if the property type is "FL"; at 12 it is optional, and hidden for "FL".
  const length = useValue(values => (isOrganisation(values) ? 10 : 12))
  return (
    <>
      <BlockHeaderTitle>
        <Text k="payments/budget/otherPersonData" />
      </BlockHeaderTitle>
      <InputField
        name={fields.payerInn}
        labelText="payments/budget/payerInn"
        placeholderText="payments/budget/typePayerInn"
        mask={maskTemplates.inn12}
        readOnly={isFps}
        required
      />
      <InputField
        name={fields.payerName}
        labelText={`payments/budget/payerName${length}`}
        placeholderText={`payments/budget/typePayerName${length}`}
        maxLength={160}
        normalizer={unifiedFormat}
        visible={!isDebtor}
        required
      />
      <InputField
        name={fields.field102}
        labelText="payments/budget/payerKpp"
        placeholderText="payments/budget/typePayerKpp"
        mask={maskTemplates.kpp}
        normalizer={upperCase}
        visible={useValue(({ payerPropertyType }) => payerPropertyType !== 'FL') || length === 10}
        readOnly={isFps}
        required={length === 10}
      />
      {isDebtor && <PayerField />}
    </>
  )
}

/** The sum, the payer and the purpose. What came filled in begins with what it is for. */
export function BudgetSumFields() {
  // `isFps` gets a default because OtherPerson and the `visible` prop take a plain boolean, while
  // the record may lack the flag.
  const { charge, bill, isFps = false, isDiscountRefused } = useSelector(selectBudget)
  const isFilledIn = useSelector(beginsWithSum)
  const vatId = useSelector(selectVatId)
  const amount = useValue(values => values.amount)
  const mayPayForOther = useValue(canPayForOtherPerson)
  // A switch left on in the form has no effect once paying for others is no longer possible. The
  // hook must stay to the left of `&&`: on the right it would be skipped whenever `mayPayForOther`
  // is false, and the order of hooks would change between renders.
  const isForOther = useValue(({ payForOther }) => payForOther === true) && mayPayForOther
  // Built once and placed at one of two spots below, so that both share the same props. Exactly
  // one of the `isFilledIn` conditions holds, which keeps the field from appearing twice or not at
  // all.
  const purpose = (
    <InputField
      name={fields.description}
      labelText="payments/description/required"
      placeholderText="payments/typeDescription"
      tipText={isForOther ? 'payments/budget/descriptionTip' : undefined}
      normalizer={unifiedFormat}
      multiline
      required
    />
  )
  // The discount check uses `? :` because `&&` would print a size of 0 on the page. The switch is
  // hidden for FPS payments, yet the other person's block can still show there, with its INN and
  // KPP read-only.
  return (
    <>
      {isFilledIn && purpose}
      {charge?.discountSize ? <ChargeSums charge={charge} /> : null}
      <RoubleAmountField
        page={page}
        labelText="common/amountNew"
        tipText={discountTip(charge, isDiscountRefused, amount)}
      />
      {bill && !isForOther && <PayerField />}
      <CommissionLine page={page} />
      <ZkuPaymentFields pageId={page.id} form={budgetForm} vatId={vatId} fieldMap={fieldMap} bill={bill} />
      {mayPayForOther && !isFps && (
        <SwitchField name={fields.payForOther} labelText="payments/budget/anotherPerson" onSwitch={followPayForOther} />
      )}
      {isForOther && <OtherPerson isFps={isFps} />}
      <InputField name={fields.legalAct} labelText="payments/budget/legalAct" visible={isFps} readOnly />
      <VatSelector form={budgetForm} vatId={vatId} showsSum />
      {!isFilledIn && purpose}
      {isFps && <FpsAgreementSwitcher pageHeader="payments/budget/header" />}
    </>
  )
}
