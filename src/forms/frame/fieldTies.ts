import { createContext, useContext } from 'react'

/** What ties an input to its label, its error and its tips. */
export interface FieldTies {
  readonly id?: string | undefined
  readonly 'aria-describedby'?: string | undefined
  readonly 'aria-invalid'?: boolean | undefined
  readonly 'aria-required'?: boolean | undefined
}

export const FieldTiesContext = createContext<FieldTies>({})

/** Every input of a frame spreads these over its element. */
export const useFieldTies = (): FieldTies => useContext(FieldTiesContext)

/** The id of an input's label, for what else it names. */
export const labelIdOf = (inputId: string | undefined): string => `${inputId}label`
