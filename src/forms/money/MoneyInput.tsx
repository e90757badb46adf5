/*
 * Draws an amount field whose value belongs to its owner, either typed into `AmountInput` or
 * picked from a `Select` when `items` is given. Both ways report through the same `handlers`, so
 * the owner gets a text in either case. The chosen currency sets the number of fraction digits,
 * and a change of it makes an effect fit the present value to the new scale. Below the input stand
 * the conversion, commission and rate, which are shown as given and not calculated from the value,
 * and then the choice of currencies.
 */
import { useEffect, useEffectEvent } from 'react'
import { type Amount, compareAmounts, isZero, parseAmount } from '@/core/money'
import { Text } from '@/i18n/localize'
import { amountValue } from '@/i18n/masks/amounts'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes, getCurrencyScale } from '@/i18n/money/currencyList'
import { type Attribute, readText } from '../choices/attributes'
import { Select, type SelectProps } from '../choices/Select'
import { type KeyboardInputProps, keyboardInputBase } from '../fields/keyboardInputBase'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import { AmountInput } from './AmountInput'
import { CurrencyChoiceRow, type CurrencyChoiceRowProps } from './CurrencyChoiceRow'
import './moneyInput.css'

/** One amount in two currencies. */
interface AmountPair {
  readonly amountFrom: Amount | null
  readonly currencyFrom: string
  readonly amountTo: Amount | null
  readonly currencyTo: string
}

export interface MoneyInputProps
  extends KeyboardInputProps<MoneyInputProps>,
    Pick<FieldTexts, 'labelText' | 'required' | 'tipText' | 'errors' | 'classModifiers'>,
    Pick<SelectProps<object>, 'attributeLabel' | 'attributeAdditionalLabel'> {
  /** The amounts to choose from, if no other may be given. */
  readonly items?: readonly object[] | undefined
  readonly attributeValue?: Attribute<object>
  readonly value?: string | null | undefined
  /** For an amount beside others. The main amount of a page has large letters. */
  readonly ordinaryFont?: boolean
  /**
   * Handed on only when it isn't empty; otherwise `AmountInput` makes one from the currency's
   * sign.
   */
  readonly placeholder?: string
  /**
   * Its `value` also decides the scale of the amount, so the owner must update it after a pick for
   * the fraction digits to follow.
   */
  readonly currency?: CurrencyChoiceRowProps | undefined
  /** The currency whose sign is shown after the amount. */
  readonly currencyIso?: string | undefined
  readonly conversion?: AmountPair | undefined
  /**
   * The object's presence alone brings up the commission line; the amount inside may still be
   * missing.
   */
  readonly commission?: { readonly value?: Amount | null } | undefined
  readonly rate?: AmountPair | undefined
}

const inCurrency = (amount: Amount | null, currencyIso: string) =>
  getFormattedAmount(amount, { currencyIso, softScale: true })

/** "1 $ = 75 ₽": the smaller amount first. */
function RateView({ rate: { amountFrom, currencyFrom, amountTo, currencyTo } }: { readonly rate: AmountPair }) {
  const from = inCurrency(amountFrom, currencyFrom)
  const to = inCurrency(amountTo, currencyTo)
  // Equal amounts put `to` first. From 75 ₽ to 1 $ the comparison is negative, so the sides are
  // swapped and the line still reads "1 $ = 75 ₽".
  const isFromFirst = compareAmounts(amountTo, amountFrom) > 0
  return <span className="ryx-money-inp__info-course">{isFromFirst ? `${from} = ${to}` : `${to} = ${from}`}</span>
}

function ConversionView({ conversion }: { readonly conversion: AmountPair }) {
  const { amountFrom, currencyFrom, amountTo, currencyTo } = conversion
  // Nothing is shown until the source amount is above zero, which spares an empty field a line of
  // zeros.
  if (compareAmounts(parseAmount(amountFrom), 0) <= 0) return null
  return (
    <span className="ryx-money-inp__info-sum">
      {inCurrency(amountFrom, currencyFrom)} = {inCurrency(amountTo, currencyTo)}
    </span>
  )
}

/**
 * Zero has a wording of its own. Other amounts are shown in the currency of `currencyCodes`,
 * whichever one is chosen in the row below.
 */
const CommissionView = ({ commission }: { readonly commission: Amount | null | undefined }) => (
  <span className="ryx-money-inp__info-commission">
    {isZero(commission) ? (
      <Text k="common/noCommission" />
    ) : (
      <>
        <Text k="common/commission" /> {inCurrency(commission ?? null, currencyCodes.isoCode)}
      </>
    )}
  </span>
)

/** A payment's amount with its commission, its value in another currency and a choice of currencies. */
export function MoneyInput(props: MoneyInputProps) {
  const { value, currency, conversion, commission, rate, ordinaryFont = false, placeholder, readOnly, disabled } = props
  const { items, attributeValue = 'value', attributeLabel, attributeAdditionalLabel } = props
  const handlers = keyboardInputBase(props)
  // The code may come as a number or a string. As text, 840 and "840" are equal, so a mere change
  // of type doesn't run the effect below. Only null and undefined mean that there is no currency.
  const code = currency?.value === null || currency?.value === undefined ? undefined : String(currency.value)
  // Repeats each code as text under `numCode`, the form in which `code` is passed for the scale.
  const currencies = currency?.items?.map(item => ({ ...item, numCode: String(item.code) }))
  const scale = getCurrencyScale(code, currencies)

  // An effect event sees the latest value, scale and handlers without being a dependency, so
  // typing doesn't start the fitting; only a new code does, and the first render.
  const fitToCurrency = useEffectEvent(() => {
    const fitting = value ? amountValue(value, scale) : ''
    // Reports only a text that really differs. Null and undefined count as empty, so an empty
    // field causes no change when it first appears.
    if (fitting !== (value ?? '')) handlers.onChange?.(fitting)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new currency may have no kopecks
  useEffect(() => fitToCurrency(), [code])

  const hasInfo = conversion || commission || rate
  // Even an empty `items` list selects the `Select`. A picked amount is turned into text there,
  // and a cleared choice into an empty one.
  return (
    <FieldFrame
      labelText={props.labelText}
      required={props.required}
      tipText={props.tipText}
      errors={props.errors}
      classModifiers={props.classModifiers}
      isDirt={Boolean(value)}
      footer={
        <>
          {hasInfo && (
            <p className="ryx-money-inp__info">
              {conversion && <ConversionView conversion={conversion} />}
              {commission && <CommissionView commission={commission.value} />}
              {rate && <RateView rate={rate} />}
            </p>
          )}
          {currency && <CurrencyChoiceRow {...currency} />}
        </>
      }
    >
      {items ? (
        <Select
          items={items}
          value={value}
          readOnly={readOnly}
          disabled={disabled}
          attributeLabel={attributeLabel}
          attributeAdditionalLabel={attributeAdditionalLabel}
          // The server may give them as numbers.
          attributeValue={item => readText(item, attributeValue)}
          onChange={amount => handlers.onChange?.(String(amount ?? ''))}
        />
      ) : (
        <div className="ryx-form__inp-wrap">
          <AmountInput
            {...handlers}
            value={value}
            scale={scale}
            readOnly={readOnly}
            disabled={disabled}
            rightIcon={props.currencyIso}
            {...(placeholder && { placeholder })}
            className={ordinaryFont ? undefined : 'ryx-input-amount--payment-sum'}
          />
        </div>
      )}
    </FieldFrame>
  )
}
