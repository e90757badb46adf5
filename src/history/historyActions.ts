import type { OperationDocument } from '@/documents/operationRecords'
import { historyReads } from './historyReads'
import { operationActions } from './operationActions'
import { historyMarks, historyRequests } from './state/historySlice'

/** All that pages do with the history of operations and of bank service requests. */
export const historyActions = {
  ...historyReads,
  ...historyMarks,
  ...operationActions,
  /** Puts a document that the caller has already into the place of the one that a window shows. */
  oneOperationSetData: (document: Partial<OperationDocument>) => historyRequests.fetchOneOperation.success(document),
}
