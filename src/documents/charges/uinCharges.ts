import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { chargeKinds } from '@/core/serverValues'
import { createSelector } from '@/core/store/createSelector'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { ChargeRecord } from './chargeRecords'
import { outcomeOf, resultOf, type SearchOutcome, type SearchResult, searchBegun } from './chargeSearch'

const { PENALTY, TAXES } = chargeKinds

export type RegisterKind = typeof PENALTY | typeof TAXES
type Outcome = SearchOutcome<ChargeRecord>

interface UinSearchResult extends SearchResult<ChargeRecord> {
  /** What was searched for last; nothing after a search for both kinds. */
  readonly chargesType?: RegisterKind | undefined
}

export interface UinChargesState {
  /** What was asked for again before it is shown or paid. */
  readonly searchRequisitesResult: UinSearchResult
  /** What the customer has typed the number of. */
  readonly searchRequisitesResultII: UinSearchResult
}

type SetName = keyof UinChargesState

const { fetching, fetched } = declareSlice('charges.UIN', 'CHARGES_UIN.', {
  fetching: (
    sets,
    { set, chargesType }: { readonly set: SetName; readonly chargesType: RegisterKind | undefined },
  ) => ({
    ...sets,
    [set]: { ...searchBegun, chargesType, items: set === 'searchRequisitesResult' ? sets[set].items : [] },
  }),
  fetched: (sets, { set, outcome }: { readonly set: SetName; readonly outcome: Outcome }) => {
    const withOutcome = (name: SetName) => ({ [name]: { ...sets[name], ...resultOf(outcome) } })
    // An older copy of the charge must not stand before the one that has just been found.
    return { ...sets, ...(outcome.charges && withOutcome('searchRequisitesResult')), ...withOutcome(set) }
  },
})

const ask = (kind: RegisterKind, uin: string) =>
  outcomeOf<ChargeRecord>(apiClient.get(path`v1/eggCharges/${kind}?supplierBillId=${uin}`))

async function askForBoth(uin: string): Promise<Outcome> {
  const fines = await ask(PENALTY, uin)
  const isUnanswered = !fines.charges && !fines.outputMessages
  return isUnanswered || fines.charges?.length ? fines : ask(TAXES, uin)
}

const takeTurn = takeTurns()

/** Gives what was found; nothing without a number, after a failure, or when a newer search has begun. */
async function search(set: SetName, uin: string | undefined, kind?: RegisterKind): Promise<readonly ChargeRecord[]> {
  if (!uin) return []
  const isNewest = takeTurn(set)
  fetching({ set, chargesType: kind })
  const outcome = await (kind ? ask(kind, uin) : askForBoth(uin))
  if (!isNewest()) return []
  fetched({ set, outcome })
  return outcome.charges ?? []
}

export const uinChargesActions = {
  /** This copy is the one that will be paid, not that of an earlier search. */
  prefer: (charge: ChargeRecord) => fetched({ set: 'searchRequisitesResult', outcome: { charges: [charge] } }),
  fetchCharges: (uin: string | undefined, kind: RegisterKind) => search('searchRequisitesResult', uin, kind),
  fetchChargesII: (uin: string | undefined, kind: RegisterKind) => search('searchRequisitesResultII', uin, kind),
  /** Among the fines, and else among the taxes. */
  fetchChargesFull: (uin: string | undefined) => search('searchRequisitesResult', uin),
}

export const chargesSelectors = {
  /** All that may be paid by its id, the freshest copies first. */
  charges: createSelector(
    [
      ({ charges }: RootState) => charges.UIN.searchRequisitesResult.items,
      ({ charges }: RootState) => charges.UIN.searchRequisitesResultII.items,
      ({ charges }: RootState) => charges.IP.fines.searchRequisitesResult.items,
      ({ charges }: RootState) => charges.IP.taxes.searchRequisitesResult.items,
    ],
    (...lists): readonly ChargeRecord[] => lists.flat(),
  ),
}
