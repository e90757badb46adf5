/*
 * Joins an amount field to a form's state and, when the source and target currencies differ, shows
 * the same sum in the other currency. Typed text goes from `AmountInput` through `change` into the
 * form and then to the owner; the form's value comes back on the next render and is converted with
 * `rate`. The currency of the amount isn't kept here: the chips only report a pick, and the owner
 * has to pass it back as `amountCurrency`. The rate line, the converted sum and the chips all
 * depend on `pair`.
 */
import type { TextKey } from '@/i18n/dictionary'
import { useTranslator } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { type ExchangeRate, getCorrectedAmount } from '@/i18n/money/conversion'
import { currencyName } from '@/i18n/money/currencies'
import { type CurrencyRecord, getCurrencyScale } from '@/i18n/money/currencyList'
import { ReverseIcon } from '@/icons/controls/ReverseIcon'
import { Chips } from '@/ui/chips/Chips'
import { MoneySum } from '@/ui/money/MoneySum'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import type { FieldName } from '../state/declareForm'
import { asText, type FieldOptions, useField } from '../state/useField'
import { AmountInput, type AmountInputProps } from './AmountInput'
import { CurrencyList } from './CurrencyList'
import './moneyInput.css'

export interface CurrencyAmountInputProps extends Omit<FieldOptions, 'normalize'>, FieldTexts {
  readonly name: FieldName
  /**
   * Gives the fraction digits of each currency and the names in the label; with an empty list the
   * label names no currency.
   */
  readonly currencies?: readonly CurrencyRecord[] | undefined
  /** The currency of the typed amount, which also decides how many fraction digits it has. */
  readonly amountCurrency?: string | null | undefined
  /** With two different currencies the field shows the amount in both. */
  readonly amountSourceCurrency?: string | null | undefined
  readonly amountTargetCurrency?: string | null | undefined
  /** Null if the bank has no rate for the two currencies, undefined while it isn't known. */
  readonly rate?: ExchangeRate | null | undefined
  /** Called with every new amount, after the form's value has changed. */
  readonly onChangeAmount?: ((amount: string) => void) | undefined
  /** With it the customer chooses in which of the two currencies they give the amount. */
  readonly onChangeAmountCurrency?: ((currencyIso: string) => void) | undefined
  readonly maxLength?: number
  /**
   * Passed on only when set, because an explicit undefined would replace the placeholder that
   * `AmountInput` builds from the currency's sign.
   */
  readonly placeholderText?: TextKey
  /** For an amount beside others. The main amount of a page has large letters. */
  readonly ordinaryFont?: boolean
  /**
   * Counts only when there is no pair; then it goes before the source currency.
   */
  readonly rightIcon?: string | null | undefined
  readonly readOnly?: boolean
  readonly disabled?: boolean
  readonly enterKeyHint?: AmountInputProps['enterKeyHint']
}

/** "1 $ = 88,5 ₽" */
function rateLine({ baseIso, iso, scale = 1, rateBuy, rateSell }: ExchangeRate, source: string): string {
  // The buying rate applies only when the source is the rate's base currency, and the selling rate
  // stands in if it is missing or zero. With base USD, other currency RUB and a selling rate of
  // 88.5, a source of RUB takes 88.5.
  const price = source === baseIso ? rateBuy || rateSell : rateSell
  // A missing, zero or unreadable price gives an empty text, and the field then draws no rate
  // line.
  if (!Number(price)) return ''
  const units = getFormattedAmount(scale, { currencyIso: baseIso, softScale: true })
  return `${units} = ${getFormattedAmount(price, { currencyIso: iso, scale: 4, softScale: true, isRate: true })}`
}

