import { useEffect, useState } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import type { CreditProgram } from '../programs/creditPrograms'
import { creditRequestActions } from './creditRequestSlices'

interface Loaded {
  readonly id: string
  /** Undefined if it could not be loaded. */
  readonly program: CreditProgram | undefined
}

/**
 * Loads the full record of the chosen program and fits the form's values to it. Never gives the record of another
 * program.
 */
export function useCreditProgram(id: string | null | undefined) {
  const [loaded, setLoaded] = useState<Loaded>()
  if (loaded && loaded.id !== id) setLoaded(undefined)
  const own = loaded?.id === id ? loaded : undefined

  useEffect(() => {
    if (!id || own) return
    let isWanted = true
    void apiClient
      .get<CreditProgram>(path`v1/credits/offers/${id}`)
      .catch(() => undefined)
      .then(reply => {
        if (!isWanted) return
        const program = reply?.id ? reply : undefined
        if (program) creditRequestActions.pickProgram(program)
        setLoaded({ id, program })
      })
    return () => {
      isWanted = false
    }
  }, [id, own])

  return { program: own?.program, hasFailed: own !== undefined && !own.program, reload: () => setLoaded(undefined) }
}
