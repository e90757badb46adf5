/*
 * Works out what the form for a new deposit offers and what it sends. The stored values lead to
 * the chosen group, the group to its offers, and the chosen offer to the products in its currency.
 * The last selector joins these steps with the calculator and the configs, decides which fields
 * apply and builds the request body. While the calculator is active, the amount, and in some cases
 * the term, come from its form and not from the stored request. Without a group or an offer there
 * is no result.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { isZero, parseAmount } from '@/core/money'
import { prolongationModes } from '@/core/serverValues'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { isCard } from '@/products/helpers/kinds'
import { offeredProducts } from '@/products/offeredProducts'
import type { ProductRecord } from '@/products/productRecords'
import { depositCalcForm, offerSearch } from '../calc/depositCalcSlice'
import { depositCalcSelectors } from '../offers/depositCalcSelectors'
import { periodStyleOf } from '../offers/depositOffers'
import { depositRequestForm } from './depositRequestSlice'

const { CONFIGS, DEPOSIT_GROUPS, DEPOSIT_TYPES } = dataIds
const { BY_DEPOSIT_TYPE, CUSTOM_MODE, SELECT_ACCOUNT } = prolongationModes

declare module '@/core/data/configs' {
  interface Configs {
    /** With `autoFillSource` the bank requires a source even for a deposit that starts empty. */
    readonly depositOpen?: { readonly autoFillSource?: boolean }
  }
}

/**
 * An id that the loaded groups do not contain gives undefined, which prepareOpening takes as the
 * sign to clear it.
 */
export const groupSelector = (state: RootState) =>
  selectData(DEPOSIT_GROUPS)(state).find(({ id }) => id === depositRequestForm.values(state).depositGroupId)

/**
 * An offer belongs to a group by its name.id, not by its own id.
 */
const depositTypesSelector = createSelector([selectData(DEPOSIT_TYPES), groupSelector], (offers, group) =>
  offers.filter(({ name }) => name.id === group?.id),
)

/** Whether the offer is found by the calculator, which is only needed if a group has several. */
export const isCalculatorActive = (state: RootState) =>
  Boolean(selectData(CONFIGS)(state).depositCalcInfo?.calcOn_off) && depositTypesSelector(state).length > 1

/** The offers to choose from. Undefined until a group is chosen and the calculator shows its result. */
export function offeredSelector(state: RootState) {
  const group = groupSelector(state)
  // Without the calculator a chosen group gives its full list, even if that is empty. An empty
  // list and undefined differ: dropUnofferedType clears a stored offer for the first and leaves it
  // alone for the second.
  if (!isCalculatorActive(state)) return group && depositTypesSelector(state)
  return depositCalcForm.values(state).isShow
    ? depositCalcSelectors.depositTypes(offerSearch(state, group?.id))
    : undefined
}

/** The chosen offer, if it is still offered. */
export const offerSelector = (state: RootState) =>
  offeredSelector(state)?.find(({ id }) => id === depositRequestForm.values(state).depositTypeId)

/** Whether any product can pay into a new deposit, in whatever currency. */
export const hasSource = (state: RootState): boolean =>
  [offeredProducts.accounts, offeredProducts.cards, offeredProducts.deposits].some(select =>
    select(state).some(({ actions }) => actions?.canDepositOpenFrom),
  )

const choicesSelector = createSelector(
  [offeredProducts.accounts, offeredProducts.cards, offeredProducts.deposits, groupSelector, offerSelector],
  (accounts, cards, deposits, group, offer) => {
    // Without an offer the currency filter rejects every product, so the product lists below are
    // empty. Where an id occurs twice, findIndex keeps the first, and since accounts are spread
    // first, the account's record wins over the deposit's.
    const products = [...accounts, ...cards, ...deposits]
      .filter(({ currencyIsoCode }) => offer && currencyIsoCode === offer.currency?.isoCode)
      // The account of a deposit may be in both lists.
      .filter((product, index, all) => all.findIndex(({ id }) => id === product.id) === index)
    // A product without actions, or without this flag, is left out.
    const allowed = (flag: `can${string}`): readonly ProductRecord[] => products.filter(one => one.actions?.[flag])
    const takingInterest = allowed('canDepositOpenPercentTo')
    // The code BY_DEPOSIT_TYPE among the group's accrual types means that the offer's own list
    // counts instead of the group's. If the one that counts has no list, the choice is empty.
    const { accrualTypes = [] } = group?.accrualTypes?.some(({ code }) => code === BY_DEPOSIT_TYPE)
      ? (offer ?? {})
      : (group ?? {})
    return {
      fromProductId: allowed('canDepositOpenFrom'),
      accrualType: accrualTypes.map(({ code, name }) => ({ id: code, name })),
      percentToAccountId: takingInterest.filter(product => !isCard(product)),
      percentToCardId: takingInterest.filter(isCard),
      endTransferToProductId: allowed('canDepositCloseTo'),
    }
  },
)

