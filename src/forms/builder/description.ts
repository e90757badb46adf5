import type { ComponentType, FocusEvent, MouseEventHandler, ReactNode } from 'react'
import type { ProductRecord } from '@/products/productRecords'
import type { ButtonProps } from '@/ui/button/Button'
import type { Attribute } from '../choices/attributes'
import type { OptionProps } from '../choices/Select'
import type { FieldParameters } from './validator/FieldValidator'

/** Who reports: its description tells which field it is. */
export interface Reporter {
  readonly props: FormFieldDescription
}

/** Small, behind the label: a link where it has an action, else a text. */
export interface AdditionalAction {
  readonly children: ReactNode
  readonly onClick?: MouseEventHandler
  readonly title?: string
  readonly className?: string
  readonly classModifiers?: string | readonly string[]
}

/** Without `error` a field is right; it shows its errors unless both marks are false. */
export interface FieldCondition {
  readonly value?: unknown
  readonly valid?: boolean | undefined
  readonly error?: string | readonly string[] | undefined
  readonly visited?: boolean
  readonly touched?: boolean
}

/** One field of a `Form`. Its texts are shown as they are. */
export interface FormFieldDescription extends FieldParameters, FieldCondition {
  readonly id: string
  /** The control: "selectBox", "selectInput", "checkboxSet", "password", "text", "moneyInput", "textarea", … */
  readonly type?: string
  readonly className?: string
  readonly classModifiers?: string | readonly string[]
  /** It is as the server sent it: `name`, `comment` and `valueList` give the label, the hint and the items. */
  readonly fromApi?: boolean
  readonly name?: string
  readonly comment?: string
  readonly valueList?: readonly { readonly code?: string | number | boolean; readonly label: string }[]
  readonly label?: string | undefined
  readonly placeholder?: string | undefined
  readonly hints?: string | readonly string[] | undefined
  readonly items?: readonly object[] | undefined
  readonly attributeValue?: Attribute<object>
  readonly attributeLabel?: Attribute<object>
  readonly attributeAdditionalLabel?: Attribute<object>
  /** Where an item of a table keeps its cells. */
  readonly attributeValues?: string
  readonly keyProperty?: Attribute<object>
  readonly columns?: readonly { readonly id: string; readonly header?: ReactNode }[]
  /** Draws an item in place of the usual row; in a table, its cells. */
  readonly option?: ComponentType<OptionProps<object>>
  readonly readOnly?: boolean
  readonly disabled?: boolean
  readonly visible?: boolean
  /** A line follows the field, where it is `visible`. */
  readonly separator?: boolean
  readonly normalizer?: ((value: unknown) => unknown) | undefined
  /** The label of a check box, or a static text, is markup. */
  readonly isMarkup?: boolean
  readonly additionalActions?: readonly AdditionalAction[]
  readonly cssClasses?: string
  readonly url?: string
  readonly text?: string
  /** Of an amount: the fields that hold these. A `Form` takes their ids, too. */
  readonly currency?: string | FormFieldDescription | undefined
  readonly commission?: string | FormFieldDescription | undefined
  /** Of a choice of products: which of them it offers. */
  readonly productFilter?: (product: ProductRecord) => boolean
  /** Of a text field: it offers the phone book. */
  readonly isPhoneNumber?: boolean
  /** Of an amount in a currency that can't be chosen. */
  readonly currencyIso?: string
  /** Of a button. */
  readonly onClick?: ButtonProps['onClick']
  readonly onChange?: ((value: unknown, control: Reporter) => void) | undefined
  readonly onBlur?: ((event: FocusEvent, control: Reporter) => void) | undefined
  readonly onPressedEnter?: (() => void) | undefined
  /** Leaves Enter to the browser, which sends the form. */
  readonly submitOnEnterPressed?: boolean
}

export const isKind = ({ reqType }: FormFieldDescription, kind: string) => reqType?.toUpperCase() === kind

export const isMoney = (field: FormFieldDescription) => field.type === 'moneyInput' || isKind(field, 'MONEY')

/** A description in the server's words, put into those of the controls. */
export function fromServer(field: FormFieldDescription): FormFieldDescription {
  if (!field.fromApi) return field
  const { name, comment, valueList } = field
  return {
    ...field,
    label: name,
    hints: comment && comment !== name ? comment : field.hints,
    ...(valueList && { items: itemsOf(valueList), attributeValue: 'code', attributeLabel: 'label' }),
  }
}

type ValueList = NonNullable<FormFieldDescription['valueList']>

/** The same list for the same entries: a search keeps its index by it. */
const knownItems = new WeakMap<ValueList, ValueList>()

function itemsOf(valueList: ValueList): ValueList {
  const items =
    knownItems.get(valueList) ??
    valueList.map(entry => (entry.code === undefined || entry.code === '' ? { ...entry, code: entry.label } : entry))
  knownItems.set(valueList, items)
  return items
}
