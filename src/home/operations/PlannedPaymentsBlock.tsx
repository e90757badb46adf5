/*
 * Shows the next planned payments on the main page, each as a row that opens its details. An entry
 * pairs a document with the data of one payment on one day, and the row merges the two.
 * nextPayments chooses the entries anew at each render, and the status view gets the state of the
 * fetch together with the function that repeats it.
 */
import { useToday } from '@/core/utils/useToday'
import type { OperationDocument } from '@/documents/operationRecords'
import { getOperationType } from '@/documents/operationTypes'
import { historyActions } from '@/history/historyActions'
import type { DatedPayment } from '@/history/schedule/paymentCalendar'
import { DATE_FORMAT, DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { Text } from '@/i18n/localize'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import { PlannedIcon } from '@/icons/documents/PlannedIcon'
import { rowTile } from '@/icons/tiles/tile'
import { BlockTitle } from '@/ui/blocks/BlockTitle'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListRow } from '@/ui/list/ListRow'
import { RowGuard } from '@/ui/list/RowGuard'
import { InfoText } from '@/ui/loader/InfoText'
import { MoneySum } from '@/ui/money/MoneySum'
import { type FetchState, FetchStatusView } from '@/ui/status/FetchStatusView'
import { nextPayments } from './plannedPayments'
import './operationBlocks.css'

interface PlannedPaymentItemProps {
  readonly item: Partial<OperationDocument>
  /** The single payment of the document that this row shows. */
  readonly currentPaymentInfo: DatedPayment['currentData']
  readonly dateFormat?: string
  readonly onClick: () => void
}

const picture = rowTile(PlannedIcon)

function PlannedPaymentItem({ item, currentPaymentInfo, dateFormat = DATE_FORMAT, onClick }: PlannedPaymentItemProps) {
  // The order matters: the fields of the single payment replace those of the document, so the row
  // shows this payment's date. A field that is present but undefined would replace the document's
  // value too.
  const payment = { ...item, ...currentPaymentInfo }
  // Payments of this one type take their moment from operDate, the others from date. If it is
  // missing, the row says that the date is undefined.
  const moment = payment.type === 'FPS_ME2MEPULL_CREDIT' ? payment.operDate : payment.date
  return (
    <ListRow
      className="planned-operation-block__item"
      picture={picture}
      title={<Text k="periodic/custom/title" args={[payment.paymentName ?? '']} />}
      text={
        <>
          {moment ? (
            <Text k="periodic/custom/date" args={[formatTimezoneZonedDate(moment, dateFormat)]} />
          ) : (
            <Text k="common/dateUndefined" />
          )}{' '}
          {getOperationType(payment)}
        </>
      }
      sum={
        <>
          <span className="ryx-unseen">
            <Text k="periodic/custom/money" />{' '}
          </span>
          <MoneySum amount={payment.amount} currencyIso={payment.fromCurrencyIsoCode} withCoins />
        </>
      }
      onClick={onClick}
    />
  )
}

/**
 * The status travels with the payments, so that a failed fetch can be told from an empty list.
 */
interface PlannedPaymentsBlockProps {
  readonly payments: FetchState & { readonly data: readonly DatedPayment[] }
  readonly onReload: () => void
}

/** The next payments, with a link to the calendar. */
export function PlannedPaymentsBlock({ payments, onReload }: PlannedPaymentsBlockProps) {
  useToday()
  // The choice depends on the clock as well as on the data, so remembering it by the data alone
  // would keep payments of a day that is over. It can be empty although the calendar has payments,
  // for instance if all of them are past; then the text about no payments stands here. A document
  // may come up on several days, which is why the key of a row joins its id and the date.
  const next = nextPayments(payments.data)
  return (
    <HeaderBlock header={<BlockTitle k="main/nextOperations" to="/operations/paymentCalendar" />}>
      <FetchStatusView state={payments} onReload={onReload}>
        {next.length > 0 ? (
          <ul>
            {next.map(({ document, currentData }) => (
              <RowGuard key={`${document.id} ${currentData.date}`} record={document}>
                <PlannedPaymentItem
                  item={document}
                  currentPaymentInfo={currentData}
                  dateFormat={DATE_ONLY_FORMAT}
                  onClick={() => historyActions.openOperationModalDetails({ id: document.id, date: currentData.date })}
                />
              </RowGuard>
            ))}
          </ul>
        ) : (
          <InfoText classModifiers="operations">
            <Text k="payments/calendar/noPayments" />
          </InfoText>
        )}
      </FetchStatusView>
    </HeaderBlock>
  )
}
