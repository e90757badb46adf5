/*
 * Builds the menu entries that different products have in common, from a product's permissions and
 * the bank's settings. The functions return plain descriptions, which `useOffered` later filters
 * and turns into actions. What is not available is either marked `hidden` or left out of the
 * returned list. The check against the pickers reads the store at the moment of the call and does
 * not subscribe, so a menu shows a change there only after it renders again.
 */
import { addressOf } from '@/core/address'
import type { Configs } from '@/core/data/configs'
import { getState } from '@/core/store/store'
import { localizeText } from '@/i18n/translate'
import { HideIcon } from '@/icons/actions/HideIcon'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { RenameIcon } from '@/icons/actions/RenameIcon'
import { ReplenishIcon } from '@/icons/actions/ReplenishIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { ShowIcon } from '@/icons/actions/ShowIcon'
import { WithdrawIcon } from '@/icons/actions/WithdrawIcon'
import { SmartphoneIcon } from '@/icons/contacts/SmartphoneIcon'
import { AddFavouriteIcon } from '@/icons/controls/AddFavouriteIcon'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import { favouriteProductHelpers } from '@/products/favourite/favouriteProductHelpers'
import { hideTypeOf, mayBeOffered } from '@/products/offeredProducts'
import type { ProductRecord } from '@/products/productRecords'
import { productVisibilityActions } from '../hide/productVisibilityActions'
import { kindOf, type OwnProduct } from '../productKinds'
import type { MenuEntry } from './productMenu'

/**
 * For each value of the bank's setting: the transfer that withdraws money from a product, and the flag that allows it.
 */
const withdrawals = new Map(
  Object.entries({
    ACCOUNT: ['/paymentMyself', 'canAccountTransferFrom'],
    PRIVATE: ['/paymentPrivate', 'canPrivateTransferOutFrom'],
    LEGAL: ['/paymentLegal', 'canLegalTransferOutFrom'],
    INDIVIDUAL: ['/paymentIndividual', 'canIndividualTransferOutFrom'],
    BUDGET: ['/paymentBudget', 'canBudgetTransferFrom'],
    CURRENCY: ['/paymentCurrency', 'canCurTransferOutFrom'],
    PHONE: ['/paymentPhone', 'canPhoneNumberTransferFrom'],
    FOREIGN: ['/paymentForeign', 'canForeignTransferFrom'],
  } as const),
)

/** A transfer could not choose a product that no picker offers, and would begin with another one. */
const isInPickers = (product: ProductRecord) => mayBeOffered(getState())(product)

/**
 * For `CURRENCY` the map gives `/paymentCurrency` and `canCurTransferOutFrom`. If the product's
 * actions have that flag set, the entry leads to that page with the product's id as `from`.
 */
export function withdrawEntries(product: ProductRecord, name: string, type = ''): readonly MenuEntry[] {
  const { id, actions } = product
  // A type outside the map leaves both names undefined, and the next line then returns an empty
  // list.
  const [page, flag] = withdrawals.get(type) ?? []
  if (!page || !flag || !actions?.[flag] || !isInPickers(product)) return []
  return [{ name, icon: WithdrawIcon, movesMoney: true, to: addressOf(page, { from: id }) }]
}

/**
 * The product is the receiver here, so its id goes into `to`, where `withdrawEntries` fills
 * `from`. With `works` false the caller hides the entry whatever the product allows.
 */
export const replenishEntry = (product: ProductRecord, name: string, works = true): MenuEntry => ({
  name,
  icon: ReplenishIcon,
  type: 'replenish',
  movesMoney: true,
  to: addressOf('/paymentMyself', { to: product.id }),
  hidden: !(works && product.actions?.canAccountTransferTo && isInPickers(product)),
})

/**
 * With `hard`, hiding goes through the window's `hide` page, and a hidden product gets no entry to
 * show it again. With `soft`, one entry acts at once and switches between hiding and showing. Any
 * other setting gives no entries.
 */
export function visibilityEntries(product: OwnProduct, configs: Configs): readonly MenuEntry[] {
  const { noun } = kindOf(product)
  const hide = { name: localizeText(`productVisibility/hide${noun}`), icon: HideIcon }
  const show = { name: localizeText(`productVisibility/show${noun}`), icon: ShowIcon }
  const type = hideTypeOf(configs)
  if (type === 'hard') return [{ ...hide, ref: 'hide', hidden: product.isHidden ?? false }]
  if (type !== 'soft') return []
  return product.isHidden
    ? [{ ...show, onClick: () => productVisibilityActions.showProduct(product) }]
    : [{ ...hide, onClick: () => productVisibilityActions.hideProduct(product) }]
}

/**
 * The helper decides which entries there are. The icon is written last, so it replaces one that an
 * entry already has.
 */
export function favouriteEntries(product: ProductRecord): readonly MenuEntry[] {
  const icon = product.isFavouriteProduct ? FavouriteIcon : AddFavouriteIcon
  return favouriteProductHelpers.favouriteSubmenuItems(product).map(entry => ({ ...entry, icon }))
}

/**
 * An undefined permission counts as a refusal, because `!undefined` is true. The two history
 * entries below treat it the same way.
 */
export const renameEntry = (isOffered: boolean | undefined): MenuEntry => ({
  name: localizeText('products/rename'),
  icon: RenameIcon,
  ref: 'rename',
  hidden: !isOffered,
})

export const operationsEntry = (isOffered: boolean | undefined): MenuEntry => ({
  name: localizeText('history/operationHistory'),
  icon: HistoryIcon,
  ref: 'transactions',
  hidden: !isOffered,
})

export const serviceHistoryEntry = (isOffered: boolean | undefined): MenuEntry => ({
  name: localizeText('history/serviceHistory'),
  icon: ServiceHistoryIcon,
  ref: 'serviceHistory',
  hidden: !isOffered,
})

/**
 * Needs both the caller's consent and the product's own permission. A product without `actions`
 * gets a hidden entry.
 */
export const phoneLinkEntry = ({ actions }: OwnProduct, isServed: boolean | undefined): MenuEntry => ({
  name: localizeText('phoneLink/linking'),
  icon: SmartphoneIcon,
  ref: 'phone',
  hidden: !(isServed && actions?.canLinkToPhone),
})
