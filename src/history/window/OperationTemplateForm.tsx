import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { useForm } from '@/forms/state/useForm'
import { validateOneField } from '@/forms/validation/validate'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { historyActions } from '../historyActions'
import type { OperationPageProps } from './operationPageProps'
import './windowForms.css'

const formName = 'OperationCreateTemplate'
const checkName = (value: unknown) =>
  validateOneField({ handler: required, message: 'templates/nameValidation' }, value)

/** Keeps an operation as a template. The name that was typed stays when the customer looks at another page. */
export function OperationTemplateForm({ data: { id = '' } }: OperationPageProps) {
  const { valid, submitting, reset } = useForm(formName)
  const save = async (name: string) => {
    const isSaved = await historyActions.createTemplate({ id }, name).then(
      () => true,
      () => false,
    )
    if (isSaved) reset()
  }
  return (
    <HeaderBlock className="ryx-operation-form" header={<Text k="templates/create" />}>
      <BoundForm
        name={formName}
        className="ryx-form"
        destroyOnUnmount={false}
        onSubmit={({ name }) => save(String(name))}
      >
        <InputField
          name="name"
          labelText="templates/name"
          placeholderText="templates/name"
          maxLength={255}
          validate={checkName}
          required
        />
        <Button type="submit" classDisabled={!valid} disabled={submitting}>
          <Text k="templates/create" />
        </Button>
      </BoundForm>
    </HeaderBlock>
  )
}
