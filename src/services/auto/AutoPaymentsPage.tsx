/*
 * Shows the automatic payments as a list with a search and pages. The typed text becomes a filter
 * that List applies to paymentName, and List reports back how many payments passed. That count and
 * the offset are kept here and drive SelectPage, whose choice flows back into List. The payments
 * come from the store, and a reload fetches them again.
 */
import { useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { filterRegExps } from '@/core/utils/search/search'
import { SearchBar } from '@/forms/fields/SearchBar'
import { Text, useTranslator } from '@/i18n/localize'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { ProductUpdater } from '@/products/refresh/ProductUpdater'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { usePageData } from '@/ui/data/useData'
import { List } from '@/ui/list/List'
import { SelectPage } from '@/ui/list/SelectPage'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { AutoPaymentTile } from './AutoPaymentTile'

/** The payments that the bank makes by itself when the customer's balance at a provider runs low. */
export function AutoPaymentsPage() {
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  // The whole slot is needed: FetchStatusView takes it as the state of the fetch, and List takes
  // its data.
  const slot = useSelector(selectData(dataIds.AUTOPAYMENTS, true))
  // While the configuration gives no page size, List gets no limit and the page selector is left
  // out.
  const pageSize = useSelector(selectData(dataIds.CONFIGS)).templatesInfo?.templatesShowedCount
  const [text, setText] = useState('')
  const [offset, setOffset] = useState(0)
  const [count, setCount] = useState(0)
  const canAdd = useSelector(canOpenPage('/services'))
  // The filter is built again only when the text changes. A null search means that nothing is
  // filtered, and the tiles then show logos instead of numbers.
  const { search } = useMemo(() => filterRegExps(text), [text])
  // The logo in each tile looks up its service and groups in these records.
  usePageData([dataIds.SERVICES, dataIds.SERVICE_GROUPS])

  return (
    <Page
      title={translate('autoPayment/list/title')}
      footer={
        canAdd && (
          <Button onClick={() => navigation.move('/services?autoPayment=1')}>
            <Text k="autoPayment/button/new" />
          </Button>
        )
      }
    >
      <SearchBar
        value={text}
        placeholderText={isNarrow ? undefined : 'autoPayment/list/searchLabel'}
        onChange={setText}
      />
      <HeaderBlock
        header={<Text k="autoPayment/list/title/mobile" />}
        link={<ProductUpdater productType="AUTOPAYMENTS" />}
      >
        <FetchStatusView state={slot} onReload={() => void fetchData([dataIds.AUTOPAYMENTS])}>
          <List
            items={slot.data}
            item={AutoPaymentTile}
            itemProps={{ isFound: search !== null }}
            keyProperty="id"
            filter={search}
            test="paymentName"
            limit={pageSize}
            offset={offset}
            emptyMessage={<Text k={search ? 'templates/list/notFound' : 'autoPayment/list/empty'} />}
            onChange={passed => {
              setCount(passed)
              // A new result may be shorter than the old offset. With pages of 10, an offset of 20
              // would lie past a result of 5, so paging starts over.
              setOffset(0)
            }}
          />
          {pageSize && <SelectPage value={offset} count={count} pageSize={pageSize} onChange={setOffset} />}
        </FetchStatusView>
      </HeaderBlock>
    </Page>
  )
}
