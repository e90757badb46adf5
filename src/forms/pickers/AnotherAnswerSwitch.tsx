import { useTranslator } from '@/i18n/localize'
import { Input } from '../fields/Input'
import { SwitchField } from '../fields/SwitchField'
import { FieldFrame } from '../frame/FieldFrame'

interface AnotherAnswerSwitchProps {
  /** The customer answers in his own words. */
  readonly active: boolean
  readonly onSwitch: () => void
  readonly value: string
  readonly onChange: (value: string) => void
  readonly readOnly?: boolean | undefined
}

/** Stands below the offered answers where the bank takes any other as well. */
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
