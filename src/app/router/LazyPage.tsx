import { Suspense, useEffect, useState } from 'react'
import { entityTypes } from '@/core/data/entityTypes'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { whenIdle } from '@/core/utils/timing/async'
import { withAllTexts } from '@/i18n/dictionary'
import { routeRegistry } from '@/navigation/routeRegistry'
import { type PageLoader, type PageProps, pageLayoutKinds, type ShownRoute } from '@/navigation/types'
import { DataSkeleton } from '@/ui/status/DataSkeleton'
import { signInRoute } from '../routes/signIn'
import './lazyPage.css'

const pages = new WeakMap<PageLoader, ReturnType<typeof retryingLazy<PageProps>>>()

/** The sign-in page's own texts have come with it. */
function pageOf(load: PageLoader) {
  const page = pages.get(load) ?? retryingLazy(load === signInRoute.component ? load : withAllTexts(load))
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

/** Forms whose route has no style class for them. */
const formPaths = /request|attach|calc|close|change/i

/** In the shape of the page that comes. It is seen only if the code takes a while. */
const ComingPage = ({ route: { path, pageClass } }: { readonly route: ShownRoute }) => (
  <div className="ryx-coming-page">
    <DataSkeleton kind={pageClass === pageLayoutKinds.PAYMENTS || formPaths.test(path) ? 'form' : 'operations'} />
  </div>
)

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
    <Suspense fallback={<ComingPage route={route} />}>
      {isFading ? <div className="ryx-fading-page">{page}</div> : page}
    </Suspense>
  )
}
