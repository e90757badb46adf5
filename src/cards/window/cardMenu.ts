/*
 * Builds the menu of a card's window from the card, the user's services and the configs. Most rows
 * are always made and carry a `hidden` flag, while some groups are spread in only when their
 * condition holds. The hooks run first and unconditionally, then the rows for the bank's own cards
 * are collected, and at the end they are joined with the rows that other banks' cards get too.
 */
import { useEffect } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { DeleteIcon } from '@/icons/actions/DeleteIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { ManageIcon } from '@/icons/actions/ManageIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { AccountIcon } from '@/icons/products/AccountIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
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
import { accountSelectors } from '@/products/accountSelectors'
import type { CardRecord } from '@/products/productRecords'
import { askToDeleteCard } from '../attach/foreignCardActions'
import { learnLimitTypes } from '../limits/limitsSlice'
import { allowedMenuItems } from '../manage/allowedMenuItems'

declare module '@/core/data/configs' {
  // Declaration merging adds this field to the shared config type. It is optional, so the withdraw
  // entries may be given undefined.
  interface CardInfoConfig {
    readonly transferTypeForWithdrawalFromCard?: string
  }
}

/**
 * The row shows only when the card's account is among the visible accounts. Until that list holds
 * it, or for another bank's card, the row is hidden, so the link does not point at an account that
 * the user can't see.
 */
export function useAccountEntry({ accountId, isForeignBank }: CardRecord): MenuEntry {
  const accounts = useSelector(accountSelectors.visibleAccountsSelector).data
  return {
    name: text('cards/toAccount'),
    icon: AccountIcon,
    to: addressOf('/accounts', { item: accountId }),
    hidden: isForeignBank || !accounts.some(({ id }) => id === accountId),
  }
}

/** The entry of the management menu. The limits alone don't offer it, since they are learnt late. */
export const manageEntry = (card: CardRecord, services: Readonly<Record<string, boolean>>): MenuEntry => ({
  name: text('cards/cardManage'),
  icon: ManageIcon,
  hidden: card.isForeignBank || !Object.values(allowedMenuItems(card, services)).some(Boolean),
})

/**
 * Given to the deletion as its follow-up: the window is closed before the address changes to the
 * card list.
 */
function backToList() {
  modalActions.closeModal()
  navigation.pushQuery('/cards', '')
}

export function useCardMenu(card: CardRecord): ProductMenu {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const toAccount = useAccountEntry(card)
  const { bankServices, inquiries } = useOrderEntries(card)
  // Matters for renaming only: a wide window passes true whatever the services say, a narrow one
  // passes the state of `cardAliasService`.
  const isNarrow = useIsNarrow()
  // Read early, so that the management menu opens with all its rows.
  useEffect(() => learnLimitTypes(card), [card])
  const { id, actions, additional, bankingDetails } = card
  const isOwn = !card.isForeignBank

  // Used only when `isOwn` is true. Several rows need both a permission of the card and a service
  // of the user: with `canStatementShow` true but `cardSTMService` off, the statement is still
  // hidden. An empty list of additional cards or banking details has length 0 and hides its row as
  // well.
  const ownItems: readonly MenuEntry[] = [
    {
      name: text('cards/cardStatement'),
      icon: DocumentIcon,
      type: 'statement',
      to: `/transactions/cards/${encodeURIComponent(id)}`,
      hidden: !(actions?.canStatementShow && services.cardSTMService),
    },
    replenishEntry(card, text('cards/replenish')),
    ...(card.isWithdrawal
      ? withdrawEntries(card, text('cards/withdraw'), configs.cardInfo?.transferTypeForWithdrawalFromCard)
      : []),
    { ...manageEntry(card, services), ref: 'manage' },
    { name: text('cards/additionalCards'), icon: CardsIcon, ref: 'additional', hidden: !additional?.length },
    {
      name: text('cards/bankingDetails'),
      icon: BankingDetailsIcon,
      ref: 'bankingDetails',
      hidden: !(actions?.canShowPaymentRequisites && bankingDetails?.length && services.CardPaymentInfoDesc),
    },
    toAccount,
  ]

  return {
    links: [
      renameEntry(!isNarrow || services.cardAliasService),
      {
        name: text('common/delete'),
        icon: DeleteIcon,
        // Offered only for another bank's card, since `hidden` is true for the bank's own ones.
        onClick: () => askToDeleteCard(card, backToList),
        hidden: isOwn,
      },
      ...(isOwn && services.SwitchProductVisibleDesc ? visibilityEntries(card, configs) : []),
    ],
    items: [
      { name: text('cards/detailedInfo'), icon: InfoIcon, ref: 'details', hidden: !services.CardDeatailDesc },
      operationsEntry(services.operationHistoryService),
      serviceHistoryEntry(isOwn && services.serviceOperationHistoryService),
      bankServices,
      ...(isOwn ? ownItems : []),
      phoneLinkEntry(card, services.cardPhoneLinkService),
      inquiries,
      ...favouriteEntries(card),
    ],
  }
}
