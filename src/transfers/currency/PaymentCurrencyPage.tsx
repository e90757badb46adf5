/*
 * Lays out the currency transfer page as three steps: the receiver, the receiver's bank and the
 * payment itself. The first two have one variant for transfers within the bank and one for
 * transfers abroad, chosen by the isInternal selector; the switch in the receiver step changes the
 * mode through setMode. The inputs are bound to the form by field name and pass no values to each
 * other, so the steps work together only through the store.
 */
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { check } from '@/forms/validation/check'
import { unifiedFormat } from '@/i18n/masks/letters'
import { maskTemplates } from '@/i18n/masks/templates'
import { CurrencyControl } from '@/payments/currencyControl/CurrencyControl'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { SourceField } from '@/payments/roubles/roubleFields'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { accountInput, needed } from '../bankDetails'
import { SumField } from '../SumField'
import { BranchFields, CityField, CountryField, ForeignBankFields } from './BankFields'
import { setMode } from './banks'
import { paymentCurrency as page, pageName } from './paymentCurrency'
import { paymentCurrencySelectors as selectors } from './paymentCurrencySelectors'
import { paymentCurrencyForm as form } from './paymentCurrencySlice'

const { fields } = form
/**
 * Both checks are made once, outside the components, so the pickers get the same function on every
 * render.
 */
const checkChargesType = check(needed('payments/currency/commissionSourceTypeEmpty'))
const checkChargesFrom = check(needed('payments/currency/commissionSourceEmpty'))

/**
 * Shared by both receiver variants, which bind to the same toName field. The variant for abroad
 * overrides the placeholder by putting its own after the spread; placed before it, the override
 * would be lost.
 */
const owner = {
  name: fields.toName,
  labelText: 'payments/currency/accountOwner',
  placeholderText: 'payments/currency/typeAccountOwner',
  maxLength: 160,
  required: true,
} as const

/**
 * Picking a source copies its currency to loanCurrencyIsoCode. The callback reads the store when
 * it runs, since a currency captured during rendering could belong to the source chosen before.
 * The account that pays the commission is shown only for the charges type 'OUR'; for 'BEN', say,
 * documentOf leaves chargesFrom out even if the form still holds a value.
 */
function Payer() {
  return (
    <>
      <SourceField
        page={page}
        pickerId={PICKER_NAME.PAYMENT_CURRENCY_SOURCES}
        onPick={() => form.change('loanCurrencyIsoCode', selectors.sourceCurrency(getState()))}
      />
      <ProductPicker
        name={fields.chargesType}
        pickerId={PICKER_NAME.PAYMENT_CURRENCY_CHARGES_TYPE}
        labelText="common/commission"
        pickText="payments/currency/chargesType"
        items={useSelector(selectors.chargesTypes)}
        itemsMap={{ titleLocResKey: 'key' }}
        validate={checkChargesType}
        required
      />
      <ProductPicker
        name={fields.chargesFrom}
        pickerId={PICKER_NAME.PAYMENT_CURRENCY_SOURCES_COMMISSION}
        labelText="payments/currency/commissionSource"
        pickText="payments/currency/commissionSourceSelect"
        emptyText="payments/currency/noCommissionSource"
        items={useSelector(selectors.commissionSources)}
        itemsMap={productItemsMap}
        validate={checkChargesFrom}
        visible={useSelector(state => form.values(state).chargesType === 'OUR')}
        withStatus
        required
      />
    </>
  )
}

/**
 * The taxpayer number is optional: the input isn't required, and documentOf sends it only if it is
 * filled. The account number may be masked in the form and is unmasked when the document is built.
 */
const ReceiverInBank = () => (
  <>
    <InputField {...owner} />
    <InputField
      name={fields.toNumber}
      labelText="payments/receiverAccount"
      placeholderText="payments/typeReceiverAccount"
      {...accountInput}
      required
    />
    <InputField
      name={fields.toInn}
      labelText="payments/receiverInn"
      placeholderText="payments/typeReceiverInn"
      mask={maskTemplates.inn12}
    />
  </>
)

