import { freshAnswer, itself } from '@/core/store/fetchedStages'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { SamsungCard, SamsungStatus, SamsungWalletInfo } from '@/platform/device/walletPlugins'

interface GoogleIds {
  readonly activeWalletId?: string
  readonly stableHardwareId?: string
}

/** The ids of the cards that have a token on this phone. */
type TokenMap = Readonly<Record<string, true>>

interface Eligibility {
  readonly cardSuffix?: string
  /** False for a card that is already in the wallet. */
  readonly result?: boolean
}

declare module '@/core/store/state' {
  /** The answers of the phone's wallets. */
  interface RootState {
    readonly spay: {
      readonly status: Fetched<SamsungStatus>
      readonly cards: Fetched<readonly SamsungCard[]>
      readonly ids: Fetched<SamsungWalletInfo>
    }
    readonly gpay: { readonly cards: Fetched<TokenMap>; readonly ids: Fetched<GoogleIds> }
    /** This wallet can be asked about only one card at a time. */
    readonly apay: { readonly status: Fetched<boolean>; readonly checkCard: Fetched<Eligibility> }
  }
}

export const spayActions = {
  ...declareSlice('spay.status', 'SPAY.', { fetchStatus: freshAnswer<SamsungStatus>({}, itself) }),
  ...declareSlice('spay.cards', 'SPAY.', { fetchCards: freshAnswer<readonly SamsungCard[]>([], itself) }),
  ...declareSlice('spay.ids', 'SPAY.', { fetchIds: freshAnswer<SamsungWalletInfo>({}, itself) }),
}

export const gpayActions = {
  ...declareSlice('gpay.ids', 'GPAY.', { fetchIds: freshAnswer<GoogleIds>({}, itself) }),
  ...declareSlice('gpay.cards', 'GPAY.', {
    fetchCards: {
      ...freshAnswer<TokenMap>({}, itself),
      request: ({ data }: Fetched<TokenMap>) => fetchStatusWrappers.fetching(data),
    },
  }),
}

export const apayActions = {
  ...declareSlice('apay.status', 'APAY.', { fetchStatus: freshAnswer<boolean>(false, itself) }),
  ...declareSlice('apay.checkCard', 'APAY.', { fetchCheckCard: freshAnswer<Eligibility>({}, itself) }),
}
