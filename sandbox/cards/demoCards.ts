/*
 * Holds the demo cards of one customer and the pieces they are built from: card types, products,
 * expiry dates and the holder's names. Other modules use the same pieces, for the terms of new
 * cards and for cards of other banks, so a change here shows there too. Dates are counted from the
 * moment passed in, which keeps the cards unexpired whenever the sandbox starts. Most cards are
 * variations of emptyCard, and what a variation lists after the spread replaces the default.
 */
import type { Day } from '@/i18n/dates/days'
import { addDays, addMonths, monthStart } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import { dayFrom } from '../bankTime'
import { demoProducts } from '../products/demoProducts'
import type { Product, ProductLists } from '../products/products'

/**
 * Ids and numbers of these two come from the shared demo products, so that other demo data can
 * point to the same cards.
 */
const { salaryCard, creditCard } = demoProducts

/**
 * In the terms of new cards cardTypeId doubles as the id of the payment system. The salary and
 * credit cards below replace it with their own, DEBET_MIR and CREDIT_VISA.
 */
export const mir = { cardTypeId: 'mir', cardTypeName: 'МИР', paymentSystemTypeName: 'МИР' }
export const visa = { cardTypeId: 'visa', cardTypeName: 'Visa Classic', paymentSystemTypeName: 'Visa' }
export const masterCard = {
  cardTypeId: 'masterCard',
  cardTypeName: 'MasterCard Standard',
  paymentSystemTypeName: 'MasterCard',
}

/**
 * The ids here become the ids of the terms for ordering a card, so renaming one changes what an
 * order must send.
 */
export const cardProducts = {
  everyday: { id: 'everyday', name: 'На каждый день' },
  credit: { id: 'credit', name: '120 дней без процентов' },
  travel: { id: 'travel', name: 'Для путешествий' },
  digital: { id: 'digital', name: 'Цифровая' },
}

/** The last day of a card that expires in the month of the given day. */
export const expiryIn = (day: Day) => `${serverDate(addDays(addMonths(monthStart(day), 1), -1))} 00:00:00`

/**
 * The given number of days picks a month, and the card lasts to the end of it. If the day falls on
 * 14 February 2030, the card expires on 28 February.
 */
const expiry = (now: Date, days: number) => expiryIn(dayFrom(now, days))

/**
 * Also the count for a card that has no counter of its own yet.
 */
export const cvv2Requests = 3

/**
 * Keyed by the first digit of a card number.
 */
const systems = new Map([
  ['2', mir],
  ['4', visa],
  ['5', masterCard],
])

/** A card of another bank. Without a status and money it is never treated as a usable card of this bank. */
export function foreignCard(card: Product<'cards'> & { readonly number: string }): Product<'cards'> {
  // A number that begins with another digit, such as 6, gets no name, and the card is still
  // accepted. 553691******2208 begins with 5 and becomes a MasterCard.
  const name = systems.get(card.number.charAt(0))?.paymentSystemTypeName
  const cardType = { cardTypeName: name, paymentSystemTypeName: name }
  return {
    ...card,
    cardType,
    cardBin: card.number.slice(0, 6),
    isForeignBank: true,
    isDebet: true,
    currencyIsoCode: 'RUR',
  }
}

/**
 * A card held by someone else must put its names after this spread, as card-4425 does, or these
 * would win.
 */
const holder = { embossedName: 'ANNA SMIRNOVA', cardHolderName: 'Смирнова Анна Сергеевна' }

/** A rouble debit card without money. */
export const emptyCard = (now: Date, last: string) => ({
  ...holder,
  id: `card-${last}`,
  number: `220012******${last}`,
  systemName: 'МИР',
  cardType: mir,
  cardProduct: cardProducts.everyday,
  status: 'ACTIVE',
  expirationDate: expiry(now, 1000),
  isDebet: true,
  isMain: true,
  isWithdrawal: true,
  isInternetUsing: true,
  balance: '0.00',
  currencyIsoCode: 'RUR',
})

/** Cards in daily use, a blocked one, and one for each thing that only some cards can do. */
export const annasCards = (now: Date): Partial<ProductLists> => ({
  cards: [
    {
      id: salaryCard.id,
      number: salaryCard.number,
      systemName: 'МИР',
      // The kind of card is in the id, by which a default source is chosen.
      cardType: { ...mir, cardTypeId: 'DEBET_MIR' },
      status: 'ACTIVE',
      expirationDate: expiry(now, 700),
      isDebet: true,
      isMain: true,
      isWithdrawal: true,
      balance: '52310.00',
      currentCashback: '412.00',
      currencyIsoCode: 'RUR',
      actions: { canOpenAccountCommission: true },
      ...holder,
      cardProduct: cardProducts.everyday,
      kind: { name: 'Зарплатная' },
      // The card's own account, which is not in the customer's list of accounts.
      accountId: 'account-4417',
      visibleAccount: true,
      additional: ['card-4425'],
      isInternetUsing: true,
      isAbroadUsing: false,
      overdraftParam: {
        minSum: '5000.00',
        maxSum: '100000.00',
        rate: '24.9',
        linkTerms: 'https://tarvikbank.example/overdraft',
      },
      smsInfoTariff: 'Полный',
      smsInfoNumber: '79005550199',
      phoneSmsInfo: ['9005550199'],
      loyaltyProgramInfo: ['Кешбэк на любые покупки'],
    },
    {
      id: creditCard.id,
      number: creditCard.number,
      systemName: 'Visa',
      cardType: { ...visa, cardTypeId: 'CREDIT_VISA' },
      status: 'ACTIVE',
      expirationDate: expiry(now, 400),
      isDebet: false,
      isMain: true,
      balance: '118940.12',
      creditLimit: '150000.00',
      currentDebtAmount: '31059.88',
      minPayAmount: '1553.00',
      ...holder,
      cardProduct: cardProducts.credit,
      isInternetUsing: true,
      percentRate: '29.9',
      nextPayTerm: dayFrom(now, 12),
      gracePeriodAmount: '31059.88',
      gracePeriodDate: dayFrom(now, 42),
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
      isMain: true,
      cardProduct: cardProducts.travel,
      currencyIsoCode: 'RUR',
      ...holder,
      accountId: demoProducts.currentAccount.id,
      paymentRequisites: { account: demoProducts.currentAccount.number },
    },
    {
      ...emptyCard(now, '4425'),
      isMain: false,
      reissueAlert: true,
      embossedName: 'MARIA SMIRNOVA',
      cardHolderName: 'Смирнова Мария Олеговна',
    },
    {
      ...emptyCard(now, '7001'),
      isVirtual: true,
      reissueWithPlastic: true,
      cardProduct: cardProducts.digital,
      cvv2ReceiveAttemptsRemaining: cvv2Requests,
    },
    { ...emptyCard(now, '5560'), status: 'GOT_BY_CARDHOLDER' },
    {
      ...emptyCard(now, '6142'),
      number: '512800******6142',
      systemName: 'MasterCard',
      cardType: masterCard,
      cardProduct: cardProducts.travel,
      actions: { canBlock: false },
      reissueWithDigital: { product: true, client: true },
    },
    foreignCard({ id: 'card-2208', name: 'Карта Северного банка', number: '553691******2208' }),
  ],
})
