/*
 * Holds the catalogue of deposits that can be opened and serves it to the app. Offers are put
 * together from shared terms, interest periods and sets of conditions, and whatever is written
 * after a spread replaces the shared value. `offersOf` completes a group's offers with the group's
 * name and the defaults, both for the published list and for `findOffer`, so the two agree on an
 * offer's contents. The answers leave out the fields that only the sandbox needs.
 */
import { prolongationModes } from '@/core/serverValues'
import type { DepositGroup, DepositTerm, DepositType } from '@/deposits/offers/depositOffers'
import type { Bank } from '../bank'
import { type SandboxOffer, serveOffers } from '../products/offers'
import type { Routes } from '../subject'

/**
 * The codes are the app's own constants, so the catalogue cannot drift away from what the app
 * compares them with.
 */
const { PROLONGATION, SAMEAS_ACCOUNT_FROM, SELECT_ACCOUNT, CUSTOM_MODE, BY_DEPOSIT_TYPE } = prolongationModes

/**
 * The id is made from the number of days: 367 gives `term-367`. Two terms of equal length would
 * therefore share an id.
 */
const fixed = (termdays: number, term: string) => ({ id: `term-${termdays}`, term, flexibleTerm: false, termdays })
/**
 * `satisfies` checks every term but keeps the keys known, so a misspelt `terms.year` does not
 * compile. Only `range` has limits instead of a fixed number of days.
 */
const terms = {
  year: fixed(367, '1 год'),
  quarter: fixed(91, '3 месяца'),
  halfYear: fixed(181, '6 месяцев'),
  twoYears: fixed(730, '2 года'),
  range: { id: 'term-range', term: 'От 31 до 180 дней', flexibleTerm: true, minTermDays: 31, maxTermDays: 180 },
} satisfies Record<string, DepositTerm>

/**
 * An offer refers to one of these objects whole, so its code and name always go together.
 */
const paid = {
  inAdvance: { code: 1, name: 'Проценты вперед' },
  monthly: { code: 2, name: 'Ежемесячная' },
  quarterly: { code: 3, name: 'Ежеквартальная' },
  yearly: { code: 4, name: 'Ежегодная' },
  atEnd: { code: 5, name: 'В конце срока' },
}

/**
 * The code is what a request sends back as its `accrualType`.
 */
const toDeposit = { code: 'DEPOSIT', name: 'Причислять к вкладу' }
const toAccount = { code: 'ACCOUNT', name: 'Перечислять на счет' }
const toCard = { code: 'CARD', name: 'Перечислять на карту' }

/**
 * The currency of every offer that names no other, by way of `offersOf`.
 */
const roubles = { isoCode: 'RUR', name: 'Российский рубль' }
const dollars = { isoCode: 'USD', name: 'Доллар США' }

/**
 * `personal` ties an offer to one customer. Like `termsToApprove`, it is optional, and most offers
 * have neither.
 */
export interface Offer extends Omit<DepositType, 'entityType'>, Pick<SandboxOffer, 'personal'> {
  /** Terms that the customer must approve before they send the request. */
  readonly termsToApprove?: string
}

export interface Group extends DepositGroup {
  /**
   * Leaves the sandbox inside the `name` of each offer, not as a field of the group.
   */
  readonly selectionSum?: boolean
  /** The customer accepts a table of conditions before they sign. */
  readonly hasTable?: boolean
  /**
   * Offers are written without a name because `offersOf` takes it from the group, which keeps the
   * two the same.
   */
  readonly offers: readonly Omit<Offer, 'name'>[]
}

/**
 * Limits in roubles. The dollar offer 305 replaces both with 100 and 100 000, and offer 311 lowers
 * the minimum to 0, so that it can be opened empty.
 */
const savings = { minAmount: 10_000, maxAmount: 5_000_000, percentTerm: paid.monthly, capitalization: true }
const piggyBank = { ...savings, replenishment: true, autoprolongation: true }
/**
 * Sets no minimum amount. The offers built on it differ in the balance that has to stay, 20 000 or
 * 100 000, and in the rate that goes with it.
 */
const managed = { term: terms.range, percentTerm: paid.monthly, replenishment: true, withdrawal: true }

/**
 * Offer ids have to be unique across all groups, since `findOffer` searches by them alone.
 * Prolongation and accrual are normally set for a group. Where the group says `BY_DEPOSIT_TYPE`,
 * as group 33 does, each of its offers has to bring its own. An offer may have a range of rates
 * instead of one: 309 runs from 14 to 16.5. Offers 301 and 303 have the same term and differ in
 * the rate, 15.7 for one customer and 15.2 for the rest.
 */
