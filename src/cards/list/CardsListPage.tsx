/*
 * Shows the customer's cards in groups, with hidden cards in a folded list below them. When the
 * address carries a known `operation`, the page becomes a chooser: the cards are narrowed to those
 * that allow it, and a click opens the chosen card on the page where that operation begins.
 * `CardsListPage` supplies the refresher and the data guard, and `CardLists` inside them reads the
 * store, groups the cards with `sortByGroups` and renders the groups. The operation has no local
 * state: it is derived from the routing state both while rendering and on a click.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { PfmAccountsModule } from '@/history/finance/PfmAccountsModule'
import { RecentServiceHistory } from '@/history/requests/RecentServiceHistory'
import { strEndLres } from '@/i18n/dates/durations'
import { getAppealKey } from '@/i18n/details'
import { Text } from '@/i18n/localize'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { SectionMenuLink } from '@/productPages/SectionMenuLink'
import { useProductAddress } from '@/productPages/window/useProductAddress'
import { selectCards } from '@/products/cardModel'
import { hideTypeOf } from '@/products/offeredProducts'
import { ProductsRefresher, ProductUpdater } from '@/products/refresh/ProductUpdater'
import { ProductTile, type TileItem } from '@/products/tiles/ProductTile'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { isAllowed, operationCalled } from '../manage/searchedOperations'
import { openCard } from '../window/openCard'
import { CardRow } from './CardRow'
import { type ListedCard, sortByGroups } from './cardGroups'
import './cardList.css'

/**
 * Pairs a group key from `sortByGroups` with the text of its header, in the order in which the
 * groups appear. `as const` keeps the keys literal, so `groups[group]` type-checks. `hiddenCards`
 * is left out because it gets its own folded list.
 */
const headers = [
  ['mainCards', 'cards/debetCards'],
  ['creditCards', 'cards/creditCards'],
  ['virtualCards', 'cards/virtualCards'],
  ['foreignCards', 'cards/otherBankCards'],
] as const

const hiddenCounts = [
  'productVisibility/countCard/1',
  'productVisibility/countCard/2',
  'productVisibility/countCard/3',
] as const

/** The operation for which the customer came to choose a card. */
const selectOperation = ({ routing }: RootState) =>
  operationCalled(getQueryParamFromLocation(routing.location, 'operation'))

/**
 * Reads the operation from the store at the moment of the click, so one function outside the
 * components can serve main and additional tiles alike. With `?operation=block` the second
 * argument is `manage/block`; with a missing or unknown operation it is undefined.
 */
const open = ({ id }: TileItem) => openCard(id, selectOperation(getState())?.page)
/**
 * Goes to exactly one block: the first shown group, else the folded list of hidden cards, else
 * `NoCards`.
 */
const updater = <ProductUpdater productType="cards" />

/**
 * `Boolean` matters here: React would print a bare length of 0 as text. Additional cards form a
 * nested list in an `li` of their own, after the tile of their main card.
 */
const CardTiles = ({ item }: ItemProps<ListedCard>) => (
  <>
    <ProductTile item={item} onClick={open} />
    {Boolean(item.additionalCards?.length) && (
      <li className="ryx-card-list__additional">
        <ul>
          {item.additionalCards?.map(card => (
            <ProductTile key={card.id} item={card} onClick={open} />
          ))}
        </ul>
      </li>
    )}
  </>
)

/** Leads to the menu of all orders. */
function OrderButton() {
  const { openMainCardService } = useSelector(selectData(dataIds.USER_SERVICES))
  // Read before the service flag is tested, since hooks must run in the same order on each render.
  const hasMenu = useSelector(canOpenPage('/cardsActionsListMobile'))
  return (
    openMainCardService &&
    hasMenu && (
      <Button onClick={() => navigation.move('/cardsActionsListMobile')}>
        <Text k="card/open/custom" />
      </Button>
    )
  )
}

/**
 * Missing parts of the name are dropped before joining, so a first name alone leaves no trailing
 * space, and no name at all gives an empty string.
 */
function NoCards() {
  const { firstName, middleName, addInfo } = useSelector(selectData(dataIds.USER))
  const isNarrow = useIsNarrow()
  return (
    <>
      <HeaderBlock header={<Text k="cards/header" />} link={updater}>
        <InfoText>
          <Text
            k="cards/notFound"
            args={[getAppealKey(addInfo?.gender), [firstName, middleName].filter(Boolean).join(' ')]}
          />
        </InfoText>
      </HeaderBlock>
      {isNarrow && <OrderButton />}
    </>
  )
}

function CardLists() {
  const { data, lastModified: timeStamp } = useSelector(selectCards)
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  // The selector returns an element of a fixed array, so the reference stays the same while the
  // query does.
  const operation = useSelector(selectOperation)
  const isNarrow = useIsNarrow()
  // The filter runs before the grouping, which affects additional cards. If a main card does not
  // allow the operation but its additional card does, the latter finds no parent and becomes an
  // entry of its own under `mainCards` or `virtualCards`. In the opposite case the main card is
  // listed without it.
  const groups = sortByGroups(operation ? data.filter(card => isAllowed(card, operation, services)) : data)
  const shown = headers.filter(([group]) => groups[group].length > 0)
  // With any hide type but `soft`, hidden cards are neither listed nor counted, so a customer
  // whose cards are all hidden gets `NoCards`.
  const hidden = hideTypeOf(configs) === 'soft' ? groups.hiddenCards : []

  return (
    <Page>
      {operation && (
        <HeaderBlock header={<Text k={operation.name} />}>
          <Text k="cards/search/choose" />
        </HeaderBlock>
      )}
      {shown.length + hidden.length === 0 && <NoCards />}
      {shown.map(([group, header], index) => (
        <ListComponent
          key={group}
          items={{ data: groups[group] }}
          itemComponent={CardTiles}
          link={index === 0 && updater}
          textResource={{ header: <Text k={header} />, timeStamp }}
        />
      ))}
      {isNarrow && shown.length > 0 && !operation && <OrderButton />}
      {!operation && <SectionMenuLink text="cards/cardsTransactions" />}
      <PfmAccountsModule productType="card" />
      {hidden.length > 0 && (
        <ListComponent
          items={{ data: hidden }}
          itemComponent={CardRow}
          itemProps={{ showSTMLink: services.cardSTMService }}
          link={shown.length === 0 && updater}
          textResource={{ header: strEndLres(hidden.length, hiddenCounts), timeStamp }}
          folding
          folded
        />
      )}
      <RecentServiceHistory targetType="PAYMENT_CARD" />
    </Page>
  )
}

/** The customer's cards. `?item=` opens the window of one of them. */
export function CardsListPage() {
  // When just one card allows an operation, `selectSearchedOperations` links here with both `item`
  // and `page`. The hook sits outside `RequireData`, so it runs whether or not the list itself is
  // rendered.
  useProductAddress(entityTypes.CARD, { withPage: true })
  return (
    <ProductsRefresher productType="cards">
      <RequireData types={[dataIds.CARDS]} processorType="card">
        <CardLists />
      </RequireData>
    </ProductsRefresher>
  )
}
