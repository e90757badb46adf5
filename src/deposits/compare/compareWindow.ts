import type { ModalData } from '@/platform/modal/modalSlice'
import { modalActions } from '@/platform/modal/modalSlice'
import type { DepositType, PeriodStyle } from '../offers/depositOffers'

/** The search values from which incomes are computed. */
export interface Reckoning {
  readonly chosenAmount: string
  readonly chosenPeriod: string | number
  readonly periodType: PeriodStyle
}

function open(page: 'depositCompare' | 'depositOfferDetails', data: Reckoning & { readonly id?: string }) {
  modalActions.setPage(page)
  modalActions.setData({ ...data, product: 'depositCompare' }, { classModifiers: ['full-layout', 'product'] })
}

export const openComparison = (reckoning: Reckoning) => open('depositCompare', reckoning)

export const openOfferDetails = ({ id }: DepositType, reckoning: Reckoning) =>
  open('depositOfferDetails', { ...reckoning, id })

/** Checks each value, since the window's data may come from another session. */
export const reckoningOf = ({ chosenAmount, chosenPeriod, periodType }: ModalData): Reckoning => ({
  chosenAmount: typeof chosenAmount === 'string' ? chosenAmount : '',
  chosenPeriod: String(chosenPeriod),
  periodType: periodType === 'droplist' ? periodType : 'input',
})
