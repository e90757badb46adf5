/*
 * Makes the selectors that supply bank pickers with their items. otherBanks prepares the list, and
 * frequentFirst wraps such a selector to mark the banks that the customer uses often. The wrapping
 * order matters, because the frequent banks are matched by the id that otherBanks has put in
 * place.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { PickerItem } from '@/forms/pickers/entries'
import { localizeText } from '@/i18n/translate'
import { type FpsBank, type FpsBankFilter, fpsBanksSelector } from '@/products/banks/fpsBanks'
import { bankPicture } from '@/products/pickers/itemsMaps'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly FPS_FREQUENT_BANKS: readonly { readonly bankId: string; readonly count?: number }[]
  }
}

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** Banks to which the customer has sent money come first in the list. */
    readonly fpsSortFrequentBanks?: boolean
  }
}

export interface BankItem extends FpsBank, Pick<PickerItem, '_customCategory' | '_customSort'> {
  readonly note?: string
}

type Banks = (state: RootState) => readonly BankItem[]

export const bankItemsMap = { title: 'name', description: (bank: BankItem) => bank.note, picture: bankPicture } as const

/** Makes a selector of the other banks in the list, with the ids that the system has for them. */
export const otherBanks = (filter: FpsBankFilter): Banks =>
  createSelector([(state: RootState) => fpsBanksSelector(state, filter)], banks =>
    banks.filter(({ isCurrentBank }) => !isCurrentBank).map(bank => ({ ...bank, id: bank.extId ?? bank.id })),
  )

/**
 * Keeps the banks in the order in which they come. It only adds a category and a sort number, and
 * leaves the ordering to the reader of these fields.
 */
export const frequentFirst = (select: Banks): Banks =>
  createSelector(
    [
      select,
      selectData(dataIds.FPS_FREQUENT_BANKS),
      (state: RootState) => selectData(dataIds.CONFIGS)(state).tarvikbankConfig?.fpsSortFrequentBanks,
    ],
    (banks, frequent, isSorted) =>
      banks.map(bank => {
        // With the setting off nothing is looked up and each bank passes through as the same
        // object. A bank with a count of 3 gets the sort number 3; one listed without a count gets
        // 0 but still joins the category.
        const use = isSorted ? frequent.find(({ bankId }) => bankId === bank.id) : undefined
        if (!use) return bank
        return { ...bank, _customCategory: localizeText('payments/fps/fpsFrequentBanks'), _customSort: use.count ?? 0 }
      }),
  )
