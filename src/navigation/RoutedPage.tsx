import { createContext, type ReactNode, use, useMemo } from 'react'
import { useLocation } from '@/platform/routerAdapter'
import { matchesPattern, paramsOf } from './routeSelectors'

const ParamsContext = createContext<ReturnType<typeof paramsOf>>({})

/** What the address holds in the places that the page's path names with ":". */
export const useParams = () => use(ParamsContext)

interface RoutedPageProps {
  readonly pages: readonly { readonly path: string; readonly element: ReactNode }[]
  readonly otherwise?: ReactNode
}

/** Shows the first page whose path fits the address. */
export function RoutedPage({ pages, otherwise }: RoutedPageProps) {
  const { pathname } = useLocation()
  const page = pages.find(({ path }) => matchesPattern(path, pathname))
  const path = page?.path ?? ''
  const params = useMemo(() => paramsOf(path, pathname), [path, pathname])
  return page ? <ParamsContext value={params}>{page.element}</ParamsContext> : otherwise
}
