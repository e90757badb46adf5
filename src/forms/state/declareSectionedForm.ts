import type { DraftForms } from '@/core/omni/sharedPaths'
import { type Command, command, handle } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { getIn, joinPath, setIn } from '@/core/utils/paths'
import { type Form, fieldsOf, handleRecord, noValues, visitFormNames } from './declareForm'
import { changingForm, type FormState, type FormValues, formActions, selectForm } from './formSlice'

/** What a sectioned form holds for one product, provider or other thing. */
export interface Section<Values extends object> extends Form<Values> {
  readonly section: string
  /** Changes several values at once. */
  fill(values: Partial<Values>): void
}

/** A form that keeps a set of values for each of many products. It has none of its own: `of` gives those of one. */
export interface SectionedForm<Values extends object> extends Pick<Form<Values>, 'name' | 'fields' | 'keeps'> {
  of(section: string): Section<Values>
  /** Lets an action change the record of all sections. */
  handleRecord<Data>(action: Command<Data>, change: (record: FormState, data: Data) => FormState): void
}

interface Filling {
  readonly form: string
  readonly section: string
  readonly values: FormValues
}

const fillSection = command<Filling>('FORM.FILL_SECTION')

handle('form', fillSection, (forms, filling) =>
  changingForm<Filling>((record, { section, values }) => ({
    ...record,
    values: setIn(record.values ?? {}, section, { ...Object(getIn(record.values, section)), ...values }),
  }))(forms, filling),
)

export function declareSectionedForm<Values extends object>(
  name: keyof DraftForms,
  life: { readonly keeps: 'draft' },
): SectionedForm<Values>
export function declareSectionedForm<Values extends object>(
  name: string,
  life?: { readonly keeps: 'visit' },
): SectionedForm<Values>
export function declareSectionedForm<Values extends object>(
  name: string,
  { keeps }: Pick<Form, 'keeps'> = {},
): SectionedForm<Values> {
  if (keeps === 'visit') visitFormNames.add(name)
  const fields = fieldsOf<Values>()
  return {
    name,
    keeps,
    fields,
    of: section => ({
      name,
      section,
      keeps,
      fields,
      draft: { path: `form.${name}`, section },
      values: (state = getState()) => getIn(selectForm(state, name)?.values, section) ?? noValues,
      change: (field, value) => formActions.change({ form: name, field: joinPath(section, field), value }),
      reset: () => formActions.reset({ form: name, section }),
      fill: values => fillSection({ form: name, section, values: { ...values } }),
    }),
    handleRecord: (action, change) => handleRecord(name, action, change),
  }
}
