/*
 * Picks a picture for a product from its id and entity type and hands it to `Icon`. The component
 * runs `selectPicture` as a store selector, which searches the list of that kind for the id. A
 * found card is then resolved by its bank and payment system, a found credit by its system name,
 * while accounts and deposits have one picture per kind. Without an item, or when the id isn't in
 * its list, `Icon` gets an undefined source.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import type { Drawing } from '@/icons/drawing'
import { Icon } from '@/icons/Icon'
import { AccountTile } from '@/icons/logotypes/AccountTile'
import { CarCreditTile } from '@/icons/logotypes/CarCreditTile'
import { ConsumerCreditTile } from '@/icons/logotypes/ConsumerCreditTile'
import { CreditTile } from '@/icons/logotypes/CreditTile'
import { DepositTile } from '@/icons/logotypes/DepositTile'
import { LinkedCard } from '@/icons/logotypes/LinkedCard'
import { MasterCardCard } from '@/icons/logotypes/MasterCardCard'
import { MirCard } from '@/icons/logotypes/MirCard'
import { MortgageTile } from '@/icons/logotypes/MortgageTile'
import { OtherCard } from '@/icons/logotypes/OtherCard'
import { VisaCard } from '@/icons/logotypes/VisaCard'
import type { CardRecord } from './productRecords'

/**
 * The lookup is exact, including letter case: "Visa" finds its card, "VISA" would end at
 * `OtherCard`.
 */
const cards = new Map([
  ['MasterCard', MasterCardCard],
  ['Visa', VisaCard],
  ['МИР', MirCard],
])

/**
 * Matched against the `systemName` of a credit. A credit with another name, or with none, gets
 * `CreditTile`.
 */
const credits = new Map([
  ['Ипотечный кредит', MortgageTile],
  ['Автокредит', CarCreditTile],
  ['Потребительский кредит', ConsumerCreditTile],
])

/**
 * A foreign bank outweighs the payment system, so a foreign Visa card is drawn as `LinkedCard`.
 */
const pictureOfCard = ({ isForeignBank, cardType }: CardRecord): Drawing =>
  isForeignBank ? LinkedCard : (cards.get(cardType?.paymentSystemTypeName ?? '') ?? OtherCard)

const hasId = (id: string) => (product: { readonly id: string }) => product.id === id

/** The picture of a product, chosen by its record in the state. */
function selectPicture(state: RootState, id: string, entityType: string): Drawing | undefined {
  switch (entityType) {
    case entityTypes.CARD: {
      const card = selectData(dataIds.CARDS)(state).find(hasId(id))
      return card && pictureOfCard(card)
    }
    case entityTypes.CREDIT: {
      const credit = selectData(dataIds.CREDITS)(state).find(hasId(id))
      return credit && (credits.get(credit.systemName ?? '') ?? CreditTile)
    }
    case entityTypes.ACCOUNT:
      // Only the presence of the record counts here, as its fields don't change the picture.
      return selectData(dataIds.ACCOUNTS)(state).some(hasId(id)) ? AccountTile : undefined
    case entityTypes.DEPOSIT:
      return selectData(dataIds.DEPOSITS)(state).some(hasId(id)) ? DepositTile : undefined
    // The one kind that isn't looked up: its picture appears for any id, whatever lists are
    // loaded.
    case entityTypes.BROKERAGEACCOUNT:
      return AccountTile
    default:
      return undefined
  }
}

interface ProductLogotypeProps {
  readonly item: { readonly id: string } | null | undefined
  readonly entityType: string | undefined
  /** The kind of the product: "card", "account", … */
  readonly classModifiers?: Modifier<'account' | 'card' | 'credit' | 'deposit' | 'unknown'>
}

/** The small picture of a product: the payment system of a card, the purpose of a credit. */
export function ProductLogotype({ item, entityType = '', classModifiers }: ProductLogotypeProps) {
  // The selector returns a component defined once in its module, so its result stays identical
  // until the picture really changes.
  const picture = useSelector(state => (item ? selectPicture(state, item.id, entityType) : undefined))
  return <Icon source={picture} className={mergeModifiers('ryx-product-logotype', classModifiers)} />
}
