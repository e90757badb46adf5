/*
 * Shows the step indicator at several lengths, each with a current step of its own. A tap on the
 * indicator and a press of the button both end in the same setter.
 */
import { useState } from 'react'
import { Button } from '@/ui/button/Button'
import { StepsIndicator } from '@/ui/steps/StepsIndicator'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Steps count from 0: with a count of 3 the button is disabled at step 2, and with a count of 1
 * from the start, so it cannot pass the end.
 */
function Steps({ count, most }: { readonly count: number; readonly most?: number }) {
  const [step, setStep] = useState(0)
  return (
    <Example name={`${count} steps`}>
      <StepsIndicator step={step} countSteps={count} maxCountSteps={most} onClickStep={setStep} header="Анкета">
        <Button classModifiers="second" disabled={step === count - 1} onClick={() => setStep(step + 1)}>
          Далее
        </Button>
      </StepsIndicator>
    </Example>
  )
}

const AllSteps = () => (
  <Examples>
    <Steps count={1} />
    <Steps count={3} />
    <Steps count={5} />
    <Steps count={7} most={4} />
  </Examples>
)

export const stepsEntry: CatalogueEntry = { title: 'StepsIndicator', Component: AllSteps }
