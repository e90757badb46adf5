/*
 * Shows a customer the requests they have signed: as a list, by search, one by one, by mail and in
 * print. Requests from the bank's documents and from the past are joined first, and everything
 * else picks from that joined list, so one customer's id finds nothing for another. The facts
 * worked out for the list are reused for the single view and the printed form, which keeps the
 * state the same in all of them.
 */
import type { Context } from 'hono'
import { documentSteps } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { SandboxEnv } from '../auth/sessions'
import type { Bank } from '../bank'
import { mailRequest, readBody } from '../body'
import type { Customer } from '../customer'
import type { SandboxDocument } from '../documents/documents'
import { print } from '../documents/pdf'
import { printedRequest } from '../documents/printedDocuments'
import { sendMail } from '../mail'
import { pageOf, searchRequest } from '../search'
import type { Routes } from '../subject'
import { pastRequestsOf } from './pastRequests'

/** Every request that the customer has signed, whichever subject has served it. The newest first. */
const requestsOf = (bank: Bank, customer: Customer): readonly SandboxDocument[] => [
  ...bank.documents.list.filter(({ customerId, request }) => request && customerId === customer.id),
  ...pastRequestsOf(bank, customer),
]

/** Operations write the kind of a product in small letters, requests in capitals. */
const kindOf = (type: string) => (type.toLowerCase() === 'card' ? 'PAYMENT_CARD' : type.toUpperCase())

/**
 * An accepted request is shown as being in progress; other states pass unchanged.
 */
const stateOf = (status: SandboxDocument['status']) =>
  status === documentSteps.ACCEPTED ? documentSteps.INPROGRESS : status

/**
 * The target's own fields come first so that the rewritten targetType wins: "card" becomes
 * "PAYMENT_CARD", "deposit" becomes "DEPOSIT". A state reported by the request's progress goes
 * before the document's status.
 */
const listed = ({ id, docType, date, number, status, request }: SandboxDocument) => ({
  ...request?.target,
  targetType: request?.target?.targetType && kindOf(request.target.targetType),
  docId: id,
  docType,
  docDate: date,
  docNumber: number,
  clientState: request?.progress?.()?.clientState ?? stateOf(status),
})

/** Recalls are among the service operations, and also have paths of their own. */
const pathsByType = [['serviceOperations'], ['withdraws', DocType.withdrawType]] as const

/**
 * Without a docType any request will do, recalls included. With one, a request of another type
 * counts as not found.
 */
function askedFor(context: Context<SandboxEnv>, bank: Bank, docType: string | undefined) {
  const found = requestsOf(bank, context.get('customer')).find(({ id }) => id === context.req.param('id'))
  return docType && found?.docType !== docType ? undefined : found
}

export function serviceOperationRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/serviceOperations', context => {
    // Query values are texts, so they are turned into numbers below; the defaults give the first
    // hundred.
    const { _offset = 0, _limit = 100 } = context.req.query()
    const requests = requestsOf(bank, context.get('customer')).map(listed)
    return context.json(pageOf(requests, { _offset: Number(_offset), _limit: Number(_limit) }))
  })
  routes.post('/v1/serviceOperations/search', async context => {
    const search = await readBody(context, searchRequest)
    return context.json(pageOf(requestsOf(bank, context.get('customer')).map(listed), search))
  })
  for (const [place, docType] of pathsByType) {
    routes.get(`/v1/${place}/:id`, context => {
      const document = askedFor(context, bank, docType)
      if (!document) return context.notFound()
      const facts = listed(document)
      // Later spreads win. The model or the progress may replace status, but neither can replace
      // the listed facts or the id.
      return context.json({
        status: facts.clientState,
        ...document.model,
        ...document.request?.progress?.(),
        ...facts,
        id: document.id,
      })
    })
    routes.post(`/v1/${place}/:id/mail`, async context => {
      const { email } = await readBody(context, mailRequest)
      const document = askedFor(context, bank, docType)
      if (!document) return context.notFound()
      sendMail(context.get('customer'), `Заявление № ${document.number} отправлено на ${email}`)
      return context.json({ result: true })
    })
  }
}

export function printedRequests(files: Routes, bank: Bank) {
  for (const [place, docType] of pathsByType) {
    files.get(`/v1/${place}/:id`, context => {
      const document = askedFor(context, bank, docType)
      // A copy carries the state that the customer sees in the list, and the document itself keeps
      // its own status. If nothing is found, print gets undefined.
      const shown = document && { ...document, status: listed(document).clientState }
      return print(context, shown && printedRequest(context.get('customer'), shown))
    })
  }
}
