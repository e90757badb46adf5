/*
 * Holds the table of card uses that can be switched and builds the operation that switches one.
 * The pages read titles, flags and page names from the same table, so one entry ties together what
 * is shown and what is sent. After a success the cards are loaded again, which brings in the
 * changed flag.
 */
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import type { CardRecord } from '@/products/productRecords'
import { type CardOperation, declareCardOperation } from '../operation/cardOperation'

/**
 * The states are ordered as allowed, then restricted, and are read by position. Internet use has
 * its own pair in the plural.
 */
const singular = ['cards/isAllowed', 'cards/isRestricted'] as const

/**
 * The keys are the names in the server's paths. `field` names the card's flag that is true while the use is allowed.
 */
export const cardRestrictionKinds = {
  internet: {
    field: 'isInternetUsing',
    action: 'canRestrictInternetUse',
    title: 'cards/restrictionInternet',
    states: ['cards/areAllowed', 'cards/areRestricted'],
    page: 'manage/setRestrictionInternet',
  },
  withdraw: {
    field: 'isWithdrawal',
    action: 'canRestrictWithdraw',
    title: 'cards/restrictionWithdrawal',
    states: singular,
    page: 'manage/setRestrictionWithdrawal',
  },
  abroad: {
    field: 'isAbroadUsing',
    action: 'canRestrictAbroadUse',
    title: 'cards/restrictionAbroad',
    states: singular,
    page: 'manage/setRestrictionAbroad',
  },
} as const

/**
 * Derived from the table, so a new entry widens the type too.
 */
export type RestrictionKind = keyof typeof cardRestrictionKinds

interface RestrictionValues {
  /** True allows the use. */
  readonly enable: boolean
}

const kind = declareCardOperation<RestrictionValues>({
  form: 'CardSetRestrictionPage',
  fee: 'setRestrictions',
  prefix: 'CARD_RESTRICTIONS',
  keeps: 'draft',
})

export function restrictionChange(card: CardRecord, restriction: RestrictionKind): CardOperation<RestrictionValues> {
  const { field, title } = cardRestrictionKinds[restriction]
  // A missing flag counts as restricted.
  const current = Boolean(card[field])
  // Falls back to the present state when no choice is made. `restrictionEnabled` carries `enable`
  // unchanged, so true goes out when the use is to be allowed.
  const data = ({ enable = current }: Partial<RestrictionValues>) => ({ restrictionEnabled: enable })
  // The section contains the flag's name, so the three restrictions of one card do not share form
  // values. For `withdraw` it starts with `isWithdrawal_`, while the path ends in
  // `restriction/withdraw`.
  return {
    kind,
    cardId: card.id,
    section: `${field}_${card.id}`,
    segment: `restriction/${restriction}`,
    docType: DocType.cardRestrictionsChange,
    title: localize(title),
    doneText: () => 'cards/settingsChanged',
    back: 'manage/restrictions',
    // No fee data is given unless the choice differs from the card's present state.
    feeData: values => (values.enable === !current ? data(values) : undefined),
    offerData: data,
    body: data,
    // Forced, because the cards are already loaded and would still show the old flag. The result
    // is not waited for.
    onSuccess: () => void fetchData([{ id: dataIds.CARDS, forced: true }]),
  }
}
