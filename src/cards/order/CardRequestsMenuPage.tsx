import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { AccountIcon } from '@/icons/products/AccountIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { routeSelectors } from '@/navigation/routeSelectors'
import { MenuIcon } from '@/productPages/menu/ActionRows'
import { MenuGroupBlock } from '@/ui/menu/MenuGroupBlock'
import { type MenuPage, menuPagesOf } from '@/ui/menu/menuPages'
import { Page } from '@/ui/page/Page'

const isRequest = ({ link }: MenuPage) => /^\/(request|attach)/.test(link)

/** Links to order or attach a card, and to the pages of the other products. */
export function CardRequestsMenuPage() {
  const isNarrow = useIsNarrow()
  const routes = useSelector(routeSelectors.allRoutesSelector)
  const pages = menuPagesOf(useSelector(routeSelectors.leftMenu))
  // A phone shows one kind of product in a carousel, except for the cards: only their list leads to all operations.
  const productPages = routes
    .filter(({ link, menuLink }) => menuLink && link === `${menuLink}Mobile`)
    .map(({ link, menuLink = link, headerConfig, ...page }) => ({
      ...page,
      link: isNarrow && menuLink !== '/cards' ? link : menuLink,
      subMenuTitle: headerConfig?.middleComponent?.props?.title,
    }))
  return (
    <Page>
      <MenuGroupBlock
        item={{ id: 'main', title: <Text k="cards/menu/requests" /> }}
        getGroupLinks={() => pages.filter(isRequest).map(page => ({ ...page, icon: <MenuIcon icon={CardsIcon} /> }))}
      />
      <MenuGroupBlock
        item={{ id: 'other', title: <Text k="cards/menu/other" /> }}
        getGroupLinks={() => productPages.map(page => ({ ...page, icon: <MenuIcon icon={AccountIcon} /> }))}
      />
    </Page>
  )
}
