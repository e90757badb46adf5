import type { Address } from '@/core/address'
import type { EntityType } from './data/entityTypes'

/** The page and the window that were open when the last session ended. */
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

/** Functions of the upper floors that the lower ones call. `app` plugs them in at the start. */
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
  /** The device's own dialogs, which need no page. They return null where the device has none. */
  readonly nativeDialogs: {
    showPrompt(options: { title: string; text: string; value: string }): Promise<string> | null
    showConfirm(options: { title: string; text: string; confirm: string; cancel: string }): Promise<unknown> | null
  }
  /** Opens a page of the client. */
  move(path: Address): void
  /** Opens the sign-in page, which leads back to the current page. */
  moveToSignIn(): void
  /** Whether the first page is still loading. Requests then have a short timeout. */
  isStarting(): boolean
  /** Resolves when the code and texts for signed-in customers are loaded. On a failure it offers a reload instead. */
  loadCustomerCode(): Promise<void>
  /** Fetches the window in which documents are signed. Fails if its code doesn't arrive. */
  fetchSigningWindow(): Promise<void>
  /**
   * Called when code could not be downloaded. If a new version has replaced it, the page is loaded anew, and the promise
   * never resolves.
   */
  renewIfReplaced(error: unknown): Promise<void>
  /** Ends the exchange with the customer's other devices, if it has begun. */
  stopSharing(): void
  /** Keeps what the customer has typed and the bank doesn't have yet for their next sign-in. */
  keepDrafts(): void
  /** Starts the client again for a signed-in user who has just become a client of the bank. */
  startSignedIn(): Promise<void>
  /** Opens the page and window of the last session. With `isAsked` it first asks whether the customer wants that. */
  returnToLastPage(page: LastPage, isAsked: boolean): Promise<void>
  /** Shows what has become of a subscription to the fast payment system. */
  showSubscriptionStatus(status: SubscriptionNews): void
  /** Opens the window of the operation, or of the request to the bank, that a push message names. */
  openOperation(id: string, entityType?: EntityType): Promise<void>
  /** Lets the bank recognise a link, as it does a scanned code, and opens the payment. */
  openPaymentLink(link: string): Promise<void>
  /** Starts the countdown of SBPay's request, which also runs while the customer signs in. Without an id it ends. */
  watchTokenIntent(tokenIntentId: string | undefined): void
  /** Reads which of the phone's wallets are ready and which cards they hold. */
  refreshWallets(): void
  /** Finishes what needs the session, before the server closes it. `isAsked` by the customer, who may go on elsewhere. */
  prepareSignOut(isAsked: boolean): Promise<unknown>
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
