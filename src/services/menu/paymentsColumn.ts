import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { localize } from '@/i18n/localize'
import type { AdditionalLink } from '@/ui/menu/MenuRows'
import { invoiceStatusOf } from '../invoices/invoiceRecords'

/** The column is about providers, unless the last payment page that was open was a transfer's. */
export const isForService = ({ history }: RootState): boolean => history.currentPage.pageType !== 'payments'

/** How many invoices wait to be paid, by the link of their page. */
export const invoiceCounters = (state: RootState) => ({
  '/invoices': selectData(dataIds.INVOICES)(state).filter(invoice => invoiceStatusOf(invoice) === 'active').length,
})

/** The links to all templates and to all operations, if the customer may see them. */
export function useColumnLinks(isOfServices: boolean): { templates?: AdditionalLink; operations?: AdditionalLink } {
  const { templateViewService, operationHistoryService } = useSelector(selectData(dataIds.USER_SERVICES))
  const templates: AdditionalLink = isOfServices
    ? { href: '/templates/services', name: localize('service/leftMenu/link/templates') }
    : { href: '/templates/payments', name: localize('payment/leftMenu/link/templates') }
  return {
    ...(templateViewService && { templates }),
    ...(operationHistoryService && { operations: { href: '/operations', name: localize('history/allOperations2') } }),
  }
}
