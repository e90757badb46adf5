import { dataIds } from '@/core/data/dataIds'
import { type DataSlot, selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { isEmpty } from '@/core/utils/values'
import type { DepositRecord } from './productRecords'

interface Hideable {
  readonly isHidden?: boolean
}

const isShown = ({ isHidden }: Hideable) => !isHidden
const isHidden = (product: Hideable) => !isShown(product)

/** Selects the products of a list that pass. The result stays the same object until the list changes. */
export const productsOf = <Product>(
  select: (state: RootState) => DataSlot<readonly Product[]>,
  passes: (product: Product) => unknown,
) => createSelector([select], slot => ({ ...slot, data: slot.data.filter(passes) }))

/** Whether the list was ever fetched. If so, it stays on screen even when a newer request fails. */
export const wasRead = ({ status, fetchTime, data }: DataSlot): boolean =>
  status === fetchStatuses.FETCHED || fetchTime !== undefined || !isEmpty(data)

/** The age of figures that are not the newest ones. */
export interface Age {
  /** The time of the oldest figures, in milliseconds. */
  readonly time: number
  /** Newer figures are being fetched. */
  readonly isAwaited: boolean
}

/** The age of the lists that show old figures; undefined while all lists are up to date. */
export function ageOf(slots: readonly DataSlot[]): Age | undefined {
  const old = slots.filter(slot => slot.status !== fetchStatuses.FETCHED && wasRead(slot))
  const times = old.flatMap(({ lastModified, fetchTime }) => lastModified || fetchTime || [])
  if (times.length === 0) return undefined
  return { time: Math.min(...times), isAwaited: old.every(({ status }) => status === fetchStatuses.FETCHING) }
}

const accounts = selectData(dataIds.ACCOUNTS, true)
export const accountListSelectors = {
  selectVisibleAccountList: productsOf(accounts, isShown),
  selectHiddenAccountList: productsOf(accounts, isHidden),
}

const deposits = selectData(dataIds.DEPOSITS, true)
const isDeposit = ({ accountType }: DepositRecord) => accountType?.showAsDep === true
export const depositSelectors = {
  allDeposits: deposits,
  visibleDeposits: productsOf(deposits, deposit => isDeposit(deposit) && isShown(deposit)),
  hiddenDeposits: productsOf(deposits, deposit => isDeposit(deposit) && isHidden(deposit)),
}

const credits = selectData(dataIds.CREDITS, true)
export const creditSelectors = {
  creditsSlot: credits,
  visibleCredits: productsOf(credits, isShown),
  hiddenCredits: productsOf(credits, isHidden),
}

const brokerageOperations = selectData(dataIds.BROKERAGEACCOUNTS_OPERATIONS, true)
const declinedStatuses: ReadonlySet<string | undefined> = new Set(['declined', 'recalled'])
export const brokerageSelectors = {
  brokerageAccounts: selectData(dataIds.BROKERAGEACCOUNTS, true),
  lastNotDeclinedOperations: createSelector([brokerageOperations], ({ data, status }) => ({
    data: data.filter(operation => !declinedStatuses.has(operation.status)).slice(0, 5),
    status,
  })),
}

export const insuranceContractsSelector = selectData(dataIds.INSURANCE_CONTRACT, true)
