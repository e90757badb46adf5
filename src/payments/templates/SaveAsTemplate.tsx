import { useState } from 'react'
import { SaveTemplateView } from './SaveTemplateView'

interface SaveAsTemplateProps {
  /** The template's name. */
  readonly value?: string | undefined
  /** Called with undefined when the name is erased or the block is closed. */
  readonly onChange: (name: string | undefined) => void
  readonly onFrequent?: (isFrequent: boolean) => void
  /** Without it the sheet of a narrow page has no button. */
  readonly onSave?: () => void
}

/** Offers to save a template, for an owner that holds only the template's name. */
export function SaveAsTemplate({ value = '', onChange, onFrequent, onSave }: SaveAsTemplateProps) {
  const [isOn, setOn] = useState(false)
  const [isFrequent, setFrequent] = useState(false)
  if (value && !isOn) setOn(true)

  const changeFrequent = (flag: boolean) => {
    setFrequent(flag)
    onFrequent?.(flag)
  }
  const toggle = () => {
    if (isOn) {
      onChange(undefined)
      changeFrequent(false)
    }
    setOn(!isOn)
  }
  return (
    <SaveTemplateView
      isOn={isOn}
      isFrequent={isFrequent}
      onSave={onSave}
      name={value}
      onToggle={toggle}
      onName={name => onChange(name || undefined)}
      onFrequent={changeFrequent}
    />
  )
}
