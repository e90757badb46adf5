/*
 * Binds a card to another of the customer's accounts. The page narrows the offered accounts to
 * those that suit the card and shows them in a picker. The choice is stored as `newAccountId` in
 * the form described by `accountChange`, from which `CardOperationForm` takes the data for the
 * fee, the offer and the sending.
 */
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { isStopped } from '@/products/helpers/productStatus'
import { offeredProducts } from '@/products/offeredProducts'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { RequireData } from '@/ui/data/RequireData'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { CardProps } from '../cardProps'
import { CardOperationForm } from '../operation/CardOperationForm'
import { ManageBlock } from '../operation/ManageBlock'
import { accountChange } from './operations'

const isChosen = check({ handler: required, message: 'errors/mandatoryField' })

export function CardChangeAccountPage({ product }: CardProps) {
  const operation = accountChange(product.id)
  // For a USD card on account 1, with accounts 1 and 2 in USD and 3 in EUR, only 2 remains,
  // provided it is not stopped. This runs outside `RequireData`, so the selector has to give an
  // array even before the accounts are loaded.
  const accounts = useSelector(offeredProducts.accounts).filter(
    ({ number, currencyIsoCode, status }) =>
      number !== product.paymentRequisites?.account &&
      currencyIsoCode === product.currencyIsoCode &&
      !isStopped({ status }),
  )
  return (
    <ManageBlock header="cards/changeCardAccountHeader" back="manage/restrictions">
      <RequireData types={[dataIds.ACCOUNTS]}>
        <CardOperationForm operation={operation}>
          <ProductPicker
            name={operation.kind.form.fields.newAccountId}
            pickerId={PICKER_NAME.CARD_CHANGES_ACCOUNT}
            labelText="cards/bindCardToAccount"
            pickText="cards/selectAccount"
            emptyText="cards/noAccounts"
            items={accounts}
            itemsMap={productItemsMap}
            validate={isChosen}
            withStatus
            required
          />
        </CardOperationForm>
      </RequireData>
    </ManageBlock>
  )
}
