/*
 * Wraps the phone's three wallet plug-ins, whose answers come through callbacks or directly, in
 * functions that return promises. Callers give the card's network as a number, and the table here
 * turns it into the codes of the wallet concerned. A plug-in is looked up anew on each call, so
 * these objects can be imported before it exists.
 */
import { type NativePlugins, nativePlugins } from '@/platform/device/nativeBridge'
import type {
  AppleCertificates,
  Callbacks,
  SamsungCard,
  SamsungStatus,
  SamsungWalletInfo,
} from '@/platform/device/walletPlugins'
import { cardNetworks } from '@/products/cardModel'

interface NetworkCodes {
  /** The same code for the network and for its provider. */
  readonly google?: number
  readonly samsungType?: string
  readonly samsungProvider?: string
  readonly apple?: string
}

const networkCodes: Readonly<Record<number, NetworkCodes>> = {
  [cardNetworks.MIR]: { samsungType: 'DEBIT', samsungProvider: 'MI' },
  [cardNetworks.VISA]: { google: 4, samsungType: 'DEBIT', samsungProvider: 'VI', apple: 'VISA' },
  [cardNetworks.MASTERCARD]: { google: 3, samsungType: 'CREDIT', samsungProvider: 'MC', apple: 'MASTERCARD' },
}

/**
 * An unlisted network gives an empty record. Its codes then reach the plug-in as undefined, as do
 * those that a listed network lacks, such as Google's for MIR.
 */
const codesOf = (network: number) => networkCodes[network] ?? {}
const googleOperation = 3

/**
 * Throws for a missing plug-in, so it has to run inside `call` or an async function, where the
 * throw becomes a rejection.
 */
function plugin<Name extends 'gpay' | 'spay' | 'appleWallet'>(name: Name): NonNullable<NativePlugins[Name]> {
  const found = nativePlugins()[name]
  if (!found) throw new Error(`The plug-in ${name} does not exist`)
  return found
}

/** Also rejects if the plug-in is missing. */
const call = <Result>(operation: (...answer: Callbacks<Result>) => void) => new Promise<Result>(operation)

export const gpayWallet = {
  getActiveWalletId: () => call<string>((...answer) => plugin('gpay').getActiveWalletId(...answer)),
  getStableHardwareId: () => call<string>((...answer) => plugin('gpay').getStableHardwareId(...answer)),
  getTokenStatus: (network: number, tokenReferenceId: string) =>
    call((...answer) => plugin('gpay').getTokenStatus(codesOf(network).google, tokenReferenceId, ...answer)),
  addCard(displayName: string, lastDigits: string, network: number, opc: string) {
    const { google: code } = codesOf(network)
    // A Visa card is sent as 3, 4, 4: the operation, then one code for both network and provider.
    // The callbacks follow `opc`, so success is the argument at index 6 and failure the one at 7.
    return call((...answer) =>
      plugin('gpay').pushTokenize(googleOperation, code, code, displayName, lastDigits, opc, ...answer),
    )
  },
}

export const spayWallet = {
  getSamsungPayStatus: () => call<SamsungStatus>((...answer) => plugin('spay').getSamsungPayStatus(...answer)),
  getAllCards: () =>
    call<{ readonly cards?: readonly SamsungCard[] }>((...answer) => plugin('spay').getAllCards(...answer)),
  getWalletInfo: () => call<SamsungWalletInfo>((...answer) => plugin('spay').getWalletInfo(...answer)),
  addCard(network: number, payload: string) {
    const { samsungType, samsungProvider } = codesOf(network)
    return call((...answer) => plugin('spay').addCard(samsungType, samsungProvider, payload, ...answer))
  },
  activateSamsungPay: async () => plugin('spay').activateSamsungPay(),
  goToUpdatePage: async () => plugin('spay').goToUpdatePage(),
}

export const apayWallet = {
  getApplePayStatus: async () => plugin('appleWallet').isAvailable(),
  // First half of adding a card to Apple's wallet: it yields the certificates for which the bank
  // encrypts the card. `sendCardCerts` completes the process with the bank's data.
  getCardCerts: (primaryAccountSuffix: string, network: number) =>
    call<{ readonly data: AppleCertificates }>((...answer) =>
      plugin('appleWallet').startAddPaymentPass(
        { primaryAccountSuffix, paymentNetwork: codesOf(network).apple, encryptionScheme: 'ECC_V2' },
        ...answer,
      ),
    ),
  sendCardCerts: (passData: unknown) =>
    call((...answer) => plugin('appleWallet').completeAddPaymentPass(passData, ...answer)),
  // The suffix is returned with the result, so a reader of the store can tell which card the
  // answer is about.
  checkCardEligibility: async (cardSuffix: string) => ({
    cardSuffix,
    result: await plugin('appleWallet').checkCardEligibilityBySuffix(cardSuffix),
  }),
}
