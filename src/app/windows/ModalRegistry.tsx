import { Suspense } from 'react'
import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import { Loader } from '@/ui/loader/Loader'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { ErrorBoundary } from '../router/ErrorBoundary'
import { shellWindows } from './shellWindows'

/** The one window that any page can open: `modalActions.setData({ product: … })` names what it shows. */
export function ModalRegistry() {
  const product = useSelector(({ modal }: RootState) => modal.data?.product)
  const params = useSelector(({ modal }: RootState) => modal.params)
  const shown = shellWindows.get(product)
  const Page = shown?.page()
  return (
    <ModalWithFixedHeader classModifiers="full-layout" onRequestClose={shown?.onClose} {...params} toY={30}>
      {Page && (
        <ErrorBoundary address={product ?? ''}>
          <Suspense fallback={<Loader />}>
            <Page />
          </Suspense>
        </ErrorBoundary>
      )}
    </ModalWithFixedHeader>
  )
}
