/*
 * Draws the attached files with their sizes, links and, if the caller passes `onCancelFile`, a
 * button for removal. It changes nothing itself: a click hands the `fileId` to the caller, who
 * must pass a shorter `items`. The width of the screen decides where the links go.
 */
import { useIsNarrow } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { convertFileSize } from '@/i18n/numbers/measures'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import { AttachIcon } from '@/icons/documents/AttachIcon'
import { type AttachmentAction, attachmentLinks } from '@/ui/documents/attachmentLinks'
import type { Attachment } from './attachmentsSlice'
import './attachments.css'

interface AttachmentsListProps {
  /**
   * `fileId` serves as the React key, so it must be unique within the list.
   */
  readonly items: readonly Attachment[]
  /** Removes a file. Without it the files have no button for that. */
  readonly onCancelFile?: ((fileId: string) => void) | undefined
}

/**
 * Without an action the link is the one used for showing the file. It opens in a new tab, and
 * `rel` keeps that page from reaching this window or learning its address.
 */
const linkTo = (fileId: string, action?: AttachmentAction) => ({
  className: 'ryx-link',
  href: attachmentLinks.getLink(fileId, action),
  target: '_blank',
  rel: 'noopener noreferrer',
})

export function AttachmentsList({ items, onCancelFile }: AttachmentsListProps) {
  // On a narrow screen the name itself is the link. On a wide one the name is plain text, followed
  // by a link for download and, if the content type allows it, one for showing.
  const isNarrow = useIsNarrow()
  // The button holds just an icon, so its label includes the file's name, as in "Удалить
  // справка.pdf". Otherwise the buttons of several files would sound alike.
  const translate = useTranslator()
  return (
    <ul className="attachments__list">
      {items.map(({ fileId, name, size, contentType }) => (
        <li key={fileId} className="attachments__file">
          <AttachIcon width={20} />
          <div className="attachments__about">
            <span className="attachments__name">{isNarrow ? <a {...linkTo(fileId)}>{name}</a> : name}</span>
            {size !== undefined && <span className="attachments__size">{convertFileSize(size)}</span>}
            {!isNarrow && (
              <span className="attachments__links">
                <a {...linkTo(fileId, attachmentLinks.ACTIONS.DOWNLOAD)}>
                  <Text k="attachments/download" />
                </a>
                {attachmentLinks.isAllowToShow(contentType) && (
                  <>
                    {', '}
                    <a {...linkTo(fileId)}>
                      <Text k="attachments/show" />
                    </a>
                  </>
                )}
              </span>
            )}
          </div>
          {onCancelFile && (
            <button
              type="button"
              className="attachments__cancel"
              aria-label={`${translate('common/delete')} ${name ?? ''}`}
              onClick={() => onCancelFile(fileId)}
            >
              <CloseIcon width={20} />
            </button>
          )}
        </li>
      ))}
    </ul>
  )
}
