/*
 * Shows the window of one brokerage operation. `BrokerageOperationModal` takes the id from the
 * store, requests the operation and hands its loading state to `FetchStatusView`;
 * `LoadedOperation` draws the summary, the menu and the current page once there is data. The menu
 * and the page both follow `modal.page`, so a page's `ref` must equal the value compared below it.
 */
import { useEffect } from 'react'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { fetchData } from '@/core/data/fetchData'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { OperationDocument } from '@/documents/operationRecords'
import { getOperationStatusName } from '@/documents/operationStatus'
import { historyActions } from '@/history/historyActions'
import { openedOperation } from '@/history/operation/shownOperation'
import { documentOf } from '@/history/state/slots'
import { OperationDetails } from '@/history/window/OperationDetails'
import { OperationSummary } from '@/history/window/OperationSummary'
import { SendOperationEmail } from '@/history/window/SendOperationEmail'
import { localize } from '@/i18n/localize'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { AppLoader } from '@/platform/loader/appLoader'
import { openLink } from '@/platform/openLink'
import { type ActionEntry, LinksList } from '@/ui/blocks/LinksList'
import { documentUrls } from '@/ui/documents/documentUrls'
import { FetchStatusView } from '@/ui/status/FetchStatusView'

const products = [dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS, dataIds.BROKERAGEACCOUNTS]

/**
 * Used for the first reading and for a retry, so a retry asks for the products again too. The
 * promise is dropped on purpose: the outcome is read from the store.
 */
const read = (id: string) =>
  void AppLoader.fetchPageData([fetchData(products), historyActions.fetchOneBrokerageOperation(id)])

function LoadedOperation({ id, data }: { readonly id: string; readonly data: Partial<OperationDocument> }) {
  const page = useSelector(({ modal }) => modal.page)
  const isNarrow = useIsNarrow()
  const isNative = useSelector(({ app }) => app.native)
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // The order of the spread matters: the opened id and the translated status win over fields of
  // the same name in the answer, which is partial and may lack them.
  const operation = { ...data, id, statusText: getOperationStatusName(data.status, configs) }
  // Printing is offered here in the native app or on a narrow screen, mailing on a narrow screen
  // only. On a wide screen in a browser that leaves just the details entry.
  const menu: readonly ActionEntry[] = [
    { name: localize('history/details'), icon: InfoIcon, ref: 'details', active: page === 'details' },
    {
      name: localize('common/printVersion'),
      icon: PrintIcon,
      hidden: !isNative && !isNarrow,
      onClick: () => openLink(documentUrls.printUrl(path`broker/operations/${id}`)),
    },
    {
      name: localize('history/sendOperationToEmail'),
      icon: EmailIcon,
      ref: 'sendEmail',
      active: page === 'sendEmail',
      hidden: !isNarrow,
    },
  ]
  // Any other value of `page` leaves the summary and the menu without a page below them.
  return (
    <>
      <OperationSummary data={operation} />
      <LinksList items={menu} />
      {page === 'details' && <OperationDetails data={operation} operationPath="broker/operations/" />}
      {page === 'sendEmail' && (
        <SendOperationEmail data={operation} entityType={entityTypes.BROKERAGEACCOUNTS_OPERATIONS} />
      )}
    </>
  )
}

/** The details of one operation of a brokerage account, and its printed form. */
export function BrokerageOperationModal() {
  const { id } = useSelector(openedOperation)
  // Looked up by id, so while another operation is loading the details of the previous one are not
  // drawn under the new id.
  const { data, ...state } = useSelector(({ history }) => documentOf(history.brokerageHistory.oneOperation, id))
  useEffect(() => {
    // Runs again whenever the id changes, which also covers opening another operation without
    // closing the window.
    if (id) read(id)
  }, [id])
  // Has to stay below the hooks, since React needs the same hooks in the same order on every
  // render.
  if (!id) return null
  return (
    <FetchStatusView state={state} onReload={() => read(id)}>
      {data && <LoadedOperation id={id} data={data} />}
    </FetchStatusView>
  )
}
