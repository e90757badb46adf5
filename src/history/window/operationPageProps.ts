import type { EntityType } from '@/core/data/entityTypes'
import type { OperationDocument } from '@/documents/operationRecords'

/** The props of every page in an operation's window. */
export interface OperationPageProps {
  readonly data: Partial<OperationDocument>
  /** The kind of record that the window shows. */
  readonly entityType: EntityType
  /** Closes the surrounding element, if it is not the shared window. */
  readonly modalMenuClose?: (() => void) | undefined
}
