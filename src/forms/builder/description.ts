import type { ComponentType, FocusEvent, MouseEventHandler, ReactNode } from 'react'
import { digits, latinString } from '@/i18n/masks/letters'
import type { ProductRecord } from '@/products/productRecords'
import type { ButtonProps } from '@/ui/button/Button'
import type { Attribute } from '../choices/attributes'
import type { OptionProps } from '../choices/Select'
import type { FieldParameters } from './validator/FieldValidator'

/** The control that reports a change. Its description tells which field it is. */
export interface Reporter {
  readonly props: FormFieldDescription
}

/** Small words after the label: a link if there is an `onClick`, else a text. */
export interface AdditionalAction {
  readonly children: ReactNode
  readonly onClick?: MouseEventHandler
  readonly title?: string
  readonly className?: string
  readonly classModifiers?: string | readonly string[]
}

/** The value and the errors of a field. The errors show unless `visited` and `touched` are both false. */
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
  /** The server's own description: `name`, `comment` and `valueList` give the label, the hint and the items. */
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
  /** The path of the cells in an item of a table. */
  readonly attributeValues?: string
  readonly keyProperty?: Attribute<object>
  readonly columns?: readonly { readonly id: string; readonly header?: ReactNode }[]
  /** Draws an item instead of the usual row; in a table, its cells. */
  readonly option?: ComponentType<OptionProps<object>>
  readonly readOnly?: boolean
  readonly disabled?: boolean
  readonly visible?: boolean
  /** Draws a line after the field if `visible` is true. */
  readonly separator?: boolean
  readonly normalizer?: ((value: unknown) => unknown) | undefined
  /** The label of a check box, or a static text, is markup. */
  readonly isMarkup?: boolean
  readonly additionalActions?: readonly AdditionalAction[]
  readonly cssClasses?: string
  readonly url?: string
  readonly text?: string
  /** For an amount: the fields of its currency and commission. A `Form` accepts their ids too. */
  readonly currency?: string | FormFieldDescription | undefined
  readonly commission?: string | FormFieldDescription | undefined
  /** For a choice of products: which of them it offers. */
  readonly productFilter?: (product: ProductRecord) => boolean
  /** For a text field: it can be filled from the phone book. */
  readonly isPhoneNumber?: boolean
  /** For an amount whose currency can't be chosen. */
  readonly currencyIso?: string
  /** For a button. */
  readonly onClick?: ButtonProps['onClick']
  readonly onChange?: ((value: unknown, control: Reporter) => void) | undefined
  readonly onBlur?: ((event: FocusEvent, control: Reporter) => void) | undefined
  readonly onPressedEnter?: (() => void) | undefined
  /** Leaves Enter to the browser, which sends the form. */
  readonly submitOnEnterPressed?: boolean
}

export const isKind = ({ reqType }: FormFieldDescription, kind: string) => reqType?.toUpperCase() === kind

/** Takes away what the field's kind doesn't have; undefined if it takes any text. */
export function cleanerOf(field: FormFieldDescription): ((text: string) => string) | undefined {
  if (isKind(field, 'LATINSTRING')) return latinString
  return isKind(field, 'NUMBER') ? digits : undefined
}

export const isMoney = (field: FormFieldDescription) => field.type === 'moneyInput' || isKind(field, 'MONEY')

/** Renames the server's properties to those that the controls read. */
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

/** Gives the same list for the same entries, so that a picker doesn't index them again. */
const knownItems = new WeakMap<ValueList, ValueList>()

function itemsOf(valueList: ValueList): ValueList {
  const items =
    knownItems.get(valueList) ??
    valueList.map(entry => (entry.code === undefined || entry.code === '' ? { ...entry, code: entry.label } : entry))
  knownItems.set(valueList, items)
  return items
}
