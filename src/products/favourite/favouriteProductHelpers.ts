import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { mainProductKinds } from '@/core/data/dataTypeRegistry'
import { fetchData } from '@/core/data/fetchData'
import { type Amount, compareAmounts } from '@/core/money'
import { currencyCodes } from '@/i18n/money/currencyList'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { isAccount, isCard, isCreditCard } from '../helpers/kinds'
import type { AccountRecord, CardRecord, ProductRecord } from '../productRecords'

/** An entry in the menu of a product. */
export interface SubmenuItem {
  readonly name: string
  readonly onClick: () => unknown
  readonly hidden: boolean
}

interface Reply {
  readonly result?: boolean
}

const favouriteSubmenuKeys = {
  ACCOUNT: 'accounts/submenu/favourite',
  CARD: 'cards/submenu/favourite',
  CREDIT: 'credits/submenu/favourite',
  DEPOSIT: 'deposits/submenu/favourite',
} as const
type Kind = keyof typeof favouriteSubmenuKeys
const isKind = (kind: string): kind is Kind => Object.hasOwn(favouriteSubmenuKeys, kind)

/** If the bank refuses, the favourite stays the same. */
async function change(request: Promise<Reply | null>) {
  const reply = await request.catch((): Reply => ({ result: false }))
  if (reply?.result === false) return
  // The customer's record says which product in the lists is the favourite.
  await fetchData([{ id: dataIds.USER, forced: true }])
  const { DEPOSITS, CREDITS, ACCOUNTS, CARDS } = dataIds
  await fetchData([DEPOSITS, CREDITS, ACCOUNTS, CARDS].map(id => ({ id, forced: true })))
}

async function removeFavourite() {
  const agrees = await popupService.askYesOrNo({
    title: localizeText('product/submenu/favourite/popup/unset/title'),
    text: localizeText('product/submenu/favourite/popup/unset/value'),
    confirm: localizeText('product/submenu/favourite/popup/unset/confirm'),
    cancel: localizeText('product/submenu/favourite/popup/unset/cancel'),
  })
  if (agrees) await change(apiClient.delete<Reply | null>('v1/mainproduct'))
}

async function makeFavourite({ id: productId, entityType }: ProductRecord) {
  const texts = favouriteSubmenuKeys[isKind(entityType) ? entityType : 'ACCOUNT']
  const agrees = await popupService.askYesOrNo({
    title: localizeText(`${texts}/popup/set/title`),
    text: localizeText('product/submenu/favourite/popup/set/value'),
    confirm: localizeText(`${texts}/popup/set/confirm`),
    cancel: localizeText('product/submenu/favourite/popup/set/cancel'),
  })
  const data = { productId, entityType: mainProductKinds[entityType] }
  if (agrees) await change(apiClient.put<Reply | null>('v1/mainproduct', { data }))
}

/** The month and year in which a card expires: "07/29". */
export function expiryOf(product: ProductRecord | undefined): string {
  const lastDay = isCard(product) ? product.expirationDate : undefined
  const [, month, year] = /^\d\d\.(\d\d)\.\d\d(\d\d)/.exec(lastDay ?? '') ?? []
  return month ? `${month}/${year}` : ''
}

type Rule<Product> = (product: Product) => unknown
type Rated = { readonly currencyIsoCode?: string; readonly rest?: Amount; readonly balance?: Amount }

const isInRoubles = ({ currencyIsoCode }: Rated) => currencyIsoCode === currencyCodes.currISOCodeLegacy

/** A balance that isn't known may hold money. */
const mayHoldMoney = ({ rest, balance }: Rated) => compareAmounts(rest ?? balance ?? 1, 0) > 0

/** The product with the largest balance; of equal balances the first one. */
const richest = <Product extends Rated>(products: readonly Product[]): Product | undefined =>
  products.toSorted((one, other) => compareAmounts(other.rest ?? other.balance, one.rest ?? one.balance))[0]

function pickBy<Product extends Rated>(
  all: readonly Product[],
  linked: Rule<Product>,
  kinds: readonly Rule<Product>[],
): Product | undefined {
  const products = all.filter(mayHoldMoney)
  const found = products.find(linked)
  if (found) return found
  const roubles = products.filter(isInRoubles)
  return kinds.map(isOfKind => richest(roubles.filter(isOfKind))).find(Boolean)
}

const pickAccount = (accounts: readonly AccountRecord[]) =>
  pickBy(accounts, ({ accountType, linkFpsTarvik }) => accountType?.id && linkFpsTarvik, [
    ({ accountType }) => accountType?.id && accountType.typeId === 'CAR',
    ({ accountType }) => accountType?.typeId?.includes('CAR'),
    ({ accountType }) => accountType?.typeId === 'DDR',
  ])

const pickCard = (cards: readonly CardRecord[]) =>
  pickBy(
    cards,
    ({ cardType, phone }) => cardType?.cardTypeId && phone,
    ['DEBET', 'OVER'].map(
      kind =>
        ({ cardType }) =>
          cardType?.cardTypeId?.includes(kind),
    ),
  )

const isOwnCreditCard = (product: ProductRecord) => isCreditCard(product) && !product.isForeignBank

/** The customer's favourite product: how it is chosen, and what a form uses without one. */
export const favouriteProductHelpers = {
  favouriteSubmenuKeys,

  /** The entries for the menu of a product. At most one of the two is shown. */
  favouriteSubmenuItems(product: ProductRecord): readonly SubmenuItem[] {
    const canChange = product.actions?.canSetMainProduct === true
    const isFavourite = product.isFavouriteProduct === true
    return [
      {
        name: localizeText('product/submenu/favourite/unsetFavourite'),
        onClick: removeFavourite,
        hidden: !canChange || !isFavourite,
      },
      {
        name: localizeText('product/submenu/favourite/setFavourite'),
        onClick: () => makeFavourite(product),
        // The main page shows neither a card of another bank nor a hidden product above the others.
        hidden: !canChange || isFavourite || product.isForeignBank === true || product.isHidden === true,
      },
    ]
  },

  /**
   * The product that a form starts with if no favourite applies: the linked one, otherwise the usual one with the most
   * money. If none of this kind has money, it is one of the other kind. A credit card is the customer's own choice.
   */
  pickDefaultProduct(
    formValues: object | null | undefined,
    products: readonly ProductRecord[] | null | undefined,
    kind: 'account' | 'card',
  ): AccountRecord | CardRecord | undefined {
    if (!formValues || !products) return undefined
    const card = pickCard(products.filter(isCard).filter(card => !isOwnCreditCard(card)))
    const account = pickAccount(products.filter(isAccount))
    return kind === 'card' ? (card ?? account) : (account ?? card)
  },
}

/** Whether a form leaves its source empty, because only the customer decides to pay with a credit card. */
export function asksForCreditCard(sources: readonly (ProductRecord & { readonly valid?: boolean })[] = []): boolean {
  const offered = sources.filter(({ valid }) => valid !== false)
  return offered.some(isOwnCreditCard) && !favouriteProductHelpers.pickDefaultProduct({}, offered, 'card')
}
