/*
 * Derives the two levels of the deposit choice from the loaded groups and offers, and builds the
 * texts for the upper level. A main group isn't in the data: its key is cut from the names of
 * groups and serves as both id and title. The same key later finds the groups under it, so cutting
 * and matching must agree.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { localizeText } from '@/i18n/translate'
import { type DepositGroup, type DepositType, daysOf, greatest, least } from '../offers/depositOffers'
import { percentText, roundSum } from '../offers/offerTexts'

export interface OfferedGroup extends DepositGroup {
  /** The group's first offer. Lists show its data for the group. */
  readonly itemData: DepositType | undefined
}

/** Groups whose names are the same up to their first number: "Надёжный 6 месяцев", "Надёжный 12 месяцев". */
export interface MainGroup {
  readonly id: string
  readonly offers: readonly DepositType[]
}

export const groupsSelector = createSelector(
  [selectData(dataIds.DEPOSIT_GROUPS), selectData(dataIds.DEPOSIT_TYPES)],
  (groups, offers): readonly OfferedGroup[] =>
    groups.map(group => ({ ...group, itemData: offers.find(({ name }) => name.id === group.id) })),
)

export function mainKeyOf({ name }: DepositGroup): string {
  const words = name.split(' ')
  // Zero and NaN are both falsy, so the search stops at the first word that begins with a number
  // other than 0. In "Надёжный 6 месяцев" that is index 1, which leaves "Надёжный". Without such a
  // word the whole name is the key, and a name that begins with one gives an empty key.
  const end = words.findIndex(word => Number.parseInt(word, 10))
  return words.slice(0, end < 0 ? undefined : end).join(' ')
}

/**
 * The key may stand anywhere in the name, and an empty key matches each group.
 */
export const isUnder = ({ name }: DepositGroup, mainKey: string) => name.includes(mainKey)

export const mainGroupsSelector = createSelector(
  [selectData(dataIds.DEPOSIT_GROUPS), selectData(dataIds.DEPOSIT_TYPES)],
  (groups, types): readonly MainGroup[] => {
    // A Map keeps the order of insertion, so main groups follow the first of their groups that has
    // offers. Groups without offers or with an empty key are left out.
    const found = new Map<string, DepositType[]>()
    for (const group of groups) {
      const key = mainKeyOf(group)
      const offers = types.filter(({ name }) => name.id === group.id)
      if (key && offers.length > 0) found.set(key, [...(found.get(key) ?? []), ...offers])
    }
    return [...found].map(([id, offers]) => ({ id, offers }))
  },
)

/** The texts of a main group in a list: the best values of its groups. */
export const mainGroupTexts = {
  title: ({ id }: MainGroup) => id,
  // Replenishment, withdrawal and the currency are read from the first offer, while the days and
  // the sum are the least among the offers. Days or a sum that are missing or zero drop out of the
  // text.
  description({ offers }: MainGroup) {
    const [first] = offers
    const days = least(offers.map(({ term }) => daysOf(term)?.[0]))
    const sum = roundSum(least(offers.map(offer => offer.depIrreducibleAmt)), first?.currency?.isoCode)
    return [
      localizeText(first?.replenishment ? 'deposits/mainGroup/replenishment' : 'deposits/mainGroup/noReplenishment'),
      localizeText(first?.withdrawal ? 'deposits/mainGroup/withdrawal' : 'deposits/mainGroup/noWithdrawal'),
      days && localizeText('deposits/mainGroup/fromDays', days),
      sum && `${localizeText('deposits/offer/from')} ${sum}`,
    ]
      .filter(Boolean)
      .join(', ')
  },
  info({ offers }: MainGroup) {
    // Both the single rate and the upper end of a range take part: among offers with a rate of 5
    // and a `depRateTo` of 7, the text is built from 7.
    const rate = greatest(offers.flatMap(offer => [offer.rate, offer.depRateTo]))
    return rate && `${localizeText('deposits/offer/upTo')} ${percentText(rate)}`
  },
}
