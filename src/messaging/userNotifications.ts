import type { Moment } from '@/i18n/dates/days'
/** A message from the bank about the customer's products and operations. */
export interface UserNotification {
  readonly id: string
  readonly type?: string
  readonly message?: string
  /** In UTC. */
  readonly date?: Moment
  readonly attributes?: {
    readonly doc_id?: string
    readonly news_id?: string
    readonly credit_id?: string
    readonly deposit_id?: string
    readonly redirect_fps_service?: boolean
  }
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly USER_NOTIFICATIONS: readonly UserNotification[]
  }
}
