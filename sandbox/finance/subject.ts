import type { Subject } from '../subject'
import { cashOffIdOf } from './figures'
import { financeService, financeSessionRoutes } from './service'

const known = ({ id }: { readonly id: string }) => ({ cashOffID: cashOffIdOf(id) })

/** The outside finance service, and the bank's paths that lead to it. */
export const finance: Subject = {
  routes: [financeSessionRoutes],
  partners: [financeService],
  userServices: ['cashOff'],
  productFields: { accounts: known, cards: known, deposits: known, credits: known },
}
