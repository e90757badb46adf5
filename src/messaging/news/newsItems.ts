import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { Day, Moment } from '@/i18n/dates/days'

export interface NewsItem {
  readonly id: string
  readonly newsTitle?: string
  readonly newsText?: string
  readonly dateTime?: Moment
  /** Used if there is no `dateTime`. */
  readonly docDate?: Day
  /** True for a notice; otherwise the item is news of the bank. */
  readonly commercial?: boolean
  readonly mandatoryReading?: boolean
  /** Absent before the sign-in. */
  readonly receiverInfo?: { readonly readed?: boolean }
  /** A page of the client, the id of a service, or an address outside. */
  readonly url?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly NEWS: readonly NewsItem[]
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly newsInfo?: { readonly countOnPage?: number; readonly countAtLogin?: number }
  }
}

export const selectNews = selectData(dataIds.NEWS)

export const isUnreadNews = ({ receiverInfo }: NewsItem) => receiverInfo !== undefined && !receiverInfo.readed
