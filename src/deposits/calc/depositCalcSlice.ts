import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { roundAmount } from '@/core/money'
import { command, declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { declareForm } from '@/forms/state/declareForm'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { depositCalcSelectors, type OfferSearch, type SearchValues } from '../offers/depositCalcSelectors'
import { periodStyleOf } from '../offers/depositOffers'

export interface DepositCalcValues extends SearchValues {
  /** The label of the chosen entry in the term list. The bank's other channels read it. */
  readonly selectedPeriodTermDays: string | undefined
  /** The results are shown. */
  readonly isShow: boolean
}

/** Used on the calculator's own page and on the opening page. It keeps its values until the sign-out. */
export const depositCalcForm = declareForm<DepositCalcValues>('DepositCalcForm', { keeps: 'draft' })

export interface DepositCalcState {
  /** The ids of the offers to compare. */
  readonly compareTypes: readonly string[]
}

interface OneOffer {
  readonly id: string
}

export const depositCalcActions = declareSlice('deposits.depositCalc', 'DEPOSIT_CALC.', {
  appendToComparison: (state, { id }: OneOffer) =>
    state.compareTypes.includes(id) ? state : { compareTypes: [...state.compareTypes, id] },
  removeFromComparison: ({ compareTypes }, { id }: OneOffer) => ({
    compareTypes: compareTypes.filter(other => other !== id),
  }),
  clearComparison: () => ({ compareTypes: [] }),
})

export const fillCalculator = command<Partial<DepositCalcValues>>('DEPOSIT_CALC.FILL')
depositCalcForm.handle(fillCalculator, (_, values) => values)

export const searchFields = ['selectedCurrency', 'selectedPeriod', 'selectedIrreducibleAmount', 'amountValue'] as const
for (const field of searchFields) depositCalcForm.handleChange(field, () => ({ isShow: false }))

export const offerSearch = (state: RootState, depositGroupId?: string): OfferSearch => ({
  depositTypes: selectData(dataIds.DEPOSIT_TYPES)(state),
  depositTerms: selectData(dataIds.DEPOSIT_TERMS)(state),
  configs: selectData(dataIds.CONFIGS)(state),
  formValues: depositCalcForm.values(state),
  depositGroupId,
})

export function showResults() {
  const { amountValue, selectedCurrency } = depositCalcForm.values()
  const scale = getCurrencyScale(selectedCurrency, selectData(dataIds.CURRENCIES)(getState()))
  // Rounded now: leaving the field would add the kopecks, and that change would hide the results again.
  fillCalculator({ amountValue: roundAmount(amountValue, scale), isShow: true })
  depositCalcActions.clearComparison()
}

/** Clears a search that contains a value which is no longer offered, since it would filter the lists invisibly. */
export function resetIfOutdated(depositGroupId: string | undefined) {
  const search = offerSearch(getState(), depositGroupId)
  const { selectedCurrency, selectedPeriod, selectedIrreducibleAmount } = search.formValues
  const { depositCurrencies, depositTermsSorted, depositIrreducibleAmounts, termRange } = depositCalcSelectors
  const isGone = (value: unknown, items: readonly { readonly id: unknown }[]) =>
    Boolean(value) && !items.some(({ id }) => String(id) === String(value))
  if (
    isGone(selectedCurrency, depositCurrencies(search)) ||
    (periodStyleOf(search.configs) === 'droplist' && isGone(selectedPeriod, depositTermsSorted(search))) ||
    isGone(selectedIrreducibleAmount, depositIrreducibleAmounts(search))
  ) {
    depositCalcForm.reset()
  } else if (depositCalcForm.values().isShow && !termRange(search)) fillCalculator({ isShow: false })
}
