import { documentSteps, operationKeys } from '@/core/serverValues'
import type { Bank, Confirmation, ConfirmationStep, Customer } from './bank'
import { askToConfirm } from './confirmations'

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

/** Gives the bank a signed document, and the client what it has to know until the outcome is announced. */
function accept(bank: Bank, customer: Customer, order: DocumentOrder): object {
  const { outcome, delay, timeout, message } = bank.documents.handling
  const { id, model } = bank.documents.add(customer, order)
  if (outcome !== 'lost') {
    setTimeout(() => {
      if (outcome === 'processed') order.execute()
      bank.documents.setStatus(id, outcome)
      bank.storeOf(customer.id).announce(operationKeys.CONTINUE, { docId: id, step: outcome, message })
    }, delay)
  }
  return {
    result: true,
    docId: id,
    status: documentSteps.ACCEPTED,
    model,
    needWaitOmni: true,
    finalStateTimeout: timeout,
  }
}

/** The answer to a new document: it asks for the signature, by a code unless the order says otherwise. */
export const receiveDocument = (
  bank: Bank,
  { session, customer }: Pick<Confirmation, 'session' | 'customer'>,
  order: DocumentOrder,
): object =>
  askToConfirm(bank, {
    session,
    customer,
    steps: order.steps ?? ['code'],
    fields: { model: order.model },
    complete: () => accept(bank, customer, order),
  })
