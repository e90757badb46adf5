/*
 * Draws a bank card as a picture made of inline elements. The name of the payment system picks a
 * look and a mark from a fixed table. Balance, title and mark appear only on the bank's own cards,
 * while the number, and an icon if a phone is linked, also appear on a card of another bank.
 */
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { cardNumberFull } from '@/i18n/numbers/productNumbers'
import { MasterCardIcon } from '@/icons/brands/MasterCardIcon'
import { MirIcon } from '@/icons/brands/MirIcon'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { PhoneIcon } from '@/icons/contacts/PhoneIcon'
import { MoneySum } from '@/ui/money/MoneySum'
import { getProductBalance, getProductTitle } from '../helpers/productTexts'
import type { CardRecord } from '../productRecords'
import './CardPicture.css'

/**
 * The keys must equal the server's names letter for letter; "МИР" is in Cyrillic, so the same
 * shapes in Latin letters would find nothing.
 */
const systems = new Map([
  ['Visa', { look: 'deep', Mark: VisaIcon }],
  ['MasterCard', { look: 'deep', Mark: MasterCardIcon }],
  ['МИР', { look: 'blue', Mark: MirIcon }],
])

interface CardPictureProps {
  readonly cardItem: CardRecord
  readonly className?: string
}

/** A bank card that looks like a real one, with its balance. */
export function CardPicture({ cardItem, className }: CardPictureProps) {
  const { cardType, isForeignBank, currencyIsoCode, number, phone } = cardItem
  // A card without a type gets an empty name here, which matches no key, so it has neither a look
  // nor a mark.
  const systemName = cardType?.paymentSystemTypeName ?? ''
  const system = systems.get(systemName)
  const name = getProductTitle(cardItem)
  return (
    <span className={mergeClasses(mergeModifiers('ryx-card-picture', system?.look), className)}>
      {!isForeignBank && (
        <>
          <MoneySum
            amount={getProductBalance(cardItem, true)}
            currencyIso={currencyIsoCode}
            withCoins
            noZeros
            opacity
          />
          {name !== systemName && <span className="ryx-card-picture__name">{name}</span>}
          {system && <system.Mark className="ryx-card-picture__mark" height={20} />}
        </>
      )}
      <span className="ryx-card-picture__number">{cardNumberFull(number)}</span>
      {phone && <PhoneIcon className="ryx-card-picture__phone" width={16} />}
    </span>
  )
}
