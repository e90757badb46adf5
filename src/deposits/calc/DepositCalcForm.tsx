/*
 * Draws the deposit calculator: fields for the currency, the term, the irreducible amount and the
 * deposit amount, with buttons to search and to clear. The lists come from selectors run on the
 * search that offerSearch assembles from the store, so the values already chosen take part in what
 * the fields offer. The configured period style picks one of three term controls, all bound to
 * selectedPeriod. Submitting calls showResults, which sets isShow, and a change of any search
 * field clears it again.
 */
import { useEffect, useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ThrottledSliderField } from '@/forms/money/ThrottledSliderField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { useFormValues } from '@/forms/state/formValues'
import { SubmitButton } from '@/forms/state/SubmitButton'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { Button } from '@/ui/button/Button'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { type OfferSearch, depositCalcSelectors as selectors } from '../offers/depositCalcSelectors'
import { periodStyleOf } from '../offers/depositOffers'
import { roundSum } from '../offers/offerTexts'
import { amountRules, currencyCheck, daysCheck, termCheck, termHint } from './calcRules'
import { depositCalcForm as form, offerSearch, resetIfOutdated, searchFields, showResults } from './depositCalcSlice'
import './depositCalc.css'

interface GroupProps {
  /** Limits all lists to the offers of one group. */
  readonly depositGroupId?: string | undefined
}

/**
 * The search object is built anew on each read of the store. A selector passed here must therefore
 * return the same reference while its inputs are unchanged, or the component would render on every
 * store change.
 */
const useSearch = <Result,>(select: (search: OfferSearch) => Result, { depositGroupId }: GroupProps) =>
  useSelector(state => select(offerSearch(state, depositGroupId)))

function CurrencyField(props: GroupProps) {
  return (
    <ProductPicker
      name={form.fields.selectedCurrency}
      pickerId={PICKER_NAME.DEPOSIT_CALC_CURRENCY}
      labelText="deposits/depositCurrency"
      pickText="deposits/chooseDepositCurrency"
      emptyText="common/noCurrencyAvailable"
      items={useSearch(selectors.depositCurrencies, props)}
      itemsMap={{ title: 'name' }}
      validate={currencyCheck}
      doNotCheckOneRequiredItem
      required
    />
  )
}

function TermList(props: GroupProps) {
  // In this style selectedPeriod holds the id of a term, not a number of days. Picking one also
  // copies its label to selectedPeriodTermDays; an id that isn't in the list stores undefined
  // there.
  const terms = useSearch(selectors.depositTermsSorted, props)
  return (
    <ProductPicker
      name={form.fields.selectedPeriod}
      pickerId={PICKER_NAME.DEPOSIT_CALC_TERMS}
      labelText="deposits/depositPeriod"
      pickText="deposits/open/typeDepositPeriod"
      emptyText="common/noDepositTermsAvailable"
      items={terms}
      itemsMap={{ title: 'term' }}
      validate={termCheck}
      onPick={picked => form.change('selectedPeriodTermDays', terms.find(({ id }) => id === picked)?.term)}
      doNotCheckOneRequiredItem
      required
    />
  )
}

const daysSign = <Text k="deposits/calc/termValueType" />

function TermInput(props: GroupProps) {
  // In this style selectedPeriod holds the typed number of days. digitsOnly limits what can be
  // typed, and daysCheck then accepts only a number found among the offered values.
  const days = useSearch(selectors.depositTermDays, props)
  return (
    <InputField
      name={form.fields.selectedPeriod}
      labelText="deposits/depositPeriod"
      placeholderText="deposits/open/typeDepositPeriod"
      tipText={termHint(days)}
      rightPicker={<span className="ryx-deposit-calc__sign">{daysSign}</span>}
      validate={daysCheck(days)}
      maxLength={12}
      digitsOnly
      required
    />
  )
}

function TermSlider(props: GroupProps) {
  const days = useSearch(selectors.depositTermDays, props)
  const step = useSearch(({ configs }) => configs.depositCalcInfo?.sliderDelta ?? 1, props)
  // Undefined when no days are offered, in which case the effect below leaves the field empty.
  const [first] = days.values
  // The handle always points at some value, so the form starts with that one.
  useEffect(() => {
    // Only an empty field is filled, so a term kept from an earlier visit survives. The effect
    // depends on the first value alone and doesn't run when the field is emptied, which is why the
    // form remounts the slider after clearing.
    if (first && !form.values().selectedPeriod) form.change('selectedPeriod', first)
  }, [first])
  return (
    <div className="ryx-deposit-calc__wide">
      <ThrottledSliderField
        name={form.fields.selectedPeriod}
        labelText="deposits/depositPeriod"
        sign={daysSign}
        points={days.points}
        values={days.values}
        step={step}
        validate={daysCheck(days)}
      />
    </div>
  )
}

