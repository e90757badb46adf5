import type { Address } from '@/core/address'

/** Where a session ended, as it was saved. */
export interface LastPage {
  readonly route?: unknown
  readonly modal?: unknown
}

export interface SubscriptionNews {
  readonly docPaymentId: string
  readonly step: string
  readonly message?: string
  readonly errorCode?: string
}

/** What the lower floors need from those above. `app` plugs it in at start. */
export interface Ports {
  getDeviceId(): string
  getDeviceType(): 'APPLICATION' | 'MOBILE' | 'DESKTOP'
  /** Shows the page loader and returns what hides it again. */
  showPageLoader(): () => void
  showMainLoader(): void
  showLocalLoader(id: string): void
  hideLoader(id?: string): Promise<void>
  finishPageLoading(): void
  showAlert(alert: { title: string; text: string; iconType?: 'error' | 'success' }): Promise<unknown>
  /** The device's own dialogs, which need no page. They give null where the device has none. */
  readonly nativeDialogs: {
    showPrompt(options: { title: string; text: string; value: string }): Promise<string> | null
    showConfirm(options: { title: string; text: string; confirm: string; cancel: string }): Promise<unknown> | null
  }
  /** Opens a page of the client. */
  move(path: Address): void
  /** Opens the sign-in page, which leads back to the current page. */
  moveToSignIn(): void
  /** Whether the first page is still awaited: no request may hold it up for long. */
  isStarting(): boolean
  /** Ends when the code and the texts of the signed-in client are there. Without them it offers a new start. */
  loadCustomerCode(): Promise<void>
  /** Ends the exchange with the customer's other devices, if it has begun. */
  stopSharing(): void
  /** Starts the client for a customer who is signed in already and has become somebody else to the bank. */
  startSignedIn(): Promise<void>
  /** Opens the page and window where the last session ended, or first asks whether the customer wants it. */
  returnToLastPage(page: LastPage, isAsked: boolean): Promise<void>
  /** The bank tells what became of a subscription to the fast payment system. */
  showSubscriptionStatus(status: SubscriptionNews): void
  /** Opens the window of the operation that a push message names. */
  openOperation(id: string): Promise<void>
  /** Has the bank recognise a link as it does a scanned code, and leads to its payment. */
  openPaymentLink(link: string): Promise<void>
  /** SBPay waits for a limited time, also while the customer signs in. Without an id the watch ends. */
  watchTokenIntent(tokenIntentId: string | undefined): void
  /** Learns which of the phone's wallets are ready and which cards they hold. */
  refreshWallets(): void
  /** What has to end before the server closes the session. */
  prepareSignOut(clearLastPage: boolean): Promise<unknown>
}

let plugged: Ports | undefined

export function plugPorts(implementation: Ports) {
  plugged = implementation
}

export const ports: Ports = new Proxy({} as Ports, {
  get(_, name) {
    if (!plugged) throw new Error('The ports of core are not plugged in')
    return Reflect.get(plugged, name)
  },
})
