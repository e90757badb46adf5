/*
 * Renders the next step for the agreement of a credit request, depending on how far the request
 * has come. A processed request links to the operation that signed it; an earlier one may get a
 * button that stores the contract data and moves to the signing page. Requests of other types
 * render nothing.
 */
import { entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { DocType } from '@/documents/documentTypes'
import { Text } from '@/i18n/localize'
import { canOpenPage } from '@/navigation/routeSelectors'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { operationActions } from '../operationActions'
import type { ShownRequest } from '../state/historySlice'
import { contractDataActions } from './contractDataSlice'

/** A link from a credit request to the page that signs its agreement, or to the signed agreement. */
export function ContractLinks({ id, request }: { readonly id: string; readonly request: ShownRequest }) {
  // Called before the early return, because hooks must run in the same order on every render.
  const canSign = useSelector(canOpenPage('/openNewCreditRequest'))
  const { docType, clientState, actions, contractConfirmApplication: signedBy } = request
  if (docType !== DocType.creditOpenType) return null

  if (clientState === 'processed') {
    const open = () =>
      operationActions.openOperationModalDetails({ id: signedBy, entityType: entityTypes.SERVICE_OPERATION })
    // Without the id of the signing operation there is nothing to open, so no link appears.
    return (
      signedBy && (
        <StyledLink onClick={open}>
          <Text k="credits/open/loanAgreement" />
        </StyledLink>
      )
    )
  }

  // The contract data is stored before navigating, so it is already there when the signing page
  // opens. The window is closed first, as it would otherwise belong to a page being left.
  const sign = () => {
    const { contractNumber, contractAdditional, bankAttachInfo } = request
    contractDataActions.setContractData({ id, docType, contractNumber, contractAdditional, bankAttachInfo })
    modalActions.closeModal()
    navigation.move('/openNewCreditRequest?loanAgreement=1')
  }
  // Two conditions must hold: the customer can open the signing page, and the request itself
  // permits confirming the contract.
  return (
    canSign &&
    actions?.canConfirmCreditContract && (
      <Button onClick={sign}>
        <Text k="credits/open/signContract" />
      </Button>
    )
  )
}
