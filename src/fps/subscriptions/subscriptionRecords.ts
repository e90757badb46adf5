import type { Amount } from '@/core/money'
import type { Texts } from '@/documents/documentRecords'

/** The shop, and what it is paid for. */
export type SubscriptionTerms = Texts<
  | 'subscriptionServiceName'
  | 'subscriptionServiceId'
  | 'subscriptionPurpose'
  | 'toTspName'
  | 'toLegalName'
  | 'toLegalInn'
  | 'toLegalOgrn'
>

/** Lets a shop take money for later purchases by itself. */
export interface FpsSubscriptionRecord extends SubscriptionTerms {
  readonly id: string
  /** The customer's own name for it. */
  readonly subscriptionName?: string
  readonly productId?: string
  /** The greatest sum that the shop can take at once. */
  readonly limitAmount?: Amount
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly FPS_SUBSCRIPTIONS: readonly FpsSubscriptionRecord[]
  }
}

export const termsOf = (source: SubscriptionTerms) => ({
  subscriptionServiceName: source.subscriptionServiceName,
  subscriptionServiceId: source.subscriptionServiceId,
  subscriptionPurpose: source.subscriptionPurpose,
  toTspName: source.toTspName,
  toLegalName: source.toLegalName,
  toLegalInn: source.toLegalInn,
  toLegalOgrn: source.toLegalOgrn,
})

/** The values that the customer enters. */
export interface SubscriptionValues {
  readonly subscriptionId: string
  readonly subscriptionName: string
  readonly productId: string
  readonly limitAmount: string
  readonly fpsAgreement: boolean
}
