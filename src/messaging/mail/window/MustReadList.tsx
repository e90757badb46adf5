/*
 * Lists the blocking news and the blocking letters in two sections, each left out when it has no
 * entries. How many rows are shown is kept in the modal's data under a separate name for each
 * list, not in local state, so a remount doesn't lose it while that data stands. The steps come
 * from the bank's configuration.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ConnectedLoader } from '@/ui/refresh/RefreshButton'
import { GrowingList } from '../../lists/PagedList'
import { NewsListItem } from '../../news/NewsListItem'
import { newsActions, renewNews } from '../../news/newsActions'
import { MailListItem } from '../MailListItem'
import { blockingLetters, blockingNews } from '../mustRead'

/** The news and letters that the customer must read before they can use the client. */
export function MustReadList() {
  // Both lists are selected from the store, so an entry goes as soon as its selector no longer
  // picks it. Opening a news item shows it as another page of the mail window, and closing it
  // there calls for this list again.
  const news = useSelector(blockingNews)
  const letters = useSelector(blockingLetters)
  // There is no count until the customer first asks for more, and the modal may have no data at
  // all.
  const data = useSelector(({ modal }) => modal.data)
  const { mailInfo, newsInfo } = useSelector(selectData(dataIds.CONFIGS))
  return (
    <>
      <ModalTitle>
        <Text k="common/attention" />
      </ModalTitle>
      {news.length > 0 && (
        <section>
          <div className="ryx-message-list__head">
            <h3>
              <Text k="news/mustReadHeader" />
            </h3>
            <ConnectedLoader onClick={renewNews} />
          </div>
          <GrowingList
            entries={news}
            row={item => <NewsListItem key={item.id} item={item} onOpen={newsActions.showModal} />}
            step={newsInfo?.countAtLogin}
            count={data?.countNews}
            onMore={countNews => modalActions.updateData({ countNews })}
          />
        </section>
      )}
      {letters.length > 0 && (
        <section>
          <h3>
            <Text k="mails/mustReadHeader" />
          </h3>
          <GrowingList
            entries={letters}
            row={letter => <MailListItem key={letter.id} item={letter} />}
            step={mailInfo?.countListMustRead}
            count={data?.countMails}
            onMore={countMails => modalActions.updateData({ countMails })}
          />
        </section>
      )}
    </>
  )
}
