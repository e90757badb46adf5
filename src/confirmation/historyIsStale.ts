import { type DataId, dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, resetFetchTimers } from '@/core/data/fetchData'
import { tellNewDocuments } from '@/core/omni/newDocuments'
import { command } from '@/core/store/slice'
import { getState } from '@/core/store/store'

/** Marks the lists of operations as out of date. */
export const markHistoryStale = command('SERVICE_HISTORY.SET_SHOULD_UPDATE')

/** Called after a payment or a request, so that the open lists of such documents are read again. */
export function setShouldUpdate() {
  markHistoryStale()
  tellNewDocuments()
}

const { OPERATIONS, INVOICES, AUTOPAYMENTS, MAILS_OUTPUT, FETCHED } = dataIds
const listedDocuments: readonly DataId[] = [OPERATIONS, INVOICES, AUTOPAYMENTS, MAILS_OUTPUT]

function readListsAnew() {
  setShouldUpdate()
  resetFetchTimers()
  const known = listedDocuments.filter(id => selectData(id, true)(getState()).status === FETCHED)
  void fetchData(known.map(id => ({ id, forced: true })))
}

/**
 * Called when the customer is told that a document's outcome is unknown. The lists that stand behind the warning would
 * say that the bank doesn't have it. It may accept it while the warning is being read, so they are read again then.
 */
export function distrustLists(warningIsRead: Promise<unknown>) {
  readListsAnew()
  void warningIsRead.then(readListsAnew)
}
