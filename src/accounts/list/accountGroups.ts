/*
 * Splits accounts by status for display. Without named states, or without accounts, the whole list
 * stays in the first group; otherwise open accounts come first and blocked and closed ones follow
 * as folded groups.
 */
import type { TextKey } from '@/i18n/dictionary'
import type { AccountRecord } from '@/products/productRecords'

export interface AccountGroup {
  readonly header: TextKey
  readonly data: readonly AccountRecord[]
}

/** One list, or one for each state where the bank names the states that it wants shown. */
export function accountGroups(accounts: readonly AccountRecord[], states: readonly string[] = []) {
  if (states.length === 0 || accounts.length === 0) {
    return { first: { header: 'accounts/listHeader', data: accounts } satisfies AccountGroup, folded: [] }
  }
  // The status has to be asked for as well, so states of ['OPEN'] leave the BLOCKED group empty.
  const group = (state: string, header: TextKey): AccountGroup => ({
    header,
    data: accounts.filter(({ status }) => status === state && states.includes(state)),
  })
  const folded = [group('BLOCKED', 'accounts/blocked/listHeader'), group('CLOSED', 'accounts/closed/listHeader')]
  // The open group is returned even when it is empty; empty folded groups are dropped.
  return { first: group('OPEN', 'accounts/opened/listHeader'), folded: folded.filter(({ data }) => data.length > 0) }
}
