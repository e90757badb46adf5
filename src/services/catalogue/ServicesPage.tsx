/*
 * Shows the catalogue of providers with a search field, for all groups or for the one in the
 * address. The page owns the search text and passes it with the group to `Services`, which narrows
 * the providers from the store and draws them in pages. Whether the visit is for an automatic
 * payment is taken from the address, put into the store and read there by the list.
 */
import { memo, useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { searchWordsOf } from '@/core/utils/search/search'
import { SearchBar } from '@/forms/fields/SearchBar'
import { historyMarks } from '@/history/state/historySlice'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { ServiceTile } from '@/payments/providers/ServiceTile'
import { useLocation } from '@/platform/routerAdapter'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { BannersArea } from '@/products/banners/BannersArea'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { useData } from '@/ui/data/useData'
import { LongList } from '@/ui/list/LongList'
import { PagedRows } from '@/ui/list/PagedRows'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { catalogueServicesSelector, holdsAll } from './catalogueServices'
import { servicesActions } from './serviceChoices'

const pageSize = 500

/** The keys are the bank's names of the groups. */
const groupTitles = new Map<string | undefined, TextKey>([
  ['Коммунальные платежи', 'services/group/utilities'],
  ['Интернет и телефония', 'services/group/internet'],
  ['Страхование', 'services/group/insurance'],
  ['Мобильная связь', 'frequent/link/mobilePhonePaymentLink'],
  ['Другие услуги', 'frequent/link/mobileServiceOtherLink'],
])

/**
 * With up to 500 rows on a page, a tile is drawn again only when one of its props changes.
 */
const Tile = memo(ServiceTile)

function Services({ groupId, text }: { readonly groupId: string | undefined; readonly text: string }) {
  const services = useSelector(catalogueServicesSelector)
  const autoPayment = useSelector(state => state.services.autoPayment)
  const groups = useSelector(selectData(dataIds.SERVICE_GROUPS))
  // The settings may lack `paymentInfo`, and then there is no default icon.
  const defaultIcon = useSelector(selectData(dataIds.CONFIGS)).paymentInfo?.defaultImg
  const [offset, setOffset] = useState(0)
  // Kept between renders because the words are both a dependency of `found` and a prop of each
  // tile. A new array every time would undo both savings.
  const searchWords = useMemo(() => searchWordsOf(text), [text])
  // A provider has to pass both tests. Without a `groupId` every group passes; with one, a
  // provider that has no groups is left out.
  const found = useMemo(
    () => services.filter(one => (!groupId || one.groupId?.includes(groupId)) && holdsAll(searchWords, one.keyWords)),
    [services, groupId, searchWords],
  )
  // The object is new at each render, but it is spread into the tile, so `memo` compares the
  // single values and not the object.
  const options = { searchWords, autoPayment, groups, defaultIcon }
  return (
    <PagedRows
      rows={found}
      draw={rows => <LongList rows={rows} draw={item => <Tile key={item.id} item={item} {...options} />} />}
      empty={
        <InfoText>
          <Text k={searchWords.length > 0 ? 'services/list/notFound' : 'services/list/empty'} />
        </InfoText>
      }
      pageSize={pageSize}
      searchText={`${found.length} ${text}`}
      value={offset}
      onChange={setOffset}
    />
  )
}

/** The providers that can be paid: all of them or one group. */
export function ServicesPage() {
  const { groupId } = useParams()
  // Any non-empty text of the parameter counts as yes.
  const isForAutoPayment = Boolean(getQueryParamFromLocation(useLocation(), 'autoPayment'))
  const translate = useTranslator()
  // The way is from the id in the address to the bank's name of the group and from that to a text
  // key. With no group, or with a name that is not in the map, the result is undefined and the
  // page gets no title.
  const title = groupTitles.get(useData(dataIds.SERVICE_GROUPS).find(({ id }) => id === groupId)?.name)
  // Held here because the search field stands outside `RequireData`, while the list that uses the
  // text stands inside it.
  const [text, setText] = useState('')
  useData(dataIds.SERVICE_REGIONS)
  useData(dataIds.TRUSTED_RECIPIENTS)
  // Also writes false when the parameter is absent, so that a former visit for an automatic
  // payment leaves no trace. As a layout effect it takes place before the browser paints the
  // tiles.
  useLayoutEffect(() => servicesActions.autoPaymentChange(isForAutoPayment), [isForAutoPayment])
  useEffect(() => historyMarks.setPageType('services'), [])
  return (
    <Page title={title && translate(title)}>
      <SearchBar value={text} placeholderText="services/filters/header" onChange={setText} />
      <BannersArea groundId={bannerAreaCodes.IC_PAYMENTS_RIGHT} />
      <HeaderBlock>
        <RequireData types={[dataIds.SERVICES]}>
          <Services groupId={groupId} text={text} />
        </RequireData>
      </HeaderBlock>
    </Page>
  )
}
