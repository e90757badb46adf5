import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { AccountIcon } from '@/icons/products/AccountIcon'
import { CardIcon } from '@/icons/products/CardIcon'
import { canOpenPage, routeSelectors } from '@/navigation/routeSelectors'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { MenuRows } from '@/ui/menu/MenuRows'
import { menuPagesOf } from '@/ui/menu/menuPages'
import { MenuIcon } from './ActionRows'

/** The bar at the foot of the screen leads to these. */
const pagesOfBar: ReadonlySet<string> = new Set(['main', 'payments', 'transfers', 'paymentSingleQr', 'settings'])

/** A phone's links to the lists of all products, and to the orders of cards. */
export function ProductPagesMenu() {
  const pages = menuPagesOf(useSelector(routeSelectors.mainMobileMenu)).filter(({ path }) => !pagesOfBar.has(path))
  const canOrder = useSelector(canOpenPage('/cardsActionsListMobile'))
  if (pages.length === 0 && !canOrder) return null
  return (
    <HeaderBlock header={<Text k="mobile/products" />}>
      <MenuRows
        entries={pages.map(page => ({ ...page, label: page.title, icon: <MenuIcon icon={AccountIcon} /> }))}
        additionalLinks={[
          {
            name: <Text k="app/orderCard" />,
            icon: <MenuIcon icon={CardIcon} />,
            href: '/cardsActionsListMobile',
          },
        ]}
      />
    </HeaderBlock>
  )
}
