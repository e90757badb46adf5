/*
 * Shows the fields of a certificate order for one product: the type, the delivery, the product
 * that pays the fee, and a comment. The type comes first, and the rest appears only when the
 * stored type is among those offered for the product. A chosen type also makes `inquiryFeeAsker`
 * ask for the fee, which arrives in the `inquiries` slice, and a fee above zero brings up
 * `FeePayer`. The form and that slice are shared state, so the code that sends the order needs no
 * props from here.
 */
import { useEffect } from 'react'
import { shallowEqual } from 'react-redux'
import { useQuestion } from '@/core/api/useQuestion'
import { useSelector } from '@/core/store/hooks'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { OwnEmailField, ownEmailSelector } from '@/forms/fields/EmailField'
import { TextAreaFormField } from '@/forms/fields/TextAreaFormField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { check } from '@/forms/validation/check'
import { email, mandatoryHelper } from '@/forms/validation/validators'
import { unifiedFormat } from '@/i18n/masks/letters'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import type { ProductRecord } from '@/products/productRecords'
import { Tips } from '@/ui/blocks/Tips'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { DeliveryFields } from '../delivery/DeliveryFields'
import { chosenDelivery } from '../delivery/deliveryOrder'
import {
  inquiriesCommissionProducts,
  inquiriesDeliveryTypes,
  inquiriesNames,
  isCommissionProductRequired,
} from './inquirySelectors'
import { inquiriesForm } from './inquirySlice'
import { inquiryFeeAsker, isCharged } from './requestInquiry'

const { fields } = inquiriesForm
/**
 * Lets the picker take an item's title from the `name` of the type. It stands outside the
 * component, so the object stays the same between renders.
 */
const byName = { title: 'name' } as const

function Email() {
  const initialValue = useSelector(ownEmailSelector)
  return (
    <OwnEmailField
      name={fields.selectedEmail}
      labelText="delivery/email"
      placeholderText="delivery/email/placeholder"
      maxLength={210}
      validate={check(mandatoryHelper('delivery/error/selectedEmail'), { handler: email, initialValue })}
      required
    />
  )
}

function FeePayer() {
  const values = useFormValues(inquiriesForm, ['selectedDeliveryType'])
  const products = useSelector(inquiriesCommissionProducts)
  // The kind of delivery decides whether a payer must be chosen. If `reqComProdDeliveryTypes` is
  // ["2"], a chosen delivery with the `deliveryType` "2" makes the field mandatory; another kind,
  // or no delivery yet, leaves it optional.
  const isRequired = useSelector(state =>
    isCommissionProductRequired(state, chosenDelivery(inquiriesDeliveryTypes(state), values)?.deliveryType),
  )
  return (
    <ProductPicker
      name={fields.selectedCommissionProduct}
      pickerId={PICKER_NAME.INQUIRIES_COMMISSION_PRODUCTS}
      labelText="inquiries/commissionProduct"
      pickText="inquiries/commissionProduct/choose"
      emptyText="inquiries/commissionProduct/notAvailable"
      items={products}
      itemsMap={productItemsMap}
      validate={isRequired ? check(mandatoryHelper('inquiries/error/selectedCommissionProduct')) : undefined}
      required={isRequired}
    />
  )
}

/** The type of the certificate, its fee and its delivery. */
export function InquiryFields({ product }: { readonly product: ProductRecord }) {
  const { selectedName, selectedCommissionProduct } = useFormValues(inquiriesForm, [
    'selectedName',
    'selectedCommissionProduct',
  ])
  // `inquiriesNames` filters into a new array at each call, so without `shallowEqual` each change
  // of the store would render these fields again.
  const types = useSelector(state => inquiriesNames(state, product), shallowEqual)
  const deliveryTypes = useSelector(inquiriesDeliveryTypes)
  const commission = useSelector(({ inquiries }) => inquiries.commission)
  // A stored type that isn't offered for this product gives undefined, which hides the fields
  // below the picker and leaves `useQuestion` without a question.
  const type = types.find(({ id }) => id === selectedName)
  // Used for the commission block only. The order finds the payer again by id in `inquiryBody`.
  const payer = useSelector(inquiriesCommissionProducts).find(({ id }) => id === selectedCommissionProduct)

  // The question holds just the product and the type, so a change of the delivery or the payer
  // doesn't alter it.
  useQuestion(inquiryFeeAsker, type && { inquiryProductId: product.id, inquiryTypeId: type.id })
  // If there is only one type, the picker chooses it by itself.
  const isOfAnotherKind = Boolean(selectedName) && !type && types.length !== 1
  // The form keeps its values between visits, so a type chosen for another product may still be
  // stored. With "603" stored and only "601" and "602" offered, it is set to null, and the
  // mandatory check then asks for a new choice. An empty list clears it too. This changes the
  // store, so it has to wait for an effect and can't be done while rendering.
  useEffect(() => {
    if (isOfAnotherKind) inquiriesForm.change('selectedName', null)
  }, [isOfAnotherKind])

  return (
    <>
      <ProductPicker
        name={fields.selectedName}
        pickerId={PICKER_NAME.INQUIRIES_NAMES}
        labelText="inquiries/name"
        pickText="inquiries/name/choose"
        emptyText="inquiries/name/notAvailable"
        items={types}
        itemsMap={byName}
        validate={check(mandatoryHelper('inquiries/error/selectedName'))}
        required
      />
      {type && (
        <>
          {type.message && <Tips text={type.message} />}
          <DeliveryFields
            form={inquiriesForm}
            owner="INQUIRIES"
            types={deliveryTypes}
            isOffered={division => division.useForInquiries}
            addresses={{ EMAIL: <Email /> }}
            withOwnMessages
          />
          {isCharged(commission) && <FeePayer />}
          <TextAreaFormField
            name={fields.selectedComment}
            labelText="inquiries/comment"
            placeholderText="inquiries/comment/placeholder"
            maxLength={210}
            normalizer={unifiedFormat}
          />
          <CommissionBlock commission={commission} payer={payer} />
        </>
      )}
    </>
  )
}
