import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import type { AttachmentSettings } from '@/forms/attachments/checkFiles'
import type { Moment } from '@/i18n/dates/days'

/** Only letters from the bank have these; an absent one is false. */
type Mark = 'isRead' | 'isArchive' | 'isFavorite' | 'mustRead'

export interface BankMailLetter extends Readonly<Partial<Record<Mark, boolean>>> {
  readonly id: string
  /** Added by the client. */
  readonly entityType?: string
  readonly type?: string
  readonly title?: string
  readonly text?: string
  readonly date?: Moment
  readonly senderName?: string
  readonly recipientName?: string
  /** The page that opens after a must-read letter has been read. */
  readonly routeTo?: string
  /** The id of the letter, from the other side, that this one answers. */
  readonly replyForMessageId?: string
  readonly conversationId?: string
  readonly attachments?: readonly { readonly id: string; readonly fileName?: string; readonly fileSize?: number }[]
}

export type MailType = { readonly id: string; readonly messageType: string }

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly MAILS_INPUT: readonly BankMailLetter[]
    readonly MAILS_OUTPUT: readonly BankMailLetter[]
    readonly MAIL_TYPES: readonly MailType[]
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly mailInfo?: {
      readonly countList?: number
      readonly countListMustRead?: number
      readonly attachSettings?: AttachmentSettings
    }
  }
}

export const selectIncoming = selectData(dataIds.MAILS_INPUT)
export const selectOutgoing = selectData(dataIds.MAILS_OUTPUT)

export const isIncoming = ({ entityType }: BankMailLetter) => entityType === entityTypes.MAIL_INPUT
export const isUnread = (letter: BankMailLetter) => isIncoming(letter) && !letter.isRead
export const isBlocking = (letter: BankMailLetter) => isUnread(letter) && letter.mustRead === true && !letter.isArchive
