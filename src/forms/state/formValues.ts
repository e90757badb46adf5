import { shallowEqual } from 'react-redux'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getIn, joinPath } from '@/core/utils/paths'
import type { Form } from './declareForm'
import { type FormValues, selectForm } from './formSlice'

interface Picked {
  readonly state: RootState
  readonly formName: string
  /** The section that holds the fields, such as a product's id. */
  readonly formKey?: string | undefined
  readonly fieldNames: readonly string[]
}

/** The value of one named field, or a record of those that have a value when several are named. */
export function pickFormValues(picked: Picked & { readonly fieldNames: readonly [string] }): unknown
export function pickFormValues(picked: Picked): FormValues
export function pickFormValues({ state, formName, formKey, fieldNames }: Picked): unknown {
  const values = selectForm(state, formName)?.values
  const found = fieldNames.map(name => [name, getIn(values, joinPath(formKey, name))] as const)
  return found.length === 1 ? found[0]?.[1] : Object.fromEntries(found.filter(([, value]) => value !== undefined))
}

/** The current values of some fields of a form; the component is drawn again only when one of them changes. */
export const useFormValues = <Values extends object, Name extends keyof Values>(
  form: Pick<Form<Values>, 'values'>,
  names: readonly Name[],
) =>
  useSelector(state => {
    const values = form.values(state)
    const present = names.map(name => [name, values[name]]).filter(([, value]) => value !== undefined)
    return Object.fromEntries(present) as Partial<Pick<Values, Name>>
  }, shallowEqual)
