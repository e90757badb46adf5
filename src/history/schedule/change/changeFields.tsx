import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { CheckboxSet } from '@/forms/choices/CheckboxSet'
import { SwitchField } from '@/forms/fields/SwitchField'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import type { FieldName } from '@/forms/state/declareForm'
import type { FieldCheck } from '@/forms/state/liveForm'
import { useField } from '@/forms/state/useField'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { type ChangeOption, type ChangePart, changeForm } from './changeForm'

export const needsDate: FieldCheck = value => ([value ?? []].flat().length > 0 ? undefined : 'periodicPayment/needDate')

interface CheckboxListFieldProps {
  readonly name: FieldName
  readonly labelText?: TextKey
  readonly items: readonly { readonly value: string; readonly label: string }[]
}

/** A list of dates. At least one has to be ticked. */
export function CheckboxListField({
  name,
  labelText = 'periodicPayment/whichPayments',
  items,
}: CheckboxListFieldProps) {
  const { input, meta } = useField(name, { validate: needsDate })
  return (
    <div data-field={name}>
      <FieldFrame labelText={<Text k={labelText} />} meta={meta} isDirt={meta.dirty}>
        <CheckboxSet items={items} value={input.value} onChange={value => input.onChange(value)} />
      </FieldFrame>
    </div>
  )
}

interface ChoiceProps {
  readonly name: ChangePart | ChangeOption
  readonly label: TextKey
  /** At least one of these switches has to be on. */
  readonly among: readonly (ChangePart | ChangeOption)[]
  /** Fields that are shown only while the switch is on. */
  readonly children?: ReactNode
}

function Choice({ name, label, among, children, isOption }: ChoiceProps & { readonly isOption: boolean }) {
  const isOn = useSelector(state => changeForm.values(state)[name] === true)
  const checkOneIsOn: FieldCheck = (_, values) =>
    among.some(one => values[one]) ? undefined : 'errors/mandatoryOneOfFields'
  return (
    <>
      <SwitchField
        switch={!isOption}
        name={changeForm.fields[name]}
        labelText={label}
        readOnly={isOption && isOn}
        validate={checkOneIsOn}
      />
      {isOn && children && <div className="ryx-form ryx-schedule-change">{children}</div>}
    </>
  )
}

const parts = ['isChangeAmount', 'isChangeDate', 'isDelete'] as const

export const Part = (props: Omit<ChoiceProps, 'among'>) => <Choice {...props} among={parts} isOption={false} />

/** A choice within a part of the form. It is switched off only by choosing another one of the same part. */
export const Option = (props: ChoiceProps) => <Choice {...props} isOption />
