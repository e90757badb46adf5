/*
 * Shows a form with the customer's own name for a product, which can be saved or reset. Both
 * buttons lead through the local `rename` to `renameProduct`, which sends the name and calls
 * `onDone` after success. The same form serves a route and a window, and `isOnRoute` selects the
 * matching class and is passed on to ProductAction.
 */
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { ownNameOf } from '@/products/helpers/productTexts'
import { Button } from '@/ui/button/Button'
import { ProductAction } from '../ProductAction'
import { kindOf, type ProductPageProps } from '../productKinds'
import { renameProduct } from './renameProduct'

const form = declareForm<{ readonly name: string }>('renameForm')
const isFilled = check({ handler: required })

interface RenameProductFormProps extends ProductPageProps {
  /** Called after the customer has read that the name is saved. */
  readonly onDone: () => void
}

export function RenameProductForm({ product, isOnRoute, onDone }: RenameProductFormProps) {
  // Keeps the reset button disabled while the form is being submitted, so that a reset can't
  // overtake a save that is under way.
  const { submitting } = useForm(form)
  // The reset button calls this without an argument and so sends '', which removes the name. It
  // doesn't submit the form, so the `isFilled` check on the field doesn't stand in its way.
  const rename = (name = '') => renameProduct(product, name, onDone)
  const buttons = (
    <>
      <SubmitButton>
        <Text k="common/save" />
      </SubmitButton>
      <Button classModifiers="second" disabled={submitting} onClick={() => void rename()}>
        <Text k="products/resetName" />
      </Button>
    </>
  )
  return (
    <BoundForm
      form={form}
      className={isOnRoute ? 'ryx-page' : 'ryx-form'}
      data-form-id="accountRename"
      initialValues={{ name: ownNameOf(product) }}
      onSubmit={({ name }) => rename(name)}
    >
      <ProductAction isOnRoute={isOnRoute} footer={buttons}>
        <InputField
          name={form.fields.name}
          labelText="products/ownName"
          placeholderText={`${kindOf(product).word}/newName`}
          maxLength={255}
          validate={isFilled}
          required
        />
      </ProductAction>
    </BoundForm>
  )
}
