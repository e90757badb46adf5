/*
 * Holds the actions on the houses being typed and on the bill opened in the sheet, and the
 * selector of the offered search types. The two slices cover different branches of the store but
 * are merged into one object, so their action names must differ.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { declareSlice } from '@/core/store/slice'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import { withChangedBlock, withoutBlock } from '../requisites/requisitesSlice'
import { type House, offeredTypes } from './searchTypes'

const prefix = 'CHARGES_HOUSING.'

export const housingActions = {
  ...declareSlice('charges.IP.housing.tempSearchRequisites', prefix, {
    // The defaults let the first house be added while the store has no requisites yet.
    addRequisite: ({ apartments = [] } = {}, searchId: string) => ({
      apartments: [...apartments, { searchId, searchValue: {} }],
    }),
    removeRequisite: ({ apartments = [] } = {}, searchId: string) => ({
      apartments: withoutBlock(apartments, { searchId, searchValue: {} }),
    }),
    // Returns only the type, so this change leaves the values typed for the former type alone.
    changeSearchType: ({ apartments = [] } = {}, { searchId, searchType }: Omit<House, 'searchValue'>) => ({
      apartments: withChangedBlock(apartments, searchId, () => ({ searchType })),
    }),
    // Merges the values: `{ period: '03.2021' }` added to `{ houseId: 'a' }` keeps both.
    changeSearchValue: ({ apartments = [] } = {}, { searchId, searchValue }: House) => ({
      apartments: withChangedBlock(apartments, searchId, house => ({
        searchValue: { ...house.searchValue, ...searchValue },
      })),
    }),
  }),
  ...declareSlice('charges.IP.housing', prefix, {
    setModalCharge: (housing, modalCharge: HousingCharge) => ({ ...housing, modalCharge }),
  }),
}

/**
 * Computed again only when the configuration changes, so components get the same array between
 * renders.
 */
export const selectOfferedTypes = createSelector([selectData(dataIds.CONFIGS)], ({ utilityBill }) =>
  offeredTypes(utilityBill?.utilityBillSearchParams),
)
