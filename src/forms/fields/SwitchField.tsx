/*
 * Draws an on/off checkbox inside a field frame, either bound to a form or driven by a `value`
 * from its owner. `SwitchField` chooses: without a `value`, `FormSwitch` takes the state from
 * `useField`; with one, the prop itself is the state. Both reduce it to a boolean and meet in
 * `Switch`, whose frame surrounds `Box`. A tap goes back through `toggle` to the form, if there is
 * one, and then to `onSwitch`; no copy of the state is kept here.
 */
import type { ReactNode } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { localize, type TextLike } from '@/i18n/localize'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { SafeHtml } from '@/ui/SafeHtml'
import { OutsideLink } from '@/ui/text/OutsideLink'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import { useFieldTies } from '../frame/fieldTies'
import type { FieldName } from '../state/declareForm'
import { type FieldInput, type FieldMeta, type FieldOptions, useField } from '../state/useField'
import './Switch.css'

interface SwitchProps
  extends Pick<FieldTexts, 'required' | 'tipText' | 'errors' | 'supplementaryLink' | 'classModifiers'> {
  readonly id?: string
  readonly name?: string
  readonly labelText?: TextLike
  /** A label with the server's markup. */
  readonly labelHtml?: string | undefined
  /** The whole label leads to this address. */
  readonly labelLink?: string | undefined
  /** A link that follows the label. */
  readonly labelPartialLink?: ReactNode
  /** Looks like a setting, not like a consent. */
  readonly switch?: boolean
  readonly readOnly?: boolean
  readonly disabled?: boolean
  readonly onSwitch?: ((name: string, value: boolean) => void) | undefined
  readonly textAlignJustify?: boolean
  readonly smallText?: boolean
  /** Shown below it while it is on. */
  readonly children?: ReactNode
}

interface BoxProps extends SwitchProps {
  readonly isOn: boolean
  readonly input?: FieldInput | undefined
}

/**
 * The first that applies wins: markup, then a text that is a link as a whole, then a text followed
 * by `labelPartialLink`. An empty `labelHtml` counts as none.
 */
function labelOf({ labelHtml, labelText, labelLink, labelPartialLink }: SwitchProps): ReactNode {
  if (labelHtml) return <SafeHtml html={labelHtml} as="span" />
  const text = localize.textPropsPrepare(labelText)
  if (text && labelLink) return <OutsideLink href={labelLink}>{text}</OutsideLink>
  if (!text || !labelPartialLink) return text
  return (
    <>
      {text}, {labelPartialLink} <ChevronRightIcon width={16} />
    </>
  )
}

/** The box with its label. A tap on either switches it; a link in the label stays a link. */
function Box(props: BoxProps) {
  const { isOn, input, labelHtml, onSwitch, readOnly = false, disabled = false } = props
  const ties = useFieldTies()
  // A loose switch without a `name` reports its `id` to `onSwitch`; without either it reports an
  // empty string.
  const name = input?.name ?? props.name ?? props.id ?? ''
  const toggle = () => {
    // A checkbox has no native read-only state, so the tap has to be dropped here; `checked` then
    // goes on showing `isOn`.
    if (readOnly) return
    // What is written is a boolean even if a text was stored: 'true' makes `isOn` true, and a tap
    // writes false. The form is told before `onSwitch`.
    input?.onChange(!isOn)
    onSwitch?.(name, !isOn)
  }
  const label = labelOf(props)
  const labelClass = mergeModifiers(
    'ryx-switch__label',
    props.smallText && 'small-text',
    props.textAlignJustify && 'text-justify',
  )
  const content = (
    <>
      {label}
      {props.required && !labelHtml && <span className="ryx-form__star ryx-form__star--valid" aria-hidden="true" />}
    </>
  )
  return (
    <div className={mergeModifiers('ryx-switch', props.switch && 'switch')}>
      <input
        {...ties}
        type="checkbox"
        role={props.switch ? 'switch' : undefined}
        className="ryx-switch__box"
        name={name}
        checked={isOn}
        disabled={disabled}
        aria-readonly={readOnly || undefined}
        onChange={toggle}
        onFocus={input?.onFocus}
        onBlur={input?.onBlur}
      />
      {/* Never cut: the last line of a consent may be what it costs. */}
      <label className={labelClass} htmlFor={ties.id}>
        {content}
      </label>
    </div>
  )
}

const Switch = ({ meta, ...props }: BoxProps & { readonly meta?: FieldMeta }) => (
  <FieldFrame
    id={props.id}
    meta={meta}
    isDirt={props.isOn}
    required={props.required}
    tipText={props.tipText}
    errors={props.errors}
    supplementaryLink={props.supplementaryLink}
    classModifiers={['plain', ...[props.classModifiers].flat()]}
    footer={props.isOn && props.children}
  >
    <Box {...props} />
  </FieldFrame>
)

/**
 * A stored value may be a text: 'true' is on, while 'false', null, undefined and 1 are off.
 */
const isTrue = (value: unknown): boolean => value === true || value === 'true'

interface FormSwitchProps extends SwitchProps, FieldOptions {
  readonly name: FieldName
  readonly value?: undefined
}

function FormSwitch({ name, validate, normalize, secret, visible = true, ...props }: FormSwitchProps) {
  // Called also while the field is hidden, since hooks can't be skipped between renders; `visible`
  // passes the state on to it.
  const { input, meta } = useField(name, { validate, normalize, secret, visible })
  return visible && <Switch {...props} isOn={isTrue(input.value)} input={input} meta={meta} />
}

interface LooseSwitchProps extends SwitchProps {
  readonly value: boolean | string | null
  readonly visible?: boolean
}

/** A consent or a setting: a field of the form, or with a `value` a switch of its own. */
export function SwitchField(props: FormSwitchProps | LooseSwitchProps) {
  // Null isn't undefined: a `value` of null gives a loose switch that is off, not a field of the
  // form.
  if (props.value === undefined) return <FormSwitch {...props} />
  const { value, visible = true, ...own } = props
  return visible && <Switch {...own} isOn={isTrue(value)} />
}
