/*
 * Builds the order form for a certificate in two settings: a page where the customer first picks a
 * product, and a block for a product that is already given. Both put the same fields and button
 * into `InquiryForm`, which binds them to the one shared `inquiriesForm`, and both stand inside
 * `WithData`. On submit the form's values go to `requestInquiry` together with the id of the
 * `product` prop.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { ownEmailSelector } from '@/forms/fields/EmailField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import type { ProductRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { lacksAddress } from '../delivery/deliveryOrder'
import { deliveryData } from '../delivery/deliverySelectors'
import { InquiryFields } from './InquiryFields'
import { inquiriesDeliveryTypes, inquiriesProducts } from './inquirySelectors'
import { inquiriesForm } from './inquirySlice'
import { requestInquiry } from './requestInquiry'

const { CARDS, ACCOUNTS, DEPOSITS, CREDITS, INQUIRY_TYPES } = dataIds

interface InquiryFormProps {
  /**
   * Undefined while no offered product is picked on the page. Submitting then sends nothing.
   */
  readonly product: ProductRecord | undefined
  readonly className: string
  /**
   * Passed on to `requestInquiry`, which also takes its presence as the sign to stay on the page.
   */
  readonly onEnd?: () => void
  readonly children: ReactNode
}

/**
 * The rest named `form` holds only `className` and `children`. The real form is set after the
 * spread, so the rest can't replace it.
 */
const InquiryForm = ({ product, onEnd, ...form }: InquiryFormProps) => (
  <BoundForm
    {...form}
    form={inquiriesForm}
    initialValues={{ selectedEmail: useSelector(ownEmailSelector) }}
    onSubmit={values => product && requestInquiry(product.id, values, onEnd)}
  />
)

function OrderButton() {
  // Reads the form's values from the store's state, so the button follows a change of the delivery
  // or the address without getting props from the fields.
  const isBlocked = useSelector(state =>
    lacksAddress(state, inquiriesDeliveryTypes(state), inquiriesForm.values(state)),
  )
  // The button shows as busy while the fee is being fetched, because `inquiryBody` takes the fee
  // from the store when the order is built.
  const awaitsFee = useSelector(({ inquiries }) => inquiries.commissionStatus === fetchStatuses.FETCHING)
  return (
    <SubmitButton disabled={isBlocked} isBusy={awaitsFee}>
      <Text k="inquiries/request" />
    </SubmitButton>
  )
}

const WithData = ({ children }: { readonly children: ReactNode }) => (
  <RequireData types={[INQUIRY_TYPES]} optional={[CARDS, ACCOUNTS, DEPOSITS, CREDITS, ...deliveryData]}>
    {children}
  </RequireData>
)

function AnyProduct() {
  const products = useSelector(inquiriesProducts)
  // Looked up among the products on offer, so a stored id that is no longer offered gives
  // undefined, and the fields below the picker disappear.
  const product = useSelector(state => products.find(({ id }) => id === inquiriesForm.values(state).selectedProduct))
  return (
    <InquiryForm product={product} className="ryx-page">
      <Page footer={<OrderButton />}>
        <ProductPicker
          name={inquiriesForm.fields.selectedProduct}
          pickerId={PICKER_NAME.INQUIRIES_PRODUCTS}
          labelText="inquiries/product"
          pickText="inquiries/product/choose"
          emptyText="inquiries/product/notAvailable"
          items={products}
          itemsMap={productItemsMap}
          validate={check(mandatoryHelper('inquiries/error/selectedProduct'))}
          required
        />
        {product && <InquiryFields product={product} />}
      </Page>
    </InquiryForm>
  )
}

/** The page for ordering a certificate about one of the customer's products. */
export const InquiriesPage = () => (
  <WithData>
    <AnyProduct />
  </WithData>
)

/**
 * Given as `onEnd`, so the window goes back to the details after a cancelled signing as well as
 * after a result.
 */
const showDetails = () => modalActions.setPage('details')

/** The order of a certificate in a product's window. It is always for that product, whatever the form has stored. */
export const ProductInquiries = ({ product }: { readonly product: ProductRecord }) => (
  <HeaderBlock header={<Text k="inquiries/page/title" />}>
    <WithData>
      <InquiryForm product={product} className="ryx-form" onEnd={showDetails}>
        <InquiryFields product={product} />
        <OrderButton />
      </InquiryForm>
    </WithData>
  </HeaderBlock>
)
