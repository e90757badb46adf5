import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'

/** What a partner of the bank insures; it is bought on the partner's own page. */
export interface InsuranceProductRecord {
  readonly id: string
  readonly active?: boolean
  /** Its category. */
  readonly type?: { readonly priority?: number }
  readonly priority?: number
  readonly imgUrl?: string
  readonly companyName?: string
  readonly name?: string
  readonly shortDescription?: string
  readonly description?: string
  readonly landingPage?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly INSURANCE: readonly InsuranceProductRecord[]
  }
}

type Ranked = InsuranceProductRecord['type']

const byPriority = (one: Ranked, other: Ranked) => (one?.priority ?? 0) - (other?.priority ?? 0)

export const selectOfferedProducts = createSelector(
  [selectData(dataIds.INSURANCE), selectData(dataIds.CONFIGS)],
  (products, { insuranceProducts }) =>
    products
      .filter(({ active }) => active === true)
      .sort((one, other) => byPriority(one.type, other.type) || byPriority(one, other))
      .slice(0, insuranceProducts?.pageSize || 25),
)

/** The customer is on his way to the partner, whatever becomes of this. */
export const logInterest = (id: string) => void apiClient.put(path`v1/insurance/products/${id}/click`).catch(() => {})
