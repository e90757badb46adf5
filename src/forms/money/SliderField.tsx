import type { CSSProperties, KeyboardEvent, ReactNode } from 'react'
import { omniEvents } from '@/core/omni/omniEvents'
import { useMountEffect } from '@/core/utils/useMountEffect'
import type { TextLike } from '@/i18n/localize'
import { valueFormatterByName } from '@/i18n/money/amounts'
import { PERIOD } from '@/i18n/money/settings'
import { FieldFrame } from '../frame/FieldFrame'
import { labelIdOf, useFieldTies } from '../frame/fieldTies'
import type { FieldMeta } from '../state/useField'
import { AmountInput } from './AmountInput'
import { nextRound, roundStep } from './sliderSteps'
import { usePull } from './usePull'
import './SliderField.css'

export interface SliderFieldProps {
  readonly value: number | undefined
  readonly min: number
  readonly max: number
  /** The typed number may have as many fraction digits as the step. */
  readonly step?: string | undefined
  readonly labelText?: TextLike
  readonly meta?: FieldMeta | undefined
  /** Shown after the typed number. */
  readonly sign?: ReactNode
  /** How the bounds are written: "FORMAT_MONEY", or as they are. */
  readonly format?: string | undefined
  /** `value` is undefined while nothing is typed. */
  readonly onChange?: ((value: number | undefined) => void) | undefined
  /** Called instead of `onChange` when the slider is moved. */
  readonly onSliderChange?: ((value: number) => void) | undefined
  /** Called instead of `onChange` when a number is typed. */
  readonly onInputChange?: ((value: number | undefined) => void) | undefined
  readonly onInputBlur?: (() => void) | undefined
  /** The sorted values between which the slider moves. Without them it moves in round steps. */
  readonly stops?: readonly number[] | undefined
  /** Positions with a label below the slider. */
  readonly marks?: Readonly<Record<number, ReactNode>> | undefined
  /** Leaves out the field in which the number is typed. */
  readonly noInp?: boolean
  /** Leaves out the labels of the bounds. */
  readonly noThumbs?: boolean
}

interface RangeProps extends Pick<SliderFieldProps, 'min' | 'max' | 'stops' | 'onSliderChange'> {
  readonly value: number
  readonly valueText: string
}

const partOf = (value: number, min: number, max: number) => (max > min ? (value - min) / (max - min) : 1)

const directions: Readonly<Record<string, 1 | -1>> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 }

function Range({ min, max, value, valueText, stops, onSliderChange }: RangeProps) {
  const { id } = useFieldTies()
  const part = partOf(value, min, max)
  // The owner of the stops finds the nearest one itself.
  const step = stops ? 1 : roundStep(min, max)
  const { follow, touch } = usePull(moved => onSliderChange?.(Math.min(max, Math.max(min, moved))))
  const moveByKey = (event: KeyboardEvent) => {
    const direction = directions[event.key]
    if (!direction) return
    event.preventDefault()
    if (!stops) return onSliderChange?.(nextRound(value, direction, min, max))
    const next = direction > 0 ? stops.find(stop => stop > value) : stops.findLast(stop => stop < value)
    if (next !== undefined) onSliderChange?.(next)
  }
  return (
    <input
      type="range"
      className="ryx-slider__range"
      aria-labelledby={labelIdOf(id)}
      style={{ '--part': part } as CSSProperties}
      disabled={min === max}
      aria-valuetext={valueText}
      // Counted from a round number, the steps are round too.
      min={stops ? min : Math.floor(min / step) * step}
      max={stops ? max : Math.ceil(max / step) * step}
      step={step}
      value={value}
      {...touch}
      onKeyDown={moveByKey}
      onChange={event => follow(event.target.valueAsNumber)}
    />
  )
}

/** A number between two bounds, which is typed or set with a slider. */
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
  onInputChange = onChange,
  onInputBlur,
  stops,
  marks,
  noInp = false,
  noThumbs = false,
}: SliderFieldProps) {
  useMountEffect(() => {
    if (value !== undefined && value < min) onChange?.(min)
  })
  const formatBound = valueFormatterByName(format)
  const from = formatBound(min)
  const to = formatBound(max)
  const shown = Math.min(max, Math.max(min, value ?? min))
  return (
    <FieldFrame
      labelText={labelText}
      meta={meta}
      // A number that grows further can't become right, so this is said while it is typed.
      validateOnChange={value !== undefined && value > max}
      isDirt={value !== undefined}
      classModifiers="slider"
      footer={
        <>
          {marks && (
            <div className="ryx-slider__marks" aria-hidden="true">
              {Object.entries(marks).map(([at, label]) => (
                <span key={at} style={{ left: `${partOf(Number(at), min, max) * 100}%` }}>
                  {label}
                </span>
              ))}
            </div>
          )}
          {!noThumbs && (
            <div className="ryx-slider__thumbs" aria-hidden="true">
              {from !== to && <span>{from}</span>}
              <span className="ryx-slider__thumb--end">{to}</span>
            </div>
          )}
        </>
      }
    >
      {!noInp && (
        <div className="ryx-form__inp-wrap">
          <AmountInput
            value={value === undefined ? '' : String(value)}
            scale={step.split(PERIOD)[1]?.length ?? 0}
            sign={sign}
            onChange={text => onInputChange?.(text ? Number(text) : undefined)}
            onBlur={() => {
              omniEvents.fieldBlur()
              onInputBlur?.()
            }}
          />
        </div>
      )}
      <Range
        min={min}
        max={max}
        stops={stops}
        value={shown}
        valueText={String(formatBound(shown))}
        onSliderChange={onSliderChange}
      />
    </FieldFrame>
  )
}
