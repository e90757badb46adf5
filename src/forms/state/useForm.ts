import { type SyntheticEvent, useContext, useMemo } from 'react'
import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import { FormPlaceContext } from './formPlace'
import { type FormValues, selectForm, selectFormIsValid } from './formSlice'
import { findOpenForm } from './liveForm'

/**
 * The form as a whole: the surrounding one, or from outside the one of the given name. Fields are named as in
 * the form itself, without its key.
 */
export function useForm(formName?: string) {
  const place = useContext(FormPlaceContext)
  const name = formName ?? place?.form.name
  if (name === undefined) throw new Error('A form needs a name outside of a BoundForm')

  /** Counts only the fields on the screen. */
  const valid = useSelector((state: RootState) => selectFormIsValid(state, name))
  const submitting = useSelector((state: RootState) => selectForm(state, name)?.submitting === true)
  const operations = useMemo(
    () => ({
      /** Sends the form as its own button does, but to the given function. */
      handleSubmit: (onSubmit?: (values: FormValues) => unknown) => (event?: SyntheticEvent) => {
        event?.preventDefault()
        return findOpenForm(name)?.submit(onSubmit)
      },
      change: (field: string, value: unknown) => findOpenForm(name)?.change(field, value),
      reset: () => findOpenForm(name)?.reset(),
    }),
    [name],
  )
  return { valid, submitting, ...operations }
}
