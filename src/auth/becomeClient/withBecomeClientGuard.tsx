/*
 * Wraps a product's page so that a guard can appear beside it. The page itself is rendered in any
 * case, and the guard's module is imported on demand, so customers to whom it does not apply need
 * not load it.
 */
import type { ComponentType } from 'react'
import { isBecomeClientMode } from '@/core/session/becomeClientMode'
import { useSelector } from '@/core/store/hooks'
import { useLazy } from '@/core/utils/useLazy'
import { identificationConfig } from '../enrolment/enrolmentConfigs'

export const becomeClientServices = {
  OpenAccount: 'openAccountService',
  OpenDeposit: 'openDepositService',
  OpenCard: 'openMainCardService',
  OpenCredit: 'openCreditService',
} as const

const loadGuard = () => import('./BecomeClientGuard').then(module => module.BecomeClientGuard)

/** Puts the guard over a product's page if the bank offers that service only to identified clients. */
export const withBecomeClientGuard =
  (service: string) =>
  <Props extends object>(Page: ComponentType<Props>) =>
    function GuardedPage(props: Props) {
      // Both conditions must hold. If the configuration has no list of services, the comparison
      // with true gives false and the page stays unguarded.
      const applies = useSelector(
        state =>
          isBecomeClientMode(state) &&
          identificationConfig(state).services?.requireRemoteIdentification?.includes(service) === true,
      )
      const Guard = useLazy(loadGuard, applies)
      return (
        <>
          <Page {...props} />
          {Guard && <Guard />}
        </>
      )
    }
