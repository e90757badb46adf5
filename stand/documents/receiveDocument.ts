import { documentSteps, operationKeys } from '@/core/serverValues'
import type { Bank } from '../bank'
import type { Confirmation, Customer } from '../customer'
import type { StandOperation } from '../history/operations'
import { askToConfirm } from './confirmations'
import type { DocumentOrder } from './documents'

/** Keeps the operation of a document in the customer's history, where the newest stand first. */
function noteOperation(bank: Bank, customer: Customer, operation: StandOperation) {
  const known = bank.operations.get(customer.id) ?? []
  const isKnown = known.some(({ id }) => id === operation.id)
  const operations = isKnown ? known.map(old => (old.id === operation.id ? operation : old)) : [operation, ...known]
  bank.operations.set(customer.id, operations)
}

/** Gives the bank a signed document, and the client what it has to know until the outcome is announced. */
function accept(bank: Bank, customer: Customer, order: DocumentOrder): object {
  const { outcome, delay, timeout, message } = bank.documents.handling
  const { id, model, number: docNumber, date: moment } = bank.documents.add(customer, order)
  const date = moment.slice(0, 19)
  const note = (status: NonNullable<StandOperation['status']>) =>
    order.operation && noteOperation(bank, customer, { ...order.operation, id, docNumber, date, docDate: date, status })
  note('inprogress')
  if (outcome !== 'lost') {
    setTimeout(() => {
      const refusal = outcome === 'processed' ? order.refusal?.() : undefined
      const step = refusal ? documentSteps.DECLINED : outcome
      if (step === 'processed') order.execute()
      bank.documents.setStatus(id, step)
      note(step)
      bank.storeOf(customer.id).announce(operationKeys.CONTINUE, { docId: id, step, message: refusal ?? message })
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
