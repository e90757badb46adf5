import { documentSteps } from '@/core/serverValues'
import type { ConfirmationStep, Customer } from '../customer'
import type { StandOperation } from '../history/operations'

type Status = (typeof documentSteps)[keyof typeof documentSteps]

/** How the bank deals with the next documents. Change it to see what the client makes of it. */
export interface DocumentHandling {
  /** "lost": nothing is ever heard of the document again. */
  outcome: 'processed' | 'declined' | 'lost'
  /** Milliseconds from the signature to the outcome. */
  delay: number
  /** How many seconds the client is told to wait for it. */
  timeout: number
  /** What the bank says with the outcome. */
  message?: string | undefined
}

export interface StandDocument {
  readonly id: string
  readonly number: string
  readonly docType: string
  readonly customerId: string
  readonly date: string
  readonly status: Status
  readonly model: object
}

export interface DocumentOrder {
  readonly docType: string
  /** The document as the bank has understood it, in the fields that its details show. */
  readonly model: object
  /** What the customer has to do before it is signed. */
  readonly steps?: readonly ConfirmationStep[]
  /** What the customer's history shows of it from the signature on. */
  readonly operation?: Partial<StandOperation>
  /** Why the bank can't do any more what it has accepted. */
  readonly refusal?: () => string | undefined
  /** What changes in the bank once the document has been processed. */
  readonly execute: () => void
}

export class Documents {
  readonly list: StandDocument[] = []
  readonly handling: DocumentHandling = { outcome: 'processed', delay: 700, timeout: 30 }

  add(customer: Customer, { docType, model }: DocumentOrder): StandDocument {
    const id = String(900_001 + this.list.length)
    const date = new Date().toISOString()
    const about = { id, number: id.slice(-4), docType, customerId: customer.id, date }
    const document = { ...about, status: documentSteps.ACCEPTED, model: { ...model, docNumber: about.number, date } }
    this.list.unshift(document)
    return document
  }

  setStatus(id: string, status: Status) {
    const index = this.list.findIndex(document => document.id === id)
    const document = this.list[index]
    if (document) this.list[index] = { ...document, status }
  }
}
