/*
 * Draws fields and buttons from descriptions and, unless the page takes over, keeps their values
 * and validity. A field reports a change to the shared handler, which either passes it to the page
 * through `onFieldChange` or has `afterChange` work out the next state, stores it and then calls
 * `onChange`. Values given by the page are copied into that state after a drawing, and only when
 * they differ from those given before. On each drawing the values, errors and handlers are merged
 * into the descriptions, including those of `FormElement` children in the layout.
 */
import {
  Children,
  cloneElement,
  type FocusEvent,
  Fragment,
  isValidElement,
  type MouseEvent,
  type ReactElement,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { shallowEqual } from 'react-redux'
import { useSelector } from '@/core/store/hooks'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { isEmpty } from '@/core/utils/values'
import { HeaderBlock, type HeaderLink } from '@/ui/blocks/HeaderBlock'
import { Divider } from '@/ui/blocks/Tips'
import { Button, type ButtonProps } from '@/ui/button/Button'
import type { FieldCondition, FormFieldDescription, Reporter } from './description'
import { FormElement, type FormElementProps } from './FormElement'
import { afterChange, allChecked, type FormChecks, type FormState } from './formState'
import { FieldValidator } from './validator/FieldValidator'

export interface ButtonDescription extends Omit<ButtonProps, 'onClick'> {
  /** Disabled while the form is not valid, unless `disabled` is given too. */
  readonly disableByValidator?: boolean
  readonly onClick?: (event: MouseEvent, state: FormState) => void
}

interface ServiceTag {
  readonly label?: string
  readonly service_name?: string
  readonly logoUrl?: string
  /** Shown instead of the picture at `logoUrl`. */
  readonly logo?: ReactNode
}

export interface FormProps extends FormChecks, Partial<Pick<FormState, 'values' | 'errors' | 'valid' | 'validator'>> {
  readonly id?: string
  readonly classModifiers?: string | readonly string[]
  readonly header?: string | { readonly text: ReactNode; readonly link?: HeaderLink }
  readonly tags?: ServiceTag
  readonly fields?: readonly FormFieldDescription[]
  /** The fields among which amounts find their currency and commission; `fields` when absent. */
  readonly allFields?: readonly FormFieldDescription[]
  readonly storeFields?: Readonly<Record<string, FieldCondition>>
  readonly buttons?: readonly ButtonDescription[]
  readonly additionalButtons?: readonly ButtonDescription[]
  readonly buttonsBlockClassName?: string
  /** With it the page keeps the values, and the form only shows them. */
  readonly onFieldChange?: (value: unknown, element: Reporter) => void
  readonly onFieldBlur?: (event: FocusEvent, element: Reporter) => void
  /** Called after a change, if the form keeps the values itself. */
  readonly onChange?: (state: FormState, id: string) => void
  readonly onBlur?: (id: string, event: FocusEvent) => void
  /** Checks every field when new `values` are given without their errors. */
  readonly validateOnProps?: boolean
  readonly initialStateIsValid?: boolean
  /** Called when Enter is pressed. */
  readonly handleSubmit?: () => void
  /** "%FIELDS%" and "%BUTTONS%" are replaced by these. A `FormElement` gets its value like the form's own fields. */
  readonly children?: ReactNode
}

/**
 * Compares with the component itself, so a wrapper around a `FormElement` isn't recognised: its
 * field is neither filled nor checked by the form.
 */
const isElement = (child: ReactNode): child is ReactElement<FormElementProps> =>
  isValidElement(child) && child.type === FormElement

function fieldsById({ fields = [], children }: FormProps) {
  const fieldsOfLayout = Children.toArray(children).flatMap(child => (isElement(child) ? child.props : []))
  // Only direct children are looked at, not those inside another element. If an id occurs twice,
  // the layout's field replaces the one from `fields`.
  return Object.fromEntries([...fields, ...fieldsOfLayout].map(field => [field.id, field]))
}

/** The form's own values, and handlers that stay the same, so that a change redraws only its field. */
function useFormState(props: FormProps) {
  const [state, setState] = useState<FormState>(() => ({
    values: props.values ?? {},
    errors: {},
    valid: {},
    validator: props.validator ?? new FieldValidator(),
    isValid: props.initialStateIsValid ?? true,
  }))
  // Kept in a ref too, since several fields may report a change before the next drawing.
  const latest = useRef({ props, state })
  const store = (next: FormState) => {
    // The ref goes first, so a second report before the next drawing starts from this state. If
    // `a` and `b` report together, the second yields both; from the drawn state it would lose `a`.
    latest.current.state = next
    setState(next)
  }

  const shownValues = useRef<FormProps['values']>(undefined)
  useLayoutEffect(() => {
    latest.current.props = props
    const { values, errors, valid, validateOnProps } = props
    // This effect runs after every drawing, and `store` causes another one, so without the
    // comparison it would never end. It also protects what is typed: a page that gives `{ a: '1'
    // }` each time doesn't undo a change to `12`, since the given values are the same as before.
    if (!values || shallowEqual(values, shownValues.current)) return
    shownValues.current = values
    const next = { ...latest.current.state, values }
    // Errors or validity given by the page take precedence, so the form checks only when both are
    // absent.
    store(validateOnProps && !errors && !valid ? allChecked(next, fieldsById(props), props) : next)
  })

  // Made once for the life of the form, so they have to read props and state from the ref;
  // anything captured here would stay as it was at the first drawing.
  const [handlers] = useState(() => ({
    onChange(value: unknown, element: Reporter) {
      const { props, state } = latest.current
      // The form's own state stays untouched here; the field shows the new value only when the
      // page gives it back in `values`.
      if (props.onFieldChange) return props.onFieldChange(value, element)
      const next = afterChange(state, element.props, value, fieldsById(props), props)
      store(next)
      // Gets the new state directly, because the state of the last drawing is still the old one at
      // this point.
      props.onChange?.(next, element.props.id)
    },
    onBlur(event: FocusEvent, element: Reporter) {
      const { onFieldBlur, onBlur } = latest.current.props
      if (onFieldBlur) onFieldBlur(event, element)
      else onBlur?.(element.props.id, event)
    },
    submit: () => latest.current.props.handleSubmit?.(),
  }))
  return { state, ...handlers }
}

/**
 * Validity comes from the form's own state. When the page keeps the values, it changes only
 * through `validateOnProps` and otherwise stays at `initialStateIsValid`.
 */
const buttonsOf = (buttons: readonly ButtonDescription[], state: FormState) =>
  buttons.map(({ disableByValidator = false, onClick, ...button }, index) => (
    <Button
      // biome-ignore lint/suspicious/noArrayIndexKey: a button has no id
      key={index}
      disabled={disableByValidator && !state.isValid}
      {...button}
      onClick={event => onClick?.(event, state)}
    />
  ))

const Tag = ({ label, service_name: name, logoUrl, logo }: ServiceTag) => (
  <div className="ryx-form__row ryx-form__row--plain ryx-form__row--dirt">
    <span className="ryx-form__header">{label}</span>
    <div className="tag">
      {logo ?? (logoUrl && <img className="tag__icon" src={logoUrl} alt="logotype" />)}
      <span className="tag__caption">{name}</span>
    </div>
  </div>
)

/** A form made from descriptions of its fields. Either the page keeps the values, or the form keeps and checks them. */
export function Form(props: FormProps) {
  const { header, tags, fields = [], allFields = fields, buttons = [], additionalButtons = [] } = props
  const { state, onChange, onBlur, submit } = useFormState(props)
  // Each of the three is replaced separately, so a page may give the errors and leave the values
  // to the form.
  const { values = state.values, errors = state.errors, valid = state.valid } = props

  const isEnter = useSelector(({ virtualKeyboard }) => virtualKeyboard.isEnter)
  // Reacts to the change of `isEnter` to true, not to other drawings while it stays true; it has
  // to become false before it can submit again.
  const pressEnter = useEffectEvent(submit)
  useEffect(() => {
    if (isEnter) pressEnter()
  }, [isEnter])

  // Later entries win: the form's state, then `storeFields`, then the field's own description. A
  // `value` in the description therefore hides the one kept by the form.
  const filled = <Description extends FormFieldDescription>(field: Description): Description => ({
    value: values[field.id],
    valid: valid[field.id],
    error: errors[field.id],
    ...props.storeFields?.[field.id],
    ...field,
    onChange: field.onChange ?? onChange,
    onBlur: field.onBlur ?? onBlur,
    onPressedEnter: field.submitOnEnterPressed ? undefined : submit,
  })
  // A currency or commission may be a description or the id of another field. An id is looked up
  // in `allFields`, so that field needn't be drawn by this form, and an unknown id gives
  // undefined.
  const linked = (other: FormFieldDescription['currency']) => {
    if (typeof other !== 'string') return other
    const found = allFields.find(({ id }) => id === other)
    return found && filled(found)
  }

  const fieldSet = fields.length > 0 && (
    <fieldset className="ryx-form">
      {fields.map(field => (
        <Fragment key={field.id}>
          <FormElement
            {...filled(field)}
            {...(field.type === 'moneyInput' && {
              currency: linked(field.currency),
              commission: linked(field.commission),
            })}
          />
          {field.separator && field.visible && <Divider />}
        </Fragment>
      ))}
    </fieldset>
  )
  const buttonBlock = buttons.length + additionalButtons.length > 0 && (
    <div className={mergeClasses('ryx-form__submit-block', props.buttonsBlockClassName)}>
      {buttonsOf(buttons, state)}
      {additionalButtons.length > 0 && (
        <div className="ryx-form__additional-buttons">{buttonsOf(additionalButtons, state)}</div>
      )}
    </div>
  )
  // A marker counts only as a direct child with exactly that text. Without markers the fields
  // stand before the children and the buttons after them.
  const layout = Children.toArray(props.children)
  const title = typeof header === 'string' ? { text: header } : header

  return (
    <div className={mergeModifiers('ryx-form', props.classModifiers)}>
      <form
        id={props.id}
        className="ryx-form"
        noValidate
        onSubmit={event => {
          // The browser would otherwise load the page anew. `handleSubmit` isn't called from here
          // but by the Enter key, and an enclosing form doesn't hear of the event.
          event.preventDefault()
          event.stopPropagation()
        }}
      >
        {title && <HeaderBlock plain header={title.text} link={title.link} />}
        {!isEmpty(tags) && <Tag {...tags} />}
        {!layout.includes('%FIELDS%') && fieldSet}
        {Children.map(props.children, child => {
          if (child === '%FIELDS%') return fieldSet
          if (child === '%BUTTONS%') return buttonBlock
          // A `FormElement` without an id has no value to look up and is drawn as given.
          return isElement(child) && child.props.id ? cloneElement(child, filled(child.props)) : child
        })}
        {!layout.includes('%BUTTONS%') && buttonBlock}
      </form>
    </div>
  )
}
