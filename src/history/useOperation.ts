import { useEffect, useState } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { OperationDocument } from '@/documents/operationRecords'

const { fetching, fetched, fetchError } = fetchStatusWrappers

/** Reads the operation of a page, apart from the one that a window above it shows. Key the page by the id. */
export function useOperation(id: string) {
  const [state, setState] = useState<Fetched<OperationDocument | undefined>>(fetching(undefined))
  const [attempt, setAttempt] = useState(0)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt reads anew
  useEffect(() => {
    let isWanted = true
    setState(fetching(undefined))
    const read = id ? apiClient.get<OperationDocument>(path`v1/operations/${id}`) : Promise.reject(new Error('No id'))
    read.then(
      operation => isWanted && setState(operation?.type ? fetched(operation) : fetchError(undefined, undefined)),
      error => isWanted && setState(fetchError(undefined, error)),
    )
    return () => {
      isWanted = false
    }
  }, [id, attempt])
  return { state, onReload: () => setAttempt(attempt + 1) }
}
