/*
 * Plays the phone's wallet plugins, keeping the cards of each wallet in localStorage as a
 * comma-separated list of last four digits. Adding a card to any of the three wallets ends in add,
 * which extends that list, and the queries read it back, so a card is still there after a reload.
 * Answers given through tell or add come by timer, and two of the phone's switches change the
 * outcome.
 */
import type { NativePlugins } from '@/platform/device/nativeBridge'
import type { Callbacks } from '@/platform/device/walletPlugins'
import { isOn, switchOff } from './switches'

type WalletName = 'gpay' | 'spay' | 'apay'

const keyOf = (wallet: WalletName) => `nativeBridge:${wallet}`

/** The last four digits of the cards that a wallet holds. */
const cardsIn = (wallet: WalletName) => localStorage.getItem(keyOf(wallet))?.split(',') ?? []

/**
 * Takes the whole pair of callbacks but uses only the first, as these queries have no failing
 * path. setTimeout hands the result on as the callback's argument.
 */
const tell = <Result>(result: Result, ...[success]: Callbacks<Result>) => void setTimeout(success, 30, result)

/** A real wallet decrypts the payload. The sandbox's payload contains the last four digits of the card. */
function add(wallet: WalletName, payload: string, ...[success, failure]: Callbacks<unknown>) {
  // Text that shows the marker is read as it is, and anything else is decoded from base64 first.
  // The marker may stand anywhere, so JSON with sandbox-4417 inside it gives 4417.
  const text = payload.includes('sandbox-') ? payload : atob(payload)
  const digits = /sandbox-(\d{4})/.exec(text)?.[1]
  if (!digits || isOn('walletsFail')) return void setTimeout(failure, 300, { code: 'REFUSED' })
  // With 4417 stored, adding 5120 leaves '4417,5120'. A card added twice is listed twice.
  localStorage.setItem(keyOf(wallet), [...cardsIn(wallet), digits].join())
  setTimeout(success, 300, 'success')
}

const certificates = {
  certificateLeaf: 'bGVhZg==',
  certificateSubCA: 'c3Vi',
  nonce: '9c023092',
  nonceSignature: '4082f883',
}

export const walletPlugins: NativePlugins = {
  gpay: {
    getActiveWalletId: (...answer) => tell('sandbox-google-wallet-0001', ...answer),
    getStableHardwareId: (...answer) => tell('sandbox-google-device-0001', ...answer),
    // Only the last four characters of the reference are compared. This answer comes at once, not
    // by timer.
    getTokenStatus: (_provider, reference, success, failure) =>
      cardsIn('gpay').includes(reference.slice(-4)) ? success('ACTIVE') : failure({ code: 'TOKEN_NOT_FOUND' }),
    pushTokenize: (_operation, _network, _provider, _name, _digits, opc, ...answer) => add('gpay', opc, ...answer),
  },
  spay: {
    getSamsungPayStatus: (...answer) =>
      tell(isOn('samsungPayNotSetUp') ? { status: 1, errorReason: -356 } : { status: 2 }, ...answer),
    getAllCards: (...answer) =>
      tell({ cards: cardsIn('spay').map(last4Fpan => ({ cardInfo: { mMap: { last4Fpan } } })) }, ...answer),
    getWalletInfo: (...answer) =>
      tell(
        { deviceId: 'sandbox-samsung-device', walletDMId: 'sandbox-dm', walletUserId: 'sandbox-samsung-user' },
        ...answer,
      ),
    addCard: (_type, _provider, payload, ...answer) => add('spay', payload, ...answer),
    activateSamsungPay() {
      // The switch goes off before resume is sent, so a listener that asks for the status again
      // gets 2.
      switchOff('samsungPayNotSetUp')
      document.dispatchEvent(new Event('resume'))
    },
    goToUpdatePage: () => console.info('goToUpdatePage'),
  },
  appleWallet: {
    isAvailable: async () => true,
    startAddPaymentPass: (_options, ...answer) => tell({ data: certificates }, ...answer),
    completeAddPaymentPass: (passData, ...answer) => add('apay', JSON.stringify(passData), ...answer),
    checkCardEligibilityBySuffix: async suffix => !cardsIn('apay').includes(suffix),
  },
}
