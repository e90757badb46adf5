/*
 * Draws one card as a row of the list: its picture, title, number, balance and status, and below
 * them a line of facts and some links. A click opens the card in the carousel on a narrow screen
 * and in a window otherwise. Cards of another bank show less, since their balance and statement
 * are left out. The links for reissue and statement also depend on the actions allowed for the
 * card.
 */
import { addressOf } from '@/core/address'
import { compareAmounts } from '@/core/money'
import { useIsNarrow } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { transactionsActions } from '@/history/statements/transactionsSlice'
import { Text } from '@/i18n/localize'
import { inlineAmount } from '@/i18n/money/amounts'
import { currencyName } from '@/i18n/money/currencies'
import { accountNumber, cardExpired } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import { LinkIcon } from '@/icons/products/LinkIcon'
import { navigation } from '@/platform/navigation'
import { getStatus, getStatusClassName } from '@/products/helpers/productStatus'
import { getProductBalance, getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import { ProductLogotype } from '@/products/ProductLogotype'
import type { CardRecord } from '@/products/productRecords'
import { ProductPhoneLink } from '@/products/tiles/ProductPhoneLink'
import { TileRow } from '@/products/tiles/TileRow'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { MoneySum } from '@/ui/money/MoneySum'
import { SmsShortcut } from '../window/CardShortcuts'
import { openCard } from '../window/openCard'
import './cardList.css'

/**
 * Missing facts are dropped before joining, so no separator is left hanging: a card with just an
 * embossed name and a branch gives "ANNA SMIRNOVA · Central". The order in the list is the order
 * on the screen, and cashback is named when it is above zero.
 */
function factsOf(card: CardRecord): string {
  const { currentCashback: cashback, currencyIsoCode: currencyIso } = card
  return [
    card.embossedName,
    card.visibleAccount && accountNumber(card.paymentRequisites?.account),
    cardExpired(card.expirationDate),
    compareAmounts(cashback, 0) > 0 && localizeText('cards/currentCashback', inlineAmount(cashback, { currencyIso })),
    card.branch,
    card.cardHolderName,
  ]
    .filter(Boolean)
    .join(' · ')
}

function openStatement(id: string) {
  // Set before the move, so that the statement page already finds the cards chosen when it opens.
  transactionsActions.setTransactionsPage('cards')
  // The id is encoded, so a slash or a question mark in it can't break the path.
  navigation.move(`/transactions/cards/${encodeURIComponent(id)}`)
}

interface CardRowProps {
  readonly item: CardRecord
  /**
   * The list decides whether its rows offer a statement. Even then the link needs a card of this
   * bank and the matching action.
   */
  readonly showSTMLink?: boolean | undefined
}

/** A card in the list, with more details than a tile shows and with its shortcuts. */
export function CardRow({ item: card, showSTMLink }: CardRowProps) {
  // `isForeignBank` is used in several places below: it keeps the sign of an additional card and
  // the statement link away, and puts the currency's name where the balance would be.
  const { id, isForeignBank, currencyIsoCode } = card
  const title = getProductTitle(card)
  // The carousel on a phone has no hidden cards. They open in a window, where they can be shown again.
  const hasSlide = useIsNarrow() && !card.isHidden
  // In `hasSlide` the hook has to stay on the left of `&&`. On the right it would be skipped for a
  // hidden card, and React would see a different number of hooks once the card is hidden or shown
  // again. The reissue link needs both the alert and the permission, and opens the window straight
  // at that form.
  return (
    <TileRow
      tooltip={title}
      onClick={() => (hasSlide ? navigation.move(addressOf('/cardsMobile', { item: id })) : openCard(id))}
      picture={<ProductLogotype item={card} entityType={card.entityType} classModifiers="card" />}
      title={
        <span className="ryx-tile__title">
          {!card.isMain && !isForeignBank && <LinkIcon title={localizeText('cards/additional')} />}
          {card.isFavouriteProduct && <FavouriteIcon />}
          <span className="ryx-two-lines">{title}</span>
          {card.linkFpsTarvik && <SbpIcon />}
          {card.visaAliasLinked && <VisaIcon height={12} />}
        </span>
      }
      text={getProductNumber(card)}
      sum={
        isForeignBank ? (
          currencyName(currencyIsoCode)
        ) : (
          <MoneySum amount={getProductBalance(card, true)} currencyIso={currencyIsoCode} withCoins />
        )
      }
      sumText={
        <span className={mergeModifiers('ryx-card-row__status', getStatusClassName(card))}>{getStatus(card)}</span>
      }
    >
      <div className="ryx-card-row__more">
        <p>{factsOf(card)}</p>
        <ProductPhoneLink product={card} />
        {card.reissueAlert && card.actions?.canReissue && (
          <StyledLink onClick={() => openCard(id, 'manage/reissuing')}>
            <Text k="cards/reissueLink" />
          </StyledLink>
        )}
        {showSTMLink && !isForeignBank && card.actions?.canStatementShow && (
          <StyledLink onClick={() => openStatement(id)}>
            <Text k="cards/cardStatement" />
          </StyledLink>
        )}
        <SmsShortcut product={card} />
      </div>
    </TileRow>
  )
}
