/*
 * Turns the state of an early repayment form into its fields. `useApplication` joins the credit's
 * context from the store with the form's values and derives the terms from both;
 * `EarlyRepaymentFields` takes all three, and the terms and the design decide which fields show.
 * Input goes into the form's values, from which the terms are derived again on the next render.
 * Effects start the application, write a fixed amount into the form and ask for the fee, so part
 * of what is shown follows from the values without the customer typing it.
 */
import { useLayoutEffect, useRef } from 'react'
import { shallowEqual } from 'react-redux'
import { offerTypeCodes } from '@/confirmation/offerTypeCodes'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { earlyRepayment } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { joinPath } from '@/core/utils/paths'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { InputField } from '@/forms/fields/InputField'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { TextAreaFormField } from '@/forms/fields/TextAreaFormField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import type { Form } from '@/forms/state/declareForm'
import { formActions } from '@/forms/state/formSlice'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { check } from '@/forms/validation/check'
import { validateOneField } from '@/forms/validation/validate'
import { email, maxStringLength, required } from '@/forms/validation/validators'
import { serverDate } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { ProductNeeded } from '@/products/pickers/ProductNeeded'
import type { CreditRecord } from '@/products/productRecords'
import { Tips } from '@/ui/blocks/Tips'
import { amountCheck } from '../repayment/amountCheck'
import { contextOf } from '../repayment/creditRepaymentAmounts'
import { Notes } from '../repayment/RepaymentNotes'
import type { Design } from './designs'
import { EarlyRepaymentDateField } from './EarlyRepaymentDateField'
import { DebtNotes, PayInNotes } from './EarlyRepaymentNotes'
import { EarlyRepaymentSourceField } from './EarlyRepaymentSourceField'
import type { Application } from './earlyRepayment'
import { earlyFeeAsker, feeQuestion, ownMail, startEarlyRepayment, termsOf } from './earlyRepayment'
import { earlySources, payerOf, repaymentTypes, sourceKind } from './earlyRepaymentRules'
import type { EarlyRepaymentValues } from './earlyRepaymentSlice'
import { earlyRepaymentForm } from './earlyRepaymentSlice'

const { fields } = earlyRepaymentForm

/**
 * The labels are elements rather than translated strings, so their text is looked up when they
 * render and not when this module loads.
 */
const scheduleWays = [
  { code: earlyRepayment.GET_IN_BANK, label: <Text k="earlyRepayment/getInBank" /> },
  { code: earlyRepayment.GET_IN_MAIL, label: <Text k="earlyRepayment/getInMail2" /> },
]

/**
 * The last step is a function so that `ownMail()` is read at each validation. In a plain object
 * like the two before it, the value would be fixed when the module loads.
 */
const mailCheck = check(
  { handler: required },
  { handler: maxStringLength, max: 255, message: 'earlyRepayment/mailLengthValidation' },
  value => validateOneField({ handler: email, initialValue: ownMail() }, value),
)

const asRadios = (items: readonly { readonly code: string; readonly label: TextKey }[]) =>
  items.map(({ code, label }) => ({ code, label: <Text k={label} /> }))

/** The form's values, with the credit and the terms that follow from them. */
export function useApplication(design: Design, form: Form<EarlyRepaymentValues>, credit: CreditRecord | undefined) {
  // `shallowEqual` avoids a render when `contextOf` builds a new object with the same members.
  // Without it, a fresh object would count as a change on every store update.
  const context = useSelector(state => credit && contextOf(credit, state), shallowEqual)
  const values = useSelector(form.values)
  // The terms are calculated on each render instead of being stored, so they can't lag behind the
  // values. A missing context makes the whole result undefined.
  return context && { context, values, terms: termsOf(design, context, values) }
}

/**
 * `NonNullable` rules out the result without a context, so a caller has to check for it before
 * rendering the fields.
 */
type FieldsProps = NonNullable<ReturnType<typeof useApplication>> & { readonly application: Application }

