import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { kindOf, type ProductProps } from '../productKinds'
import { renameProduct } from './renameProduct'

const form = declareForm<{ readonly name: string }>('renameForm')
const isFilled = check({ handler: required })

interface RenameProductFormProps extends ProductProps {
  /** Called when the customer has read that the name is saved. */
  readonly onDone: () => void
}

export function RenameProductForm({ product, onDone }: RenameProductFormProps) {
  const { submitting } = useForm(form)
  const rename = (name = '') => renameProduct(product, name, onDone)
  return (
    <BoundForm form={form} className="ryx-form" data-form-id="accountRename" onSubmit={({ name }) => rename(name)}>
      <InputField
        name={form.fields.name}
        labelText="products/ownName"
        placeholderText={`${kindOf(product).word}/newName`}
        maxLength={255}
        validate={isFilled}
        required
      />
      <SubmitButton>
        <Text k="common/save" />
      </SubmitButton>
      <Button classModifiers="second" disabled={submitting} onClick={() => void rename()}>
        <Text k="products/resetName" />
      </Button>
    </BoundForm>
  )
}
