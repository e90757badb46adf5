import type { ComponentType } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'

export const isAllowApplicationFPS = (state: RootState): boolean =>
  Boolean(
    selectData(dataIds.CONFIGS)(state).fpsServiceApplication?.allowApplication &&
      selectData(dataIds.USER_SERVICES)(state).fpsTransfer,
  )

/** For what asks for the customer's consent to the Faster Payments System: it shows only where the bank takes one. */
export const withFpsApplicationAllowed = <Props extends object>(Component: ComponentType<Props>) =>
  function FpsApplicationAllowed(props: Props) {
    return useSelector(isAllowApplicationFPS) ? <Component {...props} /> : null
  }
