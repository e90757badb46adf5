/*
 * Builds Anna's demo deposits around a given moment, so that their age and the days they have left
 * are the same whenever the sandbox starts. The shared fields come first in each entry and the
 * entry's own fields follow, which is how a deposit replaces the common status or interest
 * payment.
 */
import { dayFrom } from '../bankTime'
import { demoProducts } from '../products/demoProducts'
import type { Product, ProductLists } from '../products/products'

/**
 * The ids of these products are reused below, so that a deposit's refund account and card refer to
 * products that Anna has.
 */
const { deposit, currentAccount, salaryCard } = demoProducts

/**
 * `end` is the last four digits of the number and also makes the id: "2741" gives `deposit-2741`,
 * the id that the tests use.
 */
const named = (end: string, fullName: string) =>
  ({
    id: `deposit-${end}`,
    number: `4230681000000000${end}`,
    systemName: `Вклад «${fullName}»`,
    accountType: { typeId: 'deposit', fullName, isDeposit: true, showAsDep: true },
    status: 'OPEN',
    currencyIsoCode: 'RUR',
    percentTerm: { name: 'Ежемесячная' },
  }) satisfies Product<'deposits'>

/** A savings deposit, one that allows withdrawal, an ended, an empty, a blocked and a hidden one. */
export function annasDeposits(now: Date): Partial<ProductLists> {
  // Both arguments are days counted from now, negative in the past. `lasting(-184, -3)` is a
  // deposit of 181 days that ended three days ago, so it can be closed on schedule.
  const lasting = (from: number, to: number) => ({ createDate: dayFrom(now, from), closeDate: dayFrom(now, to) })
  return {
    deposits: [
      {
        ...named(deposit.number.slice(-4), 'Копилка'),
        ...lasting(-287, 78),
        balance: '300000.00',
        interestRate: '15.2',
        chargedInterest: '24318.40',
        replenishment: true,
        prolongable: true,
        refundAccountId: currentAccount.id,
      },
      {
        ...named('2741', 'Управляемый'),
        ...lasting(-40, 140),
        balance: '60000.00',
        interestRate: '12',
        minDepBalance: '20000.00',
        replenishment: true,
        withDrawal: true,
        startDateWithdrawal: dayFrom(now, -39),
        endDateWithdrawal: dayFrom(now, 139),
        cards: [{ id: salaryCard.id }],
      },
      {
        ...named('3862', 'Надёжный 6 месяцев'),
        ...lasting(-184, -3),
        balance: '40000.00',
        interestRate: '16',
        percentTerm: { name: 'В конце срока' },
      },
      { ...named('4983', 'Стартовый'), ...lasting(-10, 81), balance: '0.00', interestRate: '10', replenishment: true },
      {
        ...named('5104', 'Семейный'),
        ...lasting(-300, 67),
        status: 'BLOCKED',
        balance: '15000.00',
        interestRate: '11',
      },
      {
        ...named('6225', 'Копилка'),
        ...lasting(-60, 121),
        name: 'На подарок',
        isHidden: true,
        balance: '25000.00',
        interestRate: '14.5',
      },
    ],
  }
}
