import type { CSSProperties, ReactNode } from 'react'
import { useMountEffect } from '@/core/utils/useMountEffect'
import type { TextLike } from '@/i18n/localize'
import { valueFormatterByName } from '@/i18n/money/amounts'
import { PERIOD } from '@/i18n/money/settings'
import { FieldFrame } from '../frame/FieldFrame'
import { labelIdOf, useFieldTies } from '../frame/fieldTies'
import type { FieldMeta } from '../state/useField'
import { AmountInput } from './AmountInput'
import './SliderField.css'

export interface SliderFieldProps {
  readonly value: number | undefined
  readonly min: number
  readonly max: number
  /** Its fraction digits are those that may be typed. */
  readonly step?: string | undefined
  readonly labelText?: TextLike
  readonly meta?: FieldMeta | undefined
  /** Stands behind the typed number. */
  readonly sign?: ReactNode
  /** How the bounds are written: "FORMAT_MONEY", or as they are. */
  readonly format?: string | undefined
  /** There is no value while nothing is typed. */
  readonly onChange?: ((value: number | undefined) => void) | undefined
  /** Told of moves of the slider in place of `onChange`. */
  readonly onSliderChange?: ((value: number) => void) | undefined
  readonly onInputBlur?: (() => void) | undefined
}

type RangeProps = Pick<SliderFieldProps, 'min' | 'max' | 'onSliderChange'> & { readonly value: number }

function Range({ min, max, value, onSliderChange }: RangeProps) {
  const { id } = useFieldTies()
  const part = max > min ? (value - min) / (max - min) : 1
  return (
    <input
      type="range"
      className="ryx-slider__range"
      aria-labelledby={labelIdOf(id)}
      style={{ '--part': part } as CSSProperties}
      disabled={min === max}
      {...{ min, max, value }}
      onChange={event => onSliderChange?.(event.target.valueAsNumber)}
    />
  )
}

/** A number between two bounds, to be typed or pulled. */
export function SliderField({
  value,
  min,
  max,
  step = '1',
  labelText,
  meta,
  sign,
  format,
  onChange,
  onSliderChange = onChange,
  onInputBlur,
}: SliderFieldProps) {
  useMountEffect(() => {
    if (value !== undefined && value < min) onChange?.(min)
  })
  const [from, to] = [min, max].map(valueFormatterByName(format))
  return (
    <FieldFrame
      labelText={labelText}
      meta={meta}
      isDirt={value !== undefined}
      classModifiers="slider"
      footer={
        <div className="ryx-slider__thumbs" aria-hidden="true">
          {from !== to && <span>{from}</span>}
          <span className="ryx-slider__thumb--end">{to}</span>
        </div>
      }
    >
      <div className="ryx-form__inp-wrap">
        <AmountInput
          value={value === undefined ? '' : String(value)}
          scale={step.split(PERIOD)[1]?.length ?? 0}
          sign={sign}
          onChange={text => onChange?.(text ? Number(text) : undefined)}
          onBlur={onInputBlur}
        />
      </div>
      <Range min={min} max={max} value={Math.min(max, Math.max(min, value ?? min))} onSliderChange={onSliderChange} />
    </FieldFrame>
  )
}
