/*
 * Chooses the content of the shared window by the page name in the modal state.
 */
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { RequireData } from '@/ui/data/RequireData'
import { NewsDetails } from '../../news/NewsDetails'
import { newsActions } from '../../news/newsActions'
import { ReplyForm, WriteMailModalForm } from '../write/WriteMailModalForm'
import { MailDetails } from './MailDetails'
import { MustReadList } from './MustReadList'

export function MailModal() {
  const page = useSelector(({ modal }) => modal.page)
  // The data may be missing; a details page without its letter or news item then shows nothing.
  const { mail, news, prefill, prefillKey } = useSelector(({ modal }) => modal.data) ?? {}
  switch (page) {
    case 'MAIL_DETAILS':
      // A different id remounts the details, whose cleanup folds the conversation.
      return mail && <MailDetails key={mail.id} mail={mail} />
    case 'NEWS_DETAILS':
      return news && <NewsDetails data={news} onLeave={() => newsActions.closeModal(news)} />
    case 'MAILS_MUST_READ':
      return <MustReadList />
    case 'WRITE_MAIL':
      // Both forms read the mail types as they start, so they wait for them. Without both prefill
      // and key, the form for a new letter opens.
      return (
        <RequireData types={[dataIds.MAIL_TYPES]}>
          {prefill && prefillKey ? (
            <ReplyForm key={prefillKey} prefill={prefill} name={prefillKey} />
          ) : (
            <WriteMailModalForm />
          )}
        </RequireData>
      )
    default:
      return null
  }
}
