import { useEffectEvent, useLayoutEffect } from 'react'
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { ModuleName } from './moduleNames'
import { holdModule, type ModuleRequest } from './pfmActions'
import type { ModuleSlot } from './pfmSlice'

/** Whether modules are shown outside their own section, which is only on wide pages. */
export const useHasFinanceBlocks = (): boolean =>
  useSelector(
    state =>
      state.app.userIsAuthorized === true &&
      !state.app.mobile &&
      selectData(dataIds.USER_SERVICES)(state).cashOff === true,
  )

/** Keeps the modules loaded while the component is mounted. Changed parameters load them anew. */
export function useModules(
  names: readonly ModuleName[],
  request: Omit<ModuleRequest, 'moduleName'> = {},
): readonly ModuleSlot[] {
  const hold = useEffectEvent(() => names.map(moduleName => holdModule({ ...request, moduleName })))
  const asked = JSON.stringify([names, request.moduleParams])
  // In a layout effect, since otherwise another product's module would flash.
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is asked for counts, not the objects that hold it
  useLayoutEffect(() => {
    const releases = hold()
    return () => {
      for (const release of releases) release()
    }
  }, [asked])
  return useSelector(({ PFM }) => names.map(name => PFM.modules[name]), shallowEqual)
}
