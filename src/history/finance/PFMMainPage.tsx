import { useEffect, useRef, useState } from 'react'
import { givenAddress } from '@/core/address'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { localizeText } from '@/i18n/translate'
import { getModuleName } from '@/navigation/financePage'
import { routeRegistry } from '@/navigation/routeRegistry'
import { routeSelectors } from '@/navigation/routeSelectors'
import { AppLoader } from '@/platform/loader/appLoader'
import { leftInternalMenuActions } from '@/platform/menus/leftInternalMenuSlice'
import { useLocation } from '@/platform/routerAdapter'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Page } from '@/ui/page/Page'
import { PageLink } from '@/ui/text/PageLink'
import { ModuleFrame } from './ModuleFrame'
import type { ModuleName } from './moduleNames'
import { cashOffMainModuleNavigate } from './pfmActions'
import { pageParams } from './pfmPages'
import { useModules } from './useModules'

/** Links to the pages of the section. On a phone they are shown only after the module has opened their menu. */
function SectionLinks({ path }: { readonly path: string }) {
  const routes = useSelector(routeSelectors.allRoutesSelector)
  const isAsked = useSelector(({ leftInternalMenu }) => leftInternalMenu.isOpen)
  const isNarrow = useIsNarrow()
  if (isNarrow && !isAsked) return null
  const pages = routes.filter(({ parent }) => parent?.path === 'pfm')
  return (
    <nav className="ryx-pfm-links" aria-label={localizeText('pfm/pageSubHeader')}>
      {pages.map(({ link }) => (
        <PageLink key={link} to={givenAddress(link)} aria-current={link === path ? 'page' : undefined}>
          {localizeText(routeRegistry.routeConfigs[link]?.title ?? 'pfm/header')}
        </PageLink>
      ))}
    </nav>
  )
}

/** The module is loaded once, with the first page that the customer opens, and then told to show the others. */
function MainModule({ name, path }: { readonly name: ModuleName; readonly path: string }) {
  const [first] = useState(path)
  const [moduleParams] = useState(() => ({ ...pageParams(first), width: 670, show_main_menu: false }))
  const slots = useModules([name], { moduleParams })
  const hasHandle = slots[0]?.data !== undefined
  const shown = useRef(first)
  useEffect(() => {
    // A module that is loaded again begins with its first page.
    if (!hasHandle) shown.current = first
    if (!hasHandle || shown.current === path) return
    shown.current = path
    cashOffMainModuleNavigate(path)
  }, [hasHandle, path, first])
  return <ModuleFrame slots={slots} />
}

/** Every page of the section "Личные финансы". */
export function PFMMainPage() {
  const path = useLocation().pathname.replace(/\/$/, '')
  const name = useSelector(getModuleName)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each address is a page of its own
  useEffect(() => {
    AppLoader.finishPageLoading()
    return () => leftInternalMenuActions.close()
  }, [path])
  return (
    <Page>
      <SectionLinks path={path} />
      <HeaderBlock className="ryx-pfm-page">
        <MainModule key={name} name={name} path={path} />
      </HeaderBlock>
    </Page>
  )
}
