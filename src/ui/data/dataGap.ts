import { createContext } from 'react'

/** Some of the data around is missing: a list without entries then doesn't mean that the customer has none. */
export const DataGap = createContext(false)
