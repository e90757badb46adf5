/*
 * Shows the conditions of the chosen offer as rows of a label and a value. The full list is built
 * on every render, and local state decides whether it is shown whole or cut down to the essential
 * labels. The data comes ready from the opening, so nothing is read from the store or written to
 * it here.
 */
import { useState } from 'react'
import type { Amount } from '@/core/money'
import { prolongationModes } from '@/core/serverValues'
import { depositPercentTermInfo, depositTermInfo } from '@/i18n/details'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { localizeText as text } from '@/i18n/translate'
import { type Fact, FactRows } from '@/productPages/FactRows'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { lowerBoundOf, nonZero } from '../offers/depositOffers'
import { rateNumber, rateRangeText } from '../offers/offerTexts'
import type { Opening } from './opening'

/** The modes of prolongation in which the customer has no choice. */
const endings = new Map<string | undefined, TextKey>([
  [prolongationModes.PROLONGATION, 'deposits/open/prolongate'],
  [prolongationModes.SAMEAS_ACCOUNT_FROM, 'deposits/open/toSourceAccount'],
])

/** What most customers go by. The rest is folded, so that the fields below stay in sight. */
const essential: ReadonlySet<TextKey> = new Set([
  'deposits/open/irreducibleAmount',
  'deposits/open/minAmount',
  'deposits/open/period',
  'deposits/open/rate',
])

export function DepositTypeConditions({ offer, mode }: Pick<Opening, 'offer' | 'mode'>) {
  const { name, term, rate, percentTerm } = offer
  const sum = (amount: Amount | undefined) => getFormattedAmount(amount, offer.currency?.isoCode)
  // A mode that isn't in the map gives undefined, and the row about the end of the term then has
  // no value.
  const ending = endings.get(mode)
  const [isWhole, setWhole] = useState(false)
  // The first row has one of two labels, and both are in `essential`, so it survives the folding
  // either way. A single rate is shown if it is there, isn't zero and the term isn't flexible. An
  // offer with rate 7 and a flexible term therefore shows the text of its range.
  const rows: readonly Fact[] = [
    [name.selectionSum ? 'deposits/open/irreducibleAmount' : 'deposits/open/minAmount', sum(lowerBoundOf(offer))],
    ['deposits/open/maxAmount', sum(nonZero(offer.maxAmount))],
    ['deposits/open/period', term ? depositTermInfo(term) : text('deposits/open/unlimited')],
    ['deposits/open/rate', rate && !offer.flexibleTerm ? `${rateNumber(rate)} %` : rateRangeText(offer)],
    ['deposits/open/replenishment', text(offer.replenishment ? 'deposits/open/replenishmentYes' : 'common/no')],
    ['deposits/open/capitalization', text(offer.capitalization ? 'common/yes' : 'common/no')],
    ['deposits/open/withdraw', text(offer.withdrawal ? 'deposits/open/withdrawYes' : 'common/no')],
    ['deposits/percentTermInfo', percentTerm && depositPercentTermInfo(percentTerm)],
    ['deposits/open/atTermEnd', ending && text(ending)],
  ]
  // The rows are filtered by their label's key. A new row stays folded until its key is added to
  // `essential`.
  return (
    <HeaderBlock className="ryx-deposit-request-info">
      <FactRows rows={isWhole ? rows : rows.filter(([name]) => essential.has(name))} />
      <StyledLink onClick={() => setWhole(!isWhole)}>
        <Text k={isWhole ? 'common/hide' : 'deposits/open/allConditions'} />
      </StyledLink>
    </HeaderBlock>
  )
}
