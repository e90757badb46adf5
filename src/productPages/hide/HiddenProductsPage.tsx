/*
 * Lets the customer type the name or number of a hidden product, pick it among the matches and
 * make it visible again. The typed text lives in a form, and the matches are worked out from the
 * store's lists at each render. Submitting hands the picked match to `restore`, which calls the
 * API, empties the form and shows the answer in a popup. The form stands inside `RequireData`,
 * which is given the four lists that the search reads.
 */
import { useSelector } from '@/core/store/hooks'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { useFormValues } from '@/forms/state/formValues'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { AppLoader } from '@/platform/loader/appLoader'
import { endOfNumber, getProductTitle } from '@/products/helpers/productTexts'
import { productVisibilityApi } from '@/products/visibility/productVisibilityApi'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { kindOf, type OwnProduct } from '../productKinds'
import { hiddenProductsSelector, isFoundBy, listsWithHidden } from './hiddenProducts'
import { tellVisibility } from './productVisibilityActions'

const form = declareForm<{ readonly productSearch: string; readonly productId: string }>('HiddenProductsPage', {
  keeps: 'visit',
})
// A change of the search text drops the chosen product, so an id picked among earlier matches
// can't be submitted with a new search.
form.handleChange('productSearch', () => ({ productId: '' }))

/** The last digits of a number. Until then the customer is still typing. */
const shortestSearch = 4

const isChosen = check({ handler: required, message: 'productVisibility/productValidation' })

async function restore(product: OwnProduct | undefined) {
  // The id is looked up among the current matches, so a choice that is no longer one of them ends
  // here with an error and without a request.
  if (!product) return tellVisibility(localizeText('productVisibility/error'))
  AppLoader.showPageLoader()
  // The answer's `text` is shown whatever the outcome, so the flag for success isn't read here.
  const { text } = await productVisibilityApi.showProduct(kindOf(product).word, product.id, product)
  form.reset()
  void AppLoader.hidePageLoader()
  tellVisibility(text)
}

function SearchForm() {
  const { productSearch } = useFormValues(form, ['productSearch'])
  // An empty search finds nothing, and a part of a name or number doesn't either. For a product
  // whose number ends in 4821, "4821" finds it and "482" does not.
  const found = useSelector(hiddenProductsSelector).filter(isFoundBy(productSearch))
  return (
    <BoundForm
      form={form}
      className="ryx-page"
      onSubmit={({ productId }) => restore(found.find(({ id }) => id === productId))}
    >
      <Page
        footer={
          <SubmitButton disabled={found.length === 0}>
            <Text k="productVisibility/restore" />
          </SubmitButton>
        }
      >
        <InputField
          name={form.fields.productSearch}
          labelText="productVisibility/hiddenProductInfo"
          placeholderText="productVisibility/hiddenProductInfoPrompt"
          tipText="productVisibility/hiddenProductHint"
          maxLength={1000}
          autoComplete="off"
        />
        {found.length === 0 && productSearch && productSearch.length >= shortestSearch && (
          <InfoText>
            <Text k="components/select/notFound" />
          </InfoText>
        )}
        {found.length > 0 && (
          <RadioGroup
            name={form.fields.productId}
            labelText="productVisibility/product"
            items={found.map(product => ({
              code: product.id,
              label: `${getProductTitle(product)} ${endOfNumber(product)}`,
            }))}
            validate={isChosen}
            required
          />
        )}
      </Page>
    </BoundForm>
  )
}

export const HiddenProductsPage = () => (
  <RequireData optional={listsWithHidden}>
    <SearchForm />
  </RequireData>
)
