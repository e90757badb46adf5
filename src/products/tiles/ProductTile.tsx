/*
 * Turns a product of any kind into one list row. Insurance contracts and brokerage accounts go to
 * tiles of their own; the others are put together here from a title with icons, a balance, a line
 * about rate or number and one further detail. The kind checks narrow the record's type, so each
 * helper reads only fields that its kind has. Helpers answer with an empty value when they have
 * nothing to say, and `TileRow` picks its layout by whether a further detail exists.
 */
import type { ReactNode } from 'react'
import { entityTypes } from '@/core/data/entityTypes'
import { type Amount, compareAmounts, isZero } from '@/core/money'
import { cardExpireStatus } from '@/core/utils/dates'
import { credServerDate, semiServerDate } from '@/i18n/dates/format'
import { Text, useTranslator } from '@/i18n/localize'
import { decimalText } from '@/i18n/numbers/decimal'
import { localizeText } from '@/i18n/translate'
import { ApplePayIcon } from '@/icons/brands/ApplePayIcon'
import { GooglePayIcon } from '@/icons/brands/GooglePayIcon'
import { SamsungPayIcon } from '@/icons/brands/SamsungPayIcon'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { SmartphoneIcon } from '@/icons/contacts/SmartphoneIcon'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import type { Drawing } from '@/icons/drawing'
import { Icon } from '@/icons/Icon'
import { ContactlessIcon } from '@/icons/products/ContactlessIcon'
import { ExpiredIcon } from '@/icons/products/ExpiredIcon'
import { ExpiringIcon } from '@/icons/products/ExpiringIcon'
import { LockIcon } from '@/icons/settings/LockIcon'
import { MoneySum } from '@/ui/money/MoneySum'
import { getItemTypeByEntity, isCard, isCredit, isCreditCard, isDeposit } from '../helpers/kinds'
import { getStatus, isOverdue, isRepaid } from '../helpers/productStatus'
import { endOfNumber, getProductBalance, getProductTitle, productLine } from '../helpers/productTexts'
import { ProductLogotype } from '../ProductLogotype'
import type { CardRecord, ProductRecord } from '../productRecords'
import { BrokerageAccountTile, type BrokerageOperations } from './BrokerageAccountTile'
import { InsuranceContractTile } from './InsuranceContractTile'
import { TileRow } from './TileRow'

export type TileItem = ProductRecord

export interface ProductTileProps {
  readonly item: TileItem
  readonly onClick?: ((item: TileItem) => void) | undefined
  /** If it is set, a brokerage account shows its last operation. */
  readonly operations?: unknown
  /**
   * Read only for a brokerage account, and without `operations` it isn't shown.
   */
  readonly brokerageOperations?: BrokerageOperations | undefined
  /** After how many characters the name of a brokerage account is cut. */
  readonly nameLength?: number | undefined
  /** An insurance contract with fewer days left can be prolonged. */
  readonly daysToProlongation?: number | undefined
}

/**
 * The key type admits undefined, so a card without a wallet can be looked up directly and simply
 * finds no drawing.
 */
const wallets = new Map<string | undefined, Drawing>([
  ['ApplePay', ApplePayIcon],
  ['GooglePay', GooglePayIcon],
  ['SamsungPay', SamsungPayIcon],
])

/**
 * A card past its date gets one icon, a card near it another, the rest none. A card that ends
 * today still counts as expiring, not as expired.
 */
function ExpiryIcon({ card }: { readonly card: CardRecord }) {
  const translate = useTranslator()
  const status = cardExpireStatus(card)
  if (status === 'expired') return <ExpiredIcon className="ryx-tile__expired" title={translate('cards/expired')} />
  return status && <ExpiringIcon className="ryx-tile__expires" title={translate('cards/expires')} />
}

/**
 * The expiry icon is also drawn for a card of another bank; phone, contactless and wallet icons
 * only for the bank's own cards.
 */
const CardIcons = ({ card }: { readonly card: CardRecord }) => (
  <>
    <ExpiryIcon card={card} />
    {!card.isForeignBank && (
      <>
        {card.phone && <SmartphoneIcon />}
        <ContactlessIcon />
        <Icon source={wallets.get(card.mobilePaySystem)} />
      </>
    )}
  </>
)

const Sum = ({ amount, product }: { readonly amount: Amount | undefined; readonly product: ProductRecord }) => (
  <MoneySum amount={amount} currencyIso={product.currencyIsoCode} withCoins noZeros />
)

