import { Text, useTranslator } from '@/i18n/localize'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { CardIcon } from '@/icons/products/CardIcon'
import { PageLink } from '@/ui/text/PageLink'
import './QuickLinks.css'

const links = [
  { to: '/bankServicesListMobile', text: 'mobile/card-actions/settings', Icon: MoreIcon },
  { to: '/operations', text: 'common/history', Icon: HistoryIcon },
  { to: '/cardsActionsListMobile', text: 'app/orderCard', Icon: CardIcon },
] as const

/**
 * Links that the menu of wide pages doesn't have. They are always visible, since they lead to the mail, the settings
 * and the sign-out.
 */
export function QuickLinks() {
  const translate = useTranslator()
  return (
    <nav className="ryx-quick-links" aria-label={translate('app/quickLinks')}>
      {links.map(({ to, text, Icon }) => (
        <PageLink key={to} to={to}>
          <Icon />
          <Text k={text} />
        </PageLink>
      ))}
    </nav>
  )
}
