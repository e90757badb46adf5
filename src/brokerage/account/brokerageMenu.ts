/*
 * Builds the menu of an account's window from the customer's services and from what the account
 * record holds. Entries with a `ref` turn to a page of the window, and the one with `to` leaves
 * for the top-up form with the account filled into the address. Unavailable entries stay in the
 * array and are marked `hidden`.
 */
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { ReplenishIcon } from '@/icons/actions/ReplenishIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { AnalyticsIcon } from '@/icons/payments/AnalyticsIcon'
import type { ProductMenu } from '@/productPages/menu/productMenu'
import { isStopped } from '@/products/helpers/productStatus'
import type { BrokerageAccountRecord } from '@/products/productRecords'

export function useBrokerageMenu(account: BrokerageAccountRecord): ProductMenu {
  // These flags belong to the customer, not to the account: without `brokerServiceHistory` the
  // history entry is hidden for all accounts.
  const { brokerageAccounts, brokerServiceHistory } = useSelector(selectData(dataIds.USER_SERVICES))
  // The lists and `actions` may be absent, and absence hides an entry just as an empty list does.
  // A top-up needs three things at once: the service, the account's permission, and a status that
  // `isStopped` doesn't report.
  const { id, actions, accountStocks, bankingDetails } = account
  return {
    links: [],
    items: [
      { name: text('brokerage/detailedInfo'), icon: InfoIcon, ref: 'details', hidden: !brokerageAccounts },
      {
        name: text('brokerage/operationHistory'),
        icon: HistoryIcon,
        ref: 'brokerageTransactions',
        type: 'transactions',
        hidden: !brokerServiceHistory,
      },
      {
        name: text('brokerage/partPortfolioSecurities'),
        icon: AnalyticsIcon,
        ref: 'monetary',
        hidden: !accountStocks?.length,
      },
      { name: text('brokerage/securities'), icon: DocumentIcon, ref: 'securities', hidden: !accountStocks?.length },
      {
        name: text('brokerage/replenish'),
        icon: ReplenishIcon,
        movesMoney: true,
        to: addressOf('/brokerageReplenish', { to: id }),
        hidden: !brokerageAccounts || !actions?.canBrokerageAccountTransferTo || isStopped(account),
      },
      {
        name: text('accounts/bankingDetails'),
        icon: BankingDetailsIcon,
        ref: 'bankingDetails',
        hidden: !bankingDetails?.length,
      },
    ],
  }
}
