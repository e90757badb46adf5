import { useEffect, useRef } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { MaskedInput } from '@/forms/fields/MaskedInput'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import type { FieldName } from '@/forms/state/declareForm'
import { asText, useField } from '@/forms/state/useField'
import type { TextKey } from '@/i18n/dictionary'
import { useTranslator } from '@/i18n/localize'
import type { Confirmation } from '../confirmationSlice'
import './CodeField.css'

interface CodeFieldProps {
  readonly name: FieldName
  readonly confirmation: Confirmation
  /** Given if the field asks for something other than a one-time code. */
  readonly label?: TextKey
  /** A mask of digits. Without it the code may have letters. */
  readonly mask?: string
  /** False: the bank's message is no objection to a code. */
  readonly isRefused?: boolean
  readonly onTyped: () => void
}

export function CodeField({ name, confirmation, label, mask, isRefused = true, onTyped }: CodeFieldProps) {
  const { response, operationInProgress } = confirmation
  const translate = useTranslator()
  const { input, meta } = useField(name, { secret: true, format: asText })
  const frame = useRef<HTMLDivElement>(null)
  const messages = response?.messages
  // After a refused code the next one is typed at once.
  useEffect(() => {
    const field = messages?.length ? frame.current?.querySelector('input') : undefined
    field?.focus()
    field?.scrollIntoView?.({ block: 'nearest' })
  }, [messages])

  const change = (code: string) => {
    if (code === input.value) return
    onTyped()
    input.onChange(code)
  }
  return (
    <div ref={frame}>
      <FieldFrame meta={meta} classModifiers="plain">
        <MaskedInput
          {...input}
          type="password"
          inputMode={mask || response?.type === 'keyVane' ? 'numeric' : undefined}
          className={mergeModifiers('ryx-code', isRefused && Boolean(response?.messages?.[0]) && 'wrong')}
          aria-label={translate(label ?? 'confirmations/codeSms')}
          placeholder={translate(label ?? 'confirmations/codeEmpty')}
          mask={mask}
          autoComplete={label ? 'off' : 'one-time-code'}
          readOnly={operationInProgress}
          autoFocus
          onChange={change}
          // The customer may leave the field to read the code: that shows no error.
          onBlur={undefined}
        />
      </FieldFrame>
    </div>
  )
}
