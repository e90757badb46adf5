/*
 * Decides which component draws a field of a form. `controlOf` goes through the table `controls`
 * from the top and takes the first row whose test passes, so the order of the rows is part of the
 * logic. The components before the table adapt `ControlProps` to the inputs they draw; `framed`
 * adds the label and the errors for inputs that don't take them themselves.
 */
import { type ComponentType, lazy, type ReactNode, Suspense } from 'react'
import { givenAddress } from '@/core/address'
import { parseAmount } from '@/core/money'
import { mergeClasses } from '@/core/utils/classNames'
import { getIn } from '@/core/utils/paths'
import { isEmpty } from '@/core/utils/values'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Tips } from '@/ui/blocks/Tips'
import { Button } from '@/ui/button/Button'
import { SafeHtml } from '@/ui/SafeHtml'
import { isChoiceValue, readAttribute, readText } from '../../choices/attributes'
import { CheckboxSet } from '../../choices/CheckboxSet'
import { RadioGroup } from '../../choices/RadioGroup'
import { Select } from '../../choices/Select'
import { SelectBox } from '../../choices/SelectBox'
import { InputDate } from '../../dates/InputDate'
import { SwitchField } from '../../fields/SwitchField'
import { FieldFrame, type FieldTexts } from '../../frame/FieldFrame'
import type { CurrencyChoiceRowProps } from '../../money/CurrencyChoiceRow'
import { MoneyInput } from '../../money/MoneyInput'
import { asText } from '../../state/useField'
import { type FormFieldDescription, fromServer, isKind, isMoney } from '../description'
import type { ControlProps } from './control'
import { DateRangeInput } from './DateRangeInput'
import { SearchSelect } from './SearchSelect'
import { TableSelect } from './TableSelect'
import { CaptchaInput, RangeInput, TextInput } from './TextInput'

type Control = ComponentType<ControlProps>

/**
 * `lazy` expects a module with a default export, so the named one is wrapped. The import starts
 * when a product field is first drawn, and `Product` supplies the `Suspense` that this needs.
 */
const DescribedProduct = lazy(async () => ({
  default: (await import('@/products/pickers/DescribedProduct')).DescribedProduct,
}))

/** Puts a control that has no frame of its own into a `FieldFrame`. */
const framed =
  (draw: (props: ControlProps) => ReactNode, classModifiers?: FieldTexts['classModifiers']): Control =>
  props => (
    <FieldFrame
      {...props.frame}
      labelHtmlFor={props.field.id}
      classModifiers={classModifiers}
      isDirt={!isEmpty(props.field.value)}
    >
      {draw(props)}
    </FieldFrame>
  )

/**
 * Shared by `Box` and `List`. A value that can't be a choice, such as one of an unexpected type,
 * is passed as undefined, and an empty label gives no element at all.
 */
const listProps = ({ field: { id, label, value, readOnly, disabled }, change }: ControlProps) => ({
  id,
  readOnly,
  disabled,
  label: label ? <span>{label}</span> : undefined,
  value: isChoiceValue(value) ? value : undefined,
  onChange: change,
})

/**
 * No defaults are filled in: an absent attribute stays undefined and is left to the input, whereas
 * `Box` sets 'value' and 'text' itself.
 */
const attributesOf = ({ items, attributeValue, attributeLabel, attributeAdditionalLabel }: FormFieldDescription) => ({
  items,
  attributeValue,
  attributeLabel,
  attributeAdditionalLabel,
})

/**
 * The items are read by the fixed names `code`, `label` and `link`; `attributeValue` and
 * `attributeLabel` have no effect here. `RadioGroup` takes the frame's properties directly, so it
 * isn't wrapped by `framed`.
 */
const RadioList: Control = ({ field, frame, change }) => (
  <RadioGroup
    {...frame}
    value={field.value}
    readOnly={!change}
    onPick={change}
    items={field.items?.map(item => ({
      code: readAttribute(item, 'code') ?? '',
      label: readText(item, 'label'),
      link: { link: asText(getIn(item, 'link.link')), text: asText(getIn(item, 'link.text')) },
    }))}
  />
)

/**
 * The currency of an amount is a field with its own description, so it needs its own `fromServer`:
 * only then do its `name` and `valueList` become a label and items.
 */
function currencyChoice(description: FormFieldDescription): CurrencyChoiceRowProps {
  const { id, value, items, onChange } = fromServer(description)
  // The value and the codes of the items go through the same conversion, so that they stay
  // comparable: a numeric 978 stays a number on both sides, and what isn't a number becomes text.
  const codeOf = (code: unknown) => (typeof code === 'number' ? code : asText(code))
  return {
    id,
    value: isEmpty(value) ? undefined : codeOf(value),
    items: items?.map(item => ({ ...item, code: codeOf(getIn(item, 'code')), label: readText(item, 'label') })),
    // A new currency goes to the handler of the currency's own field, not to the `change` of the
    // amount. The second argument tells the handler which field it was.
    onChange: code => onChange?.(code, { props: description }),
  }
}

/**
 * `currency` and `commission` may be a mere id or a whole description. Only a description is drawn
 * here; for an id the property stays undefined. Leaving the amount calls the field's `onBlur`
 * directly instead of `leave`.
 */
function Money({ field, frame, change }: ControlProps) {
  const { readOnly, disabled, currency, currencyIso, commission, placeholder } = field
  return (
    <MoneyInput
      {...frame}
      readOnly={readOnly}
      disabled={disabled}
      currencyIso={currencyIso}
      placeholder={placeholder}
      value={asText(field.value)}
      onChange={change}
      onBlur={event => field.onBlur?.(event, { props: field })}
      currency={typeof currency === 'object' ? currencyChoice(currency) : undefined}
      commission={typeof commission === 'object' ? { value: parseAmount(commission.value) } : undefined}
    />
  )
}

