import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { AccountIcon } from '@/icons/products/AccountIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { routeSelectors } from '@/navigation/routeSelectors'
import { MenuIcon } from '@/productPages/menu/ActionRows'
import { MenuGroupBlock } from '@/ui/menu/MenuGroupBlock'
import { type MenuPage, menuPagesOf } from '@/ui/menu/menuPages'
import { Page } from '@/ui/page/Page'

const isRequest = ({ link }: MenuPage) => /^\/(request|attach)/.test(link)

/** The phone's pages of products share one title in the route table: their headers tell them apart. */
const titled = (page: MenuPage): MenuPage =>
  page.link.endsWith('Mobile') ? { ...page, subMenuTitle: page.headerConfig?.middleComponent?.props?.title } : page

/** What can be ordered or attached, and the other pages of the cards' section. */
export function CardRequestsMenuPage() {
  const pages = menuPagesOf(useSelector(routeSelectors.leftMenu))
  return (
    <Page>
      <MenuGroupBlock
        item={{ id: 'main', title: <Text k="cards/menu/requests" /> }}
        getGroupLinks={() => pages.filter(isRequest).map(page => ({ ...page, icon: <MenuIcon icon={CardsIcon} /> }))}
      />
      <MenuGroupBlock
        item={{ id: 'other', title: <Text k="cards/menu/other" /> }}
        getGroupLinks={() =>
          pages
            .filter(page => !isRequest(page))
            .map(page => ({ ...titled(page), icon: <MenuIcon icon={AccountIcon} /> }))
        }
      />
    </Page>
  )
}
