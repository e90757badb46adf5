import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { depositConfig, transferDirection } from './helpers/sources'

/** The products that a transfer may be paid from. */
export const transferSourceProductsSelector = createSelector(
  [selectData(dataIds.ACCOUNTS), selectData(dataIds.CARDS), selectData(dataIds.DEPOSITS)],
  (accounts, cards, deposits) => ({
    accounts: accounts.filter(({ isHidden }) => !isHidden),
    cards: cards.filter(({ isHidden, isForeignBank }) => !isHidden && !isForeignBank),
    deposits: deposits.filter(
      deposit => depositConfig.baseFilter(deposit) && depositConfig.additionFilter(deposit, transferDirection.FROM),
    ),
  }),
)
