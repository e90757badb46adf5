import { useTranslator } from '@/i18n/localize'
import { Input } from '../fields/Input'
import { SwitchField } from '../fields/SwitchField'
import { FieldFrame } from '../frame/FieldFrame'

interface AnotherAnswerSwitchProps {
  /** The customer answers in their own words. */
  readonly active: boolean
  readonly onSwitch: () => void
  readonly value: string
  readonly onChange: (value: string) => void
  readonly readOnly?: boolean | undefined
}

/** Shown below the offered answers if the bank accepts any other too. */
export function AnotherAnswerSwitch({ active, onSwitch, value, onChange, readOnly }: AnotherAnswerSwitchProps) {
  const translate = useTranslator()
  return (
    <SwitchField value={active} labelText="common/other" onSwitch={onSwitch} readOnly={readOnly}>
      <FieldFrame isDirt={value !== ''}>
        <Input value={value} onChange={onChange} readOnly={readOnly} aria-label={translate('common/other')} />
      </FieldFrame>
    </SwitchField>
  )
}
