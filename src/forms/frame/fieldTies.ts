import { createContext, useContext } from 'react'

/** The attributes that tie an input to its label, its error and its tips. */
export interface FieldTies {
  readonly id?: string | undefined
  readonly 'aria-describedby'?: string | undefined
  readonly 'aria-invalid'?: boolean | undefined
  readonly 'aria-required'?: boolean | undefined
}

export const FieldTiesContext = createContext<FieldTies>({})

type TellRefusal = (isRefused: boolean) => void

/** Tells the frame whether its input has just refused a pasted text. */
export const RefusalContext = createContext<TellRefusal | undefined>(undefined)

/** Every input in a `FieldFrame` spreads these over its element. */
export const useFieldTies = (): FieldTies => useContext(FieldTiesContext)

/** The id of an input's label, for other elements that the label names too. */
export const labelIdOf = (inputId: string | undefined): string => `${inputId}label`
