import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import { listById } from '@/core/utils/lists'
import type { ProductRecord } from '@/products/productRecords'
import { useData } from '@/ui/data/useData'
import type { ProductsById } from '../descriptions/describeProduct'

const { ACCOUNTS, CARDS, DEPOSITS, CREDITS } = dataIds

/** The products by which rows name what they are about, for a page that fetches them anyway. */
export const selectOwnProducts = createSelector(
  [selectData(ACCOUNTS), selectData(CARDS), selectData(DEPOSITS), selectData(CREDITS)],
  (...lists): ProductsById => listById<ProductRecord>(...lists),
)

/** The same with their fetch. A list asks once, for all of its rows. */
export function useOwnProducts(): ProductsById {
  useData(ACCOUNTS)
  useData(CARDS)
  useData(DEPOSITS)
  useData(CREDITS)
  return useSelector(selectOwnProducts)
}
