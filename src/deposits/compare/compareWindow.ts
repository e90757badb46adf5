import type { ModalData } from '@/platform/modal/modalSlice'
import { modalActions } from '@/platform/modal/modalSlice'
import type { DepositType } from '../offers/depositOffers'

/** The amount and the period that the customer has searched with. Incomes are computed from them. */
export interface DepositChoice {
  readonly chosenAmount: string
  /** A number of days. Empty when a range was chosen from the list of terms. */
  readonly chosenPeriod: string | number
}

function open(page: 'depositCompare' | 'depositOfferDetails', data: DepositChoice & { readonly id?: string }) {
  modalActions.setPage(page)
  modalActions.setData({ ...data, product: 'depositCompare' }, { classModifiers: ['full-layout', 'product'] })
}

export const openComparison = (choice: DepositChoice) => open('depositCompare', choice)

export const openOfferDetails = ({ id }: DepositType, choice: DepositChoice) =>
  open('depositOfferDetails', { ...choice, id })

/** Checks each value, since the window's data may come from another session. */
export const readChoice = ({ chosenAmount, chosenPeriod }: ModalData): DepositChoice => ({
  chosenAmount: typeof chosenAmount === 'string' ? chosenAmount : '',
  chosenPeriod: String(chosenPeriod),
})
