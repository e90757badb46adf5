import type { Action } from '@/core/store/action'
import { getIn, isRecord, setIn } from '@/core/utils/paths'
import type { FormPlugin, FormState } from './formSlice'

const empty: FormState = { fields: {}, values: {} }

/** Many pages keep one record for all products; such an action names the one that it is about. */
const formKeyOf = ({ formKey }: Action) =>
  typeof formKey === 'string' || typeof formKey === 'number' ? String(formKey) : undefined

/** An operation has succeeded: what was typed for its product goes, and the form starts anew when it opens again. */
export const clearedOn =
  (...types: readonly string[]): FormPlugin =>
  (form = empty, action) => {
    const formKey = formKeyOf(action)
    if (formKey === undefined || !types.includes(action.type)) return form
    return {
      ...form,
      fields: setIn(form.fields ?? {}, formKey, {}),
      values: setIn(form.values ?? {}, formKey, {}),
      ...(form.initial && { initial: setIn(form.initial, formKey, undefined) }),
    }
  }

/** The bank's `values` for a product have come; what the customer typed in the meantime stays. */
export const prefilledOn =
  (type: string): FormPlugin =>
  (form = empty, action) => {
    const formKey = formKeyOf(action)
    if (formKey === undefined || action.type !== type || !isRecord(action.values)) return form
    const typed = getIn(form.values, formKey)
    const values = { ...action.values, ...(isRecord(typed) && typed) }
    return { ...form, values: setIn(form.values ?? {}, formKey, values) }
  }

export const inTurn =
  (...plugins: readonly FormPlugin[]): FormPlugin =>
  (form, action) =>
    plugins.reduce((next, plugin) => plugin(next, action), form)
