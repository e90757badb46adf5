import type { AttachedFile } from '../attachments/attachedFile'
import type { AttachmentSettings } from '../attachments/checkFiles'

export type RequisiteValue = string | number | boolean | readonly string[] | null | undefined

/**
 * One field as the bank describes it, and with its `value` as a document holds it. In a form its value stands under its
 * name, entry i of a repeatable one under NAME[i], and what depends on either under depReq.NAME or depReq.NAME[i].
 */
export interface DynamicFieldDescriptor {
  readonly id: string
  /** Names the value in place of the id, in lists that ask for it. */
  readonly fieldName?: string
  readonly name?: string
  /** In any case: "number", "money", "latinstring", "regexpr", "boolean", "date", "combo", "radio", … */
  readonly type?: string
  /** The same in the requisites of a document that stand alone. */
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
  /** Where the choices come from when there is no list of them. */
  readonly dictionary?: string
  readonly anotherAnswerAvailable?: boolean
  /** Stays the same in all of the bank's forms; a few of them change what the field does. */
  readonly extId?: string
  /** More than 1 lets the customer give up to so many values. */
  readonly allowSetCount?: number
  readonly dependencyReqs?:
    | readonly { readonly valueForShow?: unknown; readonly requisite: DynamicFieldDescriptor }[]
    | null
  readonly dependencyReqGroups?:
    | readonly { readonly valueForShow?: unknown; readonly order?: number; readonly reqGroup?: RequisiteGroup | null }[]
    | null
  readonly childs?: readonly DynamicFieldDescriptor[]
  /** Of a child: the parent's values with which it shows. */
  readonly showOptions?: readonly { readonly value: unknown }[]
  /** An amount is in the request's currency, not in `reqCurrencyIso`. */
  readonly useCreditCurrency?: boolean
  readonly reqCurrencyIso?: string
  readonly attachSettings?: AttachmentSettings
  readonly attachInfo?: readonly AttachedFile[] | null
  readonly value?: RequisiteValue
  readonly version?: unknown
  /** The customer is warned when he changes what the bank has filled in. */
  readonly changeWarn?: boolean
}

/** A block of fields with a title. Their values stand under its id, those of copy i under ID[i]. */
export interface RequisiteGroup {
  readonly id: string
  readonly name?: string
  readonly requisites?: readonly DynamicFieldDescriptor[] | null
  readonly order?: number
  readonly allowSetCount?: number
  /** A form with steps begins a new one here. */
  readonly nextStep?: boolean
  readonly version?: unknown
  readonly extId?: string
}

export const kindOf = ({ type = '' }: DynamicFieldDescriptor): string => type.toLowerCase()

export const isRepeatable = ({ allowSetCount = 1 }: { readonly allowSetCount?: number }) => allowSetCount > 1

/** Equals keep the server's order. */
export const inOrder = <Item extends { readonly order?: number }>(items: readonly Item[]): readonly Item[] =>
  items.toSorted((one, other) => (one.order ?? 0) - (other.order ?? 0))

/** The section that holds what depends on a field, or on one of its entries. */
export const dependentsOf = (name: string) => `depReq.${name}`
