import { apiClient } from '@/core/api/apiClient'
import { type ListReply, needList } from '@/core/store/fetchedStages'
import { sameCustomer } from '@/core/store/reset'
import type { Request } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { cardHelpers } from '@/products/cardModel'
import type { CardRecord } from '@/products/productRecords'
import { apayWallet, gpayWallet, spayWallet } from './walletBridges'
import { apayActions, gpayActions, spayActions } from './walletStatus'
import { networkOf } from './wallets'

const newest = new Map<object, Promise<unknown>>()

/** Keeps only the answer to the newest question. Failures are not shown, since the next refresh tries again. */
async function keep<Data>(stages: Request<Data>, question: Promise<Data>) {
  const isSameCustomer = sameCustomer()
  const counts = () => isSameCustomer() && newest.get(stages) === question
  newest.set(stages, question)
  stages.request()
  await question.then(
    data => counts() && stages.success(data),
    () => counts() && stages.failure(undefined),
  )
}

const googleIds = async () => ({
  activeWalletId: await gpayWallet.getActiveWalletId(),
  stableHardwareId: await gpayWallet.getStableHardwareId(),
})

/** The bank knows the tokens of a card on all phones. The wallet tells which of them are on this one. */
async function googleTokens() {
  const list = needList(await apiClient.get<ListReply<CardRecord>>('v1/cards?_forceUpdate=true'))
  const present: Record<string, true> = {}
  const checks = list.flatMap(card =>
    (card.walletInfoSet ?? []).map(async ({ tokenReferenceId }) => {
      try {
        await gpayWallet.getTokenStatus(networkOf(card), tokenReferenceId)
        present[card.id] = true
      } catch {
        console.warn('Warn: GPay: getting token status is fail for wallet')
      }
    }),
  )
  await Promise.all(checks)
  return present
}

/** Reads which wallets are ready and which cards they hold. */
export async function refreshWallets(): Promise<void> {
  const state = getState()
  if (!state.app.userIsAuthorized || !cardHelpers.isCardsServiceActivated(state)) return
  const samsungCards = spayWallet.getAllCards().then(({ cards = [] }) => cards)
  await Promise.all([
    keep(gpayActions.fetchIds, googleIds()),
    keep(gpayActions.fetchCards, googleTokens()),
    keep(spayActions.fetchStatus, spayWallet.getSamsungPayStatus()),
    keep(spayActions.fetchIds, spayWallet.getWalletInfo()),
    keep(spayActions.fetchCards, samsungCards),
    keep(apayActions.fetchStatus, apayWallet.getApplePayStatus()),
  ])
}

export const checkApayCard = (suffix: string) =>
  keep(apayActions.fetchCheckCard, apayWallet.checkCardEligibility(suffix))
