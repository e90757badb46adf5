/*
 * Builds the menu of the account window. What appears depends on the user's services, the
 * permissions and state of the account and the configs. Some entries come from helpers shared with
 * other products, the rest are written out here with their own conditions. An entry leads either
 * to a page of the window through ref or to an address through to.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { CloseProductIcon } from '@/icons/actions/CloseProductIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { CardTransferIcon } from '@/icons/payments/CardTransferIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import type { ProductMenu } from '@/productPages/menu/productMenu'
import {
  favouriteEntries,
  operationsEntry,
  phoneLinkEntry,
  renameEntry,
  replenishEntry,
  serviceHistoryEntry,
  visibilityEntries,
  withdrawEntries,
} from '@/productPages/menu/sharedEntries'
import { useOrderEntries } from '@/productPages/menu/useOrderEntries'
import { isStopped } from '@/products/helpers/productStatus'
import type { AccountRecord } from '@/products/productRecords'
import { useFpsPayEntry } from './useFpsPayEntry'

/**
 * Calls other hooks, so it has to run unconditionally during render, like any hook.
 */
export function useAccountMenu(account: AccountRecord): ProductMenu {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { id, actions, cards, bankingDetails, canClose } = account
  // One call yields two entries that stand far apart in the menu: bankServices near the top and
  // inquiries near the end.
  const { bankServices, inquiries } = useOrderEntries(account)
  const fpsPayUnlink = useFpsPayEntry(account)
  // A stopped account loses renaming, the visibility links, the service history, withdrawal and
  // closing. The details, the operations and the statement do not depend on this flag.
  const works = !isStopped(account)
  // Undefined when the configs have no accountInfo; it is passed on to the withdrawal entries as
  // it is.
  const withdrawType = configs.accountInfo?.transferTypeForWithdrawalFromAccount
  // The order of the arrays is the order of the entries. Entries written out here stay in the list
  // and carry a hidden flag, while the spread groups add nothing when their condition fails.
  // Closing, for example, needs three things at once: an account that is not stopped, canClose and
  // the closing service. The id is encoded for the statement's address because it must remain one
  // part of the path: 'a/b' becomes 'a%2Fb'.
  return {
    links: [
      renameEntry(works && services.accountAliasService),
      ...(works && services.SwitchProductVisibleDesc ? visibilityEntries(account, configs) : []),
    ],
    items: [
      { name: text('accounts/detailedInfo'), icon: InfoIcon, ref: 'details', hidden: !services.AccountDetailDesc },
      operationsEntry(services.operationHistoryService),
      serviceHistoryEntry(works && services.serviceOperationHistoryService),
      bankServices,
      {
        name: text('accounts/accountStatement'),
        icon: DocumentIcon,
        to: `/transactions/accounts/${encodeURIComponent(id)}`,
        hidden: !(actions?.canStatementShow && services.accountSTMService),
      },
      { name: text('cards/tiedCards'), icon: CardsIcon, ref: 'cards', hidden: !cards?.length },
      replenishEntry(account, text('accounts/replenish'), works),
      ...(works ? withdrawEntries(account, text('accounts/withdraw'), withdrawType) : []),
      {
        name: text('accounts/bankingDetails'),
        icon: BankingDetailsIcon,
        ref: 'bankingDetails',
        hidden: !(bankingDetails?.length && services.AccountPaymentInfoDesc),
      },
      {
        name: text('accounts/close'),
        icon: CloseProductIcon,
        ref: 'close',
        hidden: !(works && canClose && services.closeAccountService),
      },
      fpsPayUnlink,
      phoneLinkEntry(account, services.accountPhoneLinkService),
      inquiries,
      {
        name: text('accounts/card2Account'),
        icon: CardTransferIcon,
        ref: 'card2Account',
        hidden: !(actions?.canBest2PayCard2AccountTo && services.Best2PayCard2Account),
      },
      ...favouriteEntries(account),
    ],
  }
}
