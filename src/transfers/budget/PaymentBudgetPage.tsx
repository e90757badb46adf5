/*
 * Lays out the payment to the budget in one of two ways, chosen by beginsWithSum. Normally the
 * customer walks through four steps: source, recipient, bank, and codes with the sum. When the
 * requisites came filled in, the sum and the source stand first and the same step components are
 * folded away below. The fields share the values of budgetForm, and the handlers from
 * budgetChanges adjust whatever depends on a changed tag, BIC or account.
 */
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { TextPicker } from '@/forms/pickers/TextPicker'
import { localize } from '@/i18n/localize'
import { unifiedFormat, upperCase } from '@/i18n/masks/letters'
import { maskTemplates } from '@/i18n/masks/templates'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { ReceiptScanButton } from '@/payments/qr/QrScanButton'
import { SourceField } from '@/payments/roubles/roubleFields'
import { FoldedRequisites } from '@/payments/steps/FoldedRequisites'
import { getActiveCorrAccounts, hasMultipleCorrAccounts } from '@/products/banks/branchCorrAccounts'
import { Tips } from '@/ui/blocks/Tips'
import { stepsActions } from '@/ui/steps/stepsSlice'
import { accountInput, findBank, selectBanks } from '../bankDetails'
import { bankItemsMap, corrItemsMap, PayerInnField } from '../bankDetailsFields'
import { BudgetCodeFields } from './BudgetCodeFields'
import { BudgetSumFields } from './BudgetSumFields'
import { followTag, typeToAccount, typeToBic } from './budgetChanges'
import { beginsWithSum, getTags, isChargePayment, isPhasedFill } from './budgetSelectors'
import { budgetForm, selectBudget } from './budgetSlice'
import { paymentBudget as page } from './paymentBudget'
import { UinField } from './UinField'

const { fields } = budgetForm
/**
 * Created once outside the component, so each render passes the picker the same object.
 */
const tagItemsMap = { title: 'tag' } as const

function SourceStep() {
  // This step serves both layouts. The scan button and the tip belong to the stepped one, while
  // the picker of the kind has its own condition, isPhasedFill.
  const isFilledIn = useSelector(beginsWithSum)
  return (
    <>
      {!isFilledIn && <ReceiptScanButton kind="budget" />}
      <ProductPicker
        name={fields.tag}
        labelText="creditPays/paymentType"
        items={useSelector(getTags)}
        itemsMap={tagItemsMap}
        visible={useSelector(isPhasedFill)}
        onPick={followTag}
        onClear={followTag}
      />
      {!isFilledIn && <Tips text={localize('payments/budget/noCommission')} />}
      <SourceField page={page} onPick={() => stepsActions.setNextStep()} doNotCheckOneRequiredItem />
    </>
  )
}

function RecipientStep() {
  // Requisites of a charge payment are locked here, but the payer's INN field above them gets no
  // such lock.
  const readOnly = useSelector(isChargePayment)
  // The negation makes a missing payForOther count as the customer's own payment, so the field for
  // the own INN is on by default.
  const isOwn = useSelector(state => !budgetForm.values(state).payForOther)
  return (
    <>
      <PayerInnField page={page} name={fields.clientInn} labelText="payments/payerInn2" isOn={isOwn} required />
      <InputField
        name={fields.toInn}
        labelText="payments/receiverInn"
        placeholderText="payments/typeReceiverInn"
        mask={maskTemplates.inn12}
        readOnly={readOnly}
        required
      />
      <InputField
        name={fields.field103}
        labelText="payments/budget/receiverKpp"
        placeholderText="payments/budget/typeReceiverKpp"
        mask={maskTemplates.kpp}
        normalizer={upperCase}
        readOnly={readOnly}
        required
      />
      <InputField
        name={fields.toName}
        labelText="payments/budget/receiver"
        placeholderText="payments/budget/typeReceiver"
        maxLength={160}
        normalizer={unifiedFormat}
        multiline
        readOnly={readOnly}
        required
      />
    </>
  )
}

/**
 * The picker hands over an id, but the form is keyed by BIC. Going through typeToBic makes a
 * picked bank update its name, correspondent account and dependent requisites just as a typed BIC
 * does. An id that is not in the list gives an empty BIC. The list is read from the store at the
 * moment of the pick.
 */
