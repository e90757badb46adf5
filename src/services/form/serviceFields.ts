import type { ConfirmationResponse } from '@/confirmation/records'
import type { FormFieldDescription } from '@/forms/builder/description'

export type Values = Readonly<Record<string, unknown>>

export interface ServiceValidator {
  /** REGEXP, MIN_VALUE, MAX_VALUE, MIN_LENGTH or MAX_LENGTH, in any letter case. */
  readonly type: string
  readonly value?: string | number | undefined
  readonly message?: string | undefined
}

/** One field of a provider's form, as the server sends it. */
export interface ServiceFieldDescriptor
  extends Pick<
    FormFieldDescription,
    'name' | 'comment' | 'reqType' | 'readOnly' | 'mandatory' | 'visible' | 'placeholder' | 'mask' | 'maskSep'
  > {
  /** May have parts, divided by ";"; the first one names the field. */
  readonly id: string
  /** The initial value, or the text of a button. */
  readonly defVal?: string
  readonly dateformat?: string
  readonly valueList?: readonly { readonly code: string; readonly label: string }[]
  readonly rows?: readonly { readonly id: string; readonly values: unknown }[]
  readonly isAmount?: boolean
  /** What a button sends. */
  readonly action?: string
  readonly dictionaryName?: string
  readonly dictionaryField?: string
  readonly validatorList?: readonly ServiceValidator[]
  /** The entry of a receipt's code that fills the field. */
  readonly aliaceQR?: string
  /** For a city charge: the server answers a new value with other fields. */
  readonly onchange?: boolean
  /** For a city charge: the field names the charge that is paid. */
  readonly isId?: boolean
}

/** A field of a provider's form, ready to be drawn and checked. */
export interface ServiceField extends Omit<FormFieldDescription, keyof ServiceFieldDescriptor>, ServiceFieldDescriptor {
  readonly notValidate?: boolean
  /** Read-only, though its value isn't the server's. */
  readonly keepsValue?: boolean
  /** Checked before a change is sent. */
  readonly validateOnPay?: boolean
  /** What is sent when the customer leaves it. */
  readonly sendsOnLeave?: 'change' | 'payment'
}

export interface ServiceTags {
  readonly service_name?: string
  readonly logoUrl?: string
  /** A pattern that finds the field of the phone number by its id. */
  readonly phoneField?: string
}

export interface ServiceStepResponse extends ConfirmationResponse {
  readonly fields?: readonly ServiceFieldDescriptor[]
  readonly tags?: ServiceTags
  readonly nextActionAvailable?: boolean
  readonly backActionAvailable?: boolean
}

export const serviceStepPath = 'v1/transfers/service'

export const firstPartOf = (id: string): string => id.replace(/;.*$/s, '')

/** Whether the text comes from the server and can't be changed. */
export const isGiven = ({ readOnly, reqType }: ServiceFieldDescriptor) => Boolean(readOnly) || reqType === 'label'
