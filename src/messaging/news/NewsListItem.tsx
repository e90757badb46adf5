/*
 * Shows a news item as a row of a list, with shortened title and text and its read mark; opening
 * is left to the owner of the list.
 */
import { path } from '@/core/api/path'
import { getShortedText } from '@/core/utils/texts'
import { useTranslator } from '@/i18n/localize'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { PrintLink } from '@/ui/documents/PrintLink'
import { MessageRow } from '../lists/MessageRow'
import { isUnreadNews, type NewsItem } from './newsItems'
import { dateOfNews } from './newsTexts'

interface NewsListItemProps {
  readonly item: NewsItem
  readonly onOpen: (item: NewsItem) => void
}

export const NewsListItem = ({ item, onOpen }: NewsListItemProps) => {
  const translate = useTranslator()
  // The link is an icon without words, so the translated title is what names it.
  const printLink = (
    <PrintLink linkOperation={path`news/${item.id}`} icon={PrintIcon} text={null} title={translate('common/print')} />
  )
  // Commercial items get no print link here, though their details still offer one.
  return (
    <MessageRow
      title={getShortedText(item.newsTitle, 100)}
      text={getShortedText(item.newsText, 250)}
      date={dateOfNews(item)}
      isRead={!isUnreadNews(item)}
      onOpen={() => onOpen(item)}
      action={!item.commercial && printLink}
    />
  )
}
