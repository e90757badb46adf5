import { type CSSProperties, type ReactNode, useCallback, useMemo } from 'react'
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
  /** The code of the currency whose sign is shown after the amount. */
  readonly rightIcon?: string | null | undefined
  /** Shown after the amount instead of a currency's sign. */
  readonly sign?: ReactNode
}

interface AmountTextProps {
  readonly text: string
  readonly scale: number
  readonly sign: ReactNode
}

/** The typed amount with paler kopecks and currency. Kopecks that aren't typed yet show as zeros. */
function AmountText({ text, scale, sign }: AmountTextProps) {
  if (!text) return null
  const [whole = '', fraction = ''] = text.split(DELIMITER)
  return (
    <span className="ryx-input-amount__text" aria-hidden="true">
      {whole}
      <span className="ryx-input-amount__coins">
        {scale > 0 && DELIMITER + fraction.padEnd(scale, '0')}
        {sign && <> {sign}</>}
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
  sign = currencySymbol(rightIcon),
  className,
  ...attributes
}: AmountInputProps) {
  const rules = useMemo(() => amountRules(scale, maxLength), [scale, maxLength])
  const drawText = useCallback((text: string) => <AmountText text={text} scale={scale} sign={sign} />, [scale, sign])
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
        placeholder={typeof sign === 'string' ? `0 ${sign}`.trim() : '0'}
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
