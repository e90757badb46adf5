/*
 * Lets the customer choose a receiving product and hands the submitted form to
 * setReceivingAccount. RequireData wraps the whole form and is given the product data as optional.
 * The product list comes from a selector of its own, and the shared product field gets this page's
 * texts and check in place of its defaults.
 */
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { fpsAccountSelectors, productData } from '@/products/fpsProductSelectors'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { FpsProductField } from '../FpsProductField'
import { fpsAccountActions } from './fpsAccountActions'

const form = declareForm<{ readonly productId: string }>('fpsAccountFA01Form')
/**
 * Replaces the shared field's own check, so an empty choice is reported with this page's message.
 */
const checkProduct = check(mandatoryHelper('fa01/error/title'))

/** Chooses the product that receives transfers, whatever number they are sent to. */
export function FpsAccountFA01Page() {
  // Read outside RequireData, so the selector also runs while the data is still being loaded.
  const products = useSelector(fpsAccountSelectors.receivingProducts)
  return (
    <RequireData optional={productData}>
      <BoundForm
        form={form}
        id="fpsAccountFA01FormRequest"
        className="ryx-page"
        onSubmit={fpsAccountActions.setReceivingAccount}
      >
        <Page
          footer={
            <SubmitButton>
              <Text k="fps/setAccount" />
            </SubmitButton>
          }
        >
          <SbpLogo />
          <FpsProductField
            name={form.fields.productId}
            labelText="user/bankServices/servicePickerLabel"
            pickText="user/bankServices/servicePickerPickText"
            emptyText="user/bankServices/servicePickerEmptyText"
            items={products}
            validate={checkProduct}
          />
        </Page>
      </BoundForm>
    </RequireData>
  )
}
