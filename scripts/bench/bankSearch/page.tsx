/*
 * Draws the bank picker alone in a form, with the long list of banks, for measuring its search.
 */
import { makeBanks } from '@sandbox/products/banks'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { pickerActions } from '@/ui/picker/pickerSlice'
import { drawPage, prepareClient } from '../measuredPage'
import '@/ui/tokens.css'
import '@/ui/base.css'

await prepareClient()
// Opened before the first drawing, so the search field is there at once. The id must equal
// `pickerId` below.
pickerActions.open('bank')
drawPage(
  <BoundForm form={declareForm('PaymentPage')} className="ryx-form">
    <ProductPicker
      name={anyField('bank')}
      pickerId="bank"
      labelText="payments/fps/sourceBank"
      items={makeBanks()}
      itemsMap={{ title: 'name', description: 'bic' }}
    />
  </BoundForm>,
)
