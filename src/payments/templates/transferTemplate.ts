import type { FormValues } from '@/forms/state/formSlice'

/** A saved payment, with the document that its page had made. */
export interface TransferTemplate {
  readonly name: string
  readonly model?: FormValues
  /** The current name of the recipient's bank. */
  readonly toBranchNameNew?: string
}

/** The bank's answer when a template is saved or changed. */
export interface SavedTemplate extends Partial<TransferTemplate> {
  readonly result?: boolean
  readonly templateId?: string
  readonly messages?: readonly string[] | null
}

export interface TemplateData {
  readonly name: string
  /** Show it among the customer's frequent payments. */
  readonly frequent?: boolean
  readonly model: object
}
