import { command } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { getIn, setIn } from '@/core/utils/paths'
import type { Form } from '@/forms/state/declareForm'
import { cleared } from '@/forms/state/declareForm'

interface Section<Values> {
  readonly formKey: string
  readonly values: Partial<Values>
}

const noValues = {}

/** Actions for a form that keeps the values of each credit or page in a section of its own. */
export function formSections<Values extends object>(form: Form<Values>, prefix: string) {
  const setData = command<Section<Values>>(`${prefix}SET_DATA`)
  const clear = command<{ readonly formKey: string }>(`${prefix}REQUEST_SUCCESS`)

  form.handleRecord(clear, cleared)
  form.handleRecord(setData, (record, { formKey, values }) => ({
    ...record,
    values: setIn(record.values ?? {}, formKey, { ...Object(getIn(record.values, formKey)), ...values }),
  }))

  return {
    /** Merges the given values into the section. */
    setData,
    clear,
    values: (formKey: string, state = getState()): Partial<Values> => getIn(form.values(state), formKey) ?? noValues,
  }
}
