/*
 * Shows the news page: a switch between news and commercial items, a search on wide screens, the
 * paged list and the window of an opened item. The chosen kind lives in the store and the search
 * words in local state; both are passed to the list, which filters by them. Opening a row only
 * changes the address. The window follows the address, so a direct link to an item works in the
 * same way as a click.
 */
import { useEffect, useState } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { firstCharToUpperCase } from '@/core/utils/texts'
import { SearchBar } from '@/forms/fields/SearchBar'
import { Text, useTranslator } from '@/i18n/localize'
import { navigation } from '@/platform/navigation'
import { useLocation } from '@/platform/routerAdapter'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { Banner, bannerListMarker } from '@/products/banners/Banner'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'
import { useBanner } from '@/products/banners/useBanners'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Chips } from '@/ui/chips/Chips'
import { RequireData } from '@/ui/data/RequireData'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { Page } from '@/ui/page/Page'
import { ConnectedLoader } from '@/ui/refresh/RefreshButton'
import { PagedList } from '../lists/PagedList'
import { NewsDetails } from './NewsDetails'
import { NewsListItem } from './NewsListItem'
import { newsActions, renewNews } from './newsActions'
import { type NewsItem, selectNews } from './newsItems'
import { newsSlice } from './newsSlice'
import { findNews } from './newsTexts'

const ground = bannerAreaCodes.IC_NEWS_RIGHT
const bannerPlace = 2

const kinds = [
  { code: 'news', name: 'news/onlyNews' },
  { code: 'commercial', name: 'news/onlyCommercial' },
] as const

/**
 * Nothing is opened here directly: OpenedItem reads the id back from the address.
 */
const open = ({ id }: NewsItem) => navigation.move(addressOf('/news', { item: id }))

function NewsList({ isNews, words }: { readonly isNews: boolean; readonly words: string }) {
  const all = useSelector(selectNews)
  const { newsInfo } = useSelector(selectData(dataIds.CONFIGS))
  const hasBanner = useBanner(ground) !== undefined
  // An item without the commercial mark counts as news. The filter also makes a new array, which
  // the banner marker can be put into without changing the data in the store.
  const entries: (NewsItem | typeof bannerListMarker)[] = findNews(all, words).filter(
    ({ commercial = false }) => commercial === !isNews,
  )
  // Index 2 makes the banner the third row. With a single entry the splice stops at the end and
  // the banner comes second; an empty list gets none, so that its empty text can show.
  if (hasBanner && entries.length > 0) entries.splice(bannerPlace, 0, bannerListMarker)
  // The key changes with the kind and the words, so the list is mounted anew and doesn't keep the
  // page reached in the previous selection.
  return (
    <PagedList
      key={`${isNews} ${words}`}
      entries={entries}
      pageSize={newsInfo?.countOnPage}
      emptyText={all.length > 0 ? 'news/notFound' : 'news/emptyList'}
      row={entry =>
        entry === bannerListMarker ? (
          <li key={entry}>
            <Banner groundId={ground} />
          </li>
        ) : (
          <NewsListItem key={entry.id} item={entry} onOpen={open} />
        )
      }
    />
  )
}

/** Shows the news item whose id is in the address. */
function OpenedItem() {
  const wanted = getQueryParamFromLocation(useLocation(), 'item')
  // The address holds text, so the id is turned into a string before comparing. Until the news are
  // loaded nothing matches and the window stays closed.
  const item = useSelector(state => selectNews(state).find(({ id }) => String(id) === wanted))
  const id = item?.id
  // The effect depends on the id and not on the item. noteOpened reloads the news, which can
  // replace the item's object, and depending on that would send the request again after each
  // reload.
  useEffect(() => void (id !== undefined && newsActions.noteOpened(id)), [id])
  // Closing clears the query, which leaves no item to show. A close request that comes without an
  // event doesn't navigate.
  return (
    <ModalContainer isOpen={item !== undefined} onRequestClose={event => event && navigation.pushQuery('/news', '')}>
      {item && <NewsDetails data={item} />}
    </ModalContainer>
  )
}

export function NewsPage() {
  const isNarrow = useIsNarrow()
  const translate = useTranslator()
  const isNews = useSelector(({ news }) => news.isNewsActive)
  // On a narrow screen the search bar is hidden and the list gets an empty string instead, so that
  // no unseen words filter it. The words themselves stay for when the screen widens.
  const [words, setWords] = useState('')
  return (
    <Page>
      <Chips
        aria-label={translate('news/news')}
        items={kinds.map(({ code, name }) => ({ code, label: firstCharToUpperCase(translate(name)) }))}
        value={isNews ? 'news' : 'commercial'}
        onPick={({ code }) => newsSlice.setNewsActive(code === 'news')}
      />
      {!isNarrow && (
        <SearchBar
          value={words}
          placeholderText={isNews ? 'news/searchPlaceholder' : 'commercial/searchPlaceholder'}
          onChange={setWords}
        />
      )}
      <RequireData types={[dataIds.NEWS]}>
        <HeaderBlock
          header={!isNarrow && <Text k={isNews ? 'news/newsList' : 'commercial/commercialList'} />}
          link={<ConnectedLoader onClick={renewNews} />}
        >
          <NewsList isNews={isNews} words={isNarrow ? '' : words} />
        </HeaderBlock>
      </RequireData>
      <OpenedItem />
    </Page>
  )
}