/** The fields of an early repayment of one credit, on all pages that offer it. */
export function EarlyRepaymentFields({ application, context, values, terms }: FieldsProps) {
  // The field names come from `earlyRepaymentForm`, but values are written through the form in
  // `application`, so that form has to use the same names.
  const { design, form } = application
  const { credit, configs } = context
  // While `fullAmount` is defined, the amount is not the customer's to choose: the field is
  // read-only and an effect below keeps the form's amount equal to it.
  const { isPartial, isFull, fullAmount, isImpossible } = terms
  const settings = configs.creditEarlyRepayment
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  const masked = useSelector(maskingFieldsSelector)
  const offer = useSelector(selectData(dataIds.OFFERS)).find(
    ({ type }) => type === offerTypeCodes.creditEarlyRepaymentType,
  )
  const fee = useSelector(({ credits }) => credits.earlyRepayment.commission)

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each credit
  useLayoutEffect(() => startEarlyRepayment(application), [])
  // Runs after every render, as it has no dependency list, so the amount follows `fullAmount`
  // whenever the terms change. The comparison stops the cycle: if the form holds '300' and the
  // full amount is '500', one pass fills in '500' and the next finds them equal. It is strict, so
  // '500' and '500.00' count as different, and both sides need the same notation.
  useLayoutEffect(() => {
    if (fullAmount !== undefined && values.amount !== fullAmount) form.fill({ amount: fullAmount })
  })
  // The result of the hook is not used here; the fee block shows `commission` from the credits
  // state instead.
  useQuestion(earlyFeeAsker, feeQuestion(credit, terms, values))

  // A full repayment replaces the amount that the customer has typed for a partial one, until they choose that again.
  const typedAmount = useRef<string>(undefined)
  // `isPartial` still describes the type being left, since it comes from the render before the
  // pick. If the customer typed '300' for a partial repayment and picks the full one, '300' is
  // kept in the ref and the amount is cleared. Picking the partial one again finds `isPartial`
  // false and restores '300'. The ref is used because changing it needs no render.
  const pickType = (repaymentType: string) => {
    if (isPartial) typedAmount.current = values.amount
    // `firstValues` receives the old amount among the other values, so the preset below has to
    // follow this fill to have the last word on the amount.
    form.fill(design.firstValues(context, { ...values, repaymentType }))
    // Set by the client, so an empty amount shows no error yet.
    const value = isPartial ? undefined : typedAmount.current
    // `preset` is given the path of the field, so the section has to be joined to the name,
    // whereas `form.fill` takes the bare name.
    formActions.preset({ form: form.name, field: joinPath(form.section, fields.amount), value })
  }

  // An empty list hides the choice of type, so a design that isn't for one credit shows no such
  // choice here.
  const types = design.isOfOneCredit ? repaymentTypes(configs) : []
  // For a kind other than 'picked' the sources are not searched and no product is reported as
  // lacking. The selector returns a boolean, so a newly built list of sources causes no render by
  // itself.
  const lacksSource = useSelector(
    state => sourceKind(configs, credit) === 'picked' && earlySources(state, credit).length === 0,
  )
  // Goes into the amount check, so picking another source can change what the amount is checked
  // against.
  const payer = useSelector(state => payerOf(state, credit, values.source))
  const hasDateSwitch = design.hasDateSwitch(context)

  // An impossible repayment swaps the amount field for a tip. The date field is left out
  // altogether without `terms.date`, while the inputs around it are switched by `visible`. Picking
  // either way to get the schedule also fills in the customer's own mail, unless one is already
  // there; because of `||`, an empty string counts as none.
  return (
    <>
      <ProductNeeded product={lacksSource ? 'credit' : undefined} currency={credit.currencyIsoCode} />
      <RadioGroup
        name={fields.repaymentType}
        visible={types.length > 0}
        labelText="earlyRepayment/repaymentType"
        items={asRadios(types)}
        onPick={pickType}
        required
      />
      <EarlyRepaymentSourceField credit={credit} />
      <DebtNotes design={design} context={context} terms={terms} />
      <Tips
        visible={isImpossible}
        text={<Text k={`earlyRepayment/${isFull ? 'full' : 'partly'}RepaymentImpossible`} />}
      />
      <CurrencyAmountInput
        name={fields.amount}
        visible={(isPartial || isFull) && !isImpossible}
        labelText="earlyRepayment/amount"
        placeholderText="earlyRepayment/typeAmount"
        currencies={currencies}
        amountCurrency={credit.currencyIsoCode}
        rightIcon={credit.currencyIsoCode}
        readOnly={fullAmount !== undefined}
        validate={amountCheck(credit, currencies, terms.maxAmount, payer)}
        required
      />
      <Notes>
        {isPartial && credit.isAutoCredit && !design.isOfOneCredit && (
          <p>
            <Text k="earlyRepayment/additionalInfoForPartlyRepayment" />
          </p>
        )}
        {hasDateSwitch && !values.changeDateNextPayment && (
          <p>
            <Text k="earlyRepayment/followPayDate" args={[serverDate(credit.followPayDate)]} />
          </p>
        )}
      </Notes>
      <SwitchField
        name={fields.changeDateNextPayment}
        visible={hasDateSwitch}
        labelText="earlyRepayment/changeDateNextPayment"
        switch
      />
      {terms.date && (
        <EarlyRepaymentDateField
          rule={terms.date}
          calendar={context.calendar}
          note={isPartial ? settings?.partEarlyRepaymentDateNote : settings?.fullEarlyRepaymentDateNote}
        />
      )}
      <TextAreaFormField
        name={fields.receivePTSPlace}
        visible={terms.asksPlace}
        labelText="earlyRepayment/receivePTSPlace"
        maxLength={255}
      />
      <PayInNotes design={design} context={context} terms={terms} values={values} />
      <RadioGroup
        name={fields.reduceType}
        visible={terms.asksReduction}
        labelText="earlyRepayment/reduceTypeLabel"
        items={asRadios(design.reduceItems(credit))}
        required
      />
      <RadioGroup
        name={fields.provideScheduleType}
        visible={terms.asksSchedule}
        labelText="earlyRepayment/newSchedule"
        items={scheduleWays}
        onPick={() => form.fill({ mail: values.mail || ownMail() })}
        required
      />
      <InputField
        name={fields.mail}
        type="email"
        visible={terms.asksMail}
        labelText="earlyRepayment/email"
        placeholderText="earlyRepayment/typeEmail"
        maxLength={255}
        sensitiveData={design.isOfOneCredit && masked.email}
        validate={mailCheck}
        required
      />
      <OfferAgreementField data={offer} />
      <CommissionBlock commission={fee} />
    </>
  )
}
