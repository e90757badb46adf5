import { type ListReply, listOf } from '@/core/store/fetchedStages'

interface ChargeSearchResponse<Charge> extends ListReply<Charge> {
  /** Why the register has refused or failed the search. */
  readonly outputMessages?: readonly { readonly message?: string }[]
}

/** Without `charges` the search has failed. */
export interface SearchOutcome<Charge> {
  readonly charges?: readonly Charge[]
  readonly outputMessages?: readonly string[]
}

export interface SearchStatus {
  /** A search has been started at least once. */
  readonly initialized: boolean
  readonly fetching: boolean
  readonly error: boolean
  /** Why the last search has failed, in the register's words. */
  readonly outputMessages?: readonly string[] | undefined
}

export interface SearchResult<Charge> extends SearchStatus {
  readonly items: readonly Charge[]
}

/** The register's `outputMessages` mean a failure, even beside a list. Never rejects. */
export async function outcomeOf<Charge>(
  request: Promise<ChargeSearchResponse<Charge>>,
): Promise<SearchOutcome<Charge>> {
  const answer = await request.catch(() => undefined)
  if (!answer) return {}
  const { outputMessages = [], result, messages } = answer
  if (outputMessages.length > 0) return { outputMessages: outputMessages.flatMap(({ message }) => message ?? []) }
  const charges = listOf(answer)
  if (charges) return { charges }
  return result === false || messages ? { outputMessages: messages ?? [] } : {}
}

export const searchBegun: SearchStatus = { initialized: true, fetching: true, error: false, outputMessages: undefined }

export const statusAfter = ({ charges, outputMessages }: SearchOutcome<unknown>): SearchStatus => ({
  initialized: true,
  fetching: false,
  error: !charges,
  outputMessages,
})

export const resultOf = <Charge>(outcome: SearchOutcome<Charge>): SearchResult<Charge> => ({
  ...statusAfter(outcome),
  items: outcome.charges ?? [],
})
