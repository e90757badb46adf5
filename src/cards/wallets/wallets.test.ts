/*
 * Runs the wallets against the sandbox's plug-ins with a signed-in customer, from the first
 * question to the state of the store. Dialogs are mocked, and questions are answered with yes. The
 * tests cover the arguments for Google and Samsung, a retry after a failure, the preparation of
 * Samsung Pay and a phone without plug-ins. The sandbox wallets keep their contents in
 * `localStorage`, so it has to be cleared between tests.
 */
import { walletPlugins } from '@sandbox/phone/wallets'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import type { GooglePayPlugin, SamsungPayPlugin } from '@/platform/device/walletPlugins'
import { popupService } from '@/platform/dialogs/popupService'
import { selectCards } from '@/products/cardModel'
import type { CardRecord } from '@/products/productRecords'
import { addToWallet } from './addToWallet'
import { checkApayCard, refreshWallets } from './refreshWallets'
import { lastFourOf, offeredWallets, type Wallet, wallets } from './wallets'

/**
 * Relies on the order of `wallets`: Samsung first, Google second.
 */
const [samsung, google] = wallets as readonly [Wallet, Wallet]
const { gpay, spay } = walletPlugins as { readonly gpay: GooglePayPlugin; readonly spay: SamsungPayPlugin }

vi.setConfig({ testTimeout: 30_000 })
beforeAll(loadAllTexts)
beforeEach(async () => {
  await signInAtSandbox()
  await fetchData([dataIds.CARDS, dataIds.USER_SERVICES])
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: walletPlugins })
  vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  // An answer at once would let an endless repetition stop the whole run.
  vi.spyOn(popupService, 'askYesOrNo').mockImplementation(() => new Promise(resolve => setTimeout(resolve, 0, true)))
})
afterEach(() => {
  vi.restoreAllMocks()
  globalThis.nativeBridge = undefined
  localStorage.clear()
})

/**
 * The cast hides a missing card, so the sandbox data must hold an active card whose number starts
 * with `network`.
 */
const cardOf = (network: string) =>
  selectCards(getState()).data.find(card => card.status === 'ACTIVE' && card.number?.startsWith(network)) as CardRecord

/**
 * Apple's wallet is asked too, since without a check of this very card its answer stays unknown
 * and it is not offered.
 */
async function offered(card: CardRecord) {
  await Promise.all([refreshWallets(), checkApayCard(lastFourOf(card))])
  return offeredWallets(getState(), card).map(({ key }) => key)
}

// A row holds the first digit, Google's operation and two codes, Samsung's type and provider, and
// the expected token: Visa sends the payload's `token`, Mastercard the whole payload in base64.
test.each([
  ['4', [3, 4, 4], ['DEBIT', 'VI'], (digits: string) => `sandbox-${digits}`],
  ['5', [3, 3, 3], ['CREDIT', 'MC'], (digits: string) => btoa(`{"cardInfo":"sandbox-${digits}"}`)],
])('a card of network %s goes into each wallet in its form', async (network, googleCodes, samsungCodes, tokenOf) => {
  const toGoogle = vi.spyOn(gpay, 'pushTokenize')
  const toSamsung = vi.spyOn(spay, 'addCard')
  const card = cardOf(network)
  const digits = lastFourOf(card)
  expect(await offered(card)).toEqual(['spay', 'gpay', 'apay'])
  for (const wallet of wallets) await addToWallet(wallet, card)

  expect(toGoogle.mock.calls[0]?.slice(0, 6)).toEqual([...googleCodes, card.systemName, digits, tokenOf(digits)])
  expect(toSamsung.mock.calls[0]?.slice(0, 3)).toEqual([...samsungCodes, tokenOf(digits)])
  // No refresh is needed here, as `addToWallet` has made one after each success.
  expect(offeredWallets(getState(), card)).toEqual([])
  expect(wallets.map(wallet => wallet.holds(getState(), card))).toEqual([true, true, true])
})

test('a failure is tried again without the first question, and a removed card can be added anew', async () => {
  const card = cardOf('4')
  await offered(card)
  // Index 7 is the callback for failure. Only the first call is refused, so the second attempt
  // reaches the sandbox plug-in.
  vi.spyOn(gpay, 'pushTokenize').mockImplementationOnce((...args) => args[7]('refused'))
  await addToWallet(google, card)
  expect(vi.mocked(popupService.askYesOrNo).mock.calls.map(([{ iconType }]) => iconType)).toEqual([undefined, 'error'])
  expect(await offered(card)).not.toContain('gpay')

  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Empties the Google wallet on the phone, so the card no longer counts as held.
  localStorage.removeItem('nativeBridge:gpay')
  expect(await offered(card)).toContain('gpay')
  expect(JSON.stringify(warn.mock.calls)).not.toContain('sandbox-')
})

test('Samsung Pay recognises a card by its last digits, and is set up before a card is added', async () => {
  const card = cardOf('4')
  // These are the card's first four digits, which must not pass for its last four.
  localStorage.setItem('nativeBridge:spay', String(card.number).slice(0, 4))
  localStorage.setItem('nativeBridge:samsungPayNotSetUp', 'true')
  const activate = vi.spyOn(spay, 'activateSamsungPay')
  const add = vi.spyOn(spay, 'addCard')
  // Not set up, yet offered, because the wallet has a preparation for this state.
  expect(await offered(card)).toContain('spay')
  await addToWallet(samsung, card)
  expect(activate).toHaveBeenCalledOnce()
  expect(add).not.toHaveBeenCalled()
})

// The rejected questions end as failures in the store, so `refreshWallets` itself still resolves.
test('without the plug-ins nothing is offered and no alert is shown', async () => {
  globalThis.nativeBridge = undefined
  expect(await offered(cardOf('4'))).toEqual([])
  expect(popupService.showAlert).not.toHaveBeenCalled()
})
