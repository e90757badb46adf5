import { dispatch } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { historyMarks } from './historyMarks'
import { historyReads } from './historyReads'
import { operationActions } from './operationActions'
import { historyActionTypes } from './state/actionTypes'

/** All that pages do with the history of operations and of bank service requests. */
export const historyActions = {
  ...historyReads,
  ...historyMarks,
  ...operationActions,
  /** Puts a document that the caller has already into the place of the one that a window shows. */
  oneOperationSetData: (document: Partial<OperationDocument>) =>
    dispatch({ type: historyActionTypes.FETCH_ONE_OPERATION_SUCCESS, data: document }),
}
