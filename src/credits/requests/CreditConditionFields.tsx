/*
 * Draws the fields for the currency, the amount and the term of a credit request. All their
 * limits, hints and checks come from a single condition of the program, chosen by the currency in
 * the form. Picking another currency therefore swaps the condition, and every field follows on the
 * next render. The values themselves live in the request form, not here.
 */
import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { CurrencySelectField } from '@/forms/choices/CurrencySelectField'
import { InputField } from '@/forms/fields/InputField'
import { LabelField } from '@/forms/frame/LabelField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { convertMonthsToText } from '@/i18n/periods'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { SafeHtml } from '@/ui/SafeHtml'
import { percentText } from '../calculator/conditionTexts'
import type { CreditCondition, CreditProgram } from '../programs/creditPrograms'
import { conditionIn, getCurrenciesFromConditions, lowestRate } from '../programs/creditPrograms'
import { amountHint, offeredTerms, requestAmountCheck, requestTermCheck, termHint } from './conditionRules'
import { creditRequestActions, creditRequestForm } from './creditRequestSlices'

const { fields } = creditRequestForm
const termMap = { title: 'title' } as const
const currencyCheck = check({ handler: required, message: 'credits/open/chooseCreditCurrencyCheck' })

function RateRows({ condition }: { readonly condition: CreditCondition }) {
  // The second row depends on `rateDescription` alone: `rateDescriptionHtml` only adds a tip to it
  // and does not make the row visible by itself.
  const { flexibleRate, rateDescription, rateDescriptionHtml } = condition
  // An empty text hides the rate row. This is the lowest rate of the condition, which is why a
  // flexible rate is worded as "from".
  const rate = percentText(lowestRate(condition))
  return (
    <>
      <LabelField
        visible={rate !== ''}
        labelHeading="credits/open/rate"
        labelText={flexibleRate ? ['format/from', rate] : <span>{rate}</span>}
      />
      <LabelField
        visible={Boolean(rateDescription)}
        labelHeading="credits/open/ratepsk"
        labelText={<span>{rateDescription}</span>}
        tipText={rateDescriptionHtml ? <SafeHtml as="span" html={rateDescriptionHtml} /> : undefined}
      />
    </>
  )
}

/** The amount and the term, within what the program lends. */
export function CreditConditionFields({ program }: { readonly program: CreditProgram }) {
  // A program without conditions still gets its fields, only without limits taken from a
  // condition.
  const { conditions = [] } = program
  const { currency } = useFormValues(creditRequestForm, ['currency'])
  const known = useSelector(selectData(dataIds.CURRENCIES))
  const currencies = useMemo(() => getCurrenciesFromConditions(conditions), [conditions])
  // When no condition matches the form's currency, for example before one is picked, the first
  // condition applies. The empty object at the end lets the code below read its properties without
  // further checks.
  const condition = conditionIn(conditions, currency) ?? conditions[0] ?? {}
  // Taken from the condition in use and not from the form, so the amount is labelled with the
  // currency whose limits are being checked.
  const isoCode = condition.isoCode ?? condition.currency?.isoCode
  // Shared by both kinds of term field, so that the name, the hint and the check stay the same
  // whichever is drawn. The program decides whether the term is locked: a duration of 12 without
  // `flexibleTerm` makes it read-only, while with `flexibleTerm`, or with no duration, it can be
  // changed.
  const term = {
    name: fields.term,
    readOnly: Boolean(program.duration) && !program.flexibleTerm,
    tipText: termHint(condition),
    validate: requestTermCheck(condition),
    required: true,
  }

  // A currency is asked for only when there is a choice. `flexibleTerm` of the condition, not of
  // the program, decides between typing up to three digits and picking from the offered terms. A
  // term of 12 months becomes an item with the id '12', since ids are strings.
  return (
    <>
      {program.extId === 'potreb' && <RateRows condition={condition} />}
      {currencies.length > 1 && (
        <CurrencySelectField
          pickerId={PICKER_NAME.NEW_CREDIT_CURRENCY}
          labelText="credits/open/creditCurrency"
          pickText="credits/open/chooseCreditCurrency"
          currencies={currencies}
          validate={currencyCheck}
          onPick={() => creditRequestActions.pickCurrency(program)}
          hideClearLink
          required
        />
      )}
      <CurrencyAmountInput
        name={fields.amount}
        labelText="credits/open/amount"
        placeholderText="credits/open/chooseAmount"
        currencies={known}
        amountCurrency={isoCode}
        rightIcon={isoCode}
        tipText={amountHint(condition)}
        readOnly={Boolean(program.amount) && !program.flexibleAmount}
        validate={requestAmountCheck(condition, getCurrencyScale(currency, known))}
        required
      />
      {condition.flexibleTerm ? (
        <InputField
          {...term}
          labelText="credits/open/term"
          placeholderText="credits/open/chooseTerm"
          maxLength={3}
          digitsOnly
        />
      ) : (
        <ProductPicker
          {...term}
          pickerId={PICKER_NAME.CREDIT_TERM}
          labelText="credits/open/termGen"
          items={offeredTerms(condition).map(months => ({ id: String(months), title: convertMonthsToText(months) }))}
          itemsMap={termMap}
        />
      )}
    </>
  )
}
