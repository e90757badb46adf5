import { makeBanks } from '@stand/products/banks'
import { createRoot } from 'react-dom/client'
import { Provider } from 'react-redux'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { appStore, initStore } from '@/core/store/store'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { loadAllTexts } from '@/i18n/dictionary'
import { pickerActions } from '@/ui/picker/pickerSlice'
import '@/ui/tokens.css'
import '@/ui/base.css'

initStore({ reducer: rootReducer, server: apiClient })
await loadAllTexts()
pickerActions.open('bank')
const page = document.getElementById('page')
if (page) {
  createRoot(page).render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('PaymentPage')} className="ryx-form">
        <ProductPicker
          name={anyField('bank')}
          pickerId="bank"
          labelText="payments/fps/sourceBank"
          items={makeBanks()}
          itemsMap={{ title: 'name', description: 'bic' }}
        />
      </BoundForm>
    </Provider>,
  )
}
