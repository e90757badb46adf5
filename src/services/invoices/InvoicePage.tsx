/*
 * Shows one invoice, found by the id in the address, with its details and the ways to pay, print
 * or reject it. Paying hands the invoice to the store and moves to the service form; rejecting
 * goes through a dialog that shares a shell id with this page. If the loaded list lacks the
 * invoice, a fallback either says so or steps back past the page, depending on which invoice the
 * store last held.
 */
import { useEffect, useState } from 'react'
import { addressOf } from '@/core/address'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { prepareDateString } from '@/i18n/dates/read'
import { localize, Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { useParams } from '@/navigation/RoutedPage'
import { canOpenPage } from '@/navigation/routeSelectors'
import { goPageBack, hasReturned } from '@/platform/browserSteps'
import { modalShellIds } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { InfoPad } from '@/ui/details/InfoPad'
import { PrintLink } from '@/ui/documents/PrintLink'
import { ListComponent } from '@/ui/list/ListComponent'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { InvoiceRejectModal } from './InvoiceRejectModal'
import { invoiceActions } from './invoiceActions'
import { canPay, canReject, type InvoiceRecord, invoiceStatusOf } from './invoiceRecords'
import './invoices.css'

const sheetId = modalShellIds.INVOICES_ITEM_REJECT

/**
 * A missing date is returned unchanged, so its row is dropped later instead of showing a made-up
 * day.
 */
const day = (date: string | undefined) => date && prepareDateString(date).format(DATE_ONLY_FORMAT)

function Invoice({ invoice }: { readonly invoice: InvoiceRecord }) {
  const { id, serviceId = '' } = invoice
  const status = invoiceStatusOf(invoice)
  // The order here is the order on the page. Each name is also the last part of the key of its
  // label, so a new entry needs a text under invoices/reqs.
  const requisites = [
    ['amount', getFormattedAmount(invoice.totalAmount, { currencyIso: 'RUR' })],
    ['title', invoice.billFor],
    ['recipient', invoice.toName],
    ['number', invoice.billNum],
    ['inn', invoice.inn],
    ['createdDate', day(invoice.billDate)],
    ['expiredDate', day(invoice.validUntil)],
    ['status', status && localize(`invoices/status/${status}`)],
  ] as const
  // Rows without a value are left out: an invoice with no inn shows no empty line for it.
  const rows = requisites.flatMap(([name, value]) => (value ? { name: localize(`invoices/reqs/${name}`), value } : []))
  // The same address serves the permission check and the move, so the button appears only for a
  // page that can be opened. Encoding keeps an id such as a/b within one path segment, as a%2Fb.
  const address = addressOf(`/service/${encodeURIComponent(serviceId)}`, { invoiceId: id })
  const isPayable = useSelector(canOpenPage(address))
  // The invoice is set before the page is left. MissingInvoice relies on the id kept in invoicing
  // to recognise it when the customer returns.
  const pay = () => {
    invoiceActions.setInvoice(invoice)
    navigation.move(address)
  }
  // An invoice in progress has no payment button at all; for other statuses that can't be paid the
  // button stays but is disabled.
  return (
    <Page
      footer={
        status !== 'inprogress' &&
        isPayable && (
          <Button disabled={!canPay(status)} onClick={pay}>
            <Text k="invoices/paymentButton" />
          </Button>
        )
      }
    >
      <ListComponent
        items={{ data: rows }}
        itemComponent={InfoPad}
        noStatusProcessor
        textResource={{ header: <Text k="history/details" /> }}
        link={
          <PrintLink linkOperation={path`invoices/${String(id)}`} text={<Text k="invoices/printButton" />} onlyIcon />
        }
      />
      {canReject(status) && (
        <div className="ryx-invoice__hint">
          <Button classModifiers="third" onClick={() => invoiceActions.askToReject(invoice, sheetId)}>
            <Text k="invoices/item/rejectButton" />
          </Button>
          <Text k="invoices/item/rejectHint" />
        </div>
      )}
      <InvoiceRejectModal modalId={sheetId} onReject={() => navigation.move('/invoices')} />
    </Page>
  )
}

/** Whoever comes back to an invoice that they have just paid or rejected is led past it. */
function MissingInvoice({ id }: { readonly id: string | undefined }) {
  const handled = useSelector(({ invoicing }) => invoicing.invoice?.id)
  // Decided once, on mount, so later changes in the store can't turn a message already shown into
  // a step back. The stored id is made a string because the one from the address is text.
  const [isPassed] = useState(() => hasReturned() && String(handled) === id)
  useEffect(() => {
    if (isPassed) goPageBack(() => navigation.redirect('/invoices'))
  }, [isPassed])
  // While the step back is under way the page stays blank, so the message about a missing invoice
  // doesn't flash up.
  return (
    <Page>
      {!isPassed && (
        <InfoText>
          <Text k="invoices/item/empty" />
        </InfoText>
      )}
    </Page>
  )
}

export function InvoicePage() {
  const { invoiceId } = useParams()
  // Ids are compared as strings, since 15 in the data would never equal '15' from the address.
  const invoice = useSelector(selectData(dataIds.INVOICES)).find(({ id }) => String(id) === invoiceId)
  return (
    <RequireData types={[dataIds.INVOICES]}>
      {invoice ? <Invoice invoice={invoice} /> : <MissingInvoice id={invoiceId} />}
    </RequireData>
  )
}
