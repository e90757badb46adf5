/*
 * Draws the quick tiles of an account or a deposit, and at most one sheet over them. The state
 * `shown` names that sheet: tiles open `requisites` and `settings`, and rows inside those go on to
 * `details` and `rename`. As there is a single name, opening a sheet replaces the one before it.
 * The arrays list the possible entries with their conditions, and `ActionTiles` and `SheetMenu`
 * drop those that are not offered.
 */
import { type ReactNode, useState } from 'react'
import { type Address, addressOf } from '@/core/address'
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
import { accountSelectors } from '@/products/accountSelectors'
import { isStopped } from '@/products/helpers/productStatus'
import { hideTypeOf } from '@/products/offeredProducts'
import type { AccountRecord, DepositRecord } from '@/products/productRecords'
import { productVisibilityActions } from '../hide/productVisibilityActions'
import type { MenuEntry } from '../menu/productMenu'
import { favouriteEntries } from '../menu/sharedEntries'
import { kindOf, type ProductProps } from '../productKinds'
import { RenameProductForm } from '../rename/RenameProductForm'
import { ActionTiles, ProductSheet, SheetMenu } from './ProductSheets'

/**
 * Leaves the page only if `showProduct` reports success. Otherwise the customer stays where they
 * are.
 */
async function show(account: AccountRecord | DepositRecord) {
  if (await productVisibilityActions.showProduct(account)) navigation.move('/')
}

/**
 * The caller supplies what it decides for its own kind of product. The other conditions are worked
 * out below from the product, the services and the settings.
 */
interface AccountTilesProps extends ProductProps<AccountRecord | DepositRecord> {
  readonly details: ReactNode
  readonly canRename: boolean
  /** Undefined if the customer may not close products of this kind. */
  readonly closePage: Address | undefined
}

/** The tiles under the carousel of accounts or of deposits, and the sheets that they open. */
export function AccountTiles({ product, details, canRename, closePage }: AccountTilesProps) {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // Serves the tile that leads to the account: without an account of that id in this list, the
  // tile is hidden.
  const accounts = useSelector(accountSelectors.visibleAccountsSelector).data
  const [shown, open] = useState<'requisites' | 'settings' | 'rename' | 'details'>()
  const close = () => open(undefined)
  const { id, accountId, actions, canClose, isHidden = false, isForeignBank: isForeign = false } = product
  // The id becomes one segment of a path, so a slash in it must not split the address: `a/b` gives
  // `/transactions/a%2Fb`. Entries made with `addressOf` pass the plain `id` instead.
  const inPath = encodeURIComponent(id)
  const { noun } = kindOf(product)
  // Becomes part of addresses and text keys: `deposit` leads to `/depositBankDetails/`,
  // `/depositHide/` and `deposits/close`. A noun other than `Deposit` counts as an account.
  const kind = noun === 'Deposit' ? 'deposit' : 'account'

  // Used in two sheets. The requisites take it as it is, and the settings take a copy that is
  // hidden unless the product is a deposit.
  const bankDetails: MenuEntry = {
    name: text('cards/bankingDetails'),
    icon: BankingDetailsIcon,
    to: `/${kind}BankDetails/${inPath}`,
  }
  // The statement needs both the product's permission and the bank's service. The last row swaps
  // this sheet for the details.
  const requisites: readonly MenuEntry[] = [
    {
      name: text('cards/cardStatement'),
      icon: DocumentIcon,
      to: `/transactions/${inPath}`,
      hidden: !(actions?.canStatementShow && services.cardSTMService),
    },
    bankDetails,
    { name: text('cards/detailedInfo'), icon: InfoIcon, onClick: () => open('details') },
  ]
  // The rows for hiding and showing exclude each other through `isHidden`, but hiding also needs
  // the `hard` setting, the service and a product of this bank. Closing needs an address,
  // `canClose` and a product that is not stopped. Without `closePage` that row gets no `to` at
  // all.
  const settings: readonly MenuEntry[] = [
    {
      name: text('products/rename'),
      icon: RenameIcon,
      onClick: () => open('rename'),
      hidden: !canRename,
    },
    { ...bankDetails, hidden: kind !== 'deposit' },
    {
      name: text('history/serviceHistory'),
      icon: ServiceHistoryIcon,
      to: addressOf('/serviceHistory', { productType: kind, productId: id }),
      hidden: isForeign,
    },
    {
      name: text(`productVisibility/hide${noun}`),
      icon: HideIcon,
      to: `/${kind}Hide/${inPath}`,
      hidden: isHidden || isForeign || hideTypeOf(configs) !== 'hard' || !services.SwitchProductVisibleDesc,
    },
    { name: text(`productVisibility/show${noun}`), icon: ShowIcon, onClick: () => show(product), hidden: !isHidden },
    {
      name: text(`${kind}s/close`),
      icon: CloseProductIcon,
      ...(closePage && { to: closePage }),
      hidden: !closePage || !canClose || isStopped(product),
    },
  ]
  // Each render describes all four sheets, but React draws only the one that `shown` picks. The
  // rename form gets `close` as `onDone`, so it can shut its own sheet.
  const sheets = {
    requisites: { title: text('mobile/card-actions/requisites'), content: <SheetMenu entries={requisites} /> },
    settings: { title: text('mobile/card-actions/settings'), content: <SheetMenu entries={settings} /> },
    rename: { title: text('products/rename'), content: <RenameProductForm product={product} onDone={close} /> },
    details: { title: text('cards/detailedInfo'), content: details },
  }
  // For a product of another bank, the settings tile is the only one left of those written out
  // here. The favourite entries follow the rules of their own helper.
  const tiles: readonly MenuEntry[] = [
    {
      name: text('mobile/card-actions/pay'),
      icon: CardsIcon,
      to: '/paymentsListMobile',
      hidden: isForeign || isStopped(product),
    },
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
