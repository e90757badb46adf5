/*
 * Shows up to three news items with a banner below them and opens a picked one in a window of its
 * own. The open item is local state, so nothing here touches the shared modal or marks an item as
 * read.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { Text } from '@/i18n/localize'
import { Banner } from '@/products/banners/Banner'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { useData } from '@/ui/data/useData'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { MessageRow } from '../lists/MessageRow'
import { NewsDetails } from './NewsDetails'
import type { NewsItem } from './newsItems'
import { shortDateOfNews } from './newsTexts'

const count = 3

/** The latest news on the sign-in page, which has no shared window to open them in. */
export function NewsBlock() {
  // The items are taken in the order they arrive, without sorting; when there are fewer than
  // three, all are shown.
  const items = useData(dataIds.NEWS).slice(0, count)
  const [opened, open] = useState<NewsItem>()
  // Without news the banner goes too, as the whole block is left out.
  if (items.length === 0) return null
  return (
    <HeaderBlock header={<Text k="news/news" />}>
      <ul className="ryx-rows--lined">
        {items.map(item => (
          <MessageRow
            key={item.id}
            title={item.newsTitle}
            date={shortDateOfNews(item)}
            isRead
            onOpen={() => open(item)}
          />
        ))}
      </ul>
      <Banner groundId={bannerAreaCodes.IC_AUTH_BOTTOM} />
      <ModalContainer isOpen={opened !== undefined} onRequestClose={() => open(undefined)}>
        {opened && <NewsDetails data={opened} />}
      </ModalContainer>
    </HeaderBlock>
  )
}
