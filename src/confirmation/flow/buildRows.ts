import { timeout } from '@/core/utils/timing/async'
import { buildConfirmationItems, getProviderData } from '@/documents/confirmationItems'
import type { ConfirmationItem } from '@/documents/rows'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'

type Rows = readonly ConfirmationItem[]

/** The bank has the document already: nobody waits longer for its description. */
const longestWait = 5000

async function ifPossible(build: () => Promise<Rows>): Promise<Rows> {
  try {
    return await Promise.race([build(), timeout(longestWait).then(() => [])])
  } catch (error) {
    console.error(error)
    return []
  }
}

/** The rows of the document that an answer is about. They only tell: without them the confirmation goes on. */
export async function buildRows(params: ConfirmationRequest, answer: ConfirmationResponse): Promise<Rows> {
  const { operationId: docType, additionalReqs, reqs } = params
  // A sign-in is about no document, and need not wait for the code that draws them.
  const rows = docType
    ? await ifPossible(async () =>
        buildConfirmationItems(docType, answer, additionalReqs, await getProviderData({ docType })),
      )
    : []
  return [...rows, ...(await ifPossible(async () => reqs?.(answer) ?? []))]
}
