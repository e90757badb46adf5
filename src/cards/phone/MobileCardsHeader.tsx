/*
 * Fills the lower header on a phone with a slider of card drawings and the figures of the chosen
 * card. The list definition tells the shared slider code which cards to show and where they come
 * from, and the cards page uses the same one, so both speak of the same choice. The chosen product
 * passes from the hook to the slides and to the balance below them.
 */
import { dataIds } from '@/core/data/dataIds'
import { type Amount, compareAmounts, isZero } from '@/core/money'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { LockIcon } from '@/icons/settings/LockIcon'
import { Slides } from '@/productPages/phone/ProductSlider'
import { type PhoneList, useChosenProduct } from '@/productPages/phone/phoneKind'
import { useSliderRefresh } from '@/productPages/phone/useSliderRefresh'
import { selectVisibleCards } from '@/products/cardModel'
import { getStatus } from '@/products/helpers/productStatus'
import { getProductBalance, getProductTitle, ownNameOf } from '@/products/helpers/productTexts'
import type { CardRecord } from '@/products/productRecords'
import { MoneySum } from '@/ui/money/MoneySum'
import type { CardProps } from '../cardProps'
import { CardFace } from './CardFace'

export const phoneCards: PhoneList<CardRecord> = {
  page: '/cardsMobile',
  label: 'cards/cards',
  dataId: dataIds.CARDS,
  list: selectVisibleCards,
}

function Balance({ product: card }: CardProps) {
  const { currencyIsoCode, currentDebtAmount: debt, currentCashback: cashback, isForeignBank } = card
  const balance = getProductBalance(card, true)
  const name = isForeignBank ? getProductTitle(card) : ownNameOf(card)
  // A card awaiting activation says so in place of its ordinary status. The line is left out
  // altogether for an ACTIVE card.
  const status = card.actions?.canActivate ? localizeText('cards/notActivated') : getStatus(card)
  const line = (name: TextKey, amount: Amount | undefined) => (
    <p>
      <Text k={name} /> <MoneySum amount={amount} currencyIso={currencyIsoCode} withCoins noZeros />
    </p>
  )
  // An empty string means that there is no balance to show, while a balance of 0 still gets its
  // heading. Debt is limited to cards that are not debit ones, and cashback must be above zero: a
  // debit card with cashback 15 shows the balance and the cashback line, but no debt.
  return (
    <div className="ryx-card-balance">
      {balance !== '' && (
        <h2 className="ryx-product-slider__balance">
          <MoneySum amount={balance} currencyIso={currencyIsoCode} withCoins />
        </h2>
      )}
      {name && <p className="ryx-card-balance__name">{name}</p>}
      {card.status !== 'ACTIVE' && status && (
        <p className="ryx-card-balance__status">
          {card.status === 'BLOCKED' && <LockIcon />}
          {status}
        </p>
      )}
      {!card.isDebet && !isZero(debt) && line('cards/currentDebtAmount', debt)}
      {compareAmounts(cashback, 0) > 0 && line('cards/cardCashback', cashback)}
    </div>
  )
}

/** The lower part of the header on a phone: the customer's cards, and the balance of the one in view. */
export function MobileCardsHeader() {
  const { slot, product } = useChosenProduct(phoneCards)
  // Takes the slot from the hook above, so the two calls must stay in this order.
  useSliderRefresh(dataIds.CARDS, slot)
  // Nothing is drawn without a chosen card. That card must be the same object as in the list,
  // because both its position and the test for being in view compare by identity.
  return (
    product && (
      <div className="ryx-product-slider">
        <Slides kind={phoneCards} products={slot.data} chosen={slot.data.indexOf(product)}>
          {card => <CardFace product={card} isInView={card === product} />}
        </Slides>
        <Balance product={product} />
      </div>
    )
  )
}
