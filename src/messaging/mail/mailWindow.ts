import { type ModalData, modalActions } from '@/platform/modal/modalSlice'
import type { WindowPages } from '@/platform/modal/windows'
import type { NewsItem } from '../news/newsItems'
import type { BankMailLetter } from './letters'

/** The values that a reply or a copy starts with. */
export type Prefill = Pick<BankMailLetter, 'replyForMessageId' | 'type' | 'recipientName' | 'title' | 'text'>

declare module '@/platform/modal/modalSlice' {
  interface ModalData {
    readonly mail?: BankMailLetter
    readonly news?: NewsItem
    readonly prefill?: Prefill
    /** The name under which the reply or the copy is kept. */
    readonly prefillKey?: string
    /** How many rows the must-read list shows. */
    readonly countMails?: number
    readonly countNews?: number
  }
}

export function openMailWindow(page: WindowPages['mail'], data?: ModalData) {
  // A window with a close button isn't closed by swiping, which scrolls a long letter.
  modalActions.setData({ ...data, product: 'mail' }, { showCloseButton: true, classModifiers: 'short' })
  modalActions.setPage(page)
}

export const openModalDetails = (mail: BankMailLetter) => openMailWindow('MAIL_DETAILS', { mail })

export const openModalWriteMail = () => openMailWindow('WRITE_MAIL')

/** Goes on with what the customer has typed already, if they left it. Closing it leads back to the letter. */
export const openModalReply = (letter: BankMailLetter, prefill: Prefill) =>
  openMailWindow('WRITE_MAIL', {
    mail: letter,
    prefill,
    prefillKey: `${prefill.replyForMessageId ? 'reply' : 'copy'}${letter.id}`,
  })
