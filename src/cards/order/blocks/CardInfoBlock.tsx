/*
 * Shows the texts that the terms of a card bring along, each under its own heading, and separately
 * offers a link to a document of the terms. The sections come from a fixed list, so their order
 * doesn't depend on the terms. A section without text is left out, and the whole block with it
 * when none remains.
 */
import { givenAddress } from '@/core/address'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { DocumentIconLink } from '@/ui/documents/DocumentIconLink'
import { SafeHtml } from '@/ui/SafeHtml'
import type { OrderProps } from './orderProps'
import './blocks.css'

/**
 * Without an address the result is the falsy address itself, which React renders as nothing, so a
 * caller can pass an optional address unchecked.
 */
export const TermsLink = ({ address, text }: { readonly address: string | undefined; readonly text: TextKey }) =>
  address && (
    <StyledLink className="ryx-card-order__link" to={givenAddress(address)}>
      <Text k={text} />
      <DocumentIconLink link={address} />
    </StyledLink>
  )

/**
 * Each name is a key of the terms and also the end of a text key, as in cards/virtual/features, so
 * a new name needs a heading text too.
 */
const sections = ['features', 'cashbackInfo', 'privileges', 'annualFeeInfo'] as const

/** The bank's information about the card. */
export function CardInfoBlock({ kind, card: { terms } }: OrderProps) {
  // A credit order drops cashbackInfo even if the terms have it. With features and cashbackInfo
  // filled, it shows one section, and another kind of order shows two.
  const shown = sections.filter(name => terms[name] && !(kind.isCredit && name === 'cashbackInfo'))
  if (shown.length === 0) return null
  return (
    <HeaderBlock>
      <div className="ryx-card-order__facts">
        {shown.map(name => (
          <section key={name}>
            <h2 className="ryx-card-order__heading">
              <Text k={`cards/virtual/${name}`} />
            </h2>
            <SafeHtml html={terms[name] ?? ''} />
          </section>
        ))}
      </div>
    </HeaderBlock>
  )
}
