/*
 * Draws the bar of wide pages: a logo link, the main menu, the search and the manual link. Only
 * the logo depends on state read here, namely whether the customer is signed in and whether the
 * loaded configuration has a logotype.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { useTranslator } from '@/i18n/localize'
import { LogoLoader } from '@/platform/loader/Logo'
import { Brand } from '@/ui/brand/Brand'
import { PageLink } from '@/ui/text/PageLink'
import { MainPageSearchBlock } from '../search/MainPageSearchBlock'
import { MainMenu } from './MainMenu'
import { UserManualLink } from './UserManualLink'
import './DesktopHeader.css'

/** The bar above every wide page. */
export function DesktopHeader() {
  const translate = useTranslator()
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized)
  // The selector returns a boolean, so a new CONFIGS object redraws the bar only when the presence
  // of a logotype changes.
  const hasLogotype = useSelector(state => selectData(dataIds.CONFIGS)(state).logotypeInfo !== undefined)
  return (
    <header className="ryx-header">
      <div className="ryx-header__inner">
        <PageLink className="ryx-header__logo" to={isSignedIn ? '/main' : '/'}>
          {hasLogotype ? <LogoLoader /> : <Brand />}
          <span className="ryx-unseen">{translate('common/main')}</span>
        </PageLink>
        <MainMenu />
        <MainPageSearchBlock />
        <UserManualLink />
      </div>
    </header>
  )
}