/**
 * Here toNumber holds an IBAN, in the same form field that holds an account number for a transfer
 * within the bank, so its mask and its rule must change together with the mode. The receiver's
 * address is required, unlike the bank's address in ForeignBankFields.
 */
const ReceiverAbroad = () => (
  <>
    <InputField {...owner} placeholderText="payments/currency/typeAccountOwnerLatin" />
    <InputField
      name={fields.toNumber}
      labelText="payments/currency/receiverAccountIban"
      placeholderText="payments/currency/typeReceiverAccountIban"
      mask={maskTemplates.iban}
      required
    />
    <CountryField
      name={fields.toCountryCode}
      labelText="payments/currency/receiverCountryCode"
      placeholderText="payments/currency/typeReceiverCountryCode"
    />
    <CityField
      name={fields.toPlace}
      labelText="payments/currency/receiverCity"
      placeholderText="payments/currency/typeReceiverCity"
    />
    <InputField
      name={fields.toAddress}
      labelText="payments/currency/receiverAddress"
      placeholderText="payments/currency/typeReceiverAddress"
      maxLength={150}
      required
    />
  </>
)

function BanksAbroad() {
  // This switch decides more than what is visible: currencyRules adds the intermediary's rules
  // only while it is on, and documentOf sends the intermediary's fields under the same condition.
  // Values left in hidden inputs therefore don't reach the server. The correspondent account
  // belongs to this group too, though its field name begins with toBranch.
  const hasIntermediary = useSelector(state => form.values(state).mediaBankSwitcher)
  return (
    <>
      <ForeignBankFields bank="receiver" />
      <SwitchField switch name={fields.mediaBankSwitcher} labelText="payments/currency/mediaBankDetails" />
      {hasIntermediary && (
        <>
          <ForeignBankFields bank="intermediary" />
          <InputField
            name={fields.toBranchCorAcc}
            labelText="payments/currency/corrAccount"
            placeholderText="payments/currency/typeCorrAccount"
            mask={maskTemplates.iban}
            required
          />
        </>
      )}
    </>
  )
}

/**
 * The mode is changed by setMode, not just by storing the switch's value, because a change of mode
 * also fills in the branch if there is only one.
 */
const ReceiverStep = () => (
  <>
    <SwitchField
      switch
      name={fields.internalPaymentSwitcher}
      labelText="payments/internalPayment"
      onSwitch={(_, isInternal) => setMode(isInternal)}
    />
    {useSelector(selectors.isInternal) ? <ReceiverInBank /> : <ReceiverAbroad />}
  </>
)

/**
 * The selector runs on every render, before the choice, so the order of hooks doesn't depend on
 * the mode.
 */
const BankStep = () => (useSelector(selectors.isInternal) ? <BranchFields /> : <BanksAbroad />)

/**
 * The sum is shown in the currency of the chosen source, so it follows a change of the payer
 * above. CurrencyControl gets the same pageName under which getPaymentData selects the
 * attachments; with different names, attached files would be missing from the payment.
 */
const PaymentStep = () => (
  <>
    <Payer />
    <SumField page={page} name={fields.amountFrom} currency={useSelector(selectors.sourceCurrency)} />
    <InputField
      name={fields.ground}
      labelText="payments/description"
      placeholderText="payments/typeDescription"
      normalizer={unifiedFormat}
      multiline
      required
    />
    <CurrencyControl form={form} pageName={pageName} currencyKind="FCY" />
  </>
)

export const PaymentCurrencyPage = ({ embedding }: PaymentPageProps) => (
  <PaymentPageBase page={page} embedding={embedding}>
    <ReceiverStep />
    <BankStep />
    <PaymentStep />
  </PaymentPageBase>
)
