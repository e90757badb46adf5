import { useState } from 'react'
import { SaveTemplateView } from './SaveTemplateView'

interface SaveAsTemplateProps {
  /** The template's name. Undefined while no template is wanted. */
  readonly value?: string | undefined
  readonly onChange: (name: string | undefined) => void
  readonly onFrequent?: (isFrequent: boolean) => void
  /** Without it the sheet of a narrow page has no button. */
  readonly onSave?: () => void
}

/** Offers to save a template, for an owner that holds only the template's name. */
export function SaveAsTemplate({ value, onChange, onFrequent, onSave }: SaveAsTemplateProps) {
  const isOn = value !== undefined
  const [isFrequent, setFrequent] = useState(false)

  const changeFrequent = (flag: boolean) => {
    setFrequent(flag)
    onFrequent?.(flag)
  }
  const toggle = () => {
    onChange(isOn ? undefined : '')
    if (isOn) changeFrequent(false)
  }
  return (
    <SaveTemplateView
      isOn={isOn}
      isFrequent={isFrequent}
      onSave={onSave}
      name={value ?? ''}
      onToggle={toggle}
      onName={onChange}
      onFrequent={changeFrequent}
    />
  )
}
