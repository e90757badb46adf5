/*
 * Lists the offers that match the search with the income each would bring, and lets the user open,
 * request or compare them. The amount and the term are read from the form in one place and passed
 * on as one choice, so the rows, the request and the comparison work with the same figures. The
 * ids marked for comparison live in the depositCalc slice, where the toggles change them and the
 * compare button counts them. A new search empties that list through showResults.
 */
import { useEffect, useMemo, useRef } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { useFormValues } from '@/forms/state/formValues'
import { Text } from '@/i18n/localize'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Tips } from '@/ui/blocks/Tips'
import { Button } from '@/ui/button/Button'
import { InfoText } from '@/ui/loader/InfoText'
import { MoneySum } from '@/ui/money/MoneySum'
import { type DepositChoice, openComparison, openOfferDetails } from '../compare/compareWindow'
import { depositCalcSelectors } from '../offers/depositCalcSelectors'
import { type DepositType, periodStyleOf } from '../offers/depositOffers'
import { calculateAmount, earningTime } from '../offers/income'
import { OfferFigures } from '../offers/OfferFigures'
import { distinctionText, featureText } from '../offers/offerTexts'
import { requestAddress } from '../open/requestLink'
import { depositCalcActions, depositCalcForm, offerSearch } from './depositCalcSlice'

function CompareToggle({ id }: { readonly id: string }) {
  // Membership in compareTypes decides both the label and the action, so the link has no state of
  // its own and follows the list when it is cleared elsewhere.
  const isCompared = useSelector(({ deposits }) => deposits.depositCalc.compareTypes.includes(id))
  const { appendToComparison, removeFromComparison } = depositCalcActions
  return (
    <StyledLink onClick={() => (isCompared ? removeFromComparison : appendToComparison)({ id })}>
      <Text k={isCompared ? 'deposits/offer/removeElement' : 'deposits/offer/addElement'} />
    </StyledLink>
  )
}

interface DepositTypeRowProps extends DepositChoice {
  readonly offer: DepositType
  readonly isComparable: boolean
}

function DepositTypeRow({ offer, isComparable, ...choice }: DepositTypeRowProps) {
  // The rest of the props is kept together as choice because the details window takes it whole,
  // while the income and the request need the two values separately.
  const { chosenAmount, chosenPeriod } = choice
  const canOpen = useSelector(canOpenPage('/depositRequest'))
  // The term that counts for the income is worked out per offer from the chosen one. If isUpTo is
  // set, the sum is preceded by "up to", as it is then not an exact figure.
  const { days, isUpTo } = earningTime(offer, chosenPeriod)
  const distinction = distinctionText(offer)
  // Calculated again only for another offer, term or amount. Marking a row for comparison leaves
  // all three unchanged.
  const income = useMemo(() => calculateAmount(offer, days, chosenAmount), [offer, days, chosenAmount])
  return (
    <li className="ryx-deposit-offer">
      <div className="ryx-deposit-offer__name">
        <StyledLink onClick={() => openOfferDetails(offer, choice)}>{offer.name.name}</StyledLink>
        <p className="ryx-deposit-offer__note">
          {[offer.percentTerm?.name, featureText(offer, 'capitalization')].filter(Boolean).join(', ')}
        </p>
        {distinction && <p className="ryx-deposit-offer__note">{distinction}</p>}
      </div>
      <OfferFigures offer={offer} incomeLabel="deposits/offer/profit">
        {isUpTo && <Text k="deposits/offer/upTo" />}{' '}
        <MoneySum amount={income} currencyIso={offer.currency?.isoCode} withCoins />
      </OfferFigures>
      <div className="ryx-deposit-offer__actions">
        {canOpen && (
          <Button
            classModifiers="second"
            onClick={() => navigation.move(requestAddress(offer, chosenAmount, chosenPeriod))}
          >
            <Text k="deposits/offer/request" />
          </Button>
        )}
        {isComparable && <CompareToggle id={offer.id} />}
      </div>
    </li>
  )
}

function CompareButton(choice: DepositChoice) {
  // A comparison needs two offers: with 0 or 1 marked the button is disabled, with 2 it works.
  const count = useSelector(({ deposits }) => deposits.depositCalc.compareTypes.length)
  return (
    <Button disabled={count < 2} onClick={() => openComparison(choice)}>
      <Text k="deposits/calc/compare" />
    </Button>
  )
}

export function DepositCalcResults() {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const offers = useSelector(state => depositCalcSelectors.depositTypes(offerSearch(state)))
  const entry = useSelector(state => depositCalcSelectors.chosenTerm(offerSearch(state)))
  const { amountValue = '', selectedPeriod } = useFormValues(depositCalcForm, ['amountValue', 'selectedPeriod'])
  // A flexible term has no single number of days, so it counts as no chosen period.
  const listedDays = entry?.flexibleTerm ? undefined : entry?.termdays
  // With the droplist selectedPeriod is the id of an entry, and the days have to come from the
  // entry itself. In the other styles the field already holds the days: a typed 90 is passed on as
  // it is, while a missing term becomes an empty string.
  const days = periodStyleOf(configs) === 'droplist' ? listedDays : selectedPeriod
  const choice = { chosenAmount: amountValue, chosenPeriod: days ?? '' }

  // On a phone the form fills the screen, so the results below it would not be seen.
  const top = useRef<HTMLDivElement>(null)
  // Runs once per mounting, so it scrolls after each new search but not when a row changes. The
  // void matters because React would take a returned value for a cleanup function.
  useEffect(() => void top.current?.scrollIntoView({ block: 'center' }), [])

  // A single offer has nothing to be compared with, so the toggles and the compare button both
  // depend on there being more than one. An empty hint in the configuration falls back to the
  // standard text, as || is used and not ??.
  return (
    <>
      <HeaderBlock header={<Text k="deposits/calc/foundDeposits" />}>
        <div ref={top} />
        {offers.length === 0 ? (
          <InfoText>
            <Text k="deposits/offer/noOffers" />
          </InfoText>
        ) : (
          <ul>
            {offers.map(offer => (
              <DepositTypeRow key={offer.id} offer={offer} isComparable={offers.length > 1} {...choice} />
            ))}
          </ul>
        )}
      </HeaderBlock>
      <Tips text={configs.depositCalcInfo?.depositProfitHint || <Text k="deposits/calc/depositProfitHint" />} />
      {offers.length > 1 && <CompareButton {...choice} />}
    </>
  )
}
