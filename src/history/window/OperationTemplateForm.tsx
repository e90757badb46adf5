/*
 * Lets the customer name an operation and save it as a template. The form is declared at module
 * level and its values live in the store, so the name can be read without the component. That
 * gives two ways to save, the submit button and `saveNamedTemplate` when the customer leaves, and
 * both go through `save`.
 */
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { selectForm } from '@/forms/state/formSlice'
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

/**
 * A rejected request becomes `false`, so callers need not catch it, as the `void` call below
 * relies on.
 */
async function save(id: string, name: string) {
  const isSaved = await historyActions.createTemplate({ id }, name).then(
    () => true,
    () => false,
  )
  // The name is cleared only after a success; after a failure it stays for another try.
  if (isSaved) form.reset()
}

/** Called when the customer is done with an operation: a template that they have named there is saved, too. */
export function saveNamedTemplate({ id = '' }: OperationPageProps['data']) {
  // Read straight from the store, since this runs outside a component and cannot use hooks.
  const state = getState()
  const { name = '' } = form.values(state)
  // A submit already under way would otherwise create the same template twice.
  const isSaving = selectForm(state, form.name)?.submitting
  // A name of spaces alone is not saved. Trimming serves only this test, and the name is sent as
  // typed.
  if (state.modal.page === 'template' && name.trim() && !isSaving) void save(id, name)
}

/** Saves an operation as a template. The typed name is kept while another page is shown. */
export function OperationTemplateForm({ data: { id = '' } }: OperationPageProps) {
  return (
    <HeaderBlock className="ryx-operation-form" header={<Text k="templates/create" />}>
      <BoundForm form={form} className="ryx-form" onSubmit={({ name = '' }) => save(id, name)}>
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
