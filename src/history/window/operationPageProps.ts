import type { EntityType } from '@/core/data/entityTypes'
import type { OperationDocument } from '@/documents/operationRecords'

/** What every page of an operation's window is given. */
export interface OperationPageProps {
  readonly data: Partial<OperationDocument>
  /** What the document is to its window. */
  readonly entityType: EntityType
  /** Closes a host that isn't the shared window. */
  readonly modalMenuClose?: (() => void) | undefined
}