function BalanceField(props: GroupProps) {
  // The amounts are shown in the chosen currency: the id of an entry is the amount itself, and
  // roundSum makes the title from it. The lookups in the props below are hooks, so the field is
  // hidden through visible and not by an early return, which would change the number of hooks
  // called.
  const { selectedCurrency } = useFormValues(form, ['selectedCurrency'])
  return (
    <ProductPicker
      name={form.fields.selectedIrreducibleAmount}
      pickerId={PICKER_NAME.DEPOSIT_CALC_IRREDUCIBLE_AMOUNT}
      labelText="deposits/depositIrreducibleAmount"
      pickText="deposits/chooseDepositIrreducibleAmount"
      emptyText="deposits/noDepositIrreducibleAmounts"
      items={useSearch(selectors.depositIrreducibleAmounts, props)}
      itemsMap={{ title: ({ id }) => roundSum(id, selectedCurrency) }}
      visible={useSearch(selectors.hasIrreducibleAmounts, props)}
    />
  )
}

function AmountField(props: GroupProps) {
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  const { selectedCurrency } = useFormValues(form, ['selectedCurrency'])
  // The entry of the chosen currency carries the limits for the amount. Until a currency is chosen
  // there is no entry, and amountRules has no limits to work from.
  const option = useSearch(selectors.depositCurrencies, props).find(({ id }) => id === selectedCurrency)
  return (
    <CurrencyAmountInput
      name={form.fields.amountValue}
      labelText="deposits/depositAmount"
      placeholderText="deposits/calc/amountPlaceholder"
      currencies={currencies}
      amountCurrency={selectedCurrency}
      rightIcon={selectedCurrency}
      {...amountRules(option, getCurrencyScale(selectedCurrency, currencies))}
      ordinaryFont
      required
    />
  )
}

/**
 * The two buttons below the fields; the owner of the form supplies the search label and the
 * clearing.
 */
interface ButtonsProps {
  readonly label: TextKey
  /** Hides the search button while the results are shown. */
  readonly hidesSearch: boolean
  readonly onReset: () => void
}

function Buttons({ label, hidesSearch, onReset }: ButtonsProps) {
  // While the results are shown the search button is removed if hidesSearch is set and disabled
  // otherwise, so an unchanged search can't be submitted again. Changing a search field resets
  // isShow and brings the button back.
  const { isShow = false } = useFormValues(form, ['isShow'])
  // One filled search field is enough to enable clearing, for example just a currency. The label
  // in selectedPeriodTermDays doesn't count, as it only accompanies selectedPeriod.
  const isEmpty = useSelector(state => searchFields.every(field => !form.values(state)[field]))
  return (
    <div className="ryx-deposit-calc__buttons ryx-deposit-calc__wide">
      {!(isShow && hidesSearch) && (
        <SubmitButton disabled={isShow}>
          <Text k={label} />
        </SubmitButton>
      )}
      <Button classModifiers="second" disabled={isEmpty} onClick={onReset}>
        <Text k="deposits/clearBtn" />
      </Button>
    </div>
  )
}

interface DepositCalcFormProps extends GroupProps {
  /** For a page with a button of its own below the results, which replaces the search button once they are shown. */
  readonly selectButtonLabel?: TextKey
}

/** Expects the page to have loaded the offers, the terms and the currencies. */
export function DepositCalcForm({ selectButtonLabel, ...group }: DepositCalcFormProps) {
  const style = useSearch(({ configs }) => periodStyleOf(configs), group)
  // A layout effect, so outdated values are gone before the form is painted. On mounting it also
  // runs ahead of the slider's own effect, which then finds the cleared field and fills it. It
  // repeats when the group changes, because the lists depend on the group.
  useLayoutEffect(() => resetIfOutdated(group.depositGroupId), [group.depositGroupId])
  // The slider style would get TermInput here as well, but the condition in the markup keeps
  // TermField out in that case.
  const TermField = style === 'droplist' ? TermList : TermInput
  // Serves as the key of the slider. A new number mounts a new slider, whose effect puts the first
  // value back into the cleared field.
  const [resets, setResets] = useState(0)
  const reset = () => {
    // The form has to be emptied before the slider is remounted, since the slider's effect leaves
    // a filled field alone.
    form.reset()
    setResets(resets + 1)
  }
  return (
    <BoundForm form={form} className="ryx-deposit-calc" onSubmit={showResults}>
      <CurrencyField {...group} />
      {style !== 'slider' && <TermField {...group} />}
      <BalanceField {...group} />
      {style === 'slider' && <TermSlider key={resets} {...group} />}
      <AmountField {...group} />
      <Buttons
        label={selectButtonLabel ?? 'deposits/selectBtn'}
        hidesSearch={selectButtonLabel !== undefined}
        onReset={reset}
      />
    </BoundForm>
  )
}
