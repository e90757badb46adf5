import { path } from '@/core/api/path'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { RepeatIcon } from '@/icons/documents/RepeatIcon'
import type { Drawing } from '@/icons/drawing'
import { popupService } from '@/platform/dialogs/popupService'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { PrintLink } from '@/ui/documents/PrintLink'
import { type BankMailLetter, isIncoming } from '../letters'
import { mailActions } from '../mailActions'

interface Tool {
  readonly text: TextKey
  readonly Picture: Drawing
  readonly isShown?: (letter: BankMailLetter) => boolean | undefined
  readonly run: (letter: BankMailLetter) => unknown
}

const { answerMail, archiveMail, favoriteMail, copyMail } = mailActions

const incomingTools: readonly Tool[] = [
  { text: 'mails/reply', Picture: RepeatIcon, run: answerMail },
  {
    text: 'mails/toInbox',
    Picture: RepeatIcon,
    isShown: ({ isArchive, isFavorite }) => isArchive || isFavorite,
    run: ({ id, isArchive }) => (isArchive ? archiveMail(id, false) : favoriteMail(id, false)),
  },
  {
    text: 'mails/toArchive',
    Picture: RepeatIcon,
    isShown: ({ isArchive }) => !isArchive,
    run: async ({ id }) =>
      (await popupService.askYesOrNo({ text: localize('mails/archiveConfirm') })) && archiveMail(id, true),
  },
  {
    text: 'mails/toFavorite',
    Picture: FavouriteIcon,
    isShown: ({ isFavorite }) => !isFavorite,
    run: ({ id }) => favoriteMail(id, true),
  },
]

const outgoingTools: readonly Tool[] = [{ text: 'mails/createCopy', Picture: DocumentIcon, run: copyMail }]

export function MailToolbar({ letter }: { readonly letter: BankMailLetter }) {
  const folder = isIncoming(letter) ? 'input' : 'output'
  const tools = isIncoming(letter) ? incomingTools : outgoingTools
  return (
    <div className="ryx-message__tools">
      {tools
        .filter(({ isShown }) => !isShown || isShown(letter))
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
