import { Hono } from 'hono'
import { DocType } from '@/documents/documentTypes'
import type { TrustedRecipient } from '@/payments/trustedRecipients'
import type { Bank } from '../bank'
import { receiveDocument } from '../documents/receiveDocument'
import { refusal } from '../refusal'
import type { StandEnv } from '../signIn/sessions'

/** Whom customers trust. The bank has yet to confirm those who are new. */
export function trustedRecipientRoutes(bank: Bank) {
  const trusted = new Map<string, readonly TrustedRecipient[]>()
  const ownOf = (customerId: string) => trusted.get(customerId) ?? []
  const routes = new Hono<StandEnv>()
  routes.get('/v1/transfers/trustedRecipients', context =>
    context.json({ result: true, list: ownOf(context.get('customer').id) }),
  )
  routes.post('/v1/transfers/trustedRecipients', async context => {
    const request = await context.req.json<Omit<TrustedRecipient, 'id'>>()
    const [session, customer] = [context.get('session'), context.get('customer')]
    const isKnown = ownOf(customer.id).some(
      ({ number, docTypeOperation }) => number === request.number && docTypeOperation === request.docTypeOperation,
    )
    if (!request.number || !request.docTypeOperation) {
      return context.json(refusal('Укажите номер получателя'))
    }
    if (isKnown) return context.json(refusal('Получатель уже в списке доверенных'))
    const execute = () => {
      const own = ownOf(customer.id)
      trusted.set(customer.id, [...own, { ...request, id: String(own.length + 1), confirmed: false }])
    }
    return context.json(
      receiveDocument(bank, { session, customer }, { docType: DocType.trustedRecipient, model: request, execute }),
    )
  })
  routes.post('/v1/transfers/trustedRecipients/checkCard', async context => {
    const { cardNumber, docTypeOperation } = await context.req.json<Readonly<Record<string, string>>>()
    const found = ownOf(context.get('customer').id).find(
      recipient => recipient.number === cardNumber && recipient.docTypeOperation === docTypeOperation,
    )
    return context.json({ result: true, ...(found && { value: found.confirmed ? 'CONFIRMED' : 'WAITING' }) })
  })
  return routes
}
