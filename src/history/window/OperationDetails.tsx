import type { ReactNode } from 'react'
import type { Address } from '@/core/address'
import { path } from '@/core/api/path'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { OperationDocument } from '@/documents/operationRecords'
import { flattenPeriodicChange } from '@/documents/periodic/periodicDocuments'
import type { ProviderData } from '@/documents/renderers/documentRenderer'
import { getHistoryItems } from '@/documents/renderers/registry'
import { type HistoryItem, HistoryItemId, isNamed } from '@/documents/rows'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import { InfoPad } from '@/ui/details/InfoPad'
import { documentUrls } from '@/ui/documents/documentUrls'
import { ListComponent } from '@/ui/list/ListComponent'
import { PayAgainButton } from '../operation/PayAgainButton'
import { withHistoryItemData } from '../withHistoryItemData'
import type { OperationPageProps } from './operationPageProps'

type Operation = Partial<OperationDocument>

interface OperationDetailsProps extends Pick<OperationPageProps, 'data' | 'modalMenuClose'> {
  /** The server's path of the printed document. */
  readonly operationPath?: string
  readonly historyItemData?: ProviderData
}

/** One payment of a schedule. Once it has been carried out, the schedule's rights to change payments are not its own. */
function paymentOf(schedule: Operation, payment: Operation): Operation {
  const isPlanned = !payment.status || payment.status === 'planned'
  return { ...schedule, ...(!isPlanned && { actions: undefined }), ...payment, isCurrentData: true }
}

/**
 * Merges one payment of a schedule over the schedule, and the change of an automatic payment that the document asks for
 * over that payment.
 */
export function composeDocument(document: Operation, isChange: boolean): Operation {
  const { currentData, ...whole }: Operation = flattenPeriodicChange(document)
  const shown: Operation = currentData ? paymentOf(whole, currentData) : whole
  const change = isChange ? shown.autoPayment?.autoPaymentChanges?.[0] : undefined
  return change ? { ...shown, autoPayment: { ...shown.autoPayment, ...change } } : shown
}

/** The head of a plan's window has the sum of its payments. Its row would only say that they follow the schedule. */
const isSumOfPlan = ({ id }: HistoryItem, { periodInfo, isCurrentData, isPeriodicChange }: Operation) =>
  id === HistoryItemId.AMOUNT && periodInfo && !isCurrentData && !isPeriodicChange

const isDescription = (row: HistoryItem) => isNamed(row, 'history/description')

interface Details {
  readonly rows: readonly HistoryItem[]
  readonly header?: ReactNode
  readonly printUrl?: Address | undefined
}

/** On phones the printed form is among the window's actions. */
export function DetailList({ rows, header, printUrl }: Details) {
  const isNarrow = useIsNarrow()
  const isNative = useSelector(({ app }) => app.native)
  const print = { href: printUrl, text: <Text k={isNative ? 'common/printVersion' : 'common/print'} /> }
  return (
    <ListComponent
      items={{ data: rows }}
      itemComponent={InfoPad}
      noStatusProcessor
      textResource={{ header, empty: <Text k="history/noDetails" /> }}
      link={printUrl && !isNarrow ? print : undefined}
    />
  )
}

/** The details of a payment to the state through the Faster Payments System, with the description near the top. */
function StateChargeDetails({
  rows,
  status,
  uip,
  onClose,
}: Details & Pick<Operation, 'status' | 'uip'> & { onClose: () => void }) {
  const others = rows.filter(row => !isDescription(row))
  return (
    <>
      <DetailList rows={[...others.slice(0, 2), ...rows.filter(isDescription)]} />
      <DetailList rows={others.slice(2)} />
      {status === 'declined' ? (
        <PayAgainButton uin={uip} onLeave={onClose} />
      ) : (
        <Button onClick={onClose}>
          <Text k="common/close" />
        </Button>
      )}
    </>
  )
}

/** All rows of a document and a link to its printed form. */
export const OperationDetails = withHistoryItemData(
  ({
    data,
    modalMenuClose = modalActions.closeModal,
    operationPath = 'tarvik/cheque/',
    historyItemData,
  }: OperationDetailsProps) => {
    const isChange = useSelector(({ modal }) => Boolean(modal.pageParams.fromChanges))
    const document = composeDocument(data, isChange)
    const { id, fpsPayment, type, status } = document
    const rows = getHistoryItems({ data: document }, false, historyItemData).filter(row => !isSumOfPlan(row, document))
    if (fpsPayment && type === 'BUDGET')
      return <StateChargeDetails rows={rows} status={status} uip={document.uip} onClose={modalMenuClose} />
    return (
      <DetailList
        rows={rows}
        header={<Text k="history/details" />}
        printUrl={id ? documentUrls.printUrl(`${operationPath}${path`${id}`}`) : undefined}
      />
    )
  },
)
