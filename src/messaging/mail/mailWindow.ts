import { type ModalData, modalActions } from '@/platform/modal/modalSlice'
import type { WindowPages } from '@/platform/modal/windows'
import type { NewsItem } from '../news/newsItems'
import type { BankMailLetter } from './letters'

/** What a reply or a copy begins with. */
export type Prefill = Pick<BankMailLetter, 'replyForMessageId' | 'type' | 'recipientName' | 'title' | 'text'>

declare module '@/platform/modal/modalSlice' {
  interface ModalData {
    readonly mail?: BankMailLetter
    readonly news?: NewsItem
    readonly prefill?: Prefill
    /** How many rows the must-read list shows. */
    readonly countMails?: number
    readonly countNews?: number
  }
}

export function openMailWindow(page: WindowPages['mail'], data?: ModalData) {
  // With the cross no pull closes it: a long letter is read by swiping.
  modalActions.setData({ ...data, product: 'mail' }, { showCloseButton: true })
  modalActions.setPage(page)
}

export const openModalDetails = (mail: BankMailLetter) => openMailWindow('MAIL_DETAILS', { mail })

export const openModalWriteMail = (prefill?: Prefill) => openMailWindow('WRITE_MAIL', { prefill })
