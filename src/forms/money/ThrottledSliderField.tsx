import { useEffectEvent, useState } from 'react'
import { throttle } from '@/core/utils/timing/throttle'
import type { FieldName } from '../state/declareForm'
import { type FieldOptions, useField } from '../state/useField'
import { SliderField, type SliderFieldProps } from './SliderField'

interface ThrottledSliderFieldProps
  extends Omit<FieldOptions, 'normalize'>,
    Pick<SliderFieldProps, 'labelText' | 'sign' | 'format' | 'marks' | 'noInp' | 'noThumbs'> {
  readonly name: FieldName
  /** The sorted values that may be chosen. */
  readonly values: readonly number[]
  /** The bounds of the slider; without them the first and the last value. */
  readonly points?: readonly number[] | undefined
  readonly step?: number | string | undefined
  /** Told of the chosen value, ten times a second at most. */
  readonly onSliderChange?: ((value: number) => void) | undefined
}

const asNumber = (value: unknown): number | undefined =>
  value === undefined || value === null || value === '' || Number.isNaN(Number(value)) ? undefined : Number(value)

const nearest = (value: number, values: readonly number[]): number =>
  values.reduce((best, next) => (Math.abs(next - value) < Math.abs(best - value) ? next : best), values[0] ?? value)

/** A form's number that is one of several: the slider stops at these only. */
export function ThrottledSliderField({
  name,
  validate,
  secret,
  visible = true,
  values,
  points = values,
  step,
  onSliderChange,
  ...slider
}: ThrottledSliderFieldProps) {
  const { input, meta } = useField(name, { validate, secret, visible, format: asNumber })
  const tell = useEffectEvent((value: number) => onSliderChange?.(value))
  const [tellSometimes] = useState(() => throttle((value: number) => tell(value), 100))
  if (!visible) return null

  const choose = (value: number) => {
    const allowed = nearest(value, values)
    if (allowed === input.value) return
    input.onChange(allowed)
    tellSometimes(allowed)
  }
  return (
    <SliderField
      {...slider}
      stops={values}
      meta={meta}
      value={input.value}
      min={points[0] ?? 0}
      max={points.at(-1) ?? 0}
      step={step === undefined ? undefined : String(step)}
      onChange={value => {
        input.onChange(value)
        if (value !== undefined && values.includes(value)) tellSometimes(value)
      }}
      onSliderChange={choose}
      onInputBlur={() => {
        if (input.value !== undefined) choose(input.value)
        input.onBlur()
      }}
    />
  )
}