/**
 * The value may come as a boolean or as text: true and 'true' are on, anything else, such as
 * 'false' or 1, is off. A switch always reports a boolean.
 */
const Checkbox: Control = ({ field: { value, readOnly, disabled }, frame, change }) => (
  <SwitchField
    {...frame}
    readOnly={readOnly}
    disabled={disabled}
    value={value === true || value === 'true'}
    onSwitch={(_, isOn) => change?.(isOn)}
  />
)

/**
 * `InputDate` gets no blur handler. React's blur events bubble, so the surrounding element hears
 * them from whatever is focused inside, also when the focus only moves from one part to another.
 */
const DateInput: Control = ({ field: { id, value, placeholder, readOnly, disabled }, frame, change, leave }) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: only hears that the input inside was left
  <div onBlur={leave}>
    <FieldFrame {...frame} labelHtmlFor={id} isDirt={Boolean(value)}>
      <InputDate
        id={id}
        placeholder={placeholder}
        readOnly={readOnly}
        disabled={disabled}
        value={asText(value)}
        onChange={change}
      />
    </FieldFrame>
  </div>
)

/**
 * Only a value flagged as markup goes through `SafeHtml`; otherwise React shows it as literal
 * text, tags included.
 */
const StaticText = framed(
  ({ field: { id, value, isMarkup, cssClasses } }) => (
    <div id={id} className={mergeClasses('ryx-form__text', cssClasses)}>
      {isMarkup ? <SafeHtml html={asText(value)} /> : asText(value)}
    </div>
  ),
  'plain',
)

const Link = framed(({ field: { url = '', name } }) => <StyledLink to={givenAddress(url)}>{name}</StyledLink>, 'plain')

/**
 * The button runs the field's `onClick` and never reports a value. `name` replaces only an absent
 * `text`, not an empty one.
 */
const ActionButton = framed(
  ({ field: { text, name, disabled, onClick } }) => (
    <Button classModifiers="second" text={text ?? name} disabled={disabled} onClick={onClick} />
  ),
  'plain',
)

/**
 * This boundary keeps the wait local: while the picker loads, just this field is blank, and the
 * rest of the form stays on the screen.
 */
const Product: Control = props => (
  <Suspense>
    <DescribedProduct {...props} />
  </Suspense>
)

/**
 * `SelectBox` is given ready pairs of `value` and `text` instead of attribute names, so the items
 * are converted first.
 */
const Box = framed(props => {
  const { items = [], attributeValue = 'value', attributeLabel = 'text' } = props.field
  const choices = items.map(item => ({
    value: readAttribute(item, attributeValue) ?? '',
    text: readText(item, attributeLabel),
  }))
  return <SelectBox {...listProps(props)} items={choices} />
}, 'picker')

/**
 * The value is passed on unfiltered, unlike in `listProps`, which lets through only a single
 * choice value.
 */
const Boxes = framed(
  ({ field, change }) => <CheckboxSet {...attributesOf(field)} value={field.value} onChange={change} />,
  'plain',
)

/**
 * Serves the last row of the table, and so takes every field with `items` that no earlier row has
 * claimed.
 */
const List = framed(
  props => <Select {...listProps(props)} {...attributesOf(props.field)} option={props.field.option} />,
  'picker',
)

/** The first row that applies is used. A `reqType` that is compared with `===` has to be spelt exactly so. */
const controls: readonly (readonly [applies: (field: FormFieldDescription) => unknown, control: Control])[] = [
  [({ reqType }) => reqType === 'number', props => <TextInput {...props} type="tel" />],
  [({ reqType }) => reqType === 'radio', RadioList],
  [field => isKind(field, 'DATE') || field.type === 'date', DateInput],
  [({ reqType }) => reqType === 'actionbutton', ActionButton],
  [({ type }) => type === 'tip', framed(({ field }) => <Tips text={field.text ?? asText(field.value)} />, 'plain')],
  [({ type }) => type === 'range', RangeInput],
  [({ reqType }) => reqType === 'dateRange', DateRangeInput],
  [({ type }) => type === 'captcha', CaptchaInput],
  [({ type }) => type === 'textarea', props => <TextInput {...props} multiline />],
  [isMoney, Money],
  [
    ({ type, reqType, readOnly }) => type === 'text' || reqType === 'label' || (reqType === 'regular' && readOnly),
    StaticText,
  ],
  [({ reqType }) => reqType === 'url', props => <Link {...props} frame={{ ...props.frame, labelText: undefined }} />],
  [({ reqType }) => reqType === 'selectProduct', Product],
  [({ type }) => type === 'password', props => <TextInput {...props} type="password" autoComplete="off" />],
  [field => isKind(field, 'BOOLEAN'), Checkbox],
  [({ items, type }) => items && type === 'selectBox', Box],
  [({ items, type }) => items && type === 'selectInput', SearchSelect],
  [({ items, reqType }) => items && reqType === 'table', TableSelect],
  [({ items, type }) => items && type === 'checkboxSet', Boxes],
  [({ items }) => items, List],
]

/**
 * For example, type 'text' with reqType 'money' gives `Money`, whose row precedes that of
 * `StaticText`. A lone reqType 'NUMBER' misses the first row, which wants 'number', and ends at
 * `TextInput`. The components are created once with the module; making them per call would let
 * React remount the field and lose its focus.
 */
export const controlOf = (field: FormFieldDescription): Control =>
  controls.find(([applies]) => applies(field))?.[1] ?? TextInput
