import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { chargeKinds } from '@/core/serverValues'
import { createSelector } from '@/core/store/createSelector'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { ChargeRecord } from './chargeRecords'
import { outcomeOf, resultOf, type SearchOutcome, type SearchResult, searchBegun } from './chargeSearch'

const { PENALTY, TAXES } = chargeKinds

export type RegisterKind = typeof PENALTY | typeof TAXES
type Outcome = SearchOutcome<ChargeRecord>

interface UinSearchResult extends SearchResult<ChargeRecord> {
  /** The kind of the last search; absent after a search for both kinds. */
  readonly chargesType?: RegisterKind | undefined
}

export interface UinChargesState {
  /** Charges that were read again before they are shown or paid. */
  readonly searchRequisitesResult: UinSearchResult
  /** Charges whose number the customer has typed. */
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
    // `chargesSelectors` lists this set first: with an older copy of the charge in it, that one would be paid.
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

/** Returns the charges found; none without a number, after a failure, or when a newer search has begun. */
async function search(set: SetName, uin: string | undefined, kind?: RegisterKind): Promise<readonly ChargeRecord[]> {
  if (!uin) return []
  const isNewest = takeTurn(set)
  fetching({ set, chargesType: kind })
  const outcome = await (kind ? ask(kind, uin) : askForBoth(uin))
  if (!isNewest()) return []
  fetched({ set, outcome })
  return outcome.charges ?? []
}

/** Renews the charge that was found by the typed number, under the customer's eyes. After a failure it stays. */
async function readAnew() {
  const set = 'searchRequisitesResultII'
  const { items, chargesType: kind, fetching: isSearching } = getState().charges.UIN[set]
  const uin = items[0]?.supplierBillId
  if (!kind || !uin || isSearching) return
  const isNewest = takeTurn(set)
  const outcome = await ask(kind, uin)
  if (isNewest() && outcome.charges) fetched({ set, outcome })
}

export const uinChargesActions = {
  readAnew,
  /** Has this copy of a charge paid, not a copy from an earlier search. */
  prefer: (charge: ChargeRecord) => fetched({ set: 'searchRequisitesResult', outcome: { charges: [charge] } }),
  fetchCharges: (uin: string | undefined, kind: RegisterKind) => search('searchRequisitesResult', uin, kind),
  fetchChargesII: (uin: string | undefined, kind: RegisterKind) => search('searchRequisitesResultII', uin, kind),
  /** Searches the fines, and the taxes if no fine is found. */
  fetchChargesFull: (uin: string | undefined) => search('searchRequisitesResult', uin),
}

export const chargesSelectors = {
  /** All charges that can be paid by their id, the newest copies first. */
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