const pickBank = (id: string | number) => typeToBic(selectBanks(getState()).find(bank => bank.id === id)?.bic ?? '')

function BankStep() {
  const isOfCharge = useSelector(isChargePayment)
  // Comparing with true gives a plain boolean even if the state holds no value.
  const isFps = useSelector(state => selectBudget(state).isFps === true)
  // The bank is found by the BIC in the form, not remembered from the picker, so a typed BIC also
  // brings the right correspondent accounts. The choice among them is offered and required only if
  // the bank has several and the payment is not marked isFps; otherwise the field just shows the
  // value.
  const bank = useSelector(state => findBank(budgetForm.values(state).toBic, state))
  return (
    <>
      <UinField />
      <InputField name={fields.billDate} labelText="payments/budget/billDate" visible={isFps} readOnly />
      <TextPicker
        name={fields.toBranchName}
        labelText="payments/budget/receiverBank"
        placeholderText="payments/budget/selectReceiverBank"
        items={useSelector(selectBanks)}
        itemsMap={bankItemsMap}
        pickButtonVisible={!isOfCharge}
        onPick={pickBank}
        groupByLetter
        readOnly
        required
      />
      <InputField
        name={fields.toBic}
        labelText="payments/budget/receiverBankBic"
        placeholderText="payments/budget/typeReceiverBankBic"
        mask={maskTemplates.bic}
        readOnly={isOfCharge}
        onChangeValue={typeToBic}
        required
      />
      <InputField
        name={fields.toAccount}
        labelText="payments/budget/receiverAccount2"
        placeholderText="payments/budget/typeReceiverAccount"
        {...accountInput}
        readOnly={isOfCharge}
        onChangeValue={typeToAccount}
        required
      />
      <TextPicker
        name={fields.toBranchCorAcc}
        labelText="payments/bankCorr"
        placeholderText="payments/budget/selectReceiverCorrAcc"
        items={getActiveCorrAccounts(bank)}
        itemsMap={corrItemsMap}
        mask={accountInput.mask}
        pickButtonVisible={!isFps && hasMultipleCorrAccounts(bank)}
        noSearch
        readOnly
        required={!isFps && hasMultipleCorrAccounts(bank)}
      />
    </>
  )
}

/**
 * Last step of the stepped layout. ChargeFields uses the same two parts separately, with the sum
 * on top and the codes inside the folded block, so a change to either part shows in both layouts.
 */
const PaymentStep = () => (
  <>
    <BudgetCodeFields />
    <BudgetSumFields />
  </>
)

/** All fields that stand outside of the folded requisites. */
const decided: ReadonlySet<string> = new Set([
  fields.from,
  fields.amount,
  fields.description,
  fields.fpsAgreement,
  fields.VatType,
  fields.payer,
  fields.payForOther,
  fields.payerInn,
  fields.payerName,
  fields.field102,
  'zku',
])

/** The requisites came with the charge or the tax, so the form begins with what the customer decides. */
function ChargeFields() {
  // These values are read from the form itself, so the payee named on the folded block follows any
  // later change of the requisites.
  const { toName, toAccount, toBranchName } = useSelector(state => budgetForm.values(state))
  return (
    <>
      <BudgetSumFields />
      <SourceStep />
      <FoldedRequisites
        form={budgetForm.name}
        outside={decided}
        payee={{ name: toName, account: toAccount, bank: toBranchName }}
      >
        <RecipientStep />
        <BankStep />
        <BudgetCodeFields />
      </FoldedRequisites>
    </>
  )
}

export function PaymentBudgetPage({ embedding }: PaymentPageProps) {
  // Both layouts edit the same form, so values are not tied to the layout that shows them. The
  // steps are passed as an array, whose order is the order in which they are listed for the page;
  // each needs its key.
  const isFilledIn = useSelector(beginsWithSum)
  return (
    <PaymentPageBase page={page} embedding={embedding}>
      {isFilledIn ? (
        <ChargeFields />
      ) : (
        [
          <SourceStep key="source" />,
          <RecipientStep key="recipient" />,
          <BankStep key="bank" />,
          <PaymentStep key="payment" />,
        ]
      )}
    </PaymentPageBase>
  )
}
