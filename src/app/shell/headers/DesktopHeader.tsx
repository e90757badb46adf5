import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { useTranslator } from '@/i18n/localize'
import { LogoLoader } from '@/platform/loader/Logo'
import { Brand } from '@/ui/brand/Brand'
import { MainPageSearchBlock } from '../search/MainPageSearchBlock'
import { MainMenu } from './MainMenu'
import { UserManualLink } from './UserManualLink'
import './DesktopHeader.css'

/** The bar above every wide page. */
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
    </header>
  )
}
