import { createContext, type ReactNode, use, useEffect, useMemo } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { type Location, routerHistory } from './routerHistory'

const selectLocation = (state: RootState) => state.routing.location

const LocationContext = createContext(routerHistory.location)

/** Around all pages. They take the location from the state tree, so that the two never differ. */
export const RouterAdapterComponent = ({ children }: { readonly children: ReactNode }) => (
  <LocationContext value={useSelector(selectLocation)}>{children}</LocationContext>
)

export const useLocation = (): Location => use(LocationContext)

export function useQuery(): URLSearchParams {
  const { search } = useLocation()
  return useMemo(() => new URLSearchParams(search), [search])
}

/** A page that only leads to another one. */
export function Navigate({ to }: { readonly to: string }) {
  useEffect(() => routerHistory.replace(to), [to])
  return null
}
