import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { SubmitButton } from '../state/SubmitButton'
import { useForm } from '../state/useForm'
import './StepButtons.css'

interface StepButtonsProps {
  /** Called when the fields on the screen are right. Without it the main button sends the form. */
  readonly nextStep?: (() => void) | undefined
  readonly prevStep?: (() => void) | undefined
  /** The bank has yet to say something about this step. */
  readonly isBusy?: boolean
}

/** The ways forth and back in the `BoundForm` around it. */
export function StepButtons({ nextStep, prevStep, isBusy = false }: StepButtonsProps) {
  const { handleSubmit, submitting } = useForm()
  return (
    <div className="ryx-step-buttons">
      {prevStep && (
        <Button classModifiers="second" disabled={submitting} onClick={prevStep}>
          <Text k="common/back" />
        </Button>
      )}
      <SubmitButton isBusy={isBusy} onClick={nextStep && handleSubmit(nextStep)}>
        <Text k={nextStep ? 'common/next' : 'common/continue'} />
      </SubmitButton>
    </div>
  )
}
