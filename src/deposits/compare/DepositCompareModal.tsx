/*
 * Shows either the comparison or one offer's details in the same window, depending on modal.page.
 * The amount and the period for both come from modal.data through readChoice.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { readChoice } from './compareWindow'
import { DepositCompareList } from './DepositCompareList'
import { DepositOfferDetails } from './DepositOfferDetails'
import './depositCompare.css'

/** The window with the compared offers, or with the details of one. */
export function DepositCompareModal() {
  const data = useSelector(({ modal }) => modal.data)
  const isDetails = useSelector(({ modal }) => modal.page === 'depositOfferDetails')
  const isSigning = useSelector(({ confirmation }) => confirmation.visible)
  // The comparison is opened without an id, so nothing is found and nothing is needed. The details
  // are rendered only once their offer is found.
  const offer = useSelector(selectData(dataIds.DEPOSIT_TYPES)).find(({ id }) => id === data?.id)
  const isNarrow = useIsNarrow()
  // Stands after the hooks, which React needs in the same order on each render. While the
  // confirmation is visible, this window gives way to it.
  if (!data || isSigning) return null
  const choice = readChoice(data)
  return (
    <div className="ryx-deposit-compare">
      <ModalTitle>{isDetails ? offer?.name.name : <Text k="deposits/comparison" />}</ModalTitle>
      <RequireData types={[dataIds.DEPOSIT_TYPES]}>
        {isDetails ? offer && <DepositOfferDetails offer={offer} {...choice} /> : <DepositCompareList {...choice} />}
      </RequireData>
      {isNarrow && (
        <Button classModifiers="second" onClick={() => modalActions.closeModal()}>
          <Text k="deposits/backToCalc" />
        </Button>
      )}
    </div>
  )
}
