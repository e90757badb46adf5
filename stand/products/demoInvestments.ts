/*
 * Supplies a brokerage account and an insurance contract dated from the given day, with the
 * contract ending 25 days after it.
 */
import { dayFrom } from './demoProducts'
import type { ProductLists } from './products'

export const annasInvestments = (now: Date): Partial<ProductLists> => ({
  brokerageAccounts: [
    {
      id: 'broker-3021',
      number: '30601810000000003021',
      name: 'Инвестиции',
      status: 'OPEN',
      totalAmount: '96450.30',
      currentRest: '12450.30',
      createDate: dayFrom(now, -610),
      currencyIsoCode: 'RUR',
    },
  ],
  insuranceContracts: [{ id: 'insurance-7701', name: 'КАСКО', contractEndDate: dayFrom(now, 25) }],
})
