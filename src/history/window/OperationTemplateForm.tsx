import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { historyActions } from '../historyActions'
import type { OperationPageProps } from './operationPageProps'
import './windowForms.css'

const form = declareForm<{ readonly name: string }>('OperationCreateTemplate', { keeps: 'visit' })
const checkName = check({ handler: required, message: 'templates/nameValidation' })

/** Saves an operation as a template. The typed name is kept while another page is shown. */
export function OperationTemplateForm({ data: { id = '' } }: OperationPageProps) {
  const save = async (name: string) => {
    const isSaved = await historyActions.createTemplate({ id }, name).then(
      () => true,
      () => false,
    )
    if (isSaved) form.reset()
  }
  return (
    <HeaderBlock className="ryx-operation-form" header={<Text k="templates/create" />}>
      <BoundForm form={form} className="ryx-form" onSubmit={({ name = '' }) => save(name)}>
        <InputField
          name={form.fields.name}
          labelText="templates/name"
          placeholderText="templates/name"
          maxLength={255}
          validate={checkName}
          required
        />
        <SubmitButton>
          <Text k="templates/create" />
        </SubmitButton>
      </BoundForm>
    </HeaderBlock>
  )
}
