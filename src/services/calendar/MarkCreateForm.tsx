/*
 * Lets the customer write a note with a subject, a text and a colour for one day. The inputs write
 * to a form declared once for the module, so the values don't depend on this component staying
 * open. Submitting adds the day, creates the note, tells the caller and then empties the form.
 */
import { InputField } from '@/forms/fields/InputField'
import { TextAreaFormField } from '@/forms/fields/TextAreaFormField'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useField } from '@/forms/state/useField'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import type { Day } from '@/i18n/dates/days'
import { Text, useTranslator } from '@/i18n/localize'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { createCalendarMark, type MarkValues } from './marks'

/**
 * The hex value is what is sent as the mark's type, and the note's dot is painted with it
 * directly.
 */
const palette = {
  red: '#FF0F00',
  orange: '#FF3B00',
  yellow: '#FFDD00',
  blue: '#2CAAFE',
  green: '#03B325',
  violet: '#3A007D',
  gray: '#4A4A4A',
} as const
/**
 * Sets the order of the buttons. Each name also ends a translation key, such as marks/color/red,
 * so a new colour needs a palette entry and a text as well.
 */
const colorNames = ['red', 'orange', 'yellow', 'blue', 'green', 'violet', 'gray'] as const

const form = declareForm<MarkValues>('MarkCreateForm', { keeps: 'visit' })
/**
 * The colour picker has no check of its own, so red is chosen from the start.
 */
const initialValues = { markType: palette.red }
const mandatory = check({ handler: required, message: 'errors/mandatoryField' })

function ColorPicker() {
  const translate = useTranslator()
  // The field holds the hex value and not the name, which is why the buttons compare and write
  // palette entries.
  const { input } = useField(form.fields.markType)
  return (
    <FieldFrame labelText="marks/color" classModifiers="plain" isDirt required>
      <div role="radiogroup" aria-label={translate('marks/color')} className="ryx-mark-colors">
        {colorNames.map(name => (
          <input
            key={name}
            type="radio"
            name={input.name}
            aria-label={translate(`marks/color/${name}`)}
            style={{ color: palette[name] }}
            checked={input.value === palette[name]}
            onChange={() => input.onChange(palette[name])}
          />
        ))}
      </div>
    </FieldFrame>
  )
}

/** The typed text is kept until it is sent, also when another day is chosen. */
export function MarkCreateForm({ day, onDone }: { readonly day: Day; readonly onDone: () => void }) {
  // The day isn't a field of the form. It is added on sending, so a text begun under one day goes
  // to the day that is shown by then.
  const submit = async (values: Partial<MarkValues>) => {
    // If the creation rejects, the lines below don't run: the caller isn't told that it is done,
    // and the typed text stays in the form.
    await createCalendarMark({ ...values, markDate: day })
    onDone()
    form.reset()
  }
  return (
    <BoundForm form={form} className="ryx-form" initialValues={initialValues} onSubmit={submit}>
      <InputField
        name={form.fields.subject}
        labelText="marks/subject"
        placeholderText="marks/subject"
        maxLength={100}
        validate={mandatory}
        required
      />
      <TextAreaFormField
        name={form.fields.body}
        labelText="marks/body"
        placeholderText="marks/body"
        maxLength={255}
        validate={mandatory}
        required
      />
      <ColorPicker />
      <ModalButtons>
        <SubmitButton>
          <Text k="common/create" />
        </SubmitButton>
      </ModalButtons>
    </BoundForm>
  )
}
