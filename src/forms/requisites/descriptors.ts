import type { AttachedFile } from '../attachments/attachedFile'
import type { AttachmentSettings } from '../attachments/checkFiles'

export type RequisiteValue = string | number | boolean | readonly string[] | null | undefined

/**
 * One field as the bank describes it; in a document it also has a `value`. A form keeps the value under the field's
 * name, entry i of a repeatable field under NAME[i], and dependent fields under depReq.NAME or depReq.NAME[i].
 */
export interface DynamicFieldDescriptor {
  readonly id: string
  /** The name of the value in a form, instead of the id, in lists with `useFieldName`. */
  readonly fieldName?: string
  readonly name?: string
  /** In any case: "number", "money", "latinstring", "regexpr", "boolean", "date", "combo", "radio", … */
  readonly type?: string
  /** Used instead of `type` in requisites of a document that are in no group. */
  readonly reqType?: string
  readonly mandatory?: boolean
  readonly readOnly?: boolean
  readonly placeholder?: string
  readonly comment?: string
  readonly mask?: string
  readonly maxLen?: number
  readonly regExpr?: string
  readonly order?: number
  readonly valueList?: readonly {
    readonly code: string | number
    readonly label: string
    readonly description?: string
  }[]
  /** The dictionary with the choices, if there is no `valueList`. */
  readonly dictionary?: string
  readonly anotherAnswerAvailable?: boolean
  /** The same in all of the bank's forms; a few of these ids change what the field does. */
  readonly extId?: string
  /** How many values the customer may give at most; 1 when absent. */
  readonly allowSetCount?: number
  readonly dependencyReqs?:
    | readonly { readonly valueForShow?: unknown; readonly requisite: DynamicFieldDescriptor }[]
    | null
  readonly dependencyReqGroups?:
    | readonly { readonly valueForShow?: unknown; readonly order?: number; readonly reqGroup?: RequisiteGroup | null }[]
    | null
  readonly childs?: readonly DynamicFieldDescriptor[]
  /** For a child: the parent's values with which it is shown. */
  readonly showOptions?: readonly { readonly value: unknown }[]
  /** An amount is in the request's currency, not in `reqCurrencyIso`. */
  readonly useCreditCurrency?: boolean
  readonly reqCurrencyIso?: string
  readonly attachSettings?: AttachmentSettings
  readonly attachInfo?: readonly AttachedFile[] | null
  readonly value?: RequisiteValue
  readonly version?: unknown
  /** The customer is warned when they change what the bank has filled in. */
  readonly changeWarn?: boolean
}

/** A block of fields with a title. A form keeps their values under its id, those of entry i under ID[i]. */
export interface RequisiteGroup {
  readonly id: string
  readonly name?: string
  readonly requisites?: readonly DynamicFieldDescriptor[] | null
  readonly order?: number
  readonly allowSetCount?: number
  /** A form with steps begins a new step with this group. */
  readonly nextStep?: boolean
  readonly version?: unknown
  readonly extId?: string
}

export const kindOf = ({ type = '' }: DynamicFieldDescriptor): string => type.toLowerCase()

export const isRepeatable = ({ allowSetCount = 1 }: { readonly allowSetCount?: number }) => allowSetCount > 1

/** Items with the same `order` keep the server's order. */
export const inOrder = <Item extends { readonly order?: number }>(items: readonly Item[]): readonly Item[] =>
  items.toSorted((one, other) => (one.order ?? 0) - (other.order ?? 0))

/** The section with the fields that depend on a field, or on one of its entries. */
export const dependentsOf = (name: string) => `depReq.${name}`
