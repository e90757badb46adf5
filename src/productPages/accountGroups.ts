/*
 * Splits accounts or deposits by state into a group to show first and the groups to fold away.
 */
import type { TextKey } from '@/i18n/dictionary'
import { listedState } from '@/products/helpers/productStatus'
import type { ProductRecord } from '@/products/productRecords'

interface AccountGroup<Account> {
  readonly header: TextKey
  readonly data: readonly Account[]
}

/** Gives one group, or one for each state if the bank has configured the states to show. */
export function accountGroups<Account extends ProductRecord>(
  accounts: readonly Account[],
  states: readonly string[] = [],
  word: 'accounts' | 'deposits' = 'accounts',
  header: TextKey = `${word}/listHeader`,
) {
  if (states.length === 0 || accounts.length === 0) {
    return { first: { header, data: accounts }, folded: [] }
  }
  // An account whose state is not configured gets into no group. With `states` of ['OPEN'], a
  // blocked account is left out altogether.
  const group = (state: string, header: TextKey): AccountGroup<Account> => ({
    header,
    data: accounts.filter(account => listedState(account) === state && states.includes(state)),
  })
  // Empty folded groups are dropped, but the open group is returned even when it is empty.
  const folded = [group('BLOCKED', `${word}/blocked/listHeader`), group('CLOSED', `${word}/closed/listHeader`)]
  return { first: group('OPEN', `${word}/opened/listHeader`), folded: folded.filter(({ data }) => data.length > 0) }
}
