/*
 * Draws the shared window and looks up its content in `shellWindows` by the product in the modal's
 * state. With no product or an unknown one, the frame stays empty. The key mounts a new view for
 * each product, and `params` can override the props before it, but not `toY`.
 */
import { useSelector } from '@/core/store/hooks'
import { Loader } from '@/ui/loader/Loader'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { LazyView } from '../router/LazyView'
import { shellWindows } from './shellWindows'

/** The window that all pages share. `modalActions.setData({ product: … })` decides what it shows. */
export function ModalRegistry() {
  const product = useSelector(({ modal }) => modal.data?.product)
  const params = useSelector(({ modal }) => modal.params)
  const shown = product && shellWindows.get(product)
  return (
    <ModalWithFixedHeader classModifiers="full-layout" onRequestClose={shown?.onClose} {...params} toY={30}>
      {shown && <LazyView key={product} view={shown.page} address={product ?? ''} props={{}} fallback={<Loader />} />}
    </ModalWithFixedHeader>
  )
}
