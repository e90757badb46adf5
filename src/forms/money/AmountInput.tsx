import { type CSSProperties, type FocusEvent, type ReactNode, useCallback, useMemo, useState } from 'react'
import { flushSync } from 'react-dom'
import { mergeClasses } from '@/core/utils/classNames'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencySymbol } from '@/i18n/money/currencies'
import { DEFAULT_SCALE, DELIMITER, PERIOD } from '@/i18n/money/settings'
import { MaskedInput, type MaskedInputProps } from '../fields/MaskedInput'
import { amountRules } from '../typing/amountFormat'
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

const withoutEmptyKopecks = (value: string) => value.replace(/\.0+$/, '')

/** Calls `shorten`, which removes empty kopecks, and lets the next digit continue the sum or replace it. */
function beginTyping({ currentTarget: input }: FocusEvent, shorten: () => void) {
  if (!(input instanceof HTMLInputElement) || !input.value) return
  const { value } = input
  const prepare = () => {
    input.removeEventListener('keydown', prepare)
    cancelAnimationFrame(frame)
    if (input !== document.activeElement || input.value !== value) return
    const { selectionStart, selectionEnd } = input
    flushSync(shorten)
    const end = input.value.length
    // Behind the last kopeck no digit would be accepted.
    if (input.value.includes(DELIMITER)) input.select()
    // After a tap some phones have not set it yet, and it would be before the first digit.
    else if (!selectionEnd) input.setSelectionRange(end, end)
    else input.setSelectionRange(Math.min(selectionStart ?? end, end), Math.min(selectionEnd, end))
  }
  // The browser sets the caret after the focus. A key may still be faster than the next frame.
  const frame = requestAnimationFrame(prepare)
  input.addEventListener('keydown', prepare)
}

/**
 * An amount while it is typed: "1 234,50 ₽" on the screen, "1234.50" for its owner. Leaving the field fills up the
 * kopecks. Empty ones go while the field has the focus, so that the next digit continues the roubles.
 */
export function AmountInput({
  value,
  onChange,
  onFocus,
  onBlur,
  scale = DEFAULT_SCALE,
  maxLength,
  rightIcon,
  sign = currencySymbol(rightIcon),
  className,
  ...attributes
}: AmountInputProps) {
  const [isActive, setActive] = useState(false)
  const rules = useMemo(() => {
    const wholeRules = amountRules(scale, maxLength)
    if (!isActive) return wholeRules
    return { ...wholeRules, show: (text: string) => wholeRules.show(withoutEmptyKopecks(text)) }
  }, [scale, maxLength, isActive])
  const drawText = useCallback((text: string) => <AmountText text={text} scale={scale} sign={sign} />, [scale, sign])
  const enter: MaskedInputProps['onFocus'] = event => {
    onFocus?.(event)
    if (!attributes.readOnly) beginTyping(event, () => setActive(true))
  }
  const leave: MaskedInputProps['onBlur'] = event => {
    setActive(false)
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
        onFocus={enter}
        onBlur={leave}
        rules={rules}
        drawText={drawText}
      />
    </span>
  )
}
