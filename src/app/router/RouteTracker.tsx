import { useEffect, useRef } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { addRouterHistory } from '@/history/routerHistory'
import { modalActions } from '@/platform/modal/modalSlice'
import { useLocation } from '@/platform/routerAdapter'
import { routerHistory } from '@/platform/routerHistory'
import { transitionIndicators } from '@/platform/transitionIndicators'

declare module '@/core/data/configs' {
  interface Configs {
    readonly fraud?: { readonly analyticsEnabled?: boolean }
  }
}

/** Pages with menus, where a customer moves fast. The speed is not checked there. */
const uncheckedPages = /\/pfm|\/payments|\/transfers|\/settings|\/service\/|\/main/

function judgeMove(pathname: string) {
  if (uncheckedPages.test(pathname) || !selectData(dataIds.CONFIGS)(getState()).fraud?.analyticsEnabled) return
  transitionIndicators.checkSameSpeed()
  transitionIndicators.checkTransitionSpeed()
  if (localStore.get('checkingTag03') === true) transitionIndicators.checkReferrer()
}

/** Closes the window when the customer leaves its page by the browser's arrows, before the next page opens one. */
function useWindowOfPage() {
  const { pathname } = useLocation()
  const isStepOfBrowser = routerHistory.action === 'POP'
  const shown = useRef(pathname)
  useEffect(() => {
    if (shown.current !== pathname && isStepOfBrowser && getState().modal.isOpen) modalActions.closeModal()
    shown.current = pathname
  }, [pathname, isStepOfBrowser])
}

/** Records the visited pages, and checks how fast the customer moves between them. */
export function RouteTracker() {
  const location = useLocation()
  const isStart = useRef(true)
  useWindowOfPage()
  useEffect(() => {
    if (!isStart.current) judgeMove(location.pathname)
    isStart.current = false
    addRouterHistory(location)
  }, [location])
  return null
}