/** The amount of a payment or transfer, with its value in the other currency beside it. */
export function CurrencyAmountInput({
  name,
  validate,
  secret,
  visible = true,
  autoFocus,
  currencies,
  amountCurrency,
  amountSourceCurrency: source,
  amountTargetCurrency: target,
  rate,
  onChangeAmount,
  onChangeAmountCurrency,
  maxLength,
  placeholderText,
  ordinaryFont = false,
  rightIcon,
  readOnly,
  disabled,
  enterKeyHint,
  labelText,
  ...frame
}: CurrencyAmountInputProps) {
  // The hooks stand before the check of `visible`, since React needs the same hooks on every
  // render. The field also hears of `visible` itself, so it stays registered with the form's state
  // while nothing is drawn.
  const { input, meta } = useField(name, { validate, secret, visible, autoFocus, format: asText })
  const translate = useTranslator()
  if (!visible) return null

  // Replaces the `onChange` that comes with `input`, so it must be passed after that spread. It
  // also runs on leaving the field if filling up the kopecks changes the text, for instance from
  // "5" to "5.00".
  const change = (amount: string) => {
    input.onChange(amount)
    onChangeAmount?.(amount)
  }
  // Undefined if either currency is missing or both are the same; the field is then a plain amount
  // with its own label.
  const pair = source && target && source !== target ? { source, target } : undefined
  // Any currency other than the target, even a missing one, counts as the source.
  const isInTarget = pair !== undefined && amountCurrency === pair.target
  // An empty field is converted as 0, but the output stays blank until there is a value. For a
  // transfer from RUB to USD with the amount typed in USD, `amountFrom` is shown in RUB; typed in
  // RUB, `amountTo` is shown in USD.
  const sums =
    pair &&
    getCorrectedAmount({
      amount: input.value || 0,
      currency: isInTarget ? pair.target : pair.source,
      sourceCurrency: pair.source,
      targetCurrency: pair.target,
      rate,
      sourceFractDigits: getCurrencyScale(pair.source, currencies),
      targetFractDigits: getCurrencyScale(pair.target, currencies),
    })
  const rateText = pair && rate ? rateLine(rate, pair.source) : ''
  // Null and undefined differ here: null tells the customer that there is no rate, while undefined
  // leaves the line out.
  const line = pair && rate === null ? translate('components/amountField/rateNotSet') : rateText
  const label = pair ? (
    <>
      {typeof labelText === 'string' ? (
        <>{translate(labelText)}: </>
      ) : (
        <span className="ryx-unseen">{translate('history/amount')}: </span>
      )}
      <CurrencyList currencies={currencies} amountCurrencies={[pair.source, pair.target]} />
    </>
  ) : (
    labelText
  )

  return (
    <FieldFrame
      {...frame}
      classModifiers={[readOnly && 'label', ...[frame.classModifiers].flat()]}
      labelText={label}
      meta={meta}
      isDirt={meta.dirty}
      footer={
        pair &&
        onChangeAmountCurrency && (
          <Chips
            items={[pair.source, pair.target].map(code => ({ code, label: currencyName(code, true) }))}
            value={isInTarget ? pair.target : pair.source}
            onPick={({ code }) => onChangeAmountCurrency(code)}
            aria-label={translate('common/currency')}
          />
        )
      }
    >
      <div className="ryx-form__inp-wrap ryx-amounts">
        <AmountInput
          {...input}
          autoFocus={autoFocus}
          readOnly={readOnly}
          disabled={disabled}
          maxLength={maxLength}
          enterKeyHint={enterKeyHint}
          onChange={change}
          scale={getCurrencyScale(amountCurrency, currencies)}
          rightIcon={pair ? (isInTarget ? pair.target : pair.source) : (rightIcon ?? source)}
          className={ordinaryFont ? undefined : 'ryx-input-amount--payment-sum'}
          {...(placeholderText && { placeholder: translate(placeholderText) })}
        />
        {sums && (
          <span className="ryx-amounts__converted">
            <ReverseIcon />
            <output>
              {input.value && (
                <MoneySum
                  amount={isInTarget ? sums.amountFrom : sums.amountTo}
                  currencyIso={isInTarget ? pair.source : pair.target}
                  withCoins
                  opacity
                />
              )}
            </output>
          </span>
        )}
      </div>
      {line && <p className="ryx-money-inp__info-course">{line}</p>}
    </FieldFrame>
  )
}
