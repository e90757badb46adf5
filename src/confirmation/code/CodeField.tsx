import { useCallback } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { MaskedInput } from '@/forms/fields/MaskedInput'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { asText, useField } from '@/forms/state/useField'
import { useForm } from '@/forms/state/useForm'
import { useTranslator } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import './CodeField.css'

interface CodeFieldProps {
  /** How many digits the code has, where the bank says so: then each has a box, and the last one sends them. */
  readonly length?: number | undefined
  readonly isWrong: boolean
  readonly readOnly: boolean
  readonly onTyped: () => void
}

interface BoxesProps {
  readonly text: string
  readonly length: number
}

function Boxes({ text, length }: BoxesProps) {
  const boxes = Array.from({ length }, (_, place) => ({ place, digit: text[place] ?? '' }))
  return (
    <span className="ryx-code__boxes" aria-hidden="true">
      {boxes.map(({ place, digit }) => (
        <span key={place} className={mergeModifiers('ryx-code__box', place === text.length && 'next')}>
          {digit}
        </span>
      ))}
    </span>
  )
}

/** One field for the whole code, so that pasting, the phone's own suggestion and screen readers work as anywhere. */
export function CodeField({ length, isWrong, readOnly, onTyped }: CodeFieldProps) {
  const translate = useTranslator()
  const { input, meta } = useField('value', { secret: true, format: asText })
  const { handleSubmit } = useForm()
  const draw = useCallback((text: string) => (length ? <Boxes text={text} length={length} /> : null), [length])

  const change = (code: string) => {
    if (code === input.value) return
    onTyped()
    input.onChange(code)
    if (code.length === length) void handleSubmit()()
  }
  return (
    <FieldFrame meta={meta} classModifiers="plain">
      <div className={mergeModifiers('ryx-code', length ? 'boxed' : '', isWrong && 'wrong')}>
        <MaskedInput
          {...input}
          className="ryx-code__input"
          aria-label={translate('confirmations/codeSms')}
          mask={length ? '9'.repeat(length) : maskTemplates.smsCode}
          autoComplete="one-time-code"
          readOnly={readOnly}
          autoFocus
          drawText={draw}
          onChange={change}
        />
      </div>
    </FieldFrame>
  )
}
