/*
 * Finds the offers that match a search and works out what each picker can still propose. After the
 * group filter the path divides: one branch filters by currency and balance and gives the days and
 * terms, the other filters by term and gives the currencies and balances. A picker's own choice
 * therefore never narrows its own list, and the customer can change it. The chosen term is looked
 * up in the results of the first branch, so that branch must not depend on `termRange`, or the
 * selectors would call each other without end.
 */
import type { Configs } from '@/core/data/configs'
import { type Amount, compareAmounts, parseAmount } from '@/core/money'
import { createSelectorOf } from '@/core/store/createSelector'
import {
  type DayRange,
  type DepositTerm,
  type DepositType,
  daysOf,
  greatest,
  least,
  lowerBoundOf,
  nonZero,
  periodStyleOf,
} from './depositOffers'

/** What the customer is looking for. A cleared picker holds null. */
export interface SearchValues {
  readonly selectedCurrency: string | null
  /** A number of days. With the term list, the id of an entry. */
  readonly selectedPeriod: string | number | null
  readonly selectedIrreducibleAmount: Amount | null
  /**
   * The sum as text. It is filtered by only after `parseAmount`, and an undefined result turns
   * that filter off.
   */
  readonly amountValue: string
}

export interface OfferSearch {
  readonly depositTypes: readonly DepositType[]
  readonly depositTerms: readonly DepositTerm[]
  readonly configs: Configs
  readonly formValues: Partial<SearchValues>
  /** Without it all groups are searched. */
  readonly depositGroupId?: string | undefined
}

export interface DepositCurrencyOption {
  readonly id: string
  readonly name: string
  readonly minAmount: Amount | undefined
  readonly maxAmount: Amount | undefined
  readonly depIrreducibleAmt: Amount | undefined
}

export interface DepositTermDays {
  /** The days on which the offers' terms begin and end. */
  readonly points: readonly number[]
  /** Every number of days for which there is an offer. */
  readonly values: readonly number[]
  /** The values as ranges without gaps. */
  readonly runs: readonly DayRange[]
}

const select = createSelectorOf<OfferSearch>()
const ascending = (one: number, other: number) => one - other

const currency = ({ formValues }: OfferSearch) => formValues.selectedCurrency
const balance = ({ formValues }: OfferSearch) => formValues.selectedIrreducibleAmount

/**
 * Without a chosen currency every offer passes. With one, an offer that has no currency drops out.
 */
const isIn = (iso: string | null | undefined) => (offer: DepositType) => !iso || offer.currency?.isoCode === iso

/**
 * A chosen balance also excludes offers without `selectionSum`, even if their minimum amount is
 * the same number.
 */
const keeps = (wanted: Amount | null | undefined) => (offer: DepositType) =>
  !wanted || (offer.name.selectionSum === true && compareAmounts(offer.depIrreducibleAmt, wanted) === 0)

/**
 * Two ranges match if they share at least one day: an offer for 31–91 days fits a wanted 61–181,
 * as 91 >= 61 and 31 <= 181. An offer without days drops out as soon as a term is chosen.
 */
const lasts = (wanted: DayRange | undefined) => (offer: DepositType) => {
  if (!wanted) return true
  const days = daysOf(offer.term)
  return days !== undefined && days[1] >= wanted[0] && days[0] <= wanted[1]
}

/**
 * Both bounds are inclusive. A missing or zero maximum means no limit, but an offer with a missing
 * or zero lower bound matches no amount.
 */
const takes = (amount: string | undefined) => (offer: DepositType) => {
  if (amount === undefined) return true
  const min = nonZero(lowerBoundOf(offer))
  const max = nonZero(offer.maxAmount)
  return min !== undefined && compareAmounts(min, amount) <= 0 && (!max || compareAmounts(max, amount) >= 0)
}

const offersOfGroup = select([search => search.depositTypes, search => search.depositGroupId], (offers, groupId) =>
  groupId ? offers.filter(({ name }) => name.id === groupId) : offers,
)

const offersOfAnyTerm = select([offersOfGroup, currency, balance], (offers, iso, kept) =>
  offers.filter(isIn(iso)).filter(keeps(kept)),
)

