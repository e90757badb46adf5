import { useState } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { CloseProductIcon } from '@/icons/actions/CloseProductIcon'
import { HideIcon } from '@/icons/actions/HideIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { RenameIcon } from '@/icons/actions/RenameIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { ShowIcon } from '@/icons/actions/ShowIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { PlusIcon } from '@/icons/controls/PlusIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { AccountIcon } from '@/icons/products/AccountIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { navigation } from '@/platform/navigation'
import { productVisibilityActions } from '@/productPages/hide/productVisibilityActions'
import type { MenuEntry } from '@/productPages/menu/productMenu'
import { favouriteEntries, hideTypeOf } from '@/productPages/menu/sharedEntries'
import { ActionTiles, ProductSheet, SheetMenu } from '@/productPages/phone/ProductSheets'
import type { ProductProps } from '@/productPages/productKinds'
import { RenameProductForm } from '@/productPages/rename/RenameProductForm'
import { accountSelectors } from '@/products/accountSelectors'
import type { AccountRecord } from '@/products/productRecords'
import { isStopped } from '../accountRules'
import { AccountDetailsInfo } from '../window/AccountDetailsInfo'

async function show(account: AccountRecord) {
  if (await productVisibilityActions.showProduct(account)) navigation.move('/')
}

/** The tiles under the carousel, and the sheets that they open. */
export function AccountActionsSheet({ product }: ProductProps<AccountRecord>) {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const accounts = useSelector(accountSelectors.visibleAccountsSelector).data
  const [shown, open] = useState<'requisites' | 'settings' | 'rename' | 'details'>()
  const close = () => open(undefined)
  const { id, accountId, actions, canClose, isHidden = false, isForeignBank: isForeign = false } = product
  const inPath = encodeURIComponent(id)

  const requisites: readonly MenuEntry[] = [
    {
      name: text('cards/cardStatement'),
      icon: DocumentIcon,
      to: `/transactions/${inPath}`,
      hidden: !(actions?.canStatementShow && services.cardSTMService),
    },
    { name: text('cards/bankingDetails'), icon: BankingDetailsIcon, to: `/accountBankDetails/${inPath}` },
    { name: text('cards/detailedInfo'), icon: InfoIcon, onClick: () => open('details') },
  ]
  const settings: readonly MenuEntry[] = [
    {
      name: text('products/rename'),
      icon: RenameIcon,
      onClick: () => open('rename'),
      hidden: !services.accountAliasService,
    },
    {
      name: text('history/serviceHistory'),
      icon: ServiceHistoryIcon,
      to: addressOf('/serviceHistory', { productType: 'account', productId: id }),
      hidden: isForeign,
    },
    {
      name: text('productVisibility/hideAccount'),
      icon: HideIcon,
      to: `/accountHide/${inPath}`,
      hidden: isHidden || isForeign || hideTypeOf(configs) !== 'hard' || !services.SwitchProductVisibleDesc,
    },
    { name: text('productVisibility/showAccount'), icon: ShowIcon, onClick: () => show(product), hidden: !isHidden },
    {
      name: text('accounts/close'),
      icon: CloseProductIcon,
      to: addressOf('/closeAccount', { item: id }),
      hidden: !canClose || isStopped(product),
    },
  ]
  const sheets = {
    requisites: { title: text('mobile/card-actions/requisites'), content: <SheetMenu entries={requisites} /> },
    settings: { title: text('mobile/card-actions/settings'), content: <SheetMenu entries={settings} /> },
    rename: { title: text('products/rename'), content: <RenameProductForm product={product} onDone={close} /> },
    details: { title: text('cards/detailedInfo'), content: <AccountDetailsInfo product={product} /> },
  }
  const tiles: readonly MenuEntry[] = [
    { name: text('mobile/card-actions/pay'), icon: CardsIcon, to: '/paymentsListMobile', hidden: isForeign },
    {
      name: text('cards/actions/replenish'),
      icon: PlusIcon,
      to: addressOf('/paymentMyself', { to: id }),
      hidden: isForeign || !actions?.canAccountTransferTo,
    },
    {
      name: text('cards/toAccount'),
      icon: AccountIcon,
      to: addressOf('/accounts', { item: accountId }),
      hidden: isForeign || !accounts.some(account => account.id === accountId),
    },
    { name: sheets.requisites.title, icon: DocumentIcon, onClick: () => open('requisites'), hidden: isForeign },
    { name: sheets.settings.title, icon: MoreIcon, onClick: () => open('settings') },
    ...favouriteEntries(product),
  ]
  return (
    <>
      <ActionTiles entries={tiles} />
      <ProductSheet sheet={shown && sheets[shown]} onClose={close} />
    </>
  )
}
