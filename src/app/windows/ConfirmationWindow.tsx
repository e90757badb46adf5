import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import { retryingLazy } from '../retryingLazy'
import { LazyView } from '../router/LazyView'

const dialog = retryingLazy(() =>
  import('@/confirmation/dialog/ConfirmationDialog').then(module => module.ConfirmationDialog),
)

/** The window in which documents are signed. It is fetched while the first request of a confirmation is on its way. */
export function ConfirmationWindow() {
  const isNeeded = useSelector(({ confirmation }: RootState) => confirmation.visible || confirmation.waitingOmni)
  return isNeeded && <LazyView view={dialog} address="confirmation" props={{}} />
}
