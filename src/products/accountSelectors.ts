import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { productsOf } from './productSelectors'

/** The accounts that are shown as accounts. Those that belong to deposits and credits are left out. */
export const accountSelectors = {
  visibleAccountsSelector: productsOf(
    selectData(dataIds.ACCOUNTS, true),
    ({ accountType, isHidden }) => accountType?.showAsAcc && !isHidden,
  ),
  hiddenAccountsSelector: productsOf(
    selectData(dataIds.ACCOUNTS_HIDDEN, true),
    ({ accountType, isHidden }) => accountType?.showAsAcc && isHidden,
  ),
}
