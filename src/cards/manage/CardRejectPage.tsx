/*
 * Lets the customer refuse the renewal of a card and say why. The form from `renewalRefusal` has
 * one field for a listed reason and one for the customer's own text, and `ReasonFields` is given
 * the names of both. The current choice is read back from the form's stored values and passed down
 * as `chosen`.
 */
import { dataIds } from '@/core/data/dataIds'
import { RequireData } from '@/ui/data/RequireData'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { CardProps } from '../cardProps'
import { CardOperationForm, useOperationValues } from '../operation/CardOperationForm'
import { ManageBlock } from '../operation/ManageBlock'
import { ReasonFields } from '../operation/ReasonFields'
import { renewalRefusal } from './operations'

export function CardRejectPage({ product }: CardProps) {
  const operation = renewalRefusal(product.id)
  const { fields } = operation.kind.form
  // Reads the values of the same operation that the form below is bound to; with another card id
  // the two could part.
  const { cardServicingTypeId } = useOperationValues(operation)
  return (
    <ManageBlock header="cards/reject">
      <RequireData types={[dataIds.CARD_SERVICE_TYPES]}>
        <CardOperationForm operation={operation} submitText="cards/rejectButton">
          <ReasonFields
            name={fields.cardServicingTypeId}
            ownName={fields.customReason}
            ownLength={250}
            chosen={cardServicingTypeId}
            docType="REFUSALEXTENSION"
            pickerId={PICKER_NAME.CARD_REJECT}
            labelText="cards/rejectCardServiceType"
            pickText="cards/rejectCardServiceTypePrompt"
            missingText="cards/selectRejectReason"
            withDescriptions={false}
          />
        </CardOperationForm>
      </RequireData>
    </ManageBlock>
  )
}
