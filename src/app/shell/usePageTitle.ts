import { useEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { useTranslator } from '@/i18n/localize'
import { routeRegistry } from '@/navigation/routeRegistry'
import type { MenuRoute } from '@/navigation/types'

const client = 'Тарвикбанк'

/** Names the page in the browser's tab and in the list behind its Back button, as its heading does. */
export function usePageTitle(route: MenuRoute | undefined) {
  const translate = useTranslator()
  const ownTitle = useSelector(({ header }) => header.params?.title)
  const { middleComponent, lowComponent } = route?.headerConfig ?? {}
  const key =
    middleComponent?.props?.title ??
    lowComponent?.props?.title ??
    (route && !route.isLogin ? routeRegistry.routeConfigs[route.link]?.title : undefined)
  const title = ownTitle ?? (key && translate(key).replace(/\s+/g, ' '))
  useEffect(() => {
    // A heading may end in the mark of a footnote.
    document.title = title ? `${title.replace(/\*$/, '')} — ${client}` : client
  }, [title])
}
