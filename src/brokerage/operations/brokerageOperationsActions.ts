/*
 * Requests brokerage operations, either of all accounts or of one, from the same path. Both
 * actions check the service first and otherwise resolve without a request, so callers must not
 * expect a list to change.
 */
import { listCall, type SearchRequest } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { historyRequests } from '@/history/state/historySlice'
import { productOperations } from '@/history/state/productHistory'

const operationsPath = 'v1/broker/operations'
const hasHistory = () => selectData(dataIds.USER_SERVICES)(getState())?.brokerServiceHistory

/** A request doesn't wait for an earlier one, which may have another filter. Only the newest answer counts. */
export const brokerageOperationsActions = {
  fetchOperations: async (request: SearchRequest) =>
    hasHistory() && historyRequests.fetchBrokerageOperations(listCall(operationsPath, request)),

  // The product id goes into the request as `record` and also names the account's own slot in the
  // store, so lists of different accounts stay apart.
  fetchAccountOperations: async (request: SearchRequest, productId: string) =>
    hasHistory() &&
    productOperations.fetchOperations({ ...listCall(operationsPath, request), record: productId }, productId),
}
