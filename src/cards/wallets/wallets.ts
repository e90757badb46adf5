/*
 * Describes the three phone wallets in one common form, so that the buttons and the adding need
 * not know which is which. `isReady`, `preparation` and `holds` are computed from the state passed
 * in, while `add` gets the card's encrypted data from the bank and hands it to the plug-in.
 * `offeredWallets` needs the bank's permission, a wallet that is ready or can be prepared, and a
 * `holds` of exactly false, so an unknown answer offers nothing.
 */
import { apiClient } from '@/core/api/apiClient'
import { type Fetched, fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { TextKey } from '@/i18n/dictionary'
import { cardNetworks } from '@/products/cardModel'
import type { CardRecord, ProductActions } from '@/products/productRecords'
import { apayWallet, gpayWallet, spayWallet } from './walletBridges'

export interface Wallet {
  readonly key: 'spay' | 'gpay' | 'apay'
  readonly name: TextKey
  /** The flag of cards that the bank allows in this wallet. */
  readonly permission: keyof ProductActions
  /**
   * `addToWallet` checks this again only for a wallet with a `preparation`.
   */
  isReady(state: RootState): boolean
  /** What the customer has to do in the wallet to make it ready. Undefined if they can't. */
  preparation?(state: RootState): (() => Promise<void>) | undefined
  /** Undefined while that is unknown. */
  holds(state: RootState, card: CardRecord): boolean | undefined
  add(card: CardRecord): Promise<unknown>
}

/**
 * The first digit stands for the network: a number that starts with 4 gives 4, and a missing
 * number gives 0.
 */
export const networkOf = ({ number = '' }: CardRecord) => Number(number.charAt(0))
export const lastFourOf = ({ number = '' }: CardRecord) => number.slice(-4)

const isFetched = ({ status }: Fetched<unknown>) => status === fetchStatuses.FETCHED

/** The card's data from the bank, encrypted for this wallet on this phone. */
async function payloadFor(card: CardRecord, wallet: string, phone: object, timeout?: number): Promise<string> {
  const data = { cardId: card.id, wallet, provider: networkOf(card), ...phone }
  const { payload } = await apiClient.post<{ readonly payload?: string }>('v1/wallets/addCard', { data, timeout })
  if (!payload) throw new Error('The bank has given no payload')
  return payload
}

/** The card's data in the form that the Android wallets take. */
async function tokenFor(card: CardRecord, wallet: string, clientDeviceID?: string, clientWalletAccountID?: string) {
  const payload = await payloadFor(card, wallet, { clientDeviceID, clientWalletAccountID }, 10_000)
  if (networkOf(card) === cardNetworks.MASTERCARD) return btoa(payload)
  // For a network other than these two `token` is false, so the check below throws and nothing
  // reaches the wallet.
  const token: unknown = networkOf(card) === cardNetworks.VISA && JSON.parse(payload).token
  if (typeof token !== 'string') throw new Error('The payload holds no token')
  return token
}

const samsungStatuses = { notReady: 1, ready: 2 }
/**
 * Keyed by the wallet's `errorReason`. Any other reason, or none, finds nothing here, so the
 * wallet can't be prepared.
 */
const samsungPreparations = new Map([
  [-356, spayWallet.activateSamsungPay],
  [-357, spayWallet.goToUpdatePage],
])

export const wallets: readonly Wallet[] = [
  {
    key: 'spay',
    name: 'contactless/spay',
    permission: 'canAddToSamsungPay',
    isReady: ({ spay }) => spay.status.data.status === samsungStatuses.ready,
    preparation({ spay }) {
      const { status, errorReason = 0 } = spay.status.data
      // Status 1 with the reason -356 gives `activateSamsungPay`, while status 2 gives undefined,
      // as nothing is left to prepare.
      return status === samsungStatuses.notReady ? samsungPreparations.get(errorReason) : undefined
    },
    holds: ({ spay }, card) => spay.cards.data.some(({ cardInfo }) => cardInfo?.mMap?.last4Fpan === lastFourOf(card)),
    async add(card) {
      // These ids come from an earlier `refreshWallets`. Before its first answer they are
      // undefined.
      const { deviceId, walletUserId } = getState().spay.ids.data
      return spayWallet.addCard(networkOf(card), await tokenFor(card, 'SAMSUNG_PAY', deviceId, walletUserId))
    },
  },
  {
    key: 'gpay',
    name: 'contactless/gpay',
    permission: 'canAddToGooglePay',
    isReady: ({ gpay: { ids } }) => Boolean(ids.data.activeWalletId && ids.data.stableHardwareId),
    // A token found earlier counts as held even while a new check runs, since the old map is kept
    // meanwhile. A missing id means false only once the check is done.
    holds: ({ gpay }, { id }) => gpay.cards.data[id] ?? (isFetched(gpay.cards) ? false : undefined),
    async add(card) {
      const { stableHardwareId, activeWalletId } = getState().gpay.ids.data
      const token = await tokenFor(card, 'GOOGLE_PAY', stableHardwareId, activeWalletId)
      return gpayWallet.addCard(card.systemName ?? '', lastFourOf(card), networkOf(card), token)
    },
  },
  {
    key: 'apay',
    name: 'contactless/apay',
    permission: 'canAddToApplePay',
    isReady: ({ apay }) => apay.status.data === true,
    holds({ apay }, card) {
      const { cardSuffix, result } = apay.checkCard.data
      // A `result` of false means that the wallet already has the card. The store keeps the answer
      // for one card only, so an answer about 1234 leaves 5678 unknown.
      return cardSuffix === lastFourOf(card) ? !result : undefined
    },
    async add(card) {
      // The order is fixed: Apple's wallet first gives its certificates, the bank encrypts the
      // card for them, and only then can the wallet take the result.
      const { data } = await apayWallet.getCardCerts(lastFourOf(card), networkOf(card))
      const { nonce, nonceSignature, certificateLeaf, certificateSubCA } = data
      const apple = { nonce, nonceSignature, certificates: [certificateLeaf, certificateSubCA] }
      return apayWallet.sendCardCerts(JSON.parse(await payloadFor(card, 'APPLE_PAY', { apple })))
    },
  },
]

/** The wallets to which the card can be added now. */
export const offeredWallets = (state: RootState, card: CardRecord) =>
  wallets.filter(
    wallet =>
      card.actions?.[wallet.permission] &&
      (wallet.isReady(state) || wallet.preparation?.(state)) &&
      wallet.holds(state, card) === false,
  )
