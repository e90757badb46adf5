import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { listById } from '@/core/utils/lists'
import type { ProductRecord } from '@/products/productRecords'
import { useData } from '@/ui/data/useData'
import type { ProductsById } from '../descriptions/describeProduct'

/** The products by which rows name what they are about. A list asks once, for all of its rows. */
export function useOwnProducts(): ProductsById {
  const accounts = useData(dataIds.ACCOUNTS)
  const cards = useData(dataIds.CARDS)
  const deposits = useData(dataIds.DEPOSITS)
  const credits = useData(dataIds.CREDITS)
  return useMemo(
    () => listById<ProductRecord>(accounts, cards, deposits, credits),
    [accounts, cards, deposits, credits],
  )
}
