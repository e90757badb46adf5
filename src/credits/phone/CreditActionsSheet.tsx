/*
 * Builds the actions for one credit on the phone: a row of tiles, some of which lead to a page
 * while others open a sheet with a further menu or the details. The entries are plain data, made
 * anew on each render from the credit, the customer's services and the settings, and each
 * condition ends up in an entry's hidden flag. A single state value names the open sheet, and the
 * tiles, an entry within a sheet and the closing of the sheet all change it.
 */
import { useState } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { HideIcon } from '@/icons/actions/HideIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { RenameIcon } from '@/icons/actions/RenameIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { ShowIcon } from '@/icons/actions/ShowIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { PlusIcon } from '@/icons/controls/PlusIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { AccountIcon } from '@/icons/products/AccountIcon'
import { EarlyRepaymentIcon } from '@/icons/products/EarlyRepaymentIcon'
import { PaymentScheduleIcon } from '@/icons/products/PaymentScheduleIcon'
import { navigation } from '@/platform/navigation'
import { productVisibilityActions } from '@/productPages/hide/productVisibilityActions'
import type { MenuEntry } from '@/productPages/menu/productMenu'
import { favouriteEntries } from '@/productPages/menu/sharedEntries'
import { ActionTiles, ProductSheet, SheetMenu } from '@/productPages/phone/ProductSheets'
import type { ProductProps } from '@/productPages/productKinds'
import { accountSelectors } from '@/products/accountSelectors'
import { takesPayments } from '@/products/helpers/creditTerms'
import { getProductTitle } from '@/products/helpers/productTexts'
import { hideTypeOf } from '@/products/offeredProducts'
import type { CreditRecord } from '@/products/productRecords'
import { offersEarlyRepayment } from '../creditRules'
import { CreditDetails } from '../window/CreditDetails'

async function show(credit: CreditRecord) {
  // The move to the start page happens only if showProduct resolves to a truthy value; otherwise
  // the customer stays where they are.
  if (await productVisibilityActions.showProduct(credit)) navigation.move('/')
}

/** The tiles under the carousel, and the sheets that they open. */
export function CreditActionsSheet({ product }: ProductProps<CreditRecord>) {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const accounts = useSelector(accountSelectors.visibleAccountsSelector).data
  const canPay = useSelector(takesPayments(product))
  // Holds the name of the open sheet, or undefined if none is open. Since there is one value,
  // opening the details from the requisites replaces that sheet and does not stack a second one.
  const [shown, open] = useState<'requisites' | 'settings' | 'details'>()
  // A credit without these flags counts as visible and as one of this bank.
  const { id, actions, isHidden = false, isForeignBank: isForeign = false } = product
  // The id becomes one segment of a path, so it has to be encoded: an id such as 12/7 turns into
  // 12%2F7 and does not split the route. Entries made with addressOf are given the plain id
  // instead.
  const inPath = encodeURIComponent(id)

  // The statement needs two permissions at once, that of the credit itself and that of the
  // service. If actions is absent, the entry is hidden.
  const requisites: readonly MenuEntry[] = [
    {
      name: text('cards/cardStatement'),
      icon: DocumentIcon,
      to: `/transactions/${inPath}`,
      hidden: isForeign || !(actions?.canStatementShow && services.cardSTMService),
    },
    { name: text('cards/bankingDetails'), icon: BankingDetailsIcon, to: `/creditBankDetails/${inPath}` },
    { name: text('credits/detailedInfo'), icon: InfoIcon, onClick: () => open('details') },
  ]
  // The entries for hiding and showing exclude each other through isHidden. Hiding further needs
  // the type 'hard', the service and a credit of this bank, whereas showing depends on isHidden
  // alone, so a hidden credit can be brought back whatever the settings say.
  const settings: readonly MenuEntry[] = [
    {
      name: text('products/rename'),
      icon: RenameIcon,
      to: `/creditRename/${inPath}`,
      hidden: !services.cardAliasService,
    },
    {
      name: text('history/serviceHistory'),
      icon: ServiceHistoryIcon,
      to: addressOf('/serviceHistory', { productType: 'credit', productId: id }),
      hidden: isForeign,
    },
    {
      name: text('productVisibility/hideCredit'),
      icon: HideIcon,
      to: `/creditHide/${inPath}`,
      hidden: isHidden || isForeign || hideTypeOf(configs) !== 'hard' || !services.SwitchProductVisibleDesc,
    },
    { name: text('productVisibility/showCredit'), icon: ShowIcon, onClick: () => show(product), hidden: !isHidden },
    {
      name: text('credits/creditEarlyRepayment'),
      icon: EarlyRepaymentIcon,
      to: addressOf('/creditEarlyRepayment', { item: id }),
      hidden: !offersEarlyRepayment(product, configs),
    },
  ]
  // The titles of the first two sheets are used again for the tiles that open them, so the two
  // texts can't drift apart. All contents are created here as elements, but React renders only the
  // one that is passed on below, so CreditDetails does not run before its sheet is opened.
  const sheets = {
    requisites: { title: text('mobile/card-actions/requisites'), content: <SheetMenu entries={requisites} /> },
    settings: { title: text('mobile/card-actions/settings'), content: <SheetMenu entries={settings} /> },
    details: { title: getProductTitle(product), content: <CreditDetails product={product} plain /> },
  }
  // The account tile appears only if a visible account has the same id as the credit, since the
  // link opens that account by this id. The entries for favourites come last.
  const tiles: readonly MenuEntry[] = [
    {
      name: text('cards/actions/replenish'),
      icon: PlusIcon,
      to: addressOf('/creditRepayment', { item: id }),
      hidden: !canPay,
    },
    {
      name: text('credits/toAccount'),
      icon: AccountIcon,
      to: addressOf('/accounts', { item: id }),
      hidden: isForeign || !accounts.some(account => account.id === id),
    },
    { name: text('credits/creditPays'), icon: PaymentScheduleIcon, to: `/creditPays/${inPath}` },
    { name: sheets.requisites.title, icon: DocumentIcon, onClick: () => open('requisites'), hidden: isForeign },
    { name: sheets.settings.title, icon: MoreIcon, onClick: () => open('settings') },
    ...favouriteEntries(product),
  ]
  // ProductSheet stays in the tree while nothing is open and then gets undefined as its sheet.
  // Closing resets the state, so the same tile can open its sheet again.
  return (
    <>
      <ActionTiles entries={tiles} />
      <ProductSheet sheet={shown && sheets[shown]} onClose={() => open(undefined)} />
    </>
  )
}