/** Decides which fields apply, and makes the request from them. Undefined until an offer is chosen. */
export const openingSelector = createSelector(
  [
    depositRequestForm.values,
    state => (isCalculatorActive(state) ? depositCalcForm.values(state) : undefined),
    groupSelector,
    offerSelector,
    choicesSelector,
    selectData(CONFIGS),
    state => state.deposits.depositRequest.prolongationSourcesSwitcher,
  ],
  (values, calculator, group, offer, choices, configs, goesOn) => {
    if (!group || !offer) return undefined
    const hasTermList = periodStyleOf(configs) === 'droplist'
    // The same referral as for accrual types: a group with BY_DEPOSIT_TYPE passes the decision to
    // the offer, otherwise the group's code counts.
    const mode = (group.prolongation?.code === BY_DEPOSIT_TYPE ? offer : group).prolongation?.code
    const amount = calculator ? calculator.amountValue : values.amount
    // An amount that is not entered yet does not count as zero, so the source still applies then.
    // It stops applying once the amount parses to zero.
    const isEmpty = Boolean(amount) && isZero(parseAmount(amount))
    // In CUSTOM_MODE the switch decides about the product for the end of the term: it is asked for
    // while goesOn is false. With the calculator, a flexible term is a field here only in the
    // 'droplist' style, since otherwise the calculator's own period is taken.
    const applies = {
      fromProductId: !isEmpty,
      percentToAccountId: values.accrualType === 'ACCOUNT',
      percentToCardId: values.accrualType === 'CARD',
      prolongSwitch: mode === CUSTOM_MODE,
      endTransferToProductId: mode === SELECT_ACCOUNT || (mode === CUSTOM_MODE && !goesOn),
      term: Boolean(offer.term?.flexibleTerm) && (!calculator || hasTermList),
      percentRate: Boolean(offer.flexibleTerm),
      amount: !calculator,
    }

    // Leaves out a value kept from an earlier choice, such as percentToCardId after accrualType
    // has changed from 'CARD' to 'ACCOUNT'.
    const own = (field: keyof typeof applies & keyof typeof values) => (applies[field] ? values[field] : undefined)
    const { offerSwitcher, ...kept } = values
    // The term when the customer does not enter one here: the offer's termdays in the 'droplist'
    // style, otherwise the calculator's period, which is undefined without the calculator.
    const givenTerm = hasTermList ? offer.term?.termdays : calculator?.selectedPeriod
    // With a zero amount the source is not asked for. If the configs demand one even so, the first
    // product that may pay is sent.
    const anySource = configs.depositOpen?.autoFillSource ? choices.fromProductId[0]?.id : undefined
    // The spread has to come first, so that the adjusted values below replace the stored ones.
    const fields = {
      ...kept,
      amount,
      term: applies.term ? values.term : givenTerm,
      fromProductId: applies.fromProductId ? values.fromProductId : anySource,
      percentToAccountId: own('percentToAccountId'),
      percentToCardId: own('percentToCardId'),
      endTransferToProductId: own('endTransferToProductId'),
      percentRate: own('percentRate'),
    }
    // Drops undefined, null and empty text, but keeps 0 and false, which are real values.
    const body = Object.fromEntries(Object.entries(fields).filter(([, value]) => (value ?? '') !== ''))
    return { offer, mode, goesOn, applies, choices, body }
  },
)

export type Opening = NonNullable<ReturnType<typeof openingSelector>>
