import type { ComponentType } from 'react'
import { useSelector } from '@/core/store/hooks'
import { isAllowApplicationFPS } from './fpsAgreement'

/** Shows the component only if the customer may apply to join the Faster Payments System. */
export const withFpsApplicationAllowed = <Props extends object>(Component: ComponentType<Props>) =>
  function FpsApplicationAllowed(props: Props) {
    return useSelector(isAllowApplicationFPS) ? <Component {...props} /> : null
  }
