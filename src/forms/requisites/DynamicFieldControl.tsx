/*
 * Chooses the input component for one described field and feeds it from the descriptor.
 * `DynamicFieldControl` settles the choices and the kind, then searches three tables: overrides by
 * `extId` for the credit request form, kinds with choices and kinds without. The component it
 * finds gets the shared `common` properties beside the caller's own, and the text-like ones turn
 * the descriptor into input settings through `typing`. No value is kept here: `name` ties the
 * rendered component to the form.
 */
import { type ComponentType, useMemo } from 'react'
import { latinString } from '@/i18n/masks/letters'
import { isDigitsMask, maskTemplates } from '@/i18n/masks/templates'
import type { CurrencyRecord } from '@/i18n/money/currencyList'
import { AttachmentsFormField } from '../attachments/AttachmentsFormField'
import { RadioGroup } from '../choices/RadioGroup'
import { LabeledField } from '../dates/LabeledField'
import { InputField, type InputFieldProps } from '../fields/InputField'
import { SwitchField } from '../fields/SwitchField'
import { TextAreaFormField } from '../fields/TextAreaFormField'
import type { FieldTexts } from '../frame/FieldFrame'
import { CurrencyAmountInput } from '../money/CurrencyAmountInput'
import { ProductPicker } from '../pickers/ProductPicker'
import { TextPicker } from '../pickers/TextPicker'
import type { FieldName } from '../state/declareForm'
import { useFormPlace } from '../state/formPlace'
import type { FieldCheck } from '../state/liveForm'
import { type DynamicFieldDescriptor, kindOf } from './descriptors'
import { type Choice, useOwnChoices } from './dictionaries'
import { isOffice } from './useOffices'

export interface DynamicFieldControlProps extends Pick<FieldTexts, 'tipText'> {
  readonly field: DynamicFieldDescriptor
  readonly name: FieldName
  readonly validate?: FieldCheck | undefined
  readonly items?: readonly Choice[] | undefined
  readonly pickerId?: string | undefined
  readonly onPick?: ((id: string | number) => void) | undefined
  readonly maskChar?: string | undefined
  readonly currencies?: readonly CurrencyRecord[] | undefined
  readonly amountCurrency?: string | undefined
}

type ControlProps = DynamicFieldControlProps & {
  /** The properties that every control gets. */
  readonly common: Pick<
    InputFieldProps,
    'name' | 'validate' | 'labelText' | 'tipText' | 'required' | 'readOnly' | 'classModifiers'
  >
}
type Control = ComponentType<ControlProps>

const creditRequestForm = 'OpenNewCreditRequestPage'
const textTypes = ['password', 'email', 'tel'] as const
const itemsMap = { title: 'title', description: 'description', value: 'value' } as const
const noItems: readonly Choice[] = []

/**
 * A mask takes over from other limits: with one, `maxLen` and the Latin normalizer are dropped.
 * The second argument replaces the descriptor's mask, and leaving it undefined falls back to
 * `field.mask`. Kinds outside `textTypes` leave `type` undefined.
 */
function typing({ field, common, maskChar }: ControlProps, mask = field.mask): InputFieldProps {
  const kind = kindOf(field)
  return {
    ...common,
    type: textTypes.find(type => type === kind),
    placeholder: field.placeholder,
    maxLength: mask ? undefined : field.maxLen,
    mask,
    maskChar,
    digitsOnly: kind === 'number' || isDigitsMask(mask),
    normalizer: kind === 'latinstring' && !mask ? latinString : undefined,
  }
}

const Line: Control = props => <InputField {...typing(props)} />
const Area: Control = props => <TextAreaFormField {...typing(props)} />

const Proposals: Control = props => (
  <TextPicker
    {...typing(props)}
    itemsMap={itemsMap}
    items={props.items ?? noItems}
    pickerId={props.pickerId}
    onPick={props.onPick}
    pickButtonVisible={!props.field.readOnly}
  />
)

const Picker: Control = ({ common, field, items, pickerId, onPick }) => (
  <ProductPicker
    {...common}
    field={field}
    itemsMap={itemsMap}
    pickerId={pickerId}
    onPick={onPick}
    // Undefined until the dictionary has loaded: until then the field keeps any value.
    items={items?.length ? items : undefined}
    multiple={kindOf(field) === 'multiselect'}
    fitsWidestItem={isOffice(field)}
    pickText={field.placeholder ? <span>{field.placeholder}</span> : undefined}
  />
)

function Radios({ common, field, items = noItems, onPick }: ControlProps) {
  // An item without a `code` goes by its `id`: { id: '7', title: 'Yes' } becomes { code: '7',
  // label: 'Yes' }.
  const radios = useMemo(() => items.map(({ id, code = id, title }) => ({ code, label: title })), [items])
  return <RadioGroup {...common} field={field} items={radios} onPick={onPick} />
}

const Money: Control = ({ common, field, currencies, amountCurrency }) => {
  // With `useCreditCurrency` the request's currency is taken even if it is undefined;
  // `reqCurrencyIso` is no fallback for it.
  const currency = field.useCreditCurrency ? amountCurrency : field.reqCurrencyIso
  return (
    <CurrencyAmountInput
      {...common}
      ordinaryFont
      currencies={currencies}
      amountCurrency={currency}
      rightIcon={currency}
    />
  )
}

const creditRequestControls: Readonly<Record<string, Control>> = {
  docGivenPlace: Area,
  docIssueUnit: props => <InputField {...typing(props, maskTemplates.passportDivisionCode)} />,
}

/**
 * Consulted once a list of choices exists, even an empty one. Keys are in lower case because
 * `kindOf` lowers the type. A kind that isn't here, such as "number" with choices, gets
 * `Proposals`.
 */
const choiceControls: Readonly<Record<string, Control>> = {
  combo: Picker,
  numcombo: Picker,
  multiselect: Picker,
  radio: Radios,
}

/**
 * For fields whose `items` are undefined. "radio" is repeated here so that it stays a radio group
 * without buttons; "combo" isn't, so it falls through to `Line`.
 */
const controls: Readonly<Record<string, Control>> = {
  radio: Radios,
  boolean: ({ common }) => <SwitchField {...common} />,
  date: ({ common, field }) => <LabeledField {...common} placeholder={field.placeholder} />,
  money: Money,
  textarea: Area,
  attachment: ({ common, field }) => <AttachmentsFormField {...common} settings={field.attachSettings} />,
}

/** The control for a described field's kind, bound to the surrounding form. */
export function DynamicFieldControl(props: DynamicFieldControlProps) {
  const { field, name, validate, tipText = Boolean(field.comment) && <span>{field.comment}</span> } = props
  const own = useOwnChoices(field)
  const items = props.items ?? own
  const isOfCredit = useFormPlace().form.name === creditRequestForm
  const kind = kindOf(field)
  // The order decides: in the credit request form "docGivenPlace" is an `Area` even if it has
  // choices. The tables are built once, outside the component, because a component created while
  // drawing would be a new type each time, and React would remount the input and lose its state.
  const Control =
    (isOfCredit ? creditRequestControls[field.extId ?? ''] : undefined) ??
    (items ? (choiceControls[kind] ?? Proposals) : (controls[kind] ?? Line))
  const common = {
    name,
    validate,
    tipText,
    labelText: Boolean(field.name) && <span>{field.name}</span>,
    required: field.mandatory,
    readOnly: field.readOnly,
    classModifiers: isOfCredit && field.readOnly ? ('grayText' as const) : undefined,
  }
  // `items` must follow the spread, or an undefined `props.items` would hide the field's own
  // choices.
  return <Control {...props} items={items} common={common} />
}
