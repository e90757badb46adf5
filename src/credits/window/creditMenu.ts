/*
 * Builds the menu of a credit from the services available to the user, the bank's configuration
 * and the fields of the credit itself. Most entries written out here stay in the list and are
 * switched off through hidden, whereas the visibility links are left out of the array altogether.
 * The position in the arrays gives the order of the entries, and ref names the page an entry leads
 * to.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { CardTransferIcon } from '@/icons/payments/CardTransferIcon'
import { CreditRepaymentIcon } from '@/icons/products/CreditRepaymentIcon'
import { EarlyRepaymentIcon } from '@/icons/products/EarlyRepaymentIcon'
import { PaymentScheduleIcon } from '@/icons/products/PaymentScheduleIcon'
import type { ProductMenu } from '@/productPages/menu/productMenu'
import {
  favouriteEntries,
  operationsEntry,
  renameEntry,
  serviceHistoryEntry,
  visibilityEntries,
} from '@/productPages/menu/sharedEntries'
import { useOrderEntries } from '@/productPages/menu/useOrderEntries'
import { takesPayments } from '@/products/helpers/creditTerms'
import type { CreditRecord } from '@/products/productRecords'
import { offersEarlyRepayment } from '../creditRules'

export function useCreditMenu(credit: CreditRecord): ProductMenu {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // Taken apart by name because the two entries stand at different places: bankServices follows
  // the histories, inquiries follows the repayment.
  const { bankServices, inquiries } = useOrderEntries(credit)
  // On the page "actions" the entry follows the same rule as the tile on a phone.
  const canPay = useSelector(state =>
    state.modal.page === 'actions' ? takesPayments(credit)(state) : credit.actions?.canCreditRepayment,
  )
  // Each hidden flag negates a condition, so a missing value hides its entry: without
  // credit.actions canPay is undefined outside the page "actions" and the repayment is hidden, and
  // bankingDetails hides its entry both when undefined and when empty. The card transfer needs its
  // service and an unpaid credit; the status is compared in upper case, so "unpaid" passes too.
  return {
    links: [
      renameEntry(services.creditAliasService),
      ...(services.SwitchProductVisibleDesc ? visibilityEntries(credit, configs) : []),
    ],
    items: [
      { name: text('credits/detailedInfo'), icon: InfoIcon, ref: 'details', hidden: !services.CreditDetailInfoDesc },
      operationsEntry(services.operationHistoryService),
      serviceHistoryEntry(services.serviceOperationHistoryService),
      bankServices,
      {
        name: text('credits/bankingDetails'),
        icon: BankingDetailsIcon,
        ref: 'bankingDetails',
        hidden: !credit.bankingDetails?.length,
      },
      {
        name: text('credits/creditPays'),
        icon: PaymentScheduleIcon,
        ref: 'creditPays',
        hidden: !services.creditDiagramPayService,
      },
      {
        name: text('credits/creditEarlyRepayment'),
        icon: EarlyRepaymentIcon,
        ref: 'creditEarlyRepayment',
        hidden: !offersEarlyRepayment(credit, configs),
      },
      {
        name: text('credits/creditRepayment'),
        icon: CreditRepaymentIcon,
        ref: 'creditRepayment',
        movesMoney: true,
        hidden: !canPay,
      },
      inquiries,
      {
        name: text('credits/makePaymentCard2Account'),
        icon: CardTransferIcon,
        ref: 'card2Account',
        hidden: !(services.Best2PayCard2Account && credit.status?.toUpperCase() === 'UNPAID'),
      },
      ...favouriteEntries(credit),
    ],
  }
}
