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
  /** Called with the chosen value, ten times a second at most. */
  readonly onSliderChange?: ((value: number) => void) | undefined
}

const asNumber = (value: unknown): number | undefined =>
  value === undefined || value === null || value === '' || Number.isNaN(Number(value)) ? undefined : Number(value)

const nearest = (value: number, values: readonly number[]): number =>
  values.reduce((best, next) => (Math.abs(next - value) < Math.abs(best - value) ? next : best), values[0] ?? value)

/** A form's number that is one of the given values: the slider stops only at these. */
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
  const report = useEffectEvent((value: number) => onSliderChange?.(value))
  const [reportThrottled] = useState(() => throttle((value: number) => report(value), 100))
  if (!visible) return null

  const choose = (value: number) => {
    const allowed = nearest(value, values)
    if (allowed === input.value) return
    input.onChange(allowed)
    reportThrottled(allowed)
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
        if (value !== undefined && values.includes(value)) reportThrottled(value)
      }}
      onSliderChange={choose}
      onInputBlur={() => {
        if (input.value !== undefined) choose(input.value)
        input.onBlur()
      }}
    />
  )
}
