import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'

export interface AccountCurrency {
  readonly id: string
  readonly isoCode: string
  readonly name: string
}

/** A kind of account that the bank offers. */
export interface AccountTypeRecord {
  readonly id: string
  readonly fullName: string
  readonly conditionDesc?: string
  /** A text of several lines. */
  readonly conditionText?: string
  readonly conditionURL?: string
  readonly currencies?: readonly AccountCurrency[]
  readonly actions?: { readonly canOpen?: boolean }
  /** The customer has to agree to the contract. */
  readonly agreementContract?: boolean
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly ACCOUNT_TYPES: readonly AccountTypeRecord[]
  }
}

/** The kinds that the customer can open. */
export const openableAccountTypesSelector = createSelector([selectData(dataIds.ACCOUNT_TYPES)], types =>
  types.filter(({ actions, currencies }) => actions?.canOpen && currencies?.length),
)