export const groups: readonly Group[] = [
  {
    id: '30',
    name: 'Копилка',
    conditionTitle: 'С пополнением и капитализацией',
    conditions: 'Пополнение в любой день\nВ рублях и долларах\nВклад застрахован государством',
    conditionsUrl: 'https://tarvikbank.example/deposits/kopilka.pdf',
    prolongation: { code: CUSTOM_MODE },
    accrualTypes: [toDeposit, toAccount, toCard],
    offers: [
      {
        ...piggyBank,
        id: '301',
        term: terms.year,
        rate: 15.7,
        conditions: 'На год, ваша личная ставка',
        personal: {
          customerId: '1001',
          daysAgo: 1,
          isExclusive: true,
          htmlText:
            '<h3>Анна, ваша ставка — 15,7%</h3><p>На полпроцента выше обычной, если открыть вклад до конца месяца</p>',
        },
      },
      { ...piggyBank, id: '303', term: terms.year, rate: 15.2, conditions: 'На год' },
      { ...piggyBank, id: '304', term: terms.halfYear, rate: 14.5, conditions: 'На полгода' },
      {
        ...piggyBank,
        id: '305',
        currency: dollars,
        minAmount: 100,
        maxAmount: 100_000,
        term: terms.year,
        percentTerm: paid.quarterly,
        rate: 3.1,
        conditions: 'На год, в долларах',
      },
    ],
  },
  {
    id: '31',
    name: 'Надёжный 6 месяцев',
    conditionTitle: 'Проценты в конце срока',
    conditions: 'Без пополнения и снятия\nДеньги вернутся туда, откуда пришли',
    prolongation: { code: SAMEAS_ACCOUNT_FROM },
    accrualTypes: [toDeposit],
    offers: [{ id: '302', term: terms.halfYear, rate: 16, minAmount: 30_000, percentTerm: paid.atEnd }],
  },
  {
    id: '32',
    name: 'Надёжный 24 месяца',
    conditionTitle: 'Ставка не изменится два года',
    conditions: 'Без пополнения и снятия\nКапитализация раз в год',
    prolongation: { code: SELECT_ACCOUNT },
    accrualTypes: [toDeposit, toAccount],
    hasTable: true,
    offers: [
      {
        id: '306',
        term: terms.twoYears,
        rate: 13.5,
        minAmount: 30_000,
        percentTerm: paid.yearly,
        capitalization: true,
      },
    ],
  },
  {
    id: '33',
    name: 'Управляемый',
    conditionTitle: 'Срок выбираете вы',
    conditions: 'Снятие до неснижаемого остатка\nЧем больше остаток, тем выше ставка',
    selectionSum: true,
    prolongation: { code: BY_DEPOSIT_TYPE },
    accrualTypes: [{ code: BY_DEPOSIT_TYPE, name: 'По условиям вклада' }],
    offers: [
      {
        ...managed,
        id: '307',
        depIrreducibleAmt: 20_000,
        rate: 12,
        autoprolongation: true,
        conditions: 'Остаток от 20 000 ₽',
        prolongation: { code: PROLONGATION },
        accrualTypes: [toCard],
      },
      {
        ...managed,
        id: '308',
        depIrreducibleAmt: 100_000,
        rate: 13,
        conditions: 'Остаток от 100 000 ₽',
        prolongation: { code: SELECT_ACCOUNT },
        accrualTypes: [toAccount, toCard],
      },
    ],
  },
  {
    id: '34',
    name: 'Индивидуальный',
    conditionTitle: 'Проценты вперед, ставка по договоренности',
    prolongation: { code: SAMEAS_ACCOUNT_FROM },
    accrualTypes: [toAccount],
    offers: [
      {
        id: '309',
        term: terms.quarter,
        flexibleTerm: true,
        depRateFrom: 14,
        depRateTo: 16.5,
        minAmount: 100_000,
        percentTerm: paid.inAdvance,
        termsToApprove: '<p>Понимаю, что при досрочном закрытии выплаченные вперед проценты удерживаются из вклада</p>',
      },
    ],
  },
  {
    id: '35',
    name: 'До востребования',
    conditionTitle: 'Деньги доступны в любой день',
    prolongation: { code: PROLONGATION },
    accrualTypes: [toDeposit],
    offers: [{ id: '310', rate: 0.1, minAmount: 100, percentTerm: paid.yearly, replenishment: true, withdrawal: true }],
  },
  {
    id: '36',
    name: 'Стартовый',
    conditionTitle: 'Откройте пустым и пополните потом',
    prolongation: { code: PROLONGATION },
    accrualTypes: [toDeposit],
    offers: [{ ...piggyBank, id: '311', term: terms.quarter, rate: 10, minAmount: 0, maxAmount: 300_000 }],
  },
]

/**
 * The offer is spread last, so its own currency wins over roubles, as in 305. `selectionSum`
 * becomes false where the group leaves it out, so the app gets a definite value.
 */
const offersOf = ({ id, name, selectionSum = false, offers }: Group): readonly Offer[] =>
  offers.map(offer => ({ currency: roubles, productType: 'deposit', name: { id, name, selectionSum }, ...offer }))

/**
 * Gives the group and the completed offer together, or undefined for an unknown or missing id. It
 * does not look at `personal`, so a caller has to check for itself whether the customer may have
 * the offer.
 */
export function findOffer(id: string | undefined) {
  const group = groups.find(({ offers }) => offers.some(offer => offer.id === id))
  // Searched again among the completed offers, because those in the group still lack the name, the
  // currency and the product type.
  const offer = group && offersOf(group).find(one => one.id === id)
  return group && offer && { group, offer }
}

export function offerRoutes(routes: Routes, bank: Bank) {
  // Takes `termsToApprove` out of what is published. The list is built once, when the routes are
  // registered, which is enough for a catalogue that does not change. `personal` stays in, as a
  // field that `SandboxOffer` defines for `serveOffers`.
  const published = groups.flatMap(offersOf).map(({ termsToApprove, ...offer }) => offer)
  serveOffers(routes, bank, 'deposits', published)
  // The keys of `terms` serve this module only, and the app tells the terms apart by their ids.
  routes.get('/v1/deposits/terms', context => context.json({ result: true, list: Object.values(terms) }))
  // The groups go out without their offers, which have a list of their own. `hasTable` stays
  // behind as well, and `selectionSum` is already in each offer's name.
  routes.get('/v1/deposits/groups', context =>
    context.json({ result: true, list: groups.map(({ offers, hasTable, selectionSum, ...group }) => group) }),
  )
}
