import type { ComponentType } from 'react'
import { useSelector } from '@/core/store/hooks'
import { isAllowApplicationFPS } from './fpsAgreement'

/** For what asks for the customer's consent to the Faster Payments System: it shows only where the bank takes one. */
export const withFpsApplicationAllowed = <Props extends object>(Component: ComponentType<Props>) =>
  function FpsApplicationAllowed(props: Props) {
    return useSelector(isAllowApplicationFPS) ? <Component {...props} /> : null
  }
