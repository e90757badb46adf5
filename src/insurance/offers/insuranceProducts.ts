import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'

/** An insurance of one of the bank's partners. It is bought on the partner's page. */
export interface InsuranceProductRecord {
  readonly id: string
  readonly active?: boolean
  /** The category of the insurance. */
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

/** Reports that the customer opens the partner's page. A failure is ignored. */
export const logInterest = (id: string) => void apiClient.put(path`v1/insurance/products/${id}/click`).catch(() => {})
