/** The demo customer's products that have a history, in the form in which operations name them. */
export const demoProducts = {
  salaryCard: { id: 'card-4417', type: 'card', number: '220012******4417' },
  creditCard: { id: 'card-0921', type: 'card', number: '427600******0921' },
  currentAccount: { id: 'account-6605', type: 'account', number: '40817810000000006605' },
  dollarAccount: { id: 'account-8402', type: 'account', number: '40817840000000008402' },
  deposit: { id: 'deposit-1520', type: 'deposit', number: '42306810000000001520' },
  credit: { id: 'credit-5120', type: 'credit', number: '45506810000000005120' },
} as const

/**
 * Accepts just the entries above, so an operation can't name a demo product with a mistyped id or
 * number.
 */
type DemoProduct = (typeof demoProducts)[keyof typeof demoProducts]

/**
 * The prefixed keys don't clash with those of `to`, so both results can be spread into one
 * operation: `from(demoProducts.deposit)` starts with `fromId: 'deposit-1520'`.
 */
export const from = ({ id, type, number }: DemoProduct) => ({ fromId: id, fromType: type, fromNumber: number })
export const to = ({ id, type, number }: DemoProduct) => ({ toId: id, toType: type, toNumber: number })