/** The rate and the end date of a deposit or credit, "Погашен" for a repaid one; for other products the end of the number. */
function rateLine(product: ProductRecord): string {
  // Cards and other kinds without a rate leave here, so the code below deals with deposits and
  // credits only.
  if (!isDeposit(product) && !isCredit(product)) return productLine(product)
  // Must come before the rate: a repaid credit may still carry one, and the row would go on
  // quoting it.
  if (isCredit(product) && isRepaid(product)) return getStatus(product)
  const { interestRate } = product
  const rate = interestRate
    ? localizeText('products/rate', localizeText('deposits/offer/percent', decimalText(interestRate)))
    : ''
  // Only a deposit gets its end here. For a credit this is false and drops out below; its payment
  // date is shown by `furtherDetail`.
  const end = isDeposit(product) && product.closeDate
  // Filtering before joining avoids a stray space when one part is missing. A rate of 15.2 and the
  // end 2027-03-14 give "Ставка 15,2% до 03.2027", while a rate of 9 alone gives "Ставка 9%".
  return [rate, end && localizeText('credits/custom/payTo', semiServerDate(end))].filter(Boolean).join(' ')
}

/**
 * Strictly greater, so a cashback of zero adds no line.
 */
const isAboveZero = (amount: Amount | undefined) => compareAmounts(amount, 0) > 0

/** A further detail for the customer: a debt, the next payment or the cashback. */
function furtherDetail(product: ProductRecord): ReactNode {
  if (isDeposit(product)) {
    // An empty end of the number is returned as it is; `TileRow` then uses the plain layout
    // instead of two separate lines.
    const end = endOfNumber(product)
    return end && <Text k="products/account" args={[end]} />
  }
  if (isCredit(product)) {
    const { followPayDate, followPayAmount, overdueSum } = product
    // An overdue debt takes the place of the next payment. With 6046.1 overdue and 6047.7 due
    // next, the row shows "Просрочен" and 6 046,10 ₽.
    if (isOverdue(product)) {
      return (
        <span className="ryx-tile__overdue">
          <Text k="credits/statusOverdue" />
          <br />
          {!isZero(overdueSum) && <Sum amount={overdueSum} product={product} />}
        </span>
      )
    }
    // Date and amount are shown together or not at all, since one without the other tells the
    // customer little.
    if (!followPayDate || !followPayAmount) return undefined
    return (
      <>
        <Text k="credits/custom/payTo" args={[credServerDate(followPayDate)]} />
        <br />
        <Sum amount={followPayAmount} product={product} />
      </>
    )
  }
  if (!isCard(product)) return undefined
  // Debt goes before cashback, but only on a credit card. With a debt of 7 and a cashback of
  // 412.50, a credit card shows the debt and a debit card the cashback.
  if (isCreditCard(product) && !isZero(product.currentDebtAmount)) {
    return (
      <>
        <Text k="cards/debt" />
        {'\u00a0–\u00a0'}
        <Sum amount={product.currentDebtAmount} product={product} />
      </>
    )
  }
  if (!isAboveZero(product.currentCashback)) return undefined
  return (
    <>
      <Text k="cards/cashback" />
      <Sum amount={product.currentCashback} product={product} />
    </>
  )
}

/** A product of any kind in one row. */
export function ProductTile(props: ProductTileProps) {
  const { item, onClick } = props
  // `item` is repeated after the spread because only the variable has been narrowed to this kind,
  // not `props.item`. The same holds for the brokerage account below.
  if (item.entityType === entityTypes.INSURANCE_CONTRACT) return <InsuranceContractTile {...props} item={item} />
  if (item.entityType === entityTypes.BROKERAGEACCOUNT) return <BrokerageAccountTile {...props} item={item} />
  const name = getProductTitle(item)
  // The balance is left out for a card of another bank, as in `CardPicture`.
  const isOfOtherBank = isCard(item) && item.isForeignBank
  return (
    <TileRow
      tooltip={name}
      onClick={onClick && (() => onClick(item))}
      picture={
        <ProductLogotype
          item={item}
          entityType={item.entityType}
          classModifiers={getItemTypeByEntity(item.entityType)}
        />
      }
      title={
        <span className="ryx-tile__title">
          {item.isFavouriteProduct && <FavouriteIcon title={localizeText('products/favourite')} />}
          <span className="ryx-two-lines">{name}</span>
          {item.status === 'BLOCKED' && <LockIcon className="ryx-tile__blocked" title={getStatus(item)} />}
          {item.linkFpsTarvik && <SbpIcon />}
          {isCard(item) && <CardIcons card={item} />}
        </span>
      }
      text={rateLine(item)}
      sum={!isOfOtherBank && <Sum amount={getProductBalance(item, true)} product={item} />}
      sumText={furtherDetail(item)}
    />
  )
}
