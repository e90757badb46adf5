import { documentSteps } from '@/core/serverValues'
import type { DocumentStatus, ServiceOperation } from '@/documents/operationRecords'
import type { Moment } from '@/i18n/dates/days'
import { written } from '../bankTime'
import type { ConfirmationStep, Customer } from '../customer'
import type { NewOperation } from '../history/ledger'
import type { PrintedRow } from './pdf'

type Status = (typeof documentSteps)[keyof typeof documentSteps]

/** How the bank handles the next documents. Change it to see how the client reacts. */
export interface DocumentHandling {
  /** "lost": the outcome is never announced. */
  outcome: 'processed' | 'declined' | 'lost'
  /** Milliseconds from the signature to the outcome. */
  delay: number
  /** How many seconds the client is told to wait for it. */
  timeout: number
  /** The bank's message with the outcome. */
  message?: string | undefined
}

/** What lists and printed forms show of a request to the bank. */
export interface RequestFacts {
  /** "Открытие счета" */
  readonly title: string
  /** The product that it is about. */
  readonly target?: Pick<ServiceOperation, 'targetId' | 'targetType' | 'targetNumber' | 'targetProductType'>
  /** What its printed form shows beside its date, its customer and its state. */
  readonly rows?: readonly PrintedRow[]
  /** For a request that the bank works on after accepting it: returns its state and further fields of its details. */
  readonly progress?: () => { readonly clientState: DocumentStatus } | undefined
}

export interface SandboxDocument {
  readonly id: string
  readonly number: string
  readonly docType: string
  readonly customerId: string
  readonly date: Moment
  readonly status: Status
  readonly model: object
  /** Only requests to the bank have it. */
  readonly request?: RequestFacts
}

export interface DocumentOrder {
  readonly docType: string
  /** The document as the bank has understood it, in the fields that its details show. */
  readonly model: object
  /** What the customer has to do before it is signed. */
  readonly steps?: readonly ConfirmationStep[]
  /** What the step "accept" shows to the customer. */
  readonly acceptModel?: object
  /** Shown to the customer before all other steps. */
  readonly warnings?: readonly string[]
  /** Fields that the model gets with the signature, such as the number of a new account. */
  readonly signedFields?: object
  /** Fields of the model that only the answer to the signature has: no earlier step and no history. */
  readonly secretFields?: object
  /** What the customer's history shows of it from the signature on. Its money moves once it is processed. */
  readonly operation?: NewOperation
  readonly request?: RequestFacts
  /** Called when the document comes, and again before it is carried out. Returns why the bank can't do it. */
  readonly refusal?: () => string | undefined
  /** The kind of its SMS code, where the Faster Payments System asks for one of its own. */
  readonly codeType?: 'fps'
  /** Why another system declines it after the signature. */
  readonly declinedFor?: string
  /** Returns further fields for the announcement of its outcome. */
  readonly announced?: (step: Status) => object
  /** Called once it has been processed, to make all changes beside the movement of money. */
  readonly execute?: (document: SandboxDocument) => void
}

export class Documents {
  readonly list: SandboxDocument[] = []
  readonly handling: DocumentHandling = { outcome: 'processed', delay: 700, timeout: 30 }

  add(customer: Customer, { docType, model, signedFields, request }: DocumentOrder): SandboxDocument {
    const id = String(900_001 + this.list.length)
    const date = written()
    const about = { id, number: id.slice(-4), docType, customerId: customer.id, date, request }
    const signed = { ...model, ...signedFields, docNumber: about.number, date }
    const document = { ...about, status: documentSteps.ACCEPTED, model: signed }
    this.list.unshift(document)
    return document
  }

  setStatus(id: string, status: Status) {
    this.change(id, () => ({ status }))
  }

  /** Adds fields to a document after its signature. */
  addFields(id: string, fields: object) {
    this.change(id, ({ model }) => ({ model: { ...model, ...fields } }))
  }

  private change(id: string, change: (document: SandboxDocument) => Partial<SandboxDocument>) {
    const index = this.list.findIndex(document => document.id === id)
    const document = this.list[index]
    if (document) this.list[index] = { ...document, ...change(document) }
  }
}
