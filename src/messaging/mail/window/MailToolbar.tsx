/*
 * Shows the actions that fit a letter, followed by a print link. The actions are two constant
 * tables, one for incoming and one for outgoing letters, and the toolbar filters the chosen table
 * by the letter's marks and by the customer's right to write. A new action needs only a new row,
 * with its condition and its handler.
 */
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { ArchiveIcon } from '@/icons/contacts/ArchiveIcon'
import { InboxIcon } from '@/icons/contacts/InboxIcon'
import { ReplyIcon } from '@/icons/contacts/ReplyIcon'
import { AddFavouriteIcon } from '@/icons/controls/AddFavouriteIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import type { Drawing } from '@/icons/drawing'
import { popupService } from '@/platform/dialogs/popupService'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { PrintLink } from '@/ui/documents/PrintLink'
import { type BankMailLetter, isIncoming } from '../letters'
import { mailActions } from '../mailActions'

interface Tool {
  readonly text: TextKey
  readonly Picture: Drawing
  /**
   * Without this check the tool is shown for any letter of its table; an undefined result hides it
   * just as false does.
   */
  readonly isShown?: (letter: BankMailLetter) => boolean | undefined
  /** It begins a letter to the bank, which may take none. */
  readonly isWriting?: boolean
  readonly run: (letter: BankMailLetter) => unknown
}

const { answerMail, archiveMail, favoriteMail, copyMail } = mailActions

const incomingTools: readonly Tool[] = [
  { text: 'mails/reply', Picture: ReplyIcon, isWriting: true, run: answerMail },
  {
    text: 'mails/toInbox',
    Picture: InboxIcon,
    isShown: ({ isArchive, isFavorite }) => isArchive || isFavorite,
    // One run undoes one mark, the archive first. A letter that is both archived and a favourite
    // loses only its archive mark, and still meets the condition above through the other one.
    run: ({ id, isArchive }) => (isArchive ? archiveMail(id, false) : favoriteMail(id, false)),
  },
  {
    text: 'mails/toArchive',
    Picture: ArchiveIcon,
    isShown: ({ isArchive }) => !isArchive,
    async run({ id }) {
      const question = { text: localize('mails/archiveConfirm'), confirm: localize('mails/toArchive') }
      // After a refusal the answer is falsy and nothing is sent.
      return (await popupService.askYesOrNo(question)) && archiveMail(id, true)
    },
  },
  {
    text: 'mails/toFavorite',
    Picture: AddFavouriteIcon,
    isShown: ({ isFavorite }) => !isFavorite,
    run: ({ id }) => favoriteMail(id, true),
  },
]

const outgoingTools: readonly Tool[] = [
  { text: 'mails/createCopy', Picture: DocumentIcon, isWriting: true, run: copyMail },
]

export function MailToolbar({ letter }: { readonly letter: BankMailLetter }) {
  // The folder becomes part of the print address: an incoming letter with id 5 gives
  // mails/input/5.
  const folder = isIncoming(letter) ? 'input' : 'output'
  const tools = isIncoming(letter) ? incomingTools : outgoingTools
  // Without this right the writing tools disappear, which leaves an outgoing letter with the print
  // link alone.
  const { msgInBnkService: canWrite } = useSelector(selectData(dataIds.USER_SERVICES))
  return (
    <div className="ryx-message__tools">
      {tools
        .filter(({ isShown, isWriting }) => (!isWriting || canWrite) && (!isShown || isShown(letter)))
        .map(({ text, Picture, run }) => (
          <StyledLink key={text} onClick={() => run(letter)}>
            <Picture />
            <Text k={text} />
          </StyledLink>
        ))}
      <PrintLink linkOperation={path`mails/${folder}/${letter.id}`} icon={PrintIcon} />
    </div>
  )
}
