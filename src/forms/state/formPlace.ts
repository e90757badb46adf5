import { createContext, useContext } from 'react'
import type { LiveForm } from './liveForm'

export interface FormPlace {
  readonly form: LiveForm
  /** What stands before the names of the fields here. */
  readonly section: string | undefined
  /** Told what the customer does in the fields here, after the form. Sections inside don't inherit it. */
  readonly listener?: { onChange(value: unknown): void; onBlur(): void } | undefined
}

export const FormPlaceContext = createContext<FormPlace | undefined>(undefined)

export function useFormPlace(): FormPlace {
  const place = useContext(FormPlaceContext)
  if (!place) throw new Error('This component belongs inside a BoundForm')
  return place
}
