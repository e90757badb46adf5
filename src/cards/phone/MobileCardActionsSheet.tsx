/*
 * Builds the actions offered for the card in view on a phone: a row of tiles, the wallet buttons
 * and the sheets with longer menus. Every entry is listed, and those that do not suit the card
 * carry a hidden flag worked out from the card's own actions, its status, the bank's services and
 * whether another bank issued it. A single piece of state names the open sheet; tiles and menu
 * entries change it, and closing clears it. Other entries lead to separate addresses.
 */
import { useState } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localizeText as text } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { BankServicesIcon } from '@/icons/actions/BankServicesIcon'
import { DeleteIcon } from '@/icons/actions/DeleteIcon'
import { HideIcon } from '@/icons/actions/HideIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { InquiriesIcon } from '@/icons/actions/InquiriesIcon'
import { RenameIcon } from '@/icons/actions/RenameIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { SmartphoneIcon } from '@/icons/contacts/SmartphoneIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { PlusIcon } from '@/icons/controls/PlusIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { LockIcon } from '@/icons/settings/LockIcon'
import { navigation } from '@/platform/navigation'
import type { MenuEntry } from '@/productPages/menu/productMenu'
import { favouriteEntries } from '@/productPages/menu/sharedEntries'
import { useOrderEntries } from '@/productPages/menu/useOrderEntries'
import { ActionTiles, ProductSheet, SheetMenu } from '@/productPages/phone/ProductSheets'
import { RenameProductForm } from '@/productPages/rename/RenameProductForm'
import { hideTypeOf } from '@/products/offeredProducts'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { askToDeleteCard } from '../attach/foreignCardActions'
import type { CardProps } from '../cardProps'
import { CardDetailsView } from '../details/CardDetailsView'
import { allowedMenuItems } from '../manage/allowedMenuItems'
import { ActivationForm } from '../manage/CardActivatePage'
import { useAppleCheck, WalletButtons } from '../wallets/WalletButtons'
import { manageEntry, useAccountEntry } from '../window/cardMenu'
import type { CardPageName } from '../window/cardPages'

/** The window has its own address, so that Back leads here again. */
const windowAddress = (item: string, page: CardPageName) => addressOf('/cards', { item, page })

