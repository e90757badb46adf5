/** Exactly one of them is called, once. */
export type Callbacks<Result> = readonly [success: (result: Result) => void, failure: (error: unknown) => void]

/**
 * The two callbacks are the last two positional arguments, success first, and the types require
 * both. The methods return nothing, so a result arrives through them alone.
 */
export interface GooglePayPlugin {
  getActiveWalletId(...answer: Callbacks<string>): void
  getStableHardwareId(...answer: Callbacks<string>): void
  /** Succeeds when the token is on this phone. */
  getTokenStatus(provider: number | undefined, tokenReferenceId: string, ...answer: Callbacks<unknown>): void
  pushTokenize(
    operation: number,
    network: number | undefined,
    provider: number | undefined,
    displayName: string,
    lastDigits: string,
    opc: string,
    ...answer: Callbacks<unknown>
  ): void
}

export interface SamsungStatus {
  /** 2: ready. 1: not ready, for the `errorReason`. */
  readonly status?: number
  readonly errorReason?: number
}

export interface SamsungCard {
  /**
   * Each level may be absent, so a card can come without its digits and must be read with optional
   * chaining.
   */
  readonly cardInfo?: { readonly mMap?: { readonly last4Fpan?: string } }
}

export interface SamsungWalletInfo {
  readonly deviceId?: string
  readonly walletDMId?: string
  readonly walletUserId?: string
}

export interface SamsungPayPlugin {
  getSamsungPayStatus(...answer: Callbacks<SamsungStatus>): void
  getAllCards(...answer: Callbacks<{ readonly cards?: readonly SamsungCard[] }>): void
  getWalletInfo(...answer: Callbacks<SamsungWalletInfo>): void
  addCard(type: string | undefined, provider: string | undefined, payload: string, ...answer: Callbacks<unknown>): void
  /**
   * Neither this nor `goToUpdatePage` reports an outcome; to learn what changed, ask
   * `getSamsungPayStatus` again.
   */
  activateSamsungPay(): void
  goToUpdatePage(): void
}

export type AppleCertificates = Readonly<
  Record<'certificateLeaf' | 'certificateSubCA' | 'nonce' | 'nonceSignature', string>
>

/**
 * Adding a card takes two steps: `startAddPaymentPass` hands over certificates and a nonce, for
 * which the card's issuer prepares encrypted pass data, and `completeAddPaymentPass` passes that
 * data to the system.
 */
export interface AppleWallet {
  isAvailable(): Promise<boolean>
  /** Opens the system's sheet for adding a card. */
  startAddPaymentPass(
    options: {
      readonly primaryAccountSuffix: string
      readonly paymentNetwork: string | undefined
      readonly encryptionScheme: 'ECC_V2'
    },
    ...answer: Callbacks<{ readonly data: AppleCertificates }>
  ): void
  /**
   * `passData` is `unknown`, so the compiler does not check its shape.
   */
  completeAddPaymentPass(passData: unknown, ...answer: Callbacks<unknown>): void
  /** Whether a card with these last four digits can be added. */
  checkCardEligibilityBySuffix(suffix: string): Promise<boolean>
}
