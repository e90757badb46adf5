/*
 * Shows the credit calculator, either the bank's own or an outside one in a frame, depending on
 * the configuration. The own one holds a form that hands its values to calculateCredit, and the
 * results, which read the answer from the store. A change of the form's values clears those
 * results.
 */
import { useLayoutEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { TransferFrame } from '@/ui/frame/TransferFrame'
import { Page } from '@/ui/page/Page'
import { CreditCalcFields } from './CreditCalcFields'
import { CreditCalcResults } from './CreditCalcResults'
import { calculateCredit, forgetCalculation, requestCreditProposal } from './calculation'
import { creditCalcForm } from './creditCalcSlice'

function Results() {
  const inputs = useSelector(creditCalcForm.values)
  // biome-ignore lint/correctness/useExhaustiveDependencies: other inputs have other results
  useLayoutEffect(() => forgetCalculation, [inputs])
  return <CreditCalcResults />
}

function CalculateButton() {
  // Once there are results, the button steps back to the second style.
  const hasResults = useSelector(({ credits }) => credits.creditCalc.diagramList.length > 0)
  return (
    <SubmitButton classModifiers={hasResults ? 'second' : undefined}>
      <Text k="credits/calc/calculate" />
    </SubmitButton>
  )
}

/** The bank's own calculator, which compares the cost of its programs. */
export const CreditCalculator = () => (
  <RequireData types={[dataIds.CURRENCIES, dataIds.CREDIT_PROGRAMS]}>
    <BoundForm form={creditCalcForm} className="ryx-form" onSubmit={calculateCredit}>
      <CreditCalcFields />
      <CalculateButton />
    </BoundForm>
    <Results />
    <Button classModifiers="second" onClick={() => void requestCreditProposal()}>
      <Text k="credits/calc/getOffer" />
    </Button>
  </RequireData>
)

export function CreditCalcPage() {
  const { useFrame, useRetailService, url, frameTitle } = useSelector(selectData(dataIds.CONFIGS)).creditCalcInfo ?? {}
  // useRetailService wins over useFrame, and a frame without an address falls back to the bank's
  // own calculator.
  const isFramed = useFrame && url && !useRetailService
  return isFramed ? (
    <Page title={frameTitle}>
      <TransferFrame source={url} />
    </Page>
  ) : (
    <Page>
      <CreditCalculator />
    </Page>
  )
}