/** The tiles under the carousel, and the sheets that they open. */
export function MobileCardActionsSheet({ product: card }: CardProps) {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // Hooks have to run on each render in the same order, so these are called for cards of other
  // banks as well, and the entries are hidden later.
  const toAccount = useAccountEntry(card)
  const { inquiries } = useOrderEntries(card)
  useAppleCheck(card)
  // Undefined means that no sheet is open. Since there is one value, opening a sheet replaces the
  // one before it.
  const [shown, open] = useState<'requisites' | 'settings' | 'rename' | 'details'>()
  const close = () => open(undefined)

  const { id, actions, status, bankingDetails, isForeignBank: isForeign = false } = card
  // For ids placed inside a path, where a slash would otherwise split the address. Ids passed to
  // addressOf as parameters are given raw.
  const inPath = encodeURIComponent(id)
  const allowed = allowedMenuItems(card, services)

  // The statement needs a card of this bank that is not blocked, the card's own permission and the
  // service switched on; a BLOCKED card loses the entry even if its actions allow it. Banking
  // details need two services and at least one detail. The last entry has no condition, so this
  // sheet is not empty.
  const requisites: readonly MenuEntry[] = [
    {
      name: text('cards/cardStatement'),
      icon: DocumentIcon,
      to: `/transactions/${inPath}`,
      hidden: isForeign || status === 'BLOCKED' || !(actions?.canStatementShow && services.cardSTMService),
    },
    {
      name: text('cards/bankingDetails'),
      icon: BankingDetailsIcon,
      to: `/cardBankDetails/${inPath}`,
      hidden: !(services.CardDeatailDesc && bankingDetails?.length && services.CardPaymentInfoDesc),
    },
    { name: text('cards/detailedInfo'), icon: InfoIcon, onClick: () => open('details') },
  ]
  // Deleting is offered only for cards of other banks, and most of the other entries only for the
  // bank's own. Hiding takes three things at once: an own card, the "hard" way of hiding in the
  // configuration, and the service for it.
  const settings: readonly MenuEntry[] = [
    {
      name: text('products/rename'),
      icon: RenameIcon,
      // Swaps the settings sheet for the rename sheet, whose form closes it when done.
      onClick: () => open('rename'),
      hidden: !services.cardAliasService,
    },
    {
      name: text('common/delete'),
      icon: DeleteIcon,
      // Leaving for the start page is handed over as a callback, because this page shows the very
      // card that is being deleted.
      onClick: () => askToDeleteCard(card, () => navigation.move('/')),
      hidden: !isForeign,
    },
    {
      name: text('cards/serviceHistory'),
      icon: BankServicesIcon,
      to: addressOf('/user/bankServices', { type: 'card', item: id }),
      hidden: isForeign,
    },
    {
      name: inquiries.name,
      icon: InquiriesIcon,
      to: addressOf('/cards', { item: id, page: 'inquiries' }),
      hidden: inquiries.hidden ?? false,
    },
    {
      name: text('history/serviceHistory'),
      icon: ServiceHistoryIcon,
      to: addressOf('/serviceHistory', { productType: 'card', productId: id }),
      hidden: isForeign,
    },
    { name: text('phoneLink/linking'), icon: SmartphoneIcon, to: `/linkPhone/${inPath}`, hidden: isForeign },
    {
      name: text('productVisibility/hideCard'),
      icon: HideIcon,
      to: `/hideCard/${inPath}`,
      hidden: isForeign || hideTypeOf(configs) !== 'hard' || !services.SwitchProductVisibleDesc,
    },
  ]
  // The keys must match the names that the state can hold, since the open sheet is looked up by
  // that name. The contents are only described here; React renders just the one passed to the
  // sheet below. The first two titles also name their tiles.
  const sheets = {
    requisites: { title: text('mobile/card-actions/requisites'), content: <SheetMenu entries={requisites} /> },
    settings: { title: text('mobile/card-actions/settings'), content: <SheetMenu entries={settings} /> },
    rename: { title: text('products/rename'), content: <RenameProductForm product={card} onDone={close} /> },
    details: { title: text('cards/cardInfo'), content: <CardDetailsView product={card} /> },
  }
  // Paying requires the status ACTIVE, whereas replenishing looks only at the card's permission.
  // In the manage entry the address comes after the spread, so it overrides any address that the
  // entry brings with it. Blocking and unblocking are separate tiles, each following its own flag
  // in the allowed items.
  const tiles: readonly MenuEntry[] = [
    {
      name: text('mobile/card-actions/pay'),
      icon: CardsIcon,
      to: '/paymentsListMobile',
      hidden: isForeign || !actions?.canShowPaymentRequisites || status !== 'ACTIVE',
    },
    {
      name: text('cards/actions/replenish'),
      icon: PlusIcon,
      to: addressOf('/paymentMyself', { to: id }),
      hidden: isForeign || !actions?.canAccountTransferTo,
    },
    { ...manageEntry(card, services), to: windowAddress(id, 'manage') },
    {
      name: text('cards/block/tile/block'),
      icon: LockIcon,
      to: windowAddress(id, 'manage/block'),
      hidden: isForeign || !allowed.block,
    },
    {
      name: text('cards/block/tile/unblock'),
      icon: LockIcon,
      to: windowAddress(id, 'manage/unblock'),
      hidden: isForeign || !allowed.unblock,
    },
    toAccount,
    { name: sheets.requisites.title, icon: DocumentIcon, onClick: () => open('requisites') },
    { name: sheets.settings.title, icon: MoreIcon, onClick: () => open('settings') },
    ...favouriteEntries(card),
  ]

  // Activation stands above the tiles and appears only for an own card that may be activated. With
  // no sheet open, the sheet component receives undefined.
  return (
    <>
      {!isForeign && allowed.activate && (
        <HeaderBlock>
          <ActivationForm product={card} />
        </HeaderBlock>
      )}
      <ActionTiles entries={tiles} />
      <WalletButtons product={card} />
      <ProductSheet sheet={shown && sheets[shown]} onClose={close} />
    </>
  )
}
