import { createRoot } from 'react-dom/client'
import { Provider } from 'react-redux'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { appStore, initStore } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { maxLength, required } from '@/forms/validation/validators'
import { loadAllTexts } from '@/i18n/dictionary'
import { maskTemplates } from '@/i18n/masks/templates'
import '@/ui/tokens.css'
import '@/ui/base.css'

const names = Array.from({ length: 36 }, (_, number) => `field${number}`)
const rules = [
  ...names.map(fieldId => ({
    fieldId,
    validations: [{ handler: required }, { handler: maxLength, max: 500 }],
  })),
  { fieldId: 'amount', validations: [{ handler: required }] },
]

initStore({ reducer: rootReducer, server: apiClient })
await loadAllTexts()
const page = document.getElementById('page')
if (page) {
  createRoot(page).render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('PaymentPage')} className="ryx-form" rules={rules}>
        <CurrencyAmountInput name={anyField('amount')} labelText="common/amount" rightIcon="RUB" required />
        <InputField name={anyField('phone')} labelText="phone/phone" mask={maskTemplates.phoneNumber} />
        <InputField
          name={anyField('account')}
          labelText="bankingDetails/accountNo"
          mask={maskTemplates.accountNumber}
        />
        <InputField name={anyField('inn')} labelText="user/currentPassword" digitsOnly />
        {names.map(name => (
          <InputField
            key={name}
            name={anyField(name)}
            labelText="payments/description"
            required
            tipText="common/optional"
          />
        ))}
      </BoundForm>
    </Provider>,
  )
}
