/*
 * Draws the small marks that go with a card: an icon for connected notices, which leads to their
 * settings page, and the compact phone link.
 */
import type { MouseEvent } from 'react'
import { localizeText } from '@/i18n/translate'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import { cardHelpers } from '@/products/cardModel'
import { ProductPhoneLinkCompact } from '@/products/tiles/ProductPhoneLink'
import { StyledLink } from '@/ui/blocks/StyledLink'
import type { CardProps } from '../cardProps'
import { openCard } from './openCard'

/** Shows that notices about the card are sent. A tap opens their settings. */
export function SmsShortcut({ product: card }: CardProps) {
  const open = (event: MouseEvent) => {
    // Stopped here, so that the click does not also run the handlers of the elements around the
    // icon.
    event.stopPropagation()
    openCard(card.id, 'manage/changeSmsInformation')
  }
  return (
    cardHelpers.smsInformationIsConnected(card) && (
      <StyledLink onClick={open}>
        <MessageIcon title={localizeText('cards/changeSmsInformation')} />
      </StyledLink>
    )
  )
}

export const CardShortcuts = ({ product }: CardProps) => (
  <>
    <SmsShortcut product={product} />
    <ProductPhoneLinkCompact product={product} />
  </>
)
