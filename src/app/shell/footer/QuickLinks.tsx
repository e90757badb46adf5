import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { CardIcon } from '@/icons/products/CardIcon'
import { PageLink } from '@/ui/text/PageLink'
import './QuickLinks.css'

const links = [
  { to: '/bankServicesListMobile', text: 'main/service', Icon: MoreIcon },
  { to: '/operations', text: 'common/history', Icon: HistoryIcon },
  { to: '/cardsActionsListMobile', text: 'app/orderCard', Icon: CardIcon },
] as const

/**
 * Links that the menu of wide pages doesn't have. A signed-in customer always sees them, since they lead to the mail,
 * the settings and the sign-out.
 */
export function QuickLinks() {
  const translate = useTranslator()
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized === true)
  if (!isSignedIn) return null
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
