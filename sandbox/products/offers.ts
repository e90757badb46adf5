import type { Bank } from '../bank'
import { written } from '../bankTime'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import type { Routes } from '../subject'

export interface SandboxOffer extends Readonly<Record<string, unknown>> {
  readonly id: string
  /** Set for an offer to one customer, which lasts until they refuse it. */
  readonly personal?: {
    readonly customerId: string
    readonly daysAgo: number
    readonly htmlText: string
    /** Nobody else gets these conditions; otherwise only the invitation is personal. */
    readonly isExclusive?: boolean
  }
}

export const isOfferedTo = ({ id }: Customer, { personal }: Pick<SandboxOffer, 'personal'>): boolean =>
  !personal?.isExclusive || personal.customerId === id

const refusedBy = perCustomer(() => new Set<string>())

/** Serves the products of a kind that the bank offers. */
export function serveOffers(routes: Routes, bank: Bank, kind: 'deposits' | 'credits', offers: readonly SandboxOffer[]) {
  routes.get(`/v1/${kind}/offers`, context => {
    const customer = context.get('customer')
    const list = offers
      .filter(offer => isOfferedTo(customer, offer))
      .map(({ personal, ...offer }) => {
        if (personal?.customerId !== customer.id || refusedBy(bank, customer).has(`${kind}/${offer.id}`)) return offer
        const startDate = written(bank.startedAt.getTime() - personal.daysAgo * 86_400_000)
        return { ...offer, startDate, htmlText: personal.htmlText, personalOffer: true }
      })
    return context.json({ result: true, list })
  })
  routes.put(`/v1/${kind}/offers/:id/read`, context => context.json({ result: true }))
  routes.put(`/v1/${kind}/offers/:id/refused`, context => {
    refusedBy(bank, context.get('customer')).add(`${kind}/${context.req.param('id')}`)
    return context.json({ result: true })
  })
}
