/*
 * Shows cards of other banks as shortcuts, followed by a link for attaching another. The store
 * decides in two steps: first whether the service is offered at all, then which of the visible
 * cards are foreign. A click on a card goes through openProduct.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localize, Text } from '@/i18n/localize'
import { PlusIcon } from '@/icons/controls/PlusIcon'
import { LinkedCard } from '@/icons/logotypes/LinkedCard'
import { ShortcutRow } from '@/payments/frequent/ShortcutRow'
import { selectVisibleCards } from '@/products/cardModel'
import { getProductTitle } from '@/products/helpers/productTexts'
import { wasRead } from '@/products/productSelectors'
import { FolderToggle } from '@/ui/blocks/FolderToggle'
import { PageLink } from '@/ui/text/PageLink'
import { openProduct } from './openProduct'
import './LinkedCards.css'

/** The customer's cards of other banks, and a link to add one. */
export function LinkedCards() {
  const cards = useSelector(selectVisibleCards)
  // The right has to be exactly true, so an absent value counts as no. Closing the offer in
  // mainBalance hides the block as well, attached cards included.
  const isOffered = useSelector(
    state =>
      selectData(dataIds.USER_SERVICES)(state).cardsForeignBankAvailable === true &&
      !state.mainBalance.cardForeignOfferIsClosed,
  )
  // Waits for the cards, so that the link to add one doesn't appear alone first. Once they are
  // read, an empty list still leaves that link.
  if (!isOffered || !wasRead(cards)) return null
  return (
    <FolderToggle headerText={localize('cards/otherBankCards')}>
      <ShortcutRow>
        {[
          ...cards.data
            .filter(card => card.isForeignBank)
            .map(card => (
              <button key={card.id} type="button" className="ryx-linked-card" onClick={() => openProduct(card)}>
                <LinkedCard />
                {getProductTitle(card)}
                {card.number && <span className="ryx-linked-card__number">***{card.number.slice(-4)}</span>}
              </button>
            )),
          <PageLink key="attach" className="ryx-linked-card" to="/attachCard">
            <PlusIcon />
            <Text k="cards/attach/attachCard" />
          </PageLink>,
        ]}
      </ShortcutRow>
    </FolderToggle>
  )
}
