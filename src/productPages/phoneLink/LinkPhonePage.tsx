/*
 * Shows one form for two tasks: a product that has a phone can have it unlinked, and one without
 * can get a phone of the customer. LinkPhonePage wraps LinkForm in RequireData for the user's
 * data, and LinkForm builds the list of phones or shows NoPhones when that list is empty. The
 * picked number is kept in the form state under the product's id, while the position of the switch
 * is local to LinkForm. Submitting hands over to `requestPhoneUnlink` or `requestPhoneLink`, which
 * talk to the customer and the server.
 */
import { useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { SwitchField } from '@/forms/fields/SwitchField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import { useFormValues } from '@/forms/state/formValues'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { getPhones } from '@/i18n/person/userDocuments'
import { modalActions } from '@/platform/modal/modalSlice'
import { fpsProductSelectors, productData } from '@/products/fpsProductSelectors'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import type { ProductPageProps, ProductProps } from '../productKinds'
import { RoutedProduct } from '../RoutedProduct'
import { defaultPhone, requestPhoneLink, requestPhoneUnlink } from './phoneLinkActions'

const form = declareSectionedForm<{ readonly phoneNumber: string }>('LinkPhonePage', { keeps: 'draft' })
const types = [{ id: dataIds.USER, forced: true }] as const
const phoneItemsMap = { title: 'name' } as const
const checkPhone = check(mandatoryHelper('errors/mandatoryField'))

function NoPhones() {
  // Missing `actions` count as no permission. The customer then reads the text that ends in "Bank"
  // and gets no link.
  const mayAdd = useSelector(selectData(dataIds.USER)).actions?.canChangeOwnContacts
  return (
    <div className="ryx-form">
      <p>
        <Text k={mayAdd ? 'phoneLink/noPhonesUserInfo' : 'phoneLink/noPhonesBank'} />
      </p>
      {mayAdd && (
        <StyledLink to="/user" onClick={() => modalActions.closeModal()}>
          <Text k="phoneLink/toUserInfo" />
        </StyledLink>
      )}
    </div>
  )
}

/**
 * The key set by LinkPhonePage contains the id and the phone, so the form is mounted anew once a
 * phone is linked or unlinked. `initialValues` and `isSwitched` depend on that, since they take
 * the product into account only at mount.
 */
function LinkForm({ product }: ProductProps) {
  const { phone } = product
  const user = useSelector(selectData(dataIds.USER))
  // A linked phone is the only item, so nothing else can be picked for unlinking. Its id stays as
  // the server gave it and only the name is formatted.
  const phones = useMemo(
    () => (phone ? [{ id: phone, name: formatPhoneFromServer(phone) }] : getPhones(user)),
    [phone, user],
  )
  // The initializer runs once per mount, so the form gets the same object at every render and
  // later changes of the store don't alter the proposed phone.
  const [initialValues] = useState(() => ({ phoneNumber: defaultPhone(product, getState()) }))
  // The switch starts at the present state and must be moved before the button works. With a
  // linked phone it starts as true, and switching it off makes it differ from `Boolean(phone)`,
  // which enables unlinking.
  const [isSwitched, setSwitched] = useState(Boolean(phone))
  const ownForm = form.of(product.id)
  const { phoneNumber: chosen = '' } = useFormValues(ownForm, ['phoneNumber'])
  const fpsPhone = useSelector(fpsProductSelectors.fpsLinkedProduct)?.phone
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // at every render.
  if (phones.length === 0) return <NoPhones />

  // With `fpsPhone` 'A' and 'B' chosen, the button is blocked unless the user may link another
  // number. Without an `fpsPhone`, or with 'A' chosen, it is not.
  const isBlocked = Boolean(fpsPhone) && fpsPhone !== chosen && !user.actions?.canLinkAnotherPhoneNumber
  return (
    <BoundForm
      form={ownForm}
      className="ryx-form"
      initialValues={initialValues}
      enableReinitialize
      onSubmit={() => (phone ? requestPhoneUnlink(product) : requestPhoneLink(product, chosen))}
    >
      <ProductPicker
        name={form.fields.phoneNumber}
        labelText="phoneLink/caption"
        pickText="phone/phonePrompt"
        items={phones}
        itemsMap={phoneItemsMap}
        validate={checkPhone}
        hideClearLink
        required
      />
      <SwitchField
        name="agreed"
        labelText="phoneLink/agreed"
        value={isSwitched}
        onSwitch={(_, isOn) => setSwitched(isOn)}
        switch
      />
      <SubmitButton disabled={isBlocked || isSwitched === Boolean(phone)}>
        <Text k={phone ? 'phoneLink/unlink' : 'common/allow'} />
      </SubmitButton>
    </BoundForm>
  )
}

/**
 * Links one of the customer's phone numbers to this product, which then receives transfers to that number, or unlinks
 * it.
 */
export const LinkPhonePage = ({ product }: ProductPageProps) => (
  <HeaderBlock header={<Text k={product.phone ? 'phone/unlinkPhone' : 'phone/linkPhone'} />}>
    <RequireData types={types} optional={productData}>
      <LinkForm key={`${product.id} ${product.phone}`} product={product} />
    </RequireData>
  </HeaderBlock>
)

export const LinkPhoneRoute = () => <RoutedProduct page={LinkPhonePage} />
