import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { Text, useTranslator } from '@/i18n/localize'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { CardIcon } from '@/icons/products/CardIcon'
import { LogoLoader } from '@/platform/loader/Logo'
import { Brand } from '@/ui/brand/Brand'
import { MainPageSearchBlock } from '../search/MainPageSearchBlock'
import { MainMenu } from './MainMenu'
import { UserManualLink } from './UserManualLink'
import './DesktopHeader.css'

const quickLinks = [
  { href: '#/bankServicesListMobile', text: 'mobile/card-actions/settings', Icon: MoreIcon },
  { href: '#/operations', text: 'common/history', Icon: HistoryIcon },
  { href: '#/cardsActionsListMobile', text: 'app/orderCard', Icon: CardIcon },
] as const

/** The bar above every wide page, and links to what its menu doesn't hold. */
export function DesktopHeader() {
  const translate = useTranslator()
  const isSignedIn = useSelector(({ app }: RootState) => app.userIsAuthorized)
  const hasLogotype = useSelector((state: RootState) => selectData(dataIds.CONFIGS)(state).logotypeInfo !== undefined)
  return (
    <header className="ryx-header">
      <div className="ryx-header__inner">
        <a className="ryx-header__logo" href={isSignedIn ? '#/main' : '#/'} aria-label={translate('common/main')}>
          {hasLogotype ? <LogoLoader /> : <Brand />}
        </a>
        <MainMenu />
        <MainPageSearchBlock />
        <UserManualLink />
      </div>
      <nav className="ryx-quick-links" aria-label={translate('app/quickLinks')}>
        {quickLinks.map(({ href, text, Icon }) => (
          <a key={href} href={href}>
            <Icon />
            <Text k={text} />
          </a>
        ))}
      </nav>
    </header>
  )
}
