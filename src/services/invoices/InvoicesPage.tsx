/*
 * Shows the customer's invoices as a searchable, paged list in which some rows offer a link to
 * reject the invoice. The rows come from a selector that joins the stored invoices with the names
 * of their providers, and each row derives its status anew from the invoice itself. The search
 * text and the page offset live in the `invoicing` part of the store: BillList reads its place
 * from there and reports changes back through invoiceActions. When the modal reports a rejection,
 * the list returns to offset 0.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import { prepareDateString } from '@/i18n/dates/read'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { modalShellIds } from '@/platform/modal/modalSlice'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { ConnectedLoader } from '@/ui/refresh/RefreshButton'
import { BillList } from '../bills/BillList'
import { BillRow } from '../bills/BillRow'
import { InvoiceRejectModal } from './InvoiceRejectModal'
import { invoiceActions } from './invoiceActions'
import { canReject, type InvoiceRecord, invoiceStatusOf } from './invoiceRecords'
import './invoices.css'

/**
 * The row's link and the modal below must use this same id, or the click would open a shell that
 * this page doesn't fill.
 */
const sheetId = modalShellIds.INVOICES_LIST_REJECT

/**
 * Ids are compared as strings because an invoice may hold a number where the provider holds a
 * string: 4122 matches '4122'. An invoice without a known provider gets an empty name, so
 * `service` is a string in each row and in the search.
 */
const invoicesWithServices = createSelector(
  [selectData(dataIds.SERVICES), selectData(dataIds.INVOICES)],
  (services, invoices) =>
    invoices.map(invoice => ({
      ...invoice,
      service: services.find(({ id }) => String(id) === String(invoice.serviceId))?.name ?? '',
    })),
)

interface InvoiceListItemProps {
  readonly invoice: InvoiceRecord & { readonly service: string }
  readonly searchWords: readonly string[]
}

/**
 * A missing date passes through unformatted, so the row gets an empty value instead of a formatted
 * invalid date.
 */
const day = (date: string | undefined) => date && prepareDateString(date).format('D MMM YYYY')

function InvoiceListItem({ invoice, searchWords }: InvoiceListItemProps) {
  const translate = useTranslator()
  const label = (key: TextKey) => `${translate(key)}: `
  // May be undefined when the bank sends a status that isn't known here. The row then shows no
  // status text, no setback and no reject link.
  const status = invoiceStatusOf(invoice)
  return (
    <BillRow
      title={invoice.billFor}
      sum={getFormattedAmount(invoice.totalAmount, { softScale: true, currencyIso: 'RUR' })}
      status={status && <Text k={`invoices/status/${status}`} />}
      isBeingPaid={status === 'inprogress'}
      setback={status === 'active' || status === 'inprogress' ? undefined : status}
      lines={[
        [day(invoice.billDate)],
        [invoice.toName, label('invoices/list/recipient')],
        [invoice.service, label('invoices/list/service')],
        [day(invoice.validUntil), label('invoices/list/validUntil')],
      ]}
      searchWords={searchWords}
      to={`/invoice/${encodeURIComponent(invoice.id)}`}
      actions={
        canReject(status) && (
          <StyledLink onClick={() => invoiceActions.askToReject(invoice, sheetId)}>
            <Text k="invoices/rejectButton" />
          </StyledLink>
        )
      }
    />
  )
}

function InvoiceList() {
  const invoices = useSelector(invoicesWithServices)
  const place = useSelector(({ invoicing }) => invoicing)
  // The `||` also replaces a configured count of 0, so a page has 10 rows unless the bank names
  // another size.
  const pageSize = useSelector(selectData(dataIds.CONFIGS)).operationsHistoryInfo?.recordsCount || 10
  // Tests the whole list, not the search result, so a search without matches still leaves BillList
  // and its search in place.
  if (invoices.length === 0) {
    return (
      <InfoText>
        <Text k="invoices/list/empty" />
      </InfoText>
    )
  }
  return (
    <BillList
      bills={invoices}
      searchedIn={({ toName, service, billFor, totalAmount }) => [toName, service, billFor, totalAmount]}
      row={(invoice, words) => <InvoiceListItem key={invoice.id} invoice={invoice} searchWords={words} />}
      pageSize={pageSize}
      place={place}
      onSearch={invoiceActions.setSearchText}
      onPage={invoiceActions.setPageOffset}
    />
  )
}

/** The invoices that shops have sent to the customer. */
export const InvoicesPage = () => (
  <Page>
    <HeaderBlock
      header={<Text k="invoices/list/title" />}
      link={<ConnectedLoader onClick={invoiceActions.updateInvoices} />}
    >
      <RequireData types={[dataIds.INVOICES]} optional={[dataIds.CONFIGS, dataIds.SERVICES]}>
        <InvoiceList />
      </RequireData>
    </HeaderBlock>
    <p className="ryx-invoice__hint">
      <Text k="invoices/list/wherePaid" />{' '}
      <StyledLink to="/invoices/payedCharges">
        <Text k="history/payedCharges" />
      </StyledLink>
    </p>
    <InvoiceRejectModal modalId={sheetId} onReject={() => invoiceActions.setPageOffset(0)} />
  </Page>
)
