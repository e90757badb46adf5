import { useSelector } from '@/core/store/hooks'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { LazyView } from '../router/LazyView'

const dialog = retryingLazy(() => import('./SigningDialog').then(module => module.SigningDialog))

/** The window in which documents are signed. Its code is loaded during the first request of a confirmation. */
export function ConfirmationWindow() {
  const isNeeded = useSelector(
    ({ app, confirmation }) => confirmation.visible || (confirmation.waitingOmni && app.userIsAuthorized === true),
  )
  return isNeeded && <LazyView view={dialog} address="confirmation" props={{}} />
}
