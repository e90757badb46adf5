import { Suspense, useEffect, useState } from 'react'
import { entityTypes } from '@/core/data/entityTypes'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { whenIdle } from '@/core/utils/timing/async'
import { routeRegistry } from '@/navigation/routeRegistry'
import type { PageLoader, PageProps, ShownRoute } from '@/navigation/types'
import { Loader } from '@/ui/loader/Loader'
import './lazyPage.css'

const pages = new WeakMap<PageLoader, ReturnType<typeof retryingLazy<PageProps>>>()

function pageOf(load: PageLoader) {
  const page = pages.get(load) ?? retryingLazy(load)
  pages.set(load, page)
  return page
}

/** Loads a page's code before the page is opened. Never fails. */
export const preparePage = async (load: PageLoader | undefined) => load && pageOf(load).prepare()

/** The pages of the phone's bottom buttons. */
const fadingPages: ReadonlySet<string> = new Set(['main', 'bankServicesListMobile', 'operations', 'paymentsListMobile'])

/** Customers often switch between these pages and open operations, so their code is loaded before the first tap. */
function fetchNeighbours() {
  for (const path of fadingPages) void preparePage(routeRegistry.routeConfigs[`/${path}`]?.component)
  void import('../windows/shellWindows')
    .then(({ shellWindows }) => shellWindows.get(entityTypes.OPERATION)?.page.prepare())
    .catch(() => undefined)
}

interface LazyPageProps {
  readonly load: PageLoader
  readonly route: ShownRoute
}

/** Loads the page's code when it is opened for the first time. */
export function LazyPage({ load, route }: LazyPageProps) {
  const [Page] = useState(() => pageOf(load)())
  const page = <Page {...route.cmpProps} route={route} />
  const isFading = fadingPages.has(route.path)
  useEffect(() => {
    if (isFading) void whenIdle(fetchNeighbours)
  }, [isFading])
  return (
    <Suspense fallback={<Loader themeLoader="hide" />}>
      {isFading ? <div className="ryx-fading-page">{page}</div> : page}
    </Suspense>
  )
}
