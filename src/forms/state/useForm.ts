import { type SyntheticEvent, useContext, useMemo } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { Form } from './declareForm'
import { FormPlaceContext } from './formPlace'
import { type FormValues, selectForm, selectFormIsValid } from './formSlice'
import { findOpenForm } from './liveForm'

/** The form as a whole: the given one, or else the surrounding one. Fields are named without the form's key. */
export function useForm<Values extends object = FormValues>(form?: Form<Values>) {
  const place = useContext(FormPlaceContext)
  const name = form?.name ?? place?.form.name
  if (name === undefined) throw new Error('A form has to be named outside of a BoundForm')

  /** Counts only the fields on the screen. */
  const valid = useSelector(state => selectFormIsValid(state, name))
  const submitting = useSelector(state => selectForm(state, name)?.submitting === true)
  const operations = useMemo(
    () => ({
      /** Sends the form as its own button does, but to the given function. */
      handleSubmit: (onSubmit?: (values: Partial<Values>) => unknown) => (event?: SyntheticEvent) => {
        event?.preventDefault()
        return findOpenForm(name)?.submit(onSubmit as ((values: FormValues) => unknown) | undefined)
      },
      change: <Name extends keyof Values & string>(field: Name, value: Values[Name] | undefined) =>
        findOpenForm(name)?.change(field, value),
      changeAll(values: Partial<Values>) {
        for (const [field, value] of Object.entries(values)) findOpenForm(name)?.change(field, value)
      },
      reset: () => findOpenForm(name)?.reset(),
    }),
    [name],
  )
  return { valid, submitting, ...operations }
}
