/*
 * Reads one operation into the store and shows it with its summary, menu and buttons. The reading
 * returns nothing to the component: data and status come back through the `shownOperation`
 * selector. Pages such as the details are drawn in an area under the summary, which needs both a
 * page in the modal state and an opened area. After a signing the window either closes or reads
 * the operation again.
 */
import { useEffect, useState } from 'react'
import { documentConfirmHelpers } from '@/confirmation/documentConfirmHelpers'
import { stepOf } from '@/confirmation/flow/stepOf'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { dispatch, getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { getOperationStatusName } from '@/documents/operationStatus'
import { Text } from '@/i18n/localize'
import { AppLoader } from '@/platform/loader/appLoader'
import { modalActions } from '@/platform/modal/modalSlice'
import { LinksList } from '@/ui/blocks/LinksList'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { historyActions } from '../historyActions'
import { paymentCalendarActions } from '../schedule/paymentCalendarActions'
import { OperationModal } from '../window/OperationModal'
import { OperationSummary } from '../window/OperationSummary'
import { operationMenu, type RelatedDialog } from './operationMenu'
import { type OpenedOperation, openedOperation, shownOperation } from './shownOperation'

/** Reads the document and, if it is part of a schedule, the schedule. */
async function readOperation({ id, date, item }: OpenedOperation) {
  // An operation that was handed over whole is stored without a request. If there is only an id
  // and a date, nothing is read here, because the schedule is fetched by that id further down.
  if (item) historyActions.oneOperationSetData(item)
  else if (id && !date) await historyActions.fetchOneOperation(id)
  if (!id) return
  // Taken from the store only after the await, when the fetch has finished. By then the store may
  // hold another operation, so the ids are compared before its schedule is read.
  const { id: readId, data } = getState().history.operations.oneOperation
  const isPeriodic = readId === id && (data?.doPeriodically || data?.periodDocId)
  if (date) await paymentCalendarActions.fetchCurrentPayment(id)
  else if (isPeriodic) await paymentCalendarActions.fetchCurrentPayment(data?.periodDocId || id)
}

/**
 * `void` makes this return undefined, so the effect below does not hand React a promise as its
 * cleanup.
 */
const read = (opened: OpenedOperation) =>
  void AppLoader.fetchPageData([fetchData([dataIds.CREDITS]), readOperation(opened)])

interface LoadedOperationProps {
  readonly operation: Partial<OperationDocument>
  readonly isAreaOpen: boolean
  readonly openArea: () => void
  readonly onReload: () => void
}

function LoadedOperation({ operation, isAreaOpen, openArea, onReload }: LoadedOperationProps) {
  const page = useSelector(({ modal }) => modal.page)
  const [dialog, openDialog] = useState<RelatedDialog>()
  // For a schedule it is the current payment that gets signed, not the schedule around it.
  const waiting = operation.currentData ?? operation
  // A page clears `page` when it is finished.
  const isPageOpen = isAreaOpen && Boolean(page)
  // Other pages have their own link to the details.
  const leadsToDetails = !isPageOpen || page === 'template'
  const canSign = documentConfirmHelpers.getConfirmAction(waiting) !== undefined

  // The outcome is what the flow has left in the `confirmation` state: the success step closes the
  // window, and any other step reads the operation again.
  const sign = async () => {
    await dispatch(historyActions.startConfirmation(waiting))
    const { params, response } = getState().confirmation
    // The result page has shown the details and led to the main page.
    if (stepOf(params, response) === 'success') modalActions.closeModal()
    else onReload()
  }
  // Both calls are needed: the first chooses the page, the second allows it to be drawn.
  const openDetails = () => {
    modalActions.setPage('details')
    openArea()
  }
  return (
    <>
      <OperationSummary
        data={operation}
        hideInfo={isPageOpen}
        baseOperationDialogOpen={dialog === 'base'}
        refundsDialogOpen={dialog === 'refunds'}
        onDialogClose={() => openDialog(undefined)}
      />
      {isPageOpen && <OperationModal data={operation} />}
      <LinksList {...operationMenu({ operation, openDialog })} onClickBefore={openArea} />
      {(canSign || leadsToDetails) && (
        <ModalButtons>
          {canSign && <Button onClick={sign}>{documentConfirmHelpers.getButtonTitleFull(waiting)}</Button>}
          {leadsToDetails && (
            <Button classModifiers="second" onClick={openDetails}>
              <Text k="history/operationDetails" />
            </Button>
          )}
        </ModalButtons>
      )}
    </>
  )
}

/** The window of an operation, with its summary, its pages and its menu. */
export function OperationDetailsWindow() {
  const opened = useSelector(openedOperation)
  const { data, ...state } = useSelector(shownOperation)
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // Starts closed, so a page that is already set in the modal state stays hidden until a link or
  // button of this window is used.
  const [isAreaOpen, setAreaOpen] = useState(false)
  // Runs again whenever `opened` is a different object, so the selector has to return the same
  // object for the same operation; a new one on each call would keep starting new readings.
  useEffect(() => read(opened), [opened])
  return (
    <FetchStatusView state={state} onReload={() => read(opened)}>
      {data && (
        <LoadedOperation
          operation={{ ...data, statusText: getOperationStatusName(data.status, configs) }}
          isAreaOpen={isAreaOpen}
          openArea={() => setAreaOpen(true)}
          onReload={() => read(opened)}
        />
      )}
    </FetchStatusView>
  )
}
