import type { OperationDocument } from '@/documents/operationRecords'
import { historyReads } from './historyReads'
import { operationActions } from './operationActions'
import { historyMarks, historyRequests } from './state/historySlice'

/** All actions of the history of operations and of requests to the bank. */
export const historyActions = {
  ...historyReads,
  ...historyMarks,
  ...operationActions,
  /** Has the window show a document that the caller already has. */
  oneOperationSetData: (document: Partial<OperationDocument>) => historyRequests.fetchOneOperation.success(document),
}
