/*
 * Lists the customer's product groups, with the offers, rates and linked cards set between them on
 * a narrow screen. The groups come ready from the selectors, and the code here orders them, leaves
 * out the one whose page is open and wraps each in its own guard. Reading of the rights starts on
 * mount; if some are missing, a status block above the groups offers to read everything again.
 */
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { InfoText } from '@/ui/loader/InfoText'
import { BlockGuard } from '@/ui/status/BlockGuard'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { ExchangeRates } from './ExchangeRates'
import { LinkedCards } from './LinkedCards'
import { NewProductOffers } from './NewProductOffers'
import { ProductGroupBlock } from './ProductGroupBlock'
import { readEverything, readRights, selectMissingRights } from './pageData'
import { selectHasNothing, selectProductGroups } from './productGroups'

/**
 * These groups are drawn after all the others, which on a narrow screen also puts them below the
 * offers, rates and cards.
 */
const lastGroups: readonly string[] = [dataIds.BROKERAGEACCOUNTS, dataIds.INSURANCE_CONTRACT]

/** All products of the customer, grouped by kind. */
export function MainProductsOverview() {
  const mobile = useIsNarrow()
  const groups = useSelector(selectProductGroups)
  const hasNothing = useSelector(selectHasNothing)
  const missingRights = useSelector(selectMissingRights)
  const openPage = useSelector(({ routing }) => routing.location?.pathname)
  useMountEffect(() => void readRights())
  // Called with false and then with true, it splits the groups in two without losing or repeating
  // one, and keeps their order within each part. A group without a listPage is compared with the
  // open page by its page. Reloading from a guard reads that group alone.
  const draw = (isLast: boolean) =>
    groups
      .filter(({ id }) => lastGroups.includes(id) === isLast)
      // Beside the page of a kind, its products would be shown twice.
      .filter(({ page, listPage = page }) => listPage !== openPage)
      .map(group => (
        <BlockGuard key={group.id} onReload={() => void fetchData([{ id: group.id, forced: true }])}>
          <ProductGroupBlock group={group} />
        </BlockGuard>
      ))
  // The note about no products needs both hasNothing and every group empty, and it is for wide
  // screens. With no groups at all the second condition holds by itself.
  return (
    <>
      {missingRights && (
        <HeaderBlock>
          <FetchStatusView state={missingRights} processorType="container" onReload={() => void readEverything()}>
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
      {!mobile && hasNothing && groups.every(({ isEmpty }) => isEmpty) && (
        <InfoText classModifiers="operations">
          <Text k="products/notFound" />
        </InfoText>
      )}
    </>
  )
}
