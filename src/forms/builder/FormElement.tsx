import { cloneElement, isValidElement, type KeyboardEvent, memo, type ReactNode } from 'react'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { isEmpty } from '@/core/utils/values'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { SafeHtml } from '@/ui/SafeHtml'
import { readAttribute } from '../choices/attributes'
import { keyboardInputBase } from '../fields/keyboardInputBase'
import { foreignIn } from '../fields/misfit'
import { FieldFrame } from '../frame/FieldFrame'
import { controlOf } from './controls/controlOf'
import {
  type AdditionalAction,
  cleanerOf,
  type FieldCondition,
  type FormFieldDescription,
  fromServer,
  isKind,
  isMoney,
} from './description'
import './Form.css'

export interface FormElementProps extends FormFieldDescription {
  /** Values and errors by the ids of the fields; they replace those of the description. */
  readonly storeFields?: Readonly<Record<string, FieldCondition>> | undefined
  /** One element that is shown instead of the control. It gets the description besides its own properties. */
  readonly children?: ReactNode
}

function normalizerOf(field: FormFieldDescription): FormFieldDescription['normalizer'] {
  const clean = cleanerOf(field)
  // Only what is typed is cleaned: an amount keeps its point, and a choice its code.
  if (field.normalizer || !clean || isMoney(field) || field.type === 'date') return field.normalizer
  const isOffered = (value: string) =>
    field.items?.some(item => readAttribute(item, field.attributeValue ?? 'value') === value)
  const isCleaned = (value: unknown): value is string =>
    typeof value === 'string' && !isOffered(value) && foreignIn(value, clean).length === 0
  return value => (isCleaned(value) ? clean(value) : value)
}

function Action({ children, onClick, title, className, classModifiers }: AdditionalAction) {
  const classes = mergeClasses('ryx-form__action', className && mergeModifiers(className, classModifiers))
  if (!onClick) return <span className={classes}>{children}</span>
  return (
    <StyledLink className={classes} title={title} onClick={onClick}>
      {children}
    </StyledLink>
  )
}

const hasMarkupLabel = (field: FormFieldDescription) => Boolean(field.isMarkup) && isKind(field, 'BOOLEAN')

function labelOf(field: FormFieldDescription) {
  const { label, additionalActions = [] } = field
  if (!label) return undefined
  return (
    <>
      {hasMarkupLabel(field) ? <SafeHtml html={label} as="span" /> : label}
      {additionalActions.map((action, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an action has no id
        <Action key={index} {...action} />
      ))}
    </>
  )
}

/** One field drawn from its description: its label, the control for its kind, its errors and hints. */
export const FormElement = memo(function FormElement({ storeFields, children, ...description }: FormElementProps) {
  const field: FormFieldDescription = { ...fromServer(description), ...storeFields?.[description.id] }
  if (field.visible === false) return null

  const { onPressedEnter, ...reporting } = field
  const { onChange, onBlur } = keyboardInputBase<typeof reporting, unknown>({
    ...reporting,
    normalizer: normalizerOf(field),
  })
  const errors = field.visited === false && field.touched === false ? [] : [field.error ?? []].flat()
  const hints = [field.hints ?? []].flat().join(' ')
  const frame = {
    labelText: labelOf(field),
    required: field.mandatory && !hasMarkupLabel(field),
    errors,
    tipText: hints !== '' && <span>{hints}</span>,
  }

  // Also called for keys that are pressed in a window of the control.
  const onKeyDown = (event: KeyboardEvent) => {
    const isOwn = event.target instanceof HTMLInputElement && event.currentTarget.contains(event.target)
    if (event.key !== 'Enter' || !isOwn || !onPressedEnter || event.defaultPrevented) return
    event.preventDefault()
    onPressedEnter()
  }
  const classes = mergeModifiers(
    `${field.className ?? 'ryx-form'}__field`,
    field.classModifiers,
    isKind(field, 'BOOLEAN') && 'chk-block',
    isMoney(field) && 'payment-sum',
    field.type === 'tip' && 'tip',
  )
  const Control = controlOf(field)
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only hears the keys of the input inside
    <div className={classes} data-field={field.id} onKeyDown={onKeyDown}>
      {isValidElement<object>(children) ? (
        <FieldFrame {...frame} labelHtmlFor={field.id} isDirt={!isEmpty(field.value)}>
          {cloneElement(children, { ...field, ...children.props })}
        </FieldFrame>
      ) : (
        <Control field={field} frame={frame} change={onChange} leave={onBlur} />
      )}
    </div>
  )
})
