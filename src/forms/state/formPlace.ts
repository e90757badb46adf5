import { createContext, useContext } from 'react'
import type { LiveForm } from './liveForm'

export interface FormPlace {
  readonly form: LiveForm
  /** The path that is put before the names of these fields. */
  readonly section: string | undefined
  /** Called after the customer has changed or left one of these fields. Inner sections don't inherit it. */
  readonly listener?: { onChange(value: unknown): void; onBlur(): void } | undefined
}

export const FormPlaceContext = createContext<FormPlace | undefined>(undefined)

export function useFormPlace(): FormPlace {
  const place = useContext(FormPlaceContext)
  if (!place) throw new Error('This component belongs inside a BoundForm')
  return place
}
