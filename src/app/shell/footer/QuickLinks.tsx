import { Text, useTranslator } from '@/i18n/localize'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { CardIcon } from '@/icons/products/CardIcon'
import './QuickLinks.css'

const links = [
  { href: '#/bankServicesListMobile', text: 'mobile/card-actions/settings', Icon: MoreIcon },
  { href: '#/operations', text: 'common/history', Icon: HistoryIcon },
  { href: '#/cardsActionsListMobile', text: 'app/orderCard', Icon: CardIcon },
] as const

/**
 * What the menu of wide pages doesn't hold. It stays in the corner of a window that has room beside the page, and
 * under the page in others, so that it never covers anything.
 */
export function QuickLinks() {
  const translate = useTranslator()
  return (
    <nav className="ryx-quick-links" aria-label={translate('app/quickLinks')}>
      {links.map(({ href, text, Icon }) => (
        <a key={href} href={href}>
          <Icon />
          <Text k={text} />
        </a>
      ))}
    </nav>
  )
}
