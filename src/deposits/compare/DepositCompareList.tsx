/*
 * Lists the offers picked for comparison with their limits, income and conditions, and lets the
 * customer drop one or go on to request it. The picked ids live in the calculator's slice, so
 * removing an offer there redraws this list. The chosen amount and period come in as properties
 * and feed the income of each item.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { depositTermInfo } from '@/i18n/details'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { canOpenPage } from '@/navigation/routeSelectors'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { InfoText } from '@/ui/loader/InfoText'
import { MoneySum } from '@/ui/money/MoneySum'
import { depositCalcActions } from '../calc/depositCalcSlice'
import { type DepositType, lowerBoundOf, nonZero } from '../offers/depositOffers'
import { calculateAmount, earningTime } from '../offers/income'
import { OfferFigures } from '../offers/OfferFigures'
import { featureText } from '../offers/offerTexts'
import { requestAddress } from '../open/requestLink'
import type { DepositChoice } from './compareWindow'

/** The code of "Проценты вперед", whose name needs no explanation. */
const inAdvance = 1

/**
 * For code 1 the interest is the bare name, otherwise the name followed by a localized ending;
 * without a name there is no interest part. Missing parts are dropped before the join, so two
 * present parts give 'a; b' with no empty places between separators.
 */
function conditionsLine(offer: DepositType): string {
  const { name, code } = offer.percentTerm ?? {}
  const interest = Number(code) === inAdvance ? name : name && `${name} ${localizeText('deposits/offer/percentTarget')}`
  const features = (['capitalization', 'replenishment', 'withdrawal', 'autoprolongation'] as const).map(feature =>
    featureText(offer, feature),
  )
  return [interest, ...features].filter(Boolean).join('; ')
}

function DepositCompareItem({ offer, chosenAmount, chosenPeriod }: DepositChoice & { offer: DepositType }) {
  const canOpen = useSelector(canOpenPage('/depositRequest'))
  const { id, name, term, conditions, currency, maxAmount } = offer
  // The days come first, as the income is computed from them. isUpTo only switches the label to
  // the one for an upper limit.
  const { days, isUpTo } = earningTime(offer, chosenPeriod)
  const income = calculateAmount(offer, days, chosenAmount)
  // Pairs of label and amount. A bound whose amount is undefined is skipped together with its
  // label, so an offer without a maximum shows just the lower one.
  const sums = [
    [name.selectionSum ? 'deposits/offer/irreducibleAmount' : 'deposits/offer/from', lowerBoundOf(offer)],
    ['deposits/offer/upTo', nonZero(maxAmount)],
  ] as const
  // Closes the window, then moves to the request page. The address is made from the offer and the
  // chosen amount; the chosen period is not handed over.
  const request = () => {
    modalActions.closeModal()
    navigation.move(requestAddress(offer, chosenAmount))
  }
  // The name is a link only for customers who may open the request page; others see plain text.
  return (
    <li className="ryx-deposit-offer ryx-deposit-offer--compared">
      <div className="ryx-deposit-offer__name" title={name.name}>
        {canOpen ? <StyledLink onClick={request}>{name.name}</StyledLink> : name.name}
        {term && <p className="ryx-deposit-offer__note">{depositTermInfo(term)}</p>}
        {!name.selectionSum && conditions && <p className="ryx-deposit-offer__note">{conditions}</p>}
        <p className="ryx-deposit-offer__note">
          {sums.map(
            ([label, amount]) =>
              amount !== undefined && (
                <span key={label}>
                  <Text k={label} />
                  &nbsp;
                  <MoneySum amount={amount} currencyIso={currency?.isoCode} />{' '}
                </span>
              ),
          )}
        </p>
      </div>
      <OfferFigures offer={offer} incomeLabel={isUpTo ? 'deposits/offer/profitUpTo' : 'deposits/offer/profit'}>
        <MoneySum amount={income} currencyIso={currency?.isoCode} withCoins />
      </OfferFigures>
      <p className="ryx-deposit-offer__note">{conditionsLine(offer)}</p>
      <div className="ryx-deposit-offer__actions">
        <StyledLink onClick={() => depositCalcActions.removeFromComparison({ id })}>
          <Text k="deposits/offer/remove" />
        </StyledLink>
      </div>
    </li>
  )
}

/** Compares the offers. Their incomes are those of the calculator's results. */
export function DepositCompareList(choice: DepositChoice) {
  const ids = useSelector(({ deposits }) => deposits.depositCalc.compareTypes)
  // Keeps the order of the loaded types, not the order of picking. An id without a loaded type is
  // dropped, and if none is left the message takes the place of the list.
  const offers = useSelector(selectData(dataIds.DEPOSIT_TYPES)).filter(({ id }) => ids.includes(id))
  return (
    <HeaderBlock>
      {offers.length === 0 ? (
        <InfoText>
          <Text k="deposits/noDepositSelected" />
        </InfoText>
      ) : (
        <ul>
          {offers.map(offer => (
            <DepositCompareItem key={offer.id} offer={offer} {...choice} />
          ))}
        </ul>
      )}
    </HeaderBlock>
  )
}
