/*
 * Carries out what the customer can do with invoices: have them updated, ask to reject one and
 * reject it. The slice's own setters are spread into the same object, so components need only this
 * one. Both requests run under the page loader and come back as an outcome with `isDone` and
 * perhaps the bank's words. A success leads to a forced reload of the list, a failure to an alert.
 */
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import type { SearchRequest } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getDateApi } from '@/i18n/dates/forServer'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { modalActions } from '@/platform/modal/modalSlice'
import { outcomeOf, type PlainReply } from '../outcomeOf'
import type { InvoiceRecord } from './invoiceRecords'
import { invoicingSlice } from './invoicingSlice'

async function underLoader(request: Promise<PlainReply>) {
  AppLoader.showPageLoader()
  const outcome = await outcomeOf(request)
  void AppLoader.hidePageLoader()
  return outcome
}

/**
 * Forced because the store usually holds a list by now, and that list is out of date after an
 * update or a rejection.
 */
const reloadInvoices = () => fetchData([{ id: dataIds.INVOICES, forced: true }])

export const invoiceActions = {
  ...invoicingSlice,

  /** Makes the bank ask the shops for new invoices. */
  async updateInvoices(): Promise<void> {
    const data: SearchRequest = {
      filter: {
        and: [
          { column: 'billDate', op: '>', value: getDateApi(new Date()) },
          { column: 'invoiceStatus', op: '=', value: 'DELIVERED' },
        ],
      },
    }
    const { isDone, words } = await underLoader(apiClient.post('v1/invoices/update', { data }))
    if (isDone) return reloadInvoices()
    const text = words ?? localize('invoices/update/error')
    await popupService.showAlert({ iconType: 'error', title: localize('invoices/list/header'), text })
  },

  askToReject(invoice: InvoiceRecord, sheetId: string) {
    // Set before the shell opens, so that the modal finds its invoice when it first renders.
    invoicingSlice.setInvoice(invoice)
    modalActions.openShell(sheetId)
  },

  /** Returns whether the invoice was rejected, once the customer has been told. */
  async reject({ id }: InvoiceRecord, sheetId: string): Promise<boolean> {
    const { isDone, words } = await underLoader(apiClient.delete(path`v1/invoices/${String(id)}`))
    // Closed only on success. After a refusal the question stays open under the alert, and the
    // customer can try again.
    if (isDone) modalActions.closeShell(sheetId)
    await popupService.showAlert({
      iconType: isDone ? 'success' : 'error',
      title: localize('invoices/reject/header'),
      text: isDone ? localize('invoices/reject/success') : (words ?? localize('invoices/reject/error')),
    })
    // Runs once the alert is done, so the row stays in the list until then. The result is returned
    // without waiting for the new list.
    if (isDone) void reloadInvoices()
    return isDone
  },
}
