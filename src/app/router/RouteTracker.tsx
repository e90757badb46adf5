import { useEffect, useRef } from 'react'
import { useLocation } from 'react-router'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { addRouterHistory } from '@/history/routerHistory'
import { transitionIndicators } from '@/platform/transitionIndicators'

declare module '@/core/data/configs' {
  interface Configs {
    readonly fraud?: { readonly analyticsEnabled?: boolean }
  }
}

/** Menus, in which a customer moves fast. */
const uncheckedPages = /\/pfm|\/payments|\/transfers|\/settings|\/service\/|\/main/

function judgeMove(pathname: string) {
  if (uncheckedPages.test(pathname) || !selectData(dataIds.CONFIGS)(getState()).fraud?.analyticsEnabled) return
  transitionIndicators.checkSameSpeed()
  transitionIndicators.checkTransitionSpeed()
  if (localStore.get('checkingTag03') === true) transitionIndicators.checkReferrer()
}

/** Writes down where the customer has been, and has his pace judged. */
export function RouteTracker() {
  const location = useLocation()
  const isStart = useRef(true)
  useEffect(() => {
    if (!isStart.current) judgeMove(location.pathname)
    isStart.current = false
    addRouterHistory(location)
  }, [location])
  return null
}
