import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import { Loader } from '@/ui/loader/Loader'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { LazyView } from '../router/LazyView'
import { shellWindows } from './shellWindows'

/** The one window that any page can open: `modalActions.setData({ product: … })` names what it shows. */
export function ModalRegistry() {
  const product = useSelector(({ modal }: RootState) => modal.data?.product)
  const params = useSelector(({ modal }: RootState) => modal.params)
  const shown = shellWindows.get(product)
  return (
    <ModalWithFixedHeader classModifiers="full-layout" onRequestClose={shown?.onClose} {...params} toY={30}>
      {shown && <LazyView key={product} view={shown.page} address={product ?? ''} props={{}} fallback={<Loader />} />}
    </ModalWithFixedHeader>
  )
}
