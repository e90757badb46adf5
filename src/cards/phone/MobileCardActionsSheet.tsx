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
import { ManageIcon } from '@/icons/actions/ManageIcon'
import { RenameIcon } from '@/icons/actions/RenameIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import { SmartphoneIcon } from '@/icons/contacts/SmartphoneIcon'
import { ChevronLeftIcon } from '@/icons/controls/ChevronLeftIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { PlusIcon } from '@/icons/controls/PlusIcon'
import { ReloadIcon } from '@/icons/controls/ReloadIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { PercentIcon } from '@/icons/products/PercentIcon'
import { LockIcon } from '@/icons/settings/LockIcon'
import { navigation } from '@/platform/navigation'
import { type MenuEntry, useOffered } from '@/productPages/menu/productMenu'
import { favouriteEntries, hideTypeOf } from '@/productPages/menu/sharedEntries'
import { ActionTiles, ProductSheet, SheetMenu } from '@/productPages/phone/ProductSheets'
import { RenameProductForm } from '@/productPages/rename/RenameProductForm'
import type { CardRecord } from '@/products/productRecords'
import { askToDeleteCard } from '../attach/foreignCardActions'
import type { CardProps } from '../cardProps'
import { CardDetailsView } from '../details/CardDetailsView'
import { allowedMenuItems } from '../manage/allowedMenuItems'
import { useAccountEntry } from '../window/cardMenu'

/** A row is hidden only if the bank has explicitly forbidden the operation. */
function manageEntries(card: CardRecord, services: Readonly<Record<string, boolean>>): readonly MenuEntry[] {
  const allowed = allowedMenuItems(card, services)
  const inPath = encodeURIComponent(card.id)
  const direction = card.status === 'ACTIVE' ? 'block' : 'unblock'
  return [
    {
      name: text(`cards/block/${direction}`),
      icon: LockIcon,
      to: `/cardBlock/${inPath}`,
      hidden: allowed[direction] === false,
    },
    {
      name: text('cards/reissuing'),
      icon: ReloadIcon,
      to: `/cardReissue/${inPath}`,
      hidden: allowed.reissuing === false,
    },
    {
      name: text('cards/changeSmsInformation'),
      icon: MessageIcon,
      to: `/cardSmsInformation/${inPath}`,
      hidden: !allowed.changeSmsInformation,
    },
    {
      name: text('cards/overdraftStatement'),
      icon: PercentIcon,
      to: `/cardOverdraft/${inPath}`,
      hidden: allowed.overdraftStatement === false,
    },
  ]
}

/** The tiles under the carousel, and the sheets that they open. */
export function MobileCardActionsSheet({ product: card }: CardProps) {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const toAccount = useAccountEntry(card)
  const manage = manageEntries(card, services)
  const canManage = useOffered(manage).length > 0
  const [shown, open] = useState<'requisites' | 'settings' | 'manage' | 'rename' | 'details'>()
  const close = () => open(undefined)

  const { id, actions, status, bankingDetails, isForeignBank: isForeign = false } = card
  const inPath = encodeURIComponent(id)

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
  const settings: readonly MenuEntry[] = [
    {
      name: text('products/rename'),
      icon: RenameIcon,
      onClick: () => open('rename'),
      hidden: !services.cardAliasService,
    },
    {
      name: text('common/delete'),
      icon: DeleteIcon,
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
      name: text('history/serviceHistory'),
      icon: ServiceHistoryIcon,
      to: addressOf('/serviceHistory', { productType: 'card', productId: id }),
      hidden: isForeign,
    },
    {
      name: text('cards/cardManage'),
      icon: ManageIcon,
      onClick: () => open('manage'),
      hidden: isForeign || !canManage,
    },
    { name: text('phoneLink/linking'), icon: SmartphoneIcon, to: `/linkPhone/${inPath}`, hidden: isForeign },
    {
      name: text('productVisibility/hideCard'),
      icon: HideIcon,
      to: `/hideCard/${inPath}`,
      hidden: isForeign || hideTypeOf(configs) !== 'hard' || !services.SwitchProductVisibleDesc,
    },
  ]
  const backToSettings = {
    name: text('mobile/card-actions/settings'),
    icon: ChevronLeftIcon,
    onClick: () => open('settings'),
  }

  const sheets = {
    requisites: { title: text('mobile/card-actions/requisites'), content: <SheetMenu entries={requisites} /> },
    settings: { title: backToSettings.name, content: <SheetMenu entries={settings} /> },
    manage: { title: text('cards/cardManage'), content: <SheetMenu entries={[backToSettings, ...manage]} /> },
    rename: { title: text('products/rename'), content: <RenameProductForm product={card} onDone={close} /> },
    details: { title: text('cards/cardInfo'), content: <CardDetailsView product={card} /> },
  }
  const tiles: readonly MenuEntry[] = [
    {
      name: text('mobile/card-actions/pay'),
      icon: CardsIcon,
      to: '/paymentsListMobile',
      hidden: isForeign || !actions?.canShowPaymentRequisites,
    },
    {
      name: text('cards/actions/replenish'),
      icon: PlusIcon,
      to: addressOf('/paymentMyself', { to: id }),
      hidden: isForeign || !actions?.canAccountTransferTo,
    },
    toAccount,
    { name: sheets.requisites.title, icon: DocumentIcon, onClick: () => open('requisites') },
    { name: sheets.settings.title, icon: MoreIcon, onClick: () => open('settings') },
    ...favouriteEntries(card),
  ]

  return (
    <>
      <ActionTiles entries={tiles} />
      <ProductSheet sheet={shown && sheets[shown]} onClose={close} />
    </>
  )
}
