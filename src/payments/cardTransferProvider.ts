import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'

/** Who moves money between cards for the bank, and how. */
interface P2pTransferConfig {
  /** "Intervale" takes the bank's own form; "SBCTechnology" shows a page of its own. */
  readonly p2pServiceId?: string
  readonly intervaleVersion?: string
  /** With what the bank's own cards begin: "220012,427600". */
  readonly p2pTransferBinCards?: string
  /** The question that is asked about such a card. */
  readonly p2pTransferAlert?: string
  readonly p2pTransferFrameURL?: string
  /** The provider's page is open to those who haven't signed in. */
  readonly p2pTransferAvailableNoAuth?: boolean
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly p2pTransferConfig?: P2pTransferConfig
  }
}

const none: P2pTransferConfig = {}

export const selectProvider = (state: RootState) => selectData(dataIds.CONFIGS)(state).p2pTransferConfig ?? none

/** This version asks for names and addresses, and has terms to accept. */
export function hasTerms(state: RootState): boolean {
  const { p2pServiceId, intervaleVersion } = selectProvider(state)
  return p2pServiceId === 'Intervale' && intervaleVersion === '4'
}
