import { timeout } from '@/core/utils/timing/async'
import { buildConfirmationItems, getProviderData } from '@/documents/confirmationItems'
import type { ConfirmationItem } from '@/documents/rows'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'

type Rows = readonly ConfirmationItem[]

/** In milliseconds. The bank has the document already, so the customer shouldn't wait longer for its rows. */
const longestWait = 5000

async function ifPossible(build: () => Promise<Rows>): Promise<Rows> {
  try {
    return await Promise.race([build(), timeout(longestWait).then(() => [])])
  } catch (error) {
    console.error(error)
    return []
  }
}

/** The rows of the document that an answer is about. If they can't be built, the confirmation goes on without them. */
export async function buildRows(params: ConfirmationRequest, answer: ConfirmationResponse): Promise<Rows> {
  const { operationId: docType, additionalReqs, reqs } = params
  // A sign-in has no document, and doesn't wait for the code that builds the rows.
  const rows = docType
    ? await ifPossible(async () =>
        buildConfirmationItems(docType, answer, additionalReqs, await getProviderData({ docType })),
      )
    : []
  const furtherRows = await ifPossible(async () => reqs?.(answer) ?? [])
  return [...rows, ...furtherRows]
}
