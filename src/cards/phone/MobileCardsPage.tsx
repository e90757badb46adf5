/*
 * Assembles the phone page for cards from the shared product page, giving it the card list, the
 * actions for the chosen card and a button for ordering a new one, and requests card terms and
 * accounts.
 */
import { dataIds } from '@/core/data/dataIds'
import { NewProductButton } from '@/productPages/NewProductButton'
import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { usePageData } from '@/ui/data/useData'
import { MobileCardActionsSheet } from './MobileCardActionsSheet'
import { phoneCards } from './MobileCardsHeader'

export function MobileCardsPage() {
  usePageData([dataIds.CARD_TERMS, dataIds.ACCOUNTS])
  return (
    <ProductPhonePage
      kind={phoneCards}
      actions={MobileCardActionsSheet}
      emptyText="cards/noOperations"
      noneText="cards/notFound"
      offers={<NewProductButton page="/cardsActionsListMobile" text="card/open/custom" />}
    />
  )
}
