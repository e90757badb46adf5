/*
 * Draws a card as a button with two sides, one with the short number and the logo of the payment
 * system, the other with bullets in place of secret digits and the expiry date. One flag holds
 * which side is up; taps change it, and so does the parent when it reports that the card is out of
 * view.
 */
import { type MouseEvent, useState } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { cardExpiryDay } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { bulletCardNumber, cardExpiredFullYear, shortCardNumber } from '@/i18n/numbers/productNumbers'
import { Brand } from '@/ui/brand/Brand'
import type { CardProps } from '../cardProps'
import { SchemeLogo } from '../SchemeLogo'
import './cardFace.css'

/** A drawing of the card. A tap turns it over; when it leaves the view, it turns back. */
export function CardFace({ product: card, isInView }: CardProps & { readonly isInView: boolean }) {
  const { isForeignBank, number, expirationDate } = card
  const [isFlipped, flip] = useState(false)
  // Picks the blue look. A card of another bank does not get it, even when its payment system has
  // this name.
  const isMir = !isForeignBank && card.cardType?.paymentSystemTypeName === 'МИР'
  // Setting state while rendering makes React render again at once, before the children, so no
  // effect is needed. The test of isFlipped ends the cycle: on the second pass it is false.
  if (isFlipped && !isInView) flip(false)

  const turn = ({ target }: MouseEvent) => {
    // A tap on the number or the code on the back leaves the card as it is. The target may be an
    // element nested inside such a field, hence the search through its ancestors.
    if (!(target instanceof Element && target.closest('.ryx-card-face__field'))) flip(!isFlipped)
  }

  // Both sides stay in the document, so aria-hidden has to follow the flag, or a screen reader
  // would read the two together.
  return (
    <button
      type="button"
      className={mergeModifiers('ryx-card-face', isFlipped && 'flipped', isMir && 'blue')}
      aria-pressed={isFlipped}
      onClick={turn}
    >
      <span className="ryx-card-face__side" aria-hidden={isFlipped}>
        {!isForeignBank && <Brand isOnBlue />}
        <span className="ryx-card-face__foot">
          <span>
            <span className="ryx-card-face__number">{shortCardNumber(card)}</span>
            <Text k="cards/showData" />
          </span>
          <SchemeLogo {...(isForeignBank ? { number } : { name: card.cardType?.paymentSystemTypeName })} />
        </span>
      </span>
      <span className="ryx-card-face__side ryx-card-face__side--back" aria-hidden={!isFlipped}>
        <span className="ryx-card-face__field">{bulletCardNumber(card)}</span>
        <span className="ryx-card-face__field ryx-card-face__field--code">•••</span>
        {expirationDate && (
          <span className="ryx-card-face__foot">
            <span>
              <span className="ryx-card-face__number">
                <Text k="cards/cardExpirationDateText" /> {cardExpiredFullYear(expirationDate)}
              </span>
              <Text k="cards/usableUntil" args={[cardExpiryDay(expirationDate)]} />
            </span>
          </span>
        )}
      </span>
    </button>
  )
}
