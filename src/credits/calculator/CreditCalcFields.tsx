/*
 * Draws the input fields of the credit calculator and keeps their values in line with the bank's
 * programs. The chosen kind of credit and currency go through programSettings, which gives the
 * currencies, the amount and term ranges and the payment types on offer; the fields are drawn from
 * that. When one of those two choices changes, or the currency is not on offer,
 * setCorrectFormValues sets currency, amount, term and payment type again from the programs. Where
 * there is nothing to choose, a plain text or an undrawn field takes the place of the input.
 */
import { useLayoutEffect, useMemo } from 'react'
import { creditPaymentTypes } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { CurrencySelectField } from '@/forms/choices/CurrencySelectField'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { LabeledField } from '@/forms/dates/LabeledField'
import { LabelField } from '@/forms/frame/LabelField'
import { SliderField } from '@/forms/money/SliderField'
import { withinLimits } from '@/forms/money/sliderSteps'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import type { FieldName } from '@/forms/state/declareForm'
import { FormField } from '@/forms/state/FormField'
import { useFormValues } from '@/forms/state/formValues'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { todayDay } from '@/i18n/dates/days'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { currency as currencyWord } from '@/i18n/money/currencies'
import { localizeText } from '@/i18n/translate'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { ConditionRange } from '../programs/creditPrograms'
import { availableForCreditCalcPrograms, programSettings } from '../programs/programFilters'
import { creditCalcActions, creditCalcForm } from './creditCalcSlice'

const { fields } = creditCalcForm
const typeMap = { title: 'name' } as const
const currencyCheck = check({ handler: required, message: 'credits/calc/currencySelectValidation' })
const paymentTypeCheck = check({ handler: required, message: 'credits/calc/paymentKindValidation' })

interface RangeFieldProps {
  readonly name: FieldName
  readonly range: ConditionRange
  readonly label: TextKey
  readonly sign: string
  /** The unit of a single value that can't be changed. */
  readonly unit: string
}

/** A slider, or only the value if there is nothing to choose. */
function RangeField({ name, range: { min, max }, label, sign, unit }: RangeFieldProps) {
  // A missing limit also counts as nothing to choose. With min and max both 12 the text is 12 and
  // the unit; without min it says that nothing can be selected. No form field is mounted here, so
  // the value in the form is the one that setCorrectFormValues has put there.
  if (min === undefined || max === undefined || min === max) {
    const text = min === undefined ? 'components/select/canNotSelect' : <span>{`${min} ${unit}`}</span>
    return <LabelField visible labelHeading={label} labelText={text} />
  }
  return (
    <FormField name={name} validate={check({ handler: required }, withinLimits(min, max, sign))}>
      {({ input, meta }) => (
        <SliderField
          min={min}
          max={max}
          sign={sign}
          meta={meta}
          value={typeof input.value === 'number' ? input.value : undefined}
          labelText={label}
          format="FORMAT_MONEY"
          onChange={input.onChange}
          onInputBlur={input.onBlur}
        />
      )}
    </FormField>
  )
}

/** A single kind of payment needs no choice. Without any, the form can't be sent. */
function PaymentTypeField({ paymentTypes }: { readonly paymentTypes: readonly string[] }) {
  // The undrawn field is there for its validator. With one type, defaultCreditCalcValues picks it
  // and the check passes; with none it gives null, which the required check turns down.
  if (paymentTypes.length < 2)
    return (
      <FormField name={fields.paymentType} validate={paymentTypeCheck}>
        {() => null}
      </FormField>
    )
  // ANNUITE has a text of its own; any other code gets the differentiated one.
  const items = paymentTypes.map(code => ({
    code,
    label: <Text k={code === creditPaymentTypes.ANNUITE ? 'credits/calc/annual' : 'credits/calc/differentiated'} />,
  }))
  return (
    <RadioGroup
      name={fields.paymentType}
      labelText="credits/calc/paymentKind"
      items={items}
      validate={paymentTypeCheck}
    />
  )
}

export function CreditCalcFields() {
  const programs = useSelector(availableForCreditCalcPrograms)
  const { creditType, currency } = useFormValues(creditCalcForm, ['creditType', 'currency'])
  // Amount and term are not passed on, so typing them doesn't compute the settings again.
  const settings = useMemo(() => programSettings(programs, { creditType, currency }), [programs, creditType, currency])
  const { currencies } = settings
  // Also undefined when the form holds a currency that the programs for this kind of credit don't
  // offer. The effect below relies on that.
  const isoCode = currencies.find(({ code }) => code === currency)?.isoCode
  const months = localizeText('common/months')
  const correct = () => creditCalcActions.setCorrectFormValues(programs)

  // Without a currency the ranges mean nothing.
  useLayoutEffect(() => {
    // A layout effect runs before the browser paints, so an empty or outdated currency is replaced
    // unseen. If the programs offer no currency at all, isoCode stays undefined and the effect
    // doesn't run again until the programs change.
    if (!isoCode) creditCalcActions.setCorrectFormValues(programs)
  }, [isoCode, programs])

  // With a single currency there is no field for it; the form gets it from setCorrectFormValues.
  return (
    <>
      <ProductPicker
        name={fields.creditType}
        pickerId="credits/calc/creditTypes"
        labelText="credits/calc/creditTypes"
        pickText="credits/calc/creditTypesSelect"
        items={settings.creditTypes}
        itemsMap={typeMap}
        onPick={correct}
        onClear={correct}
      />
      {currencies.length > 1 && (
        <CurrencySelectField
          pickerId={PICKER_NAME.CREDIT_CALC}
          labelText="credits/calc/currency"
          pickText="credits/calc/currencySelect"
          currencies={currencies}
          validate={currencyCheck}
          onPick={correct}
          hideClearLink
          required
        />
      )}
      <RangeField
        name={fields.amount}
        range={settings.amountRange}
        label="credits/calc/desiredAmount"
        sign={currencyWord(isoCode)}
        unit={isoCode ?? ''}
      />
      <RangeField name={fields.term} range={settings.termRange} label="credits/calc/term" sign={months} unit={months} />
      <LabeledField name={fields.date} labelText="credits/calc/issueDate" startDate={todayDay()} />
      <PaymentTypeField paymentTypes={settings.paymentTypes} />
    </>
  )
}
