import { mergeModifiers } from '@/core/utils/classNames'
import { MaskedInput } from '@/forms/fields/MaskedInput'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { asText, useField } from '@/forms/state/useField'
import { useTranslator } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { confirmationSmsForm } from '../stepForms'
import './CodeField.css'

interface CodeFieldProps {
  readonly isWrong: boolean
  readonly readOnly: boolean
  readonly onTyped: () => void
}

export function CodeField({ isWrong, readOnly, onTyped }: CodeFieldProps) {
  const translate = useTranslator()
  const { input, meta } = useField(confirmationSmsForm.fields.value, { secret: true, format: asText })

  const change = (code: string) => {
    if (code === input.value) return
    onTyped()
    input.onChange(code)
  }
  return (
    <FieldFrame meta={meta} classModifiers="plain">
      <MaskedInput
        {...input}
        type="password"
        inputMode="numeric"
        className={mergeModifiers('ryx-code', isWrong && 'wrong')}
        aria-label={translate('confirmations/codeSms')}
        placeholder={translate('confirmations/codeEmpty')}
        mask={maskTemplates.smsCode}
        autoComplete="one-time-code"
        readOnly={readOnly}
        autoFocus
        onChange={change}
      />
    </FieldFrame>
  )
}
