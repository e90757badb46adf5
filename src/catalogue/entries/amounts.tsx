/*
 * Shows the fields for money and the sliders, in two kinds. Some are bound by name to the form
 * around the examples, which holds their values; the others are wrapped in small components that
 * keep the value in their own state. The sample sums, currencies and rate at the top feed both
 * kinds.
 */
import { useState } from 'react'
import { AmountInput } from '@/forms/money/AmountInput'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { MoneyInput } from '@/forms/money/MoneyInput'
import { SliderField } from '@/forms/money/SliderField'
import { ThrottledSliderField } from '@/forms/money/ThrottledSliderField'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { useForm } from '@/forms/state/useForm'
import { Chips } from '@/ui/chips/Chips'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * The codes are the amounts as plain digits, ready to be put into a field; the labels are only for
 * reading.
 */
const sums = [
  { code: '1000', label: '1 000 ₽' },
  { code: '15000', label: '15 000 ₽' },
  { code: '52310', label: 'Всё' },
]
/**
 * The yen has 0 fraction digits, which gives the samples a currency without a smaller part.
 */
const currencies = [
  { isoCode: 'RUB', numCode: '643', name: 'Российский рубль', fractDigits: 2 },
  { isoCode: 'USD', numCode: '840', name: 'Доллар США', fractDigits: 2 },
  { isoCode: 'JPY', numCode: '392', name: 'Японская иена', fractDigits: 0 },
]
const rate = { baseIso: 'USD', iso: 'RUB', scale: 1, rateBuy: '92.4', rateSell: '95.1' }
/**
 * Reshapes the same currencies for `MoneyInput`, with the numeric code as the choice: the rouble
 * becomes code `643` with its name as the label.
 */
const choices = currencies.map(({ numCode, name, fractDigits }) => ({ code: numCode, label: name, fractDigits }))
/**
 * Takes the first two sums only and renames their fields, so `1000` is offered under the name `1
 * 000 ₽`.
 */
const offered = sums.slice(0, 2).map(({ code, label }) => ({ value: code, name: label }))
/**
 * Returns the key of a message, or undefined when the value passes. `1000` passes and `1000.01`
 * does not. A missing value becomes NaN, which is not greater than 1000, so an empty field passes
 * too.
 */
const tooMuch = (value: unknown) => (Number(value) > 1000 ? 'validator/wrongValue' : undefined)

/**
 * Writes into the field `amount` of the surrounding form, so it has to be drawn inside
 * `BoundForm`, and the name must match that of the field beside it.
 */
function QuickSums() {
  const { change } = useForm()
  return <Chips items={sums} onPick={({ code }) => change('amount', code)} aria-label="Сумма" />
}

/**
 * The amount and the currency are kept apart, so picking a currency leaves the sum as it was. Only
 * the source side of the conversion follows the input: `16.23` is fixed and fits the starting
 * value, as 1500 / 92.4 is about 16.23.
 */
function LooseMoney() {
  const [value, setValue] = useState('1500')
  const [code, setCode] = useState<string | number>('643')
  return (
    <MoneyInput
      id="loose"
      labelText="common/amount"
      value={value}
      onChange={setValue}
      currency={{ value: code, items: choices, onChange: setCode }}
      conversion={{ amountFrom: value, currencyFrom: 'RUB', amountTo: '16.23', currencyTo: 'USD' }}
      commission={{ value: 0 }}
      rate={{ amountFrom: 92.4, currencyFrom: 'RUB', amountTo: 1, currencyTo: 'USD' }}
    />
  )
}

function OfferedMoney() {
  const [value, setValue] = useState('1000')
  return <MoneyInput labelText="common/amount" items={offered} value={value} onChange={setValue} />
}

function LooseAmount() {
  const [value, setValue] = useState('1500.00')
  return <AmountInput aria-label="Сумма" value={value} onChange={setValue} rightIcon="RUB" />
}

/**
 * The state allows undefined, because the slider's owner may be told that there is no value.
 */
function LooseSlider() {
  const [value, setValue] = useState<number | undefined>(12)
  return <SliderField labelText={<>Срок</>} sign="мес." value={value} min={3} max={60} onChange={setValue} />
}

/**
 * The starting limit 50000 and term 181 are both among the `values` of their sliders. The fields
 * `small`, `checked` and `exchange` have no initial value here.
 */
const Amounts = () => (
  <BoundForm form={declareForm('CatalogueAmounts')} initialValues={{ amount: '15000.00', limit: 50000, term: 181 }}>
    <Examples>
      <Example name="the amount that a page is about, with sums to pick">
        <CurrencyAmountInput name={anyField('amount')} labelText="common/amount" rightIcon="RUB" required />
        <QuickSums />
      </Example>
      <Example name="beside others">
        <CurrencyAmountInput name={anyField('small')} labelText="common/amount" rightIcon="RUB" ordinaryFont />
      </Example>
      <Example name="wrong above 1 000">
        <CurrencyAmountInput name={anyField('checked')} labelText="common/amount" rightIcon="RUB" validate={tooMuch} />
      </Example>
      <Example name="from one currency into another">
        <CurrencyAmountInput
          name={anyField('exchange')}
          currencies={currencies}
          amountCurrency="USD"
          amountSourceCurrency="USD"
          amountTargetCurrency="RUB"
          rate={rate}
        />
      </Example>
      <Example name="MoneyInput: its owner keeps the value">
        <LooseMoney />
      </Example>
      <Example name="MoneyInput with amounts to choose from">
        <OfferedMoney />
      </Example>
      <Example name="AmountInput: only the amount">
        <LooseAmount />
      </Example>
      <Example name="SliderField: its owner keeps the value">
        <LooseSlider />
      </Example>
      <Example name="one of several amounts">
        <ThrottledSliderField
          name={anyField('limit')}
          labelText={<>Кредитный лимит</>}
          sign="₽"
          format="FORMAT_MONEY"
          values={[10000, 50000, 100000, 300000]}
        />
      </Example>
      <Example name="a term">
        <ThrottledSliderField
          name={anyField('term')}
          labelText={<>Срок вклада</>}
          sign="дн."
          values={[91, 181, 367, 730]}
        />
      </Example>
    </Examples>
  </BoundForm>
)

export const amountsEntry: CatalogueEntry = { title: 'Amounts', Component: Amounts }
