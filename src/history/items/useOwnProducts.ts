import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import { listById } from '@/core/utils/lists'
import type { ProductRecord } from '@/products/productRecords'
import { useData } from '@/ui/data/useData'
import type { ProductsById } from '../descriptions/describeProduct'

const { ACCOUNTS, CARDS, DEPOSITS, CREDITS } = dataIds

/** The customer's products, by which rows name them. For pages that fetch the products themselves. */
export const selectOwnProducts = createSelector(
  [selectData(ACCOUNTS), selectData(CARDS), selectData(DEPOSITS), selectData(CREDITS)],
  (...lists): ProductsById => listById<ProductRecord>(...lists),
)

/** Fetches the customer's products and returns them. To be called by a list, not by each of its rows. */
export function useOwnProducts(): ProductsById {
  useData(ACCOUNTS)
  useData(CARDS)
  useData(DEPOSITS)
  useData(CREDITS)
  return useSelector(selectOwnProducts)
}
