import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { wasRead } from '@/products/productSelectors'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { InfoText } from '@/ui/loader/InfoText'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { ExchangeRates } from './ExchangeRates'
import { LinkedCards } from './LinkedCards'
import { NewProductOffers } from './NewProductOffers'
import { ProductGroupBlock } from './ProductGroupBlock'
import { readEverything } from './pageData'
import { selectHasNothing, selectProductGroups } from './productGroups'

const lastGroups: readonly string[] = [dataIds.BROKERAGEACCOUNTS, dataIds.INSURANCE_CONTRACT]

/** All products of the customer, grouped by kind. */
export function MainProductsOverview() {
  const mobile = useIsNarrow()
  const groups = useSelector(selectProductGroups)
  const hasNothing = useSelector(selectHasNothing)
  const services = useSelector(selectData(dataIds.USER_SERVICES, true))
  const openPage = useSelector(({ routing }) => routing.location?.pathname)
  const draw = (isLast: boolean) =>
    groups
      .filter(({ id }) => lastGroups.includes(id) === isLast)
      // Beside the page of a kind, its products would be shown twice.
      .filter(({ page, listPage = page }) => listPage !== openPage)
      .map(group => <ProductGroupBlock key={group.id} group={group} />)
  return (
    <>
      {!wasRead(services) && (
        <HeaderBlock>
          <FetchStatusView state={services} processorType="container" onReload={() => void readEverything()}>
            {null}
          </FetchStatusView>
        </HeaderBlock>
      )}
      {draw(false)}
      {mobile && (
        <>
          <NewProductOffers />
          <ExchangeRates />
          <LinkedCards />
        </>
      )}
      {draw(true)}
      {!mobile && groups.length === 0 && hasNothing && (
        <InfoText classModifiers="operations">
          <Text k="products/notFound" />
        </InfoText>
      )}
    </>
  )
}
