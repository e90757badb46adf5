/*
 * Brings the stored request in line with the address and with the groups and offers loaded now.
 * The values of a link are stored first, then ids that no longer exist are cleared, then the main
 * group is settled, and the calculator is filled last because it needs the final group. Two
 * further functions clear a group or an offer that a later choice has ruled out. The functions
 * read the state anew after a change, so the order of the steps matters.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { depositCalcForm, fillCalculator, offerSearch, showResults } from '../calc/depositCalcSlice'
import { depositCalcSelectors } from '../offers/depositCalcSelectors'
import { type DepositType, periodStyleOf } from '../offers/depositOffers'
import { depositRequestActions, depositRequestForm, withoutChoices, withoutOffer } from './depositRequestSlice'
import { isUnder, mainGroupsSelector, mainKeyOf } from './mainGroups'
import { groupSelector, isCalculatorActive, offeredSelector, offerSelector } from './opening'
import type { RequestLink } from './requestLink'

const { setData } = depositRequestActions

/**
 * Searches the full list and not offeredSelector, which gives undefined until the calculator shows
 * its result. Both ids have to match, so an offer of another group is not found.
 */
const findOffer = () => {
  const { depositGroupId, depositTypeId } = depositRequestForm.values()
  const offers = selectData(dataIds.DEPOSIT_TYPES)(getState())
  return offers.find(({ id, name }) => id === depositTypeId && name.id === depositGroupId)
}

/** If the link contains all values of the calculator, its result is shown at once. */
function fillCalculatorFrom({ amount, term }: RequestLink, offer: DepositType) {
  const { depositTerms, configs } = offerSearch(getState())
  const entry = depositTerms.find(({ term }) => term === offer.term?.term)
  // The term of the link comes first. Without one, a fixed term gives its termdays, while a
  // flexible one stays open for the customer to fill in.
  const days = term || (offer.term?.flexibleTerm ? undefined : offer.term?.termdays)
  depositCalcForm.reset()
  fillCalculator({
    selectedCurrency: offer.currency?.isoCode ?? null,
    amountValue: amount,
    ...(periodStyleOf(configs) === 'droplist'
      ? { selectedPeriod: entry?.id ?? null, selectedPeriodTermDays: entry?.term }
      : { selectedPeriod: days ? String(days) : null }),
  })
  // Has to follow fillCalculator, so that the search sees the new values. The result is shown only
  // if it contains the offer of the link, since dropUnofferedType would otherwise clear that
  // offer.
  const search = offerSearch(getState(), offer.name.id)
  const { termRange, depositTypes } = depositCalcSelectors
  if (amount && termRange(search) && depositTypes(search).includes(offer)) showResults()
}

/** Clears a group outside the chosen main group, with everything that was chosen for it. */
export function dropForeignGroup() {
  const group = groupSelector(getState())
  const { depositMainGroup } = depositRequestForm.values()
  if (!group || !depositMainGroup || isUnder(group, depositMainGroup)) return
  depositRequestForm.change('depositGroupId', null)
  depositCalcForm.reset()
}

/** Clears an offer that is no longer in the calculator's result. */
export function dropUnofferedType() {
  const state = getState()
  if (depositRequestForm.values().depositTypeId && offeredSelector(state) && !offerSelector(state)) {
    depositRequestForm.change('depositTypeId', null)
  }
}

/** Adjusts the stored values to the address and to what the bank offers today. */
export function prepareOpening(link: RequestLink | undefined) {
  if (link) {
    const { groupId: depositGroupId, typeId: depositTypeId, amount, term } = link
    // Compared before the link is stored, since afterwards the two ids would be equal. Opening a
    // link to the same offer again keeps the choices made for it.
    const isOther = depositTypeId !== depositRequestForm.values().depositTypeId
    // The main group is cleared here and worked out from the linked group below.
    setData({ ...(isOther && withoutChoices), depositMainGroup: null, depositGroupId, depositTypeId, amount, term })
  }
  // Read after the link has been stored, so that its ids are the ones examined.
  const { depositMainGroup, depositGroupId, depositTypeId } = depositRequestForm.values()
  const group = groupSelector(getState())
  const offer = findOffer()
  // A lost group takes its offer with it, whereas a lost offer leaves the group chosen.
  if (depositGroupId && !group) setData({ ...withoutOffer, depositGroupId: null, termsSwitcher: false })
  else if (depositTypeId && !offer) setData({ ...withoutOffer, termsSwitcher: false })

  // Gives the key back if such a main group is offered now, otherwise undefined.
  const known = (key: string | null | undefined) => mainGroupsSelector(getState()).find(({ id }) => id === key)?.id
  // A main group that still exists wins over the group below it. Otherwise the main group follows
  // from the group, or becomes null if that leads to no known one.
  if (known(depositMainGroup)) dropForeignGroup()
  else if (group || depositMainGroup) setData({ depositMainGroup: known(group && mainKeyOf(group)) ?? null })

  if (link && offer && isCalculatorActive(getState())) fillCalculatorFrom(link, offer)
}
