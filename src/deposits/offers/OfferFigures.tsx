/*
 * Lays out an offer's two main figures as a description list: the rate, which `rateText` gives as
 * a percentage or a range, and the income, which the caller supplies as children under a label of
 * its choice.
 */
import type { ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import type { DepositType } from './depositOffers'
import { rateText } from './offerTexts'
import './depositOffer.css'

interface OfferFiguresProps {
  readonly offer: DepositType
  readonly incomeLabel: TextKey
  /** The income. */
  readonly children: ReactNode
}

export const OfferFigures = ({ offer, incomeLabel, children }: OfferFiguresProps) => (
  <dl className="ryx-deposit-offer__figures">
    <div>
      <dt>
        <Text k="deposits/offer/rateShort" />
      </dt>
      <dd>{rateText(offer)}</dd>
    </div>
    <div>
      <dt>
        <Text k={incomeLabel} />
      </dt>
      <dd className="ryx-deposit-offer__income">{children}</dd>
    </div>
  </dl>
)