/** Overlapping terms are joined first, so that no day is counted twice. */
const depositTermDays = select([offersOfAnyTerm], (offers): DepositTermDays => {
  const terms = offers.map(({ term }) => daysOf(term)).filter(days => days !== undefined)
  // A single zero stands in when no offer has days, so the three lists are never empty.
  if (terms.length === 0) return { points: [0], values: [0], runs: [[0, 0]] }
  const runs: [number, number][] = []
  // Sorting by the first day means that a term can only touch the last run, so one pass is enough.
  for (const [min, max] of terms.toSorted((one, other) => one[0] - other[0])) {
    const last = runs.at(-1)
    // The `+ 1` also joins neighbours: 31–91 and 92–181 become 31–181. The maximum matters for a
    // term inside the run: 61–91 must not shorten 31–181.
    if (last && min <= last[1] + 1) last[1] = Math.max(last[1], max)
    else runs.push([min, max])
  }
  return {
    points: [...new Set(terms.flat())].sort(ascending),
    values: runs.flatMap(([min, max]) => Array.from({ length: max - min + 1 }, (_, day) => min + day)),
    runs,
  }
})

const depositTermsSorted = select([offersOfAnyTerm, search => search.depositTerms], (offers, catalogue) => {
  // Offers with the same label give one entry, and offers without days give none.
  const labels = new Set(offers.filter(({ term }) => daysOf(term)).map(({ term }) => term?.term))
  const start = (entry: DepositTerm) => daysOf(entry)?.[0] ?? 0
  // A label that the catalogue lacks is dropped. The rest are ordered by their first day, so 31–91
  // comes before 61–181.
  return [...labels]
    .flatMap(label => (label && catalogue.find(({ term }) => term === label)) || [])
    .sort((one, other) => start(one) - start(other))
})

const isListed = ({ configs }: OfferSearch) => periodStyleOf(configs) === 'droplist'

/** The chosen entry of the term list. */
const chosenTerm = (search: OfferSearch): DepositTerm | undefined =>
  isListed(search)
    ? depositTermsSorted(search).find(({ id }) => String(id) === String(search.formValues.selectedPeriod))
    : undefined

/** Days for which there is no offer don't filter, since the customer may still be typing. */
function chosenDays(search: OfferSearch): number | undefined {
  // An empty string or null becomes 0, and undefined or an id such as "t2" becomes NaN. The next
  // line treats both as no choice.
  const days = Number(search.formValues.selectedPeriod)
  return days && (isListed(search) || depositTermDays(search).values.includes(days)) ? days : undefined
}

/**
 * The list entry goes first, because a numeric id would also read as a number of days.
 */
const termRange = select([chosenTerm, chosenDays], (entry, days): DayRange | undefined =>
  entry ? daysOf(entry) : days === undefined ? undefined : [days, days],
)

const offersOfTerm = select([offersOfGroup, termRange], (offers, range) => offers.filter(lasts(range)))

const depositCurrencies = select([offersOfTerm, balance], (all, kept): readonly DepositCurrencyOption[] => {
  const offers = all.filter(keeps(kept))
  // Keyed by ISO code, so each currency appears once, in the order in which the offers first
  // mention it.
  const names = new Map(offers.flatMap(({ currency }) => (currency ? [[currency.isoCode, currency.name]] : [])))
  return [...names].map(([id, name]) => {
    const own = offers.filter(isIn(id))
    // One offer without a maximum lifts the limit for the whole currency: maxima of 1,000,000 and
    // 0 give undefined, not 1,000,000.
    const maxima = own.map(({ maxAmount }) => nonZero(maxAmount))
    return {
      id,
      name: `${name} (${id})`,
      maxAmount: maxima.includes(undefined) ? undefined : greatest(maxima),
      minAmount: least(own.filter(offer => !offer.name.selectionSum).map(lowerBoundOf)),
      depIrreducibleAmt: least(own.filter(offer => offer.name.selectionSum).map(lowerBoundOf)),
    }
  })
})

const depositIrreducibleAmounts = select([offersOfTerm, currency], (offers, iso) => {
  const amounts = offers
    .filter(isIn(iso))
    .flatMap(({ name, depIrreducibleAmt }) => (name.selectionSum && nonZero(depIrreducibleAmt)) || [])
  return [...new Set(amounts)].sort(compareAmounts).map(id => ({ id, name: String(id) }))
})

/** Each list is filtered by what was chosen in the others, and computed again only when that changes. */
export const depositCalcSelectors = {
  depositCurrencies,
  depositTermsSorted,
  depositTermDays,
  depositIrreducibleAmounts,
  chosenTerm,
  termRange,
  hasIrreducibleAmounts: select([offersOfGroup], offers =>
    offers.some(({ name, depIrreducibleAmt }) => name.selectionSum && depIrreducibleAmt !== undefined),
  ),
  /** The offers that were found, in the bank's order. */
  depositTypes: select([offersOfAnyTerm, termRange, search => search.formValues.amountValue], (offers, range, amount) =>
    offers.filter(lasts(range)).filter(takes(parseAmount(amount))),
  ),
}
