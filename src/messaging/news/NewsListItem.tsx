import { path } from '@/core/api/path'
import { getShortedText } from '@/core/utils/texts'
import { useTranslator } from '@/i18n/localize'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { PrintLink } from '@/ui/documents/PrintLink'
import { MessageRow } from '../lists/MessageRow'
import { isUnreadNews, type NewsItem } from './newsItems'
import { dateOfNews } from './newsTexts'

export const NewsButtons = ({ data }: { readonly data: NewsItem }) => (
  <PrintLink
    linkOperation={path`news/${data.id}`}
    icon={PrintIcon}
    text={null}
    title={useTranslator()('common/print')}
  />
)

interface NewsListItemProps {
  readonly item: NewsItem
  readonly onOpen: (item: NewsItem) => void
}

export const NewsListItem = ({ item, onOpen }: NewsListItemProps) => (
  <MessageRow
    title={getShortedText(item.newsTitle, 100)}
    text={getShortedText(item.newsText, 250)}
    date={dateOfNews(item)}
    isRead={!isUnreadNews(item)}
    onOpen={() => onOpen(item)}
    action={!item.commercial && <NewsButtons data={item} />}
  />
)
