/*
 * Renders one open letter and, while the mailDetails flag in the store is set, the chain of
 * letters that chainOf finds for it. The letter passed in serves only to look up the current one
 * in the store, so a mark changed there shows here without reopening. The open letter and the
 * earlier ones go through the same item component, which differs in heading and in how its tools
 * are shown. The button at the end switches the flag, and unmounting resets it.
 */
import { useLayoutEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { AttachmentsField } from '@/forms/attachments/AttachmentsField'
import { date } from '@/i18n/dates/format'
import { Text, useTranslator } from '@/i18n/localize'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { getMailRecipient } from '../../mailRecipient'
import { chainOf } from '../conversations'
import { type BankMailLetter, isIncoming } from '../letters'
import { useLetters } from '../useLetters'
import { MailToolbar } from './MailToolbar'
import { mailDetailsActions } from './mailDetailsSlice'

/**
 * The first item has its title in the window heading and its tools in full view; the others print
 * their own title and fold the tools away.
 */
function MailDetailsItem({ item, isFirst }: { readonly item: BankMailLetter; readonly isFirst: boolean }) {
  const translate = useTranslator()
  // Attachment fields are renamed to those the field component takes. A letter without attachments
  // gives undefined, which the check of the first element below treats like an empty list.
  const files = item.attachments?.map(({ id, fileName, fileSize }) => ({ fileId: id, name: fileName, size: fileSize }))
  return (
    <article className="ryx-message">
      {!isFirst && <h3>{item.title}</h3>}
      <p>
        <b>
          {/* In a conversation the letters of both sides show the same name. */}
          {!isIncoming(item) && (
            <>
              <Text k="mails/recipient" />:{' '}
            </>
          )}
          {getMailRecipient(item)}
        </b>
        <br />
        <span className="ryx-message__note">
          <Text k="mails/date" args={[item.type ?? '', date(item.date, 'LLL')]} />
        </span>
      </p>
      <p className="ryx-message__text">{item.text}</p>
      {files?.[0] && <AttachmentsField items={files} readOnly />}
      {isFirst ? (
        <MailToolbar letter={item} />
      ) : (
        <details>
          <summary className="ryx-link" aria-label={translate('mails/actions')}>
            <MoreIcon />
          </summary>
          <MailToolbar letter={item} />
        </details>
      )}
    </article>
  )
}

/** A letter with its current marks and, on request, the earlier letters of its conversation. */
export function MailDetails({ mail }: { readonly mail: BankMailLetter }) {
  const letters = useLetters()
  const isUnfolded = useSelector(({ mailDetails }) => mailDetails.showConversation)
  const { showConversation, hideConversation } = mailDetailsActions
  // Only the cleanup matters here. The flag lives in the store and would outlive the window, so
  // the next letter would open already unfolded.
  useLayoutEffect(() => () => hideConversation(), [])

  // The id alone doesn't identify a letter among both folders joined, so the entity type is
  // compared too, as in the keys below.
  const letter = letters.find(({ id, entityType }) => id === mail.id && entityType === mail.entityType)
  // The letter may be absent from the lists. The hooks stand above this return because they must
  // run on each render.
  if (!letter) return null
  const earlier = isUnfolded ? chainOf(letter, letters) : []
  // An archived letter shows only under another archived one.
  const shown = earlier.filter((one, index) => !one.isArchive || (earlier[index - 1] ?? letter).isArchive)
  return (
    <>
      <ModalTitle className="ryx-message__title">{letter.title}</ModalTitle>
      <MailDetailsItem item={letter} isFirst />
      {isUnfolded && (
        // The letter may have been opened from another page, and the one it answers sent from another device.
        <RequireData types={[dataIds.MAILS_OUTPUT]}>
          {shown.map(one => (
            <MailDetailsItem key={`${one.entityType}${one.id}`} item={one} isFirst={false} />
          ))}
        </RequireData>
      )}
      {!letter.isArchive && letter.conversationId && letter.replyForMessageId && (
        <Button classModifiers="outline" onClick={() => (isUnfolded ? hideConversation() : showConversation())}>
          <Text k={isUnfolded ? 'mails/hideConversation' : 'mails/showConversation'} />
        </Button>
      )}
    </>
  )
}
