import type { Context } from 'hono'
import { documentSteps, operationKeys } from '@/core/serverValues'
import type { SandboxEnv } from '../auth/sessions'
import type { Bank } from '../bank'
import type { Confirmation, Customer } from '../customer'
import { book, findOperation } from '../history/ledger'
import { Refused, refusal } from '../refusal'
import { askToConfirm } from './confirmations'
import type { DocumentOrder } from './documents'

type Sender = Pick<Confirmation, 'session' | 'customer'>

export const senderOf = (context: Context<SandboxEnv>): Sender => ({
  session: context.get('session'),
  customer: context.get('customer'),
})

/** The second check runs outside any request, where a thrown refusal would end the sandbox. */
function faultOf(order: DocumentOrder): string | undefined {
  try {
    return order.refusal?.()
  } catch (error) {
    if (error instanceof Refused) return error.message
    throw error
  }
}

/** Adds a signed document to the bank's list. Returns what the client needs until the outcome is announced. */
function accept(bank: Bank, customer: Customer, order: DocumentOrder): object {
  const { outcome, delay, timeout, message } = bank.documents.handling
  const document = bank.documents.add(customer, order)
  const { id, model, number: docNumber, date } = document
  if (order.operation) {
    book(bank, customer, { ...order.operation, id, docNumber, date, status: 'inprogress' })
  }
  const carryOut = (planned: 'processed' | 'declined') => {
    // The customer may have signed or recalled it from their history meanwhile.
    const status = findOperation(bank, customer, id)?.status ?? 'inprogress'
    const isDue = status === 'inprogress'
    const fault = isDue && planned === 'processed' ? (order.declinedFor ?? faultOf(order)) : undefined
    const isDone = isDue ? planned === 'processed' && !fault : status === 'processed'
    const step = isDone ? documentSteps.PROCESSED : documentSteps.DECLINED
    if (isDue && order.operation) book(bank, customer, { id, status: step, ...(fault && { noteFromBank: fault }) })
    if (isDone) order.execute?.(document)
    bank.documents.setStatus(id, step)
    bank
      .storeOf(customer.id)
      .announce(operationKeys.CONTINUE, { docId: id, step, message: fault ?? message, ...order.announced?.(step) })
  }
  if (outcome !== 'lost') setTimeout(carryOut, delay, outcome)
  return {
    result: true,
    docId: id,
    status: documentSteps.ACCEPTED,
    model: { ...model, ...order.secretFields },
    needWaitOmni: true,
    finalStateTimeout: timeout,
  }
}

/** The answer to a new document: it asks for the signature, by a code unless the order says otherwise. */
export function receiveDocument(bank: Bank, { session, customer }: Sender, order: DocumentOrder): object {
  const fault = faultOf(order)
  if (fault) return refusal(fault)
  return askToConfirm(bank, {
    session,
    customer,
    steps: [...(order.warnings ? (['warning'] as const) : []), ...(order.steps ?? ['code'])],
    warnings: order.warnings,
    codeType: order.codeType,
    fields: { acceptModel: order.acceptModel, model: order.model },
    complete: () => accept(bank, customer, order),
  })
}
