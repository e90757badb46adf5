import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'

/** The provider that transfers money between cards for the bank. */
interface P2pTransferConfig {
  /** "Intervale" takes the bank's own form; "SBCTechnology" shows a page of its own. */
  readonly p2pServiceId?: string
  readonly intervaleVersion?: string
  /** The first digits of the bank's own cards: "220012,427600". */
  readonly p2pTransferBinCards?: string
  /** Asked when the customer types the number of such a card. */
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

/** Whether the provider's version asks for names and addresses, and has terms to accept. */
export function hasTerms(state: RootState): boolean {
  const { p2pServiceId, intervaleVersion } = selectProvider(state)
  return p2pServiceId === 'Intervale' && intervaleVersion === '4'
}
