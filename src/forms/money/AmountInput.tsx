import { type CSSProperties, useCallback, useMemo } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencySymbol } from '@/i18n/money/currencies'
import { DEFAULT_SCALE, DELIMITER, PERIOD } from '@/i18n/money/settings'
import { MaskedInput, type MaskedInputProps } from '../fields/MaskedInput'
import { amountRules } from '../typing/textRules'
import './AmountInput.css'

export interface AmountInputProps
  extends Omit<MaskedInputProps, 'mask' | 'maskChar' | 'alwaysShowMask' | 'charsFilter' | 'multiline' | 'rules'> {
  /** The number of fraction digits. */
  readonly scale?: number
  readonly maxLength?: number | undefined
  /** The code of the currency whose sign stands behind the amount. */
  readonly rightIcon?: string | null | undefined
}

interface AmountTextProps {
  readonly text: string
  readonly scale: number
  readonly currencyIso: string | null | undefined
}

/** The typed amount, and paler the kopecks and the currency, also those that nobody has typed yet. */
function AmountText({ text, scale, currencyIso }: AmountTextProps) {
  if (!text) return null
  const [whole = '', fraction = ''] = text.split(DELIMITER)
  const coins = scale > 0 ? DELIMITER + fraction.padEnd(scale, '0') : ''
  return (
    <span className="ryx-input-amount__text" aria-hidden="true">
      {whole}
      <span className="ryx-input-amount__coins">
        {coins}
        {currencyIso && (
          <span className={`ryx-input-amount__icon-${currencyIso.toLowerCase()}`}> {currencySymbol(currencyIso)}</span>
        )}
      </span>
    </span>
  )
}

/**
 * An amount while it is typed: "1 234,50 ₽" on the screen, "1234.50" for its owner. Leaving the field fills up the
 * kopecks.
 */
export function AmountInput({
  value,
  onChange,
  onBlur,
  scale = DEFAULT_SCALE,
  maxLength,
  rightIcon,
  className,
  ...attributes
}: AmountInputProps) {
  const rules = useMemo(() => amountRules(scale, maxLength), [scale, maxLength])
  const drawText = useCallback(
    (text: string) => <AmountText text={text} scale={scale} currencyIso={rightIcon} />,
    [scale, rightIcon],
  )
  const leave: MaskedInputProps['onBlur'] = event => {
    const complete = getFormattedAmount(value, { scale, delimiter: PERIOD, separateThousands: false })
    if (complete !== (value ?? '')) onChange?.(complete)
    onBlur?.(event)
  }
  const length = getFormattedAmount(value, { scale }).length + 2
  return (
    <span className={mergeClasses('ryx-input-amount', className)} style={{ '--length': length } as CSSProperties}>
      <MaskedInput
        inputMode="decimal"
        autoComplete="off"
        {...attributes}
        value={value}
        onChange={onChange}
        onBlur={leave}
        rules={rules}
        drawText={drawText}
      />
    </span>
  )
}
