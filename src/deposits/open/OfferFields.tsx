/*
 * Draws the fields that depend on the chosen offer: its conditions, the source of the money, the
 * payment of interest, the end of the term, the figures and the consents. A single `opening`
 * object drives them: `applies` tells which fields are relevant, `choices` holds the items to pick
 * from, and `body` is the data of the request. Input goes to the form or the slice, and a new
 * `opening` then comes down through the props. The checks come from `choiceChecks` for choices and
 * from `offerChecks` for figures that depend on the offer.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { useOfferCheck } from '@/documents/offer/useOfferCheck'
import { InputField } from '@/forms/fields/InputField'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { localize, Text } from '@/i18n/localize'
import { float2 } from '@/i18n/masks/amounts'
import { ContractField } from '@/productPages/ContractField'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { rateNumber } from '../offers/offerTexts'
import { DepositTypeConditions } from './DepositTypeConditions'
import { depositRequestActions, depositRequestForm as form } from './depositRequestSlice'
import type { Opening } from './opening'
import { choiceChecks, offerChecks } from './openingChecks'

interface OpeningProps {
  readonly opening: Opening
}

/**
 * The keys are names of form fields and also index `applies`, `choices` and `choiceChecks`. A
 * picker added here needs an entry under the same name in each of them. `as const` keeps the
 * literal types, which the text keys and picker names are checked against.
 */
const productPickers = {
  fromProductId: {
    pickerId: PICKER_NAME.DEPOSIT_REQUEST_SOURCE,
    labelText: 'deposits/open/depositSource',
    pickText: 'deposits/open/depositSourceChoice',
    emptyText: 'deposits/open/noSource',
    hideClearLink: true,
  },
  percentToAccountId: {
    pickerId: PICKER_NAME.DEPOSIT_REQUEST_PERCENTS_ACCOUNT_SOURCE,
    labelText: 'deposits/open/percentAccount',
    pickText: 'deposits/open/percentAccountSelect',
    emptyText: 'deposits/open/noPercentAccounts',
  },
  percentToCardId: {
    pickerId: PICKER_NAME.DEPOSIT_REQUEST_PERCENTS_CARD_SOURCE,
    labelText: 'deposits/open/percentCard',
    pickText: 'deposits/open/percentCardSelect',
    emptyText: 'deposits/open/noPercentCards',
    hideClearLink: true,
  },
  endTransferToProductId: {
    pickerId: PICKER_NAME.DEPOSIT_REQUEST_PROLONGATION_SOURCES,
    labelText: 'deposits/open/periodEndAccount',
    pickText: 'deposits/open/periodEndAccountSelect',
    emptyText: 'deposits/open/noPeriodEndAccounts',
  },
} as const

/**
 * A field that doesn't apply isn't mounted at all, unlike the figures below, which stay mounted
 * and are switched by `visible`.
 */
const ProductField = ({ field, opening }: OpeningProps & { readonly field: keyof typeof productPickers }) =>
  opening.applies[field] && (
    <ProductPicker
      {...productPickers[field]}
      name={form.fields[field]}
      items={opening.choices[field]}
      itemsMap={productItemsMap}
      validate={choiceChecks[field]}
      required
    />
  )

/**
 * The hints and the checks are both taken from the current offer, so they change together with it.
 * For an offer with terms from 90 to 365 days, the hint is given 90 and 365. An offer without a
 * term passes undefined, and `applies.term` decides whether the field is seen.
 */
function Figures({ opening: { offer, applies } }: OpeningProps) {
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  // The limits differ from offer to offer, so these checks are made from the offer, while
  // `choiceChecks` is shared by all of them.
  const checks = offerChecks(offer)
  return (
    <>
      <InputField
        name={form.fields.term}
        labelText="deposits/open/depositPeriod"
        placeholderText="deposits/open/typeDepositPeriod"
        tipText={localize('deposits/open/termRange', offer.term?.minTermDays, offer.term?.maxTermDays)}
        validate={checks.term}
        visible={applies.term}
        maxLength={12}
        digitsOnly
        required
      />
      <InputField
        name={form.fields.percentRate}
        labelText="deposits/open/rate"
        placeholderText="deposits/open/typeRate"
        tipText={localize(
          'deposits/open/reteRangeValidation',
          rateNumber(offer.depRateFrom),
          rateNumber(offer.depRateTo),
        )}
        inputMode="decimal"
        normalizer={float2}
        validate={checks.percentRate}
        visible={applies.percentRate}
        required
      />
      <CurrencyAmountInput
        name={form.fields.amount}
        labelText="deposits/open/amount"
        currencies={currencies}
        amountCurrency={offer.currency?.isoCode}
        rightIcon={offer.currency?.isoCode}
        validate={checks.amount}
        visible={applies.amount}
        required
      />
    </>
  )
}

/**
 * The terms are requested with the same `body` that `requestDeposit` later reads from the opening
 * and posts. What the customer agrees to thus belongs to the data being sent, and a change in the
 * fields above changes both.
 */
function Consents({ opening: { offer, body } }: OpeningProps) {
  const { offer: terms } = useOfferCheck({ url: 'v1/deposits/offer', data: body })
  // The contract takes a single product for the interest. The account comes first, and the card is
  // used if the account is null or undefined: with no account and the card "c1", `productId` is
  // "c1".
  const { amount, accrualType, percentToAccountId, percentToCardId } = body
  return (
    <>
      <OfferAgreementField data={terms} />
      <ContractField
        name={form.fields.tarvikOffer}
        validate={choiceChecks.tarvikOffer}
        kind="deposits"
        params={{ depId: offer.id, amount, productId: percentToAccountId ?? percentToCardId, accrualType }}
      />
    </>
  )
}

/** The fields that follow the choice of the offer. They are mounted anew for another offer. */
export function OfferFields({ opening }: OpeningProps) {
  // `goesOn` is the position of the prolongation switch. It isn't a value of the form: the switch
  // sets it through an action of the slice. Turning it on also clears `endTransferToProductId` in
  // the form, while turning it off leaves the form's values as they are.
  const { offer, mode, applies, choices, goesOn } = opening
  // The type of accrual stands before the account and the card for the interest, and the switch
  // before the product for the end of the term, so that a choice comes ahead of the fields it may
  // bring up. The heading is drawn if at least one of the two fields under it applies.
  return (
    <>
      <DepositTypeConditions offer={offer} mode={mode} />
      <ProductField field="fromProductId" opening={opening} />
      <ProductPicker
        name={form.fields.accrualType}
        pickerId={PICKER_NAME.DEPOSIT_REQUEST_PERCENTS_ACCRUAL_TYPE}
        labelText="deposits/open/percentChooseRecipientType"
        pickText="deposits/open/percentChooseRecipientTypeSelect"
        items={choices.accrualType}
        itemsMap={{ title: 'name' }}
        validate={choiceChecks.accrualType}
        hideClearLink
        required
      />
      <ProductField field="percentToAccountId" opening={opening} />
      <ProductField field="percentToCardId" opening={opening} />
      {(applies.prolongSwitch || applies.endTransferToProductId) && (
        <h2 className="ryx-deposit-request__heading">
          <Text k="deposits/open/periodEndHeader" />
        </h2>
      )}
      <SwitchField
        labelText="deposits/open/prolongate"
        value={goesOn}
        onSwitch={(_, isOn) => depositRequestActions.setProlongationSourcesSwitcher(isOn)}
        visible={applies.prolongSwitch}
        switch
      />
      <ProductField field="endTransferToProductId" opening={opening} />
      <Figures opening={opening} />
      <Consents opening={opening} />
    </>
  )
}
