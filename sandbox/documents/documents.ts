import { documentSteps } from '@/core/serverValues'
import type { ServiceOperation } from '@/documents/operationRecords'
import type { ConfirmationStep, Customer } from '../customer'
import type { NewOperation } from '../history/ledger'
import type { PrintedRow } from './pdf'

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

/** What lists and printed forms tell of a request to the bank. */
export interface RequestFacts {
  /** "Открытие счёта" */
  readonly title: string
  /** The product that it is about. */
  readonly target?: Pick<ServiceOperation, 'targetId' | 'targetType' | 'targetNumber' | 'targetProductType'>
  /** What its printed form shows beside its date, its customer and its state. */
  readonly rows?: readonly PrintedRow[]
  /** Of a request that the bank goes on with after taking it: how it stands now, and what else its details show. */
  readonly progress?: () => { readonly clientState: Status } | undefined
}

export interface SandboxDocument {
  readonly id: string
  readonly number: string
  readonly docType: string
  readonly customerId: string
  readonly date: string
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
  /** What the step "accept" puts before him. */
  readonly acceptModel?: object
  /** The customer reads them before anything else. */
  readonly warnings?: readonly string[]
  /** Fields of the model that only the answer to the signature has: no earlier step and no history. */
  readonly secretFields?: object
  /** What the customer's history shows of it from the signature on. Its money moves once it is processed. */
  readonly operation?: NewOperation
  readonly request?: RequestFacts
  /** Called when the document comes, and again before it is carried out. Returns why the bank can't do it. */
  readonly refusal?: () => string | undefined
  /** The kind of its SMS code, where the Faster Payments System asks for one of its own. */
  readonly codeType?: 'fps'
  /** Why somebody beyond the bank turns it down once it is signed. */
  readonly declinedFor?: string
  /** Returns what the announcement of its outcome says beside the step. */
  readonly announced?: (step: Status) => object
  /** Called once it has been processed, to change what else it changes in the bank. */
  readonly execute?: (document: SandboxDocument) => void
}

export class Documents {
  readonly list: SandboxDocument[] = []
  readonly handling: DocumentHandling = { outcome: 'processed', delay: 700, timeout: 30 }

  add(customer: Customer, { docType, model, request }: DocumentOrder): SandboxDocument {
    const id = String(900_001 + this.list.length)
    const date = new Date().toISOString()
    const about = { id, number: id.slice(-4), docType, customerId: customer.id, date, request }
    const document = { ...about, status: documentSteps.ACCEPTED, model: { ...model, docNumber: about.number, date } }
    this.list.unshift(document)
    return document
  }

  setStatus(id: string, status: Status) {
    this.change(id, () => ({ status }))
  }

  /** For what the bank adds to a document after its signature. */
  addFields(id: string, fields: object) {
    this.change(id, ({ model }) => ({ model: { ...model, ...fields } }))
  }

  private change(id: string, change: (document: SandboxDocument) => Partial<SandboxDocument>) {
    const index = this.list.findIndex(document => document.id === id)
    const document = this.list[index]
    if (document) this.list[index] = { ...document, ...change(document) }
  }
}
