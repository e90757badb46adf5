/*
 * Offers one of a few answers as radio buttons, and free text as another answer where the field's
 * description allows it. `RadioGroup` binds the group to a form field and validates it, or leaves
 * the value to the owner; `Group` decides whether the value is an offered answer or another one;
 * `Radios` draws the buttons. A choice travels back up through `pick`, which updates the form
 * before it calls the owner.
 */
import { type FocusEvent, type ReactNode, useId, useState } from 'react'
import { givenAddress } from '@/core/address'
import { isEmpty } from '@/core/utils/values'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { HelpIcon } from '@/ui/popup/HelpIcon'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import { labelIdOf, useFieldTies } from '../frame/fieldTies'
import { AnotherAnswerSwitch } from '../pickers/AnotherAnswerSwitch'
import type { FieldName } from '../state/declareForm'
import { FormField } from '../state/FormField'
import type { FieldInput, FieldMeta, FieldOptions } from '../state/useField'
import type { ChoiceValue } from './attributes'
import './RadioGroup.css'

interface RadioItem<Code extends ChoiceValue> {
  readonly code: Code
  readonly label: ReactNode
  readonly title?: string
  readonly disabled?: boolean
  readonly link?: { readonly link?: string; readonly text?: ReactNode }
  /** The message of the question mark beside it. */
  readonly help?: ReactNode
}

interface RadioGroupProps<Code extends ChoiceValue>
  extends Pick<FieldTexts, 'labelText' | 'tipText' | 'errors' | 'required' | 'classModifiers'>,
    Pick<FieldOptions, 'validate' | 'secret' | 'visible'> {
  /** The form's field; without it the owner keeps the `value`. */
  readonly name?: FieldName
  readonly value?: unknown
  readonly items?: readonly RadioItem<Code>[]
  /** Called after the form's value has changed, and only for a new choice. */
  readonly onPick?: (code: Code) => void
  readonly readOnly?: boolean
  /** The server's description of the field. */
  readonly field?: { readonly anotherAnswerAvailable?: boolean } | undefined
}

interface BoundProps<Code extends ChoiceValue> extends RadioGroupProps<Code> {
  readonly input?: FieldInput
  readonly meta?: FieldMeta
}

function Radios<Code extends ChoiceValue>({ items = [], value, onPick, readOnly = false, input }: BoundProps<Code>) {
  const { id, ...ties } = useFieldTies()
  // The browser groups radio buttons by name, so a group without a form field needs one that no
  // other group shares.
  const ownName = useId()
  const leave = ({ currentTarget, relatedTarget }: FocusEvent) => {
    // Moving between buttons of the group isn't leaving the field. When focus goes nowhere,
    // `relatedTarget` is null, the group doesn't contain it, and the blur is reported.
    if (!currentTarget.contains(relatedTarget)) input?.onBlur()
  }
  return (
    <div
      {...ties}
      id={id}
      role="radiogroup"
      aria-labelledby={labelIdOf(id)}
      aria-readonly={readOnly || undefined}
      className="ryx-radio"
      onFocus={input?.onFocus}
      onBlur={leave}
    >
      {items.map(({ code, label, title, disabled = false, link, help }) => (
        <div key={String(code)} className="ryx-radio__item">
          <label className="ryx-radio__label" title={title}>
            <input
              type="radio"
              className="ryx-radio__mark"
              name={input?.name ?? ownName}
              checked={code === value}
              disabled={disabled || (readOnly && code !== value)}
              onChange={() => onPick?.(code)}
            />
            <span>{label}</span>
          </label>
          {help && <HelpIcon>{help}</HelpIcon>}
          {link?.link && link.text && <StyledLink to={givenAddress(link.link)}>{link.text}</StyledLink>}
        </div>
      ))}
    </div>
  )
}

function Group<Code extends ChoiceValue>(props: BoundProps<Code>) {
  const { items = [], value, input, field } = props
  // Remembers that the other answer is switched on while its text is still empty, which the value
  // alone couldn't show.
  const [wantsAnother, setWantsAnother] = useState(false)
  const takesOthers = field?.anotherAnswerAvailable === true
  const isOffered = items.some(({ code }) => code === value)
  // A value that matches no item also counts as another answer: with the codes 1 and 2, a stored
  // "other" opens the text without a click.
  const isAnother = takesOthers && (wantsAnother || (!isOffered && !isEmpty(value)))

  // The switch is turned off first; left on, it would keep the chosen button unmarked.
  const pick = (code: Code) => {
    setWantsAnother(false)
    input?.onChange(code)
    props.onPick?.(code)
  }
  const another = takesOthers && (
    <AnotherAnswerSwitch
      active={isAnother}
      value={isAnother ? String(value ?? '') : ''}
      readOnly={props.readOnly}
      onSwitch={() => {
        // The value is cleared in both directions. When switching off, text left in the form would
        // match no item and turn the other answer straight back on.
        setWantsAnother(!isAnother)
        input?.onChange(null)
      }}
      onChange={text => {
        // Keeps the text field active even if the typed text equals the code of an item; without
        // this the choice could jump to that button.
        setWantsAnother(true)
        input?.onChange(text)
      }}
    />
  )
  return (
    <FieldFrame
      labelText={props.labelText}
      tipText={props.tipText}
      errors={props.errors}
      required={props.required}
      classModifiers={props.classModifiers}
      meta={props.meta}
      isDirt={isOffered || isAnother}
      footer={another}
    >
      <Radios {...props} value={isAnother ? undefined : value} onPick={pick} />
    </FieldFrame>
  )
}

/** Radio buttons for one of a few answers. */
export function RadioGroup<Code extends ChoiceValue>(props: RadioGroupProps<Code>) {
  const { name, items = [], visible = true, required = false, validate, secret, field } = props
  if (name === undefined) return visible && <Group {...props} />

  // Decides whether the form's value can still be answered with the present items; other text
  // counts only where another answer is allowed.
  const isAnswer = (value: unknown) =>
    items.some(({ code }) => code === value) || (field?.anotherAnswerAvailable === true && !isEmpty(value))
  return (
    <FormField
      name={name}
      visible={visible}
      secret={secret}
      validate={(value, values) => {
        // A value that is no longer offered is validated as missing. With the codes 1 and 2, a
        // required field that holds 3 gets the mandatory message.
        const answer = isAnswer(value) ? value : undefined
        // The field's own check comes first, and the mandatory message is used only if that check
        // returns null or undefined.
        return validate?.(answer, values) ?? (required && answer === undefined ? 'validator/mandatoryField' : undefined)
      }}
    >
      {({ input, meta }) => <Group {...props} value={input.value} input={input} meta={meta} />}
    </FormField>
  )
}
