import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { CloseProductIcon } from '@/icons/actions/CloseProductIcon'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { RenameIcon } from '@/icons/actions/RenameIcon'
import { ReplenishIcon } from '@/icons/actions/ReplenishIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import type { ProductMenu } from '@/productPages/menu/productMenu'
import { favouriteEntries, visibilityEntries, withdrawEntries } from '@/productPages/menu/sharedEntries'
import type { AccountRecord } from '@/products/productRecords'
import { isStopped } from '../accountRules'

export function useAccountMenu(account: AccountRecord): ProductMenu {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { id, actions, cards, bankingDetails, canClose } = account
  const works = !isStopped(account)
  const withdrawType = configs.accountInfo?.transferTypeForWithdrawalFromAccount
  return {
    links: [
      {
        name: text('products/rename'),
        icon: RenameIcon,
        ref: 'rename',
        hidden: !(works && services.accountAliasService),
      },
      ...(works && services.SwitchProductVisibleDesc ? visibilityEntries(account, configs) : []),
    ],
    items: [
      { name: text('accounts/detailedInfo'), icon: InfoIcon, ref: 'details', hidden: !services.AccountDetailDesc },
      {
        name: text('history/operationHistory'),
        icon: HistoryIcon,
        ref: 'transactions',
        hidden: !services.operationHistoryService,
      },
      {
        name: text('history/serviceHistory'),
        icon: ServiceHistoryIcon,
        ref: 'serviceHistory',
        hidden: !(works && services.serviceOperationHistoryService),
      },
      {
        name: text('accounts/accountStatement'),
        icon: DocumentIcon,
        to: `/transactions/accounts/${encodeURIComponent(id)}`,
        hidden: !(actions?.canStatementShow && services.accountSTMService),
      },
      { name: text('cards/tiedCards'), icon: CardsIcon, ref: 'cards', hidden: !cards?.length },
      {
        name: text('accounts/replenish'),
        icon: ReplenishIcon,
        to: addressOf('/paymentMyself', { to: id }),
        hidden: !(works && actions?.canAccountTransferTo),
      },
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
      ...favouriteEntries(account),
    ],
  }
}
