import type { FormValues } from '@/forms/state/formSlice'

/** A payment that the customer has kept, with the document as his page had made it. */
export interface TransferTemplate {
  readonly name: string
  readonly model?: FormValues
  /** What the bank of the recipient is called now. */
  readonly toBranchNameNew?: string
}

/** What the bank answers when a template was saved or changed. */
export interface SavedTemplate extends Partial<TransferTemplate> {
  readonly result?: boolean
  readonly templateId?: string
  readonly messages?: readonly string[] | null
}

export interface TemplateData {
  readonly name: string
  /** The customer wants it at hand. */
  readonly frequent?: boolean
  readonly model: object
}
