/*
 * Builds Anna's demo deposit relative to the given moment, so that it is still running whenever
 * the stand starts: opened 287 days before and closing 78 days after, it spans 365 days.
 */
import { dayFrom, demoProducts } from '../products/demoProducts'
import type { ProductLists } from '../products/products'

const { deposit } = demoProducts

export const annasDeposits = (now: Date): Partial<ProductLists> => ({
  deposits: [
    {
      id: deposit.id,
      number: deposit.number,
      systemName: 'Вклад «Копилка»',
      accountType: { typeId: 'deposit', fullName: 'Копилка', isDeposit: true, showAsDep: true },
      status: 'OPEN',
      balance: '300000.00',
      interestRate: '15.2',
      createDate: dayFrom(now, -287),
      closeDate: dayFrom(now, 78),
      replenishment: true,
      currencyIsoCode: 'RUR',
    },
  ],
})
