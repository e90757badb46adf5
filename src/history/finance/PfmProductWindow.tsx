import { useEffect } from 'react'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { PfmProductModules } from './PfmProductModules'

const modules = ['account-details', 'transactions-history', 'reports-account-category', 'goal-for-account'] as const
const creditModules = modules.filter(name => name !== 'reports-account-category')

/** A product that only the finance service knows, such as one in another bank. */
export function PfmProductWindow() {
  const data = useSelector(({ modal }) => modal.data)
  const isNarrow = useIsNarrow()
  useEffect(() => {
    // Narrow pages have no such modules, so the window would be empty.
    if (isNarrow) modalActions.closeModal()
  }, [isNarrow])
  return (
    <div className="ryx-pfm-window">
      <ModalTitle>
        <Text k="pfm/productDetailsHeader" />
      </ModalTitle>
      {typeof data?.id === 'string' && (
        <PfmProductModules
          isProductPFM
          productId={data.id}
          moduleNames={data.productType === 'credits' ? creditModules : modules}
        />
      )}
    </div>
  )
}
