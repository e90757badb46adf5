/*
 * Builds the menu of the deposit window from the deposit, the services switched on for the
 * customer and the configs. An entry leads either to a page of the window by its ref or to an
 * address by its to. Most conditions hide an entry in place, while some groups are left out as a
 * whole. The same entries are ordered differently on narrow and wide screens.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { CloseProductIcon } from '@/icons/actions/CloseProductIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import type { MenuEntry, ProductMenu } from '@/productPages/menu/productMenu'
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
import type { DepositRecord } from '@/products/productRecords'

/**
 * A hook, so the calls to other hooks stay at the top and run whatever the deposit's state is.
 */
export function useDepositMenu(deposit: DepositRecord): ProductMenu {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { bankServices, inquiries } = useOrderEntries(deposit)
  const isNarrow = useIsNarrow()
  const { id, actions, cards, bankingDetails, canClose } = deposit
  // A stopped deposit loses renaming, closing, withdrawal, visibility and service history. Its
  // statement and transactions do not depend on this and stay available.
  const works = !isStopped(deposit)
  const withdrawType = configs.depositInfo?.transferTypeForWithdrawalFromDeposit

  // Needs both the permission of this deposit and the service. The id is encoded so that a
  // character such as a slash cannot split the address.
  const statement: MenuEntry = {
    name: text('deposits/depositStatement'),
    icon: DocumentIcon,
    to: `/transactions/deposits/${encodeURIComponent(id)}`,
    hidden: !(actions?.canStatementShow && services.depositSTMService),
  }
  const transactions = operationsEntry(services.operationHistoryService)
  const serviceHistory = serviceHistoryEntry(works && services.serviceOperationHistoryService)
  // Kept as one block because it moves as a whole between the two orders below. Closing needs
  // three things at once: a working deposit, its canClose and the service. An empty list of
  // banking details hides its entry just as a missing one does.
  const money: readonly MenuEntry[] = [
    {
      name: text('deposits/bankingDetails'),
      icon: BankingDetailsIcon,
      ref: 'bankingDetails',
      hidden: !(bankingDetails?.length && services.DepositPaymentDesc),
    },
    {
      name: text('deposits/close'),
      icon: CloseProductIcon,
      ref: 'close',
      hidden: !(works && canClose && services.closeDepositService),
    },
    replenishEntry(deposit, text('deposits/replenish'), works),
    ...(works ? withdrawEntries(deposit, text('deposits/withdraw'), withdrawType) : []),
  ]
  // The links concern the name and visibility of the deposit, the items its pages and operations.
  // A new entry among the reordered ones has to be added to both orders, or it is missing on one
  // kind of screen.
  return {
    links: [
      renameEntry(works && services.depositAliasService),
      ...(works && services.SwitchProductVisibleDesc ? visibilityEntries(deposit, configs) : []),
    ],
    items: [
      { name: text('deposits/detailedInfo'), icon: InfoIcon, ref: 'details', hidden: !services.DepositDetailDesc },
      // The order on the phone's page "actions", and the order beside the pages on a wide screen.
      ...(isNarrow
        ? [statement, bankServices, transactions, ...money, serviceHistory]
        : [bankServices, ...money, transactions, serviceHistory, statement]),
      { name: text('cards/tiedCards'), icon: CardsIcon, ref: 'cards', hidden: !cards?.length },
      phoneLinkEntry(deposit, services.depositPhoneLinkService),
      inquiries,
      ...favouriteEntries(deposit),
    ],
  }
}
