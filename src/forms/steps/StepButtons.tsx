import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { useStepBack } from '@/navigation/stepBack'
import { Button } from '@/ui/button/Button'
import { SubmitButton } from '../state/SubmitButton'
import { useForm } from '../state/useForm'
import './StepButtons.css'

interface StepButtonsProps {
  /** Called when the fields on the screen are right. Without it the main button sends the form. */
  readonly nextStep?: (() => void) | undefined
  readonly prevStep?: (() => void) | undefined
  /** The page is waiting for the bank's answer about this step. */
  readonly isBusy?: boolean
  /** The name of the button that sends the form. */
  readonly submitText?: TextKey
}

/** The buttons to the next and the previous step of the surrounding `BoundForm`. */
export function StepButtons({ nextStep, prevStep, isBusy = false, submitText = 'common/continue' }: StepButtonsProps) {
  const { handleSubmit, submitting } = useForm()
  useStepBack(prevStep)
  return (
    <div className="ryx-step-buttons">
      {prevStep && (
        <Button classModifiers="second" disabled={submitting} onClick={prevStep}>
          <Text k="common/back" />
        </Button>
      )}
      <SubmitButton isBusy={isBusy} onClick={nextStep && handleSubmit(nextStep)}>
        <Text k={nextStep ? 'common/next' : submitText} />
      </SubmitButton>
    </div>
  )
}
