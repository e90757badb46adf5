import { Suspense, useState } from 'react'
import type { PageLoader, PageProps, ShownRoute } from '@/navigation/types'
import { Loader } from '@/ui/loader/Loader'
import { retryingLazy } from '../retryingLazy'
import './lazyPage.css'

const pages = new WeakMap<PageLoader, ReturnType<typeof retryingLazy<PageProps>>>()

function pageOf(load: PageLoader) {
  const page = pages.get(load) ?? retryingLazy(load)
  pages.set(load, page)
  return page()
}

/** The pages of the phone's bottom buttons. */
const fadingPages: ReadonlySet<string> = new Set(['main', 'bankServicesListMobile', 'operations', 'paymentsListMobile'])

interface LazyPageProps {
  readonly load: PageLoader
  readonly route: ShownRoute
}

/** Fetches the page's code when it is opened for the first time. */
export function LazyPage({ load, route }: LazyPageProps) {
  const [Page] = useState(() => pageOf(load))
  const page = <Page {...route.cmpProps} route={route} />
  return (
    <Suspense fallback={<Loader themeLoader="hide" />}>
      {fadingPages.has(route.path) ? <div className="ryx-fading-page">{page}</div> : page}
    </Suspense>
  )
}
