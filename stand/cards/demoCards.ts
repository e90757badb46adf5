/*
 * Supplies the demo cards: a debit and a credit card in use, and a blocked one in dollars. The
 * credit card's sums must agree when edited: the balance of 118940.12 and the debt of 31059.88
 * make up the limit of 150000.00.
 */
import { dayjs } from '@/i18n/dates/dayjs'
import { demoProducts } from '../products/demoProducts'
import type { ProductLists } from '../products/products'

/**
 * Ids and numbers of the two active cards come from the shared demo products, so other demo data
 * can refer to the same cards.
 */
const { salaryCard, creditCard } = demoProducts

const mir = { cardTypeName: 'МИР', paymentSystemTypeName: 'МИР' }
const visa = { cardTypeName: 'Visa Classic', paymentSystemTypeName: 'Visa' }
const masterCard = { cardTypeName: 'MasterCard Standard', paymentSystemTypeName: 'MasterCard' }

/**
 * A card runs to the last day of its month: a day count that lands on 8 July gives 31 July. The
 * zeros in the format are plain text, so they replace the 23:59:59 that endOf sets.
 */
const expiry = (now: Date, days: number) => dayjs(now).add(days, 'day').endOf('month').format('DD.MM.YYYY 00:00:00')

/** Those of every day, and one that she has blocked. */
export const annasCards = (now: Date): Partial<ProductLists> => ({
  cards: [
    {
      id: salaryCard.id,
      number: salaryCard.number,
      systemName: 'МИР',
      cardType: mir,
      status: 'ACTIVE',
      expirationDate: expiry(now, 700),
      isDebet: true,
      isMain: true,
      isWithdrawal: true,
      balance: '52310.00',
      currentCashback: '412.00',
      currencyIsoCode: 'RUR',
      actions: { canOpenAccountCommission: true },
    },
    {
      id: creditCard.id,
      number: creditCard.number,
      systemName: 'Visa',
      cardType: visa,
      status: 'ACTIVE',
      expirationDate: expiry(now, 400),
      isDebet: false,
      isMain: true,
      balance: '118940.12',
      creditLimit: '150000.00',
      currentDebtAmount: '31059.88',
      minPayAmount: '1553.00',
      currencyIsoCode: 'RUR',
    },
    {
      id: 'card-3305',
      number: '512800******3305',
      systemName: 'MasterCard',
      cardType: masterCard,
      status: 'BLOCKED',
      expirationDate: expiry(now, 120),
      isDebet: true,
      balance: '15.20',
      currencyIsoCode: 'USD',
    },
  ],
})
