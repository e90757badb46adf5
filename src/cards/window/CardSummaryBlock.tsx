/*
 * Draws the head of a card's window: title, balance, marks and a short table of facts. The card's
 * fields are first turned into pairs of a label key and a value, and pairs without a value are
 * dropped before the shared summary gets them. A narrow window with another bank's card leaves
 * early with the name alone.
 */
import { type Amount, isZero } from '@/core/money'
import { useIsNarrow } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { cardExpired } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { CardIcon } from '@/icons/products/CardIcon'
import { modalActions } from '@/platform/modal/modalSlice'
import { ProductSummary } from '@/productPages/window/ProductSummary'
import { isCreditCard } from '@/products/helpers/kinds'
import { getProductBalance, getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { MoneySum } from '@/ui/money/MoneySum'
import type { CardProps } from '../cardProps'
import { CardShortcuts } from './CardShortcuts'

export function CardSummaryBlock({ product: card }: CardProps) {
  const isNarrow = useIsNarrow()
  // A narrow window shows only the status and the marks. Another bank's card has neither, so its name is shown.
  if (isNarrow && card.isForeignBank) {
    return <p className="ryx-product-summary ryx-product-summary__title">{getProductTitle(card)}</p>
  }

  // A card without a list of additional cards counts as 0, which leaves out the link to them.
  const additional = card.additional?.length ?? 0
  const hasCredit = isCreditCard(card) && !card.isForeignBank
  // Gives false for a card without credit, so the filter below drops both money rows. On a credit
  // card a missing amount becomes 0, and its row stays, because the filter sees an element and not
  // the number.
  const owed = (amount: Amount = 0) =>
    hasCredit && <MoneySum amount={amount} currencyIso={card.currencyIsoCode} withCoins />
  const rows = [
    ['cards/embossedName', card.embossedName],
    ['cards/cardTypeAndNumber', getProductNumber(card)],
    ['cards/cardExpirationDate', cardExpired(card.expirationDate)],
    ['cards/creditLimit', owed(card.creditLimit)],
    ['cards/debt', owed(card.currentDebtAmount)],
  ] as const

  // The balance label is left undefined when the card's balance text is empty.
  return (
    <ProductSummary
      product={card}
      heading="cards/cardInfo"
      balanceLabel={getProductBalance(card, true) === '' ? undefined : 'cards/balance'}
      marks={
        <>
          <CardShortcuts product={card} />
          {card.visaAliasLinked && <VisaIcon height={12} />}
          {!isZero(card.currentDebtAmount) && (
            <span className="ryx-product-summary__status ryx-product-summary__status--forbidden">
              <Text k="cards/creditDebt" />
            </span>
          )}
          {additional > 0 && (
            <StyledLink onClick={() => modalActions.setPage('additional')}>
              + <CardIcon title={localizeText('cards/additionalCards')} /> ×{additional}
            </StyledLink>
          )}
        </>
      }
      rows={rows.filter(([, value]) => value)}
    />
  )
}
