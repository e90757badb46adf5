/*
 * Draws the product groups in two passes, with the offers, rates and linked cards between them on
 * mobile. Elsewhere the passes meet, so brokerage accounts and insurance simply come last. The
 * "not found" text is for the non-mobile layout and needs both an empty group list and
 * `hasNothing`.
 */
import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import type { RootState } from '@/core/store/state'
import { Text } from '@/i18n/localize'
import { InfoText } from '@/ui/loader/InfoText'
import { ExchangeRates } from './ExchangeRates'
import { LinkedCards } from './LinkedCards'
import { NewProductOffers } from './NewProductOffers'
import { ProductGroupBlock } from './ProductGroupBlock'
import { selectHasNothing, selectProductGroups } from './productGroups'

const lastGroups: readonly string[] = [dataIds.BROKERAGEACCOUNTS, dataIds.INSURANCE_CONTRACT]

/** Everything that the customer has at the bank, by kinds. */
export function MainProductsOverview() {
  const mobile = useSelector(({ app }: RootState) => app.mobile)
  const groups = useSelector(selectProductGroups)
  const hasNothing = useSelector(selectHasNothing)
  // The two calls split the groups without overlap, and each keeps the selector's order within its
  // half.
  const draw = (isLast: boolean) =>
    groups
      .filter(({ id }) => lastGroups.includes(id) === isLast)
      .map(group => <ProductGroupBlock key={group.id} group={group} />)
  return (
    <>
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
