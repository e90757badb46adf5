/*
 * Lists links to a credit request and to the credit calculator, each only if its page can be
 * opened, and renders nothing if neither is available.
 */
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { PaymentScheduleIcon } from '@/icons/products/PaymentScheduleIcon'
import { PercentIcon } from '@/icons/products/PercentIcon'
import { rowTile } from '@/icons/tiles/tile'
import { canOpenPage } from '@/navigation/routeSelectors'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListRow } from '@/ui/list/ListRow'
import { calculatorAddress } from '../calculator/calculatorAddress'

const requestPicture = rowTile(PercentIcon, 'warm')
const calculatorPicture = rowTile(PaymentScheduleIcon)

/** The ways to a new credit, as far as the bank offers them. */
export function CreditOffers() {
  const canRequest = useSelector(canOpenPage('/openNewCreditRequest'))
  const canCalculate = useSelector(canOpenPage('/creditCalc'))
  const calculator = useSelector(calculatorAddress)
  // The calculator needs an address besides an open page. The result is that address or a falsy
  // value, so the row below is never given an empty one.
  const hasCalculator = canCalculate && calculator
  // Leaving here keeps a block with an empty list off the page.
  if (!canRequest && !hasCalculator) return null
  return (
    <HeaderBlock>
      <ul>
        {canRequest && (
          <ListRow picture={requestPicture} title={<Text k="credit/open/custom" />} to="/openNewCreditRequest" />
        )}
        {hasCalculator && (
          <ListRow picture={calculatorPicture} title={<Text k="credits/calc/header" />} to={calculator} />
        )}
      </ul>
    </HeaderBlock>
  )
}
