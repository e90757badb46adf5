/*
 * Assembles the page for a new credit. The query string in the store's routing state decides
 * first: signing an approved agreement replaces the whole page, otherwise an optional calculator
 * block stands above the request form. The form sits inside RequireData for the currencies and
 * credit programs. The calculator block keeps only its open or closed state and takes everything
 * else from the store.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import { LoanAgreementPage } from '../agreement/LoanAgreementPage'
import { CreditCalculator } from '../calculator/CreditCalcPage'
import { calculatorAddress } from '../calculator/calculatorAddress'
import { CreditRequestForm } from './CreditRequestForm'
import './creditRequest.css'

/** The bank's own calculator opens above the form. An external one is a link. */
function CalculatorBlock() {
  const [isOpen, setOpen] = useState(false)
  const { creditCalcService } = useSelector(selectData(dataIds.USER_SERVICES))
  // Without `creditCalcInfo` the flag is undefined, so the block offers the external link.
  const { useRetailService } = useSelector(selectData(dataIds.CONFIGS)).creditCalcInfo ?? {}
  const address = useSelector(calculatorAddress)
  // The address is required even for the bank's own calculator, which opens in place and doesn't
  // use it. This return has to stay below the hooks, since React needs them to run in the same
  // order on each render.
  if (!creditCalcService || !address) return null
  if (!isOpen) {
    return (
      <div className="ryx-page__content ryx-credit-request__calculator">
        <StyledLink {...(useRetailService ? { onClick: () => setOpen(true) } : { to: address })}>
          <Text k="credits/open/calcLink" />
        </StyledLink>
      </div>
    )
  }
  return (
    <div className="ryx-page__content ryx-credit-request__calculator">
      <HeaderBlock
        plain
        header={<Text k="credits/calc/header" />}
        link={{ text: <Text k="credits/open/hideCalcLink" />, onClick: () => setOpen(false) }}
      />
      <CreditCalculator />
      <HeaderBlock plain header={<Text k="credits/open/header" />} />
    </div>
  )
}

/** The request for a credit. With `?loanAgreement=` the agreement that the bank has approved, to be signed. */
export function OpenNewCreditRequestPage() {
  // Only the presence of a value counts here; the value itself is not handed to LoanAgreementPage.
  const isSigning = useSelector(({ routing }) => Boolean(getQueryParamFromLocation(routing.location, 'loanAgreement')))
  if (isSigning) return <LoanAgreementPage />
  return (
    <div className="ryx-page">
      <CalculatorBlock />
      <RequireData types={[dataIds.CURRENCIES, dataIds.CREDIT_PROGRAMS]}>
        <CreditRequestForm />
      </RequireData>
    </div>
  )
}
