/*
 * Offers requests for new products through a button that opens a sheet of links. The fixed list of
 * offers is narrowed to the pages in the customer's menu, so the menu decides what may be opened.
 * If nothing is left, the button goes too.
 */
import { useState } from 'react'
import type { Address } from '@/core/address'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import type { Drawing } from '@/icons/drawing'
import { AccountIcon } from '@/icons/products/AccountIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { DepositIcon } from '@/icons/products/DepositIcon'
import { NewCardIcon } from '@/icons/products/NewCardIcon'
import { PercentIcon } from '@/icons/products/PercentIcon'
import { rowTile } from '@/icons/tiles/tile'
import { ShortcutRow } from '@/payments/frequent/ShortcutRow'
import { getSize } from '@/platform/device/platform'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { PageLink } from '@/ui/text/PageLink'
import './NewProductOffers.css'

/**
 * The path does three jobs: it is matched against the menu, is the target of the link and is the
 * key of the row, so it must be unique among the offers.
 */
interface Offer {
  readonly path: Address
  readonly text: TextKey
  readonly picture: Drawing
}

/**
 * The order here is the order in the sheet. The tiles are made once at load, so each picture stays
 * the same component between renders.
 */
const offers: readonly Offer[] = [
  { path: '/depositRequest', text: 'deposit/open/custom', picture: rowTile(DepositIcon, 'green') },
  { path: '/openNewCreditRequest', text: 'credit/open/custom', picture: rowTile(PercentIcon, 'warm') },
  { path: '/requestCreditCard', text: 'creditCard/open/custom', picture: rowTile(CardsIcon, 'rose') },
  { path: '/requestCard', text: 'card/open/custom', picture: rowTile(NewCardIcon) },
  { path: '/accountRequest', text: 'accounts/open/custom', picture: rowTile(AccountIcon) },
]

/**
 * Sets how far down the sheet's top edge lies. On a screen 800 high toY is 800 - 350 = 450; on one
 * 300 high the difference is negative and is raised to 0, so the sheet doesn't start above the
 * screen.
 */
const sheetHeight = 350

/** Links to the requests for new products that the customer may open. */
export function NewProductOffers() {
  const [isVisible, setVisible] = useState(false)
  const routes = useSelector(({ menu }) => menu.routes)
  // The match is exact: an offer shows only if some menu route has the very same link. A path
  // changed here but not in the menu makes its offer disappear without an error.
  const open = offers.filter(offer => routes.some(({ link }) => link === offer.path))
  if (open.length === 0) return null
  return (
    <>
      <Button classModifiers="second" onClick={() => setVisible(true)}>
        <Text k="products/open/any" />
        <ChevronRightIcon />
      </Button>
      <ModalWithFixedHeader
        isOpen={isVisible}
        onRequestClose={() => setVisible(false)}
        toY={Math.max(getSize().height - sheetHeight, 0)}
      >
        <ModalTitle>
          <Text k="products/open/header" />
        </ModalTitle>
        <ShortcutRow>
          {open.map(({ path, text, picture: Picture }) => (
            <PageLink key={path} className="ryx-new-product" to={path}>
              <Picture />
              <Text k={text} />
            </PageLink>
          ))}
        </ShortcutRow>
      </ModalWithFixedHeader>
    </>
  )
}
