import { Children, type MouseEvent, type ReactNode, useEffect, useLayoutEffect, useRef } from 'react'
import { flushSync } from 'react-dom'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { formActions, selectForm, wrongFields } from '@/forms/state/formSlice'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { useStepBack } from '@/navigation/stepBack'
import { Button } from '@/ui/button/Button'
import { StepsIndicator } from '@/ui/steps/StepsIndicator'
import { stepsActions } from '@/ui/steps/stepsSlice'
import type { PaymentPage, PaymentStep } from '../page/paymentPage'
import './PaymentSteps.css'

interface Steps {
  readonly form: string
  /** Empty if the page shows everything at once. */
  readonly list: readonly PaymentStep[]
  readonly index: number
  readonly isLast: boolean
}

const none: readonly PaymentStep[] = []

/** Starts the page at its first step. */
export function useSteps({ form, steps = none }: PaymentPage, isWhole: boolean): Steps {
  const list = isWhole ? none : steps
  const active = useSelector(state => state.steps.activeStep)
  useLayoutEffect(() => {
    if (list.length === 0) return
    stepsActions.initSteps(list.map(({ name }) => name))
    return () => stepsActions.clearSteps()
  }, [list])
  useStepBack(useSelector(state => state.steps.useInheader) ? stepsActions.setPrevStep : undefined)
  const index = Math.max(
    0,
    list.findIndex(({ name }) => name === active),
  )
  return { form: form.name, list, index, isLast: index >= list.length - 1 }
}

const wrongIn = (state: RootState, form: string, step: PaymentStep | undefined) =>
  wrongFields(selectForm(state, form)).filter(field => step?.fields?.includes(field))

interface NextButtonProps {
  readonly steps: Steps
  readonly isBusy: boolean
}

/** Leads to the next step. In the last step it sends the form, or returns to the first step with an error. */
export function NextButton({ steps: { form, list, index, isLast }, isBusy }: NextButtonProps) {
  const isHeldUp = useSelector(state => wrongIn(state, form, list[index]).length > 0)

  const showFirstWrong = () => {
    const wrong = list.find(step => wrongIn(getState(), form, step).length > 0)
    // The step has to be drawn before the form moves the focus to the wrong field.
    if (wrong) flushSync(() => stepsActions.setStep(wrong.name))
  }
  const goOn = (event: MouseEvent<HTMLButtonElement>) => {
    event.preventDefault()
    const fields = wrongIn(getState(), form, list[index])
    if (fields.length === 0) return stepsActions.setNextStep()
    formActions.touch({ form, fields })
    const inputs = event.currentTarget.form?.querySelectorAll<HTMLInputElement>(
      '.ryx-payment-step:not([hidden]) [name]',
    )
    Array.from(inputs ?? [])
      .find(({ name }) => fields.includes(name))
      ?.focus()
  }

  const text = <Text k="common/next" />
  return isLast ? (
    <SubmitButton isBusy={isBusy} onClick={showFirstWrong}>
      {text}
    </SubmitButton>
  ) : (
    // A submit button, so that Enter in a field presses it.
    <Button type="submit" classDisabled={isHeldUp} isBusy={isBusy} onClick={goOn}>
      {text}
    </Button>
  )
}

interface FpsStepProps {
  readonly form: string
  readonly isShown: boolean
  readonly children: ReactNode
}

/** The fields stay in the form while another step is shown, so that the last button checks them too. */
function FpsStep({ form, isShown, children }: FpsStepProps) {
  const element = useRef<HTMLDivElement>(null)
  const wasShown = useRef(isShown)
  useEffect(() => {
    const step = element.current
    if (isShown && !wasShown.current && !step?.contains(document.activeElement)) {
      const missing = wrongFields(selectForm(getState(), form))
      // If only the sum is missing, it can be typed at once.
      const onlyMissing = missing.length === 1 && step?.querySelector<HTMLElement>(`input[name="${missing[0]}"]`)
      const first = onlyMissing || step
      first?.focus({ preventScroll: true })
      step?.closest('form')?.scrollIntoView({ block: 'start' })
      // The keyboard may have been open before, so that no change of its own brings the field into sight.
      if (onlyMissing) onlyMissing.scrollIntoView({ block: 'nearest' })
    }
    wasShown.current = isShown
  }, [isShown, form])
  return (
    <div ref={element} className="ryx-payment-step" hidden={!isShown} tabIndex={-1}>
      {children}
    </div>
  )
}

interface PaymentStepsProps {
  readonly steps: Steps
  /** One child for each step. */
  readonly children: ReactNode
  /** Shown after the fields of the last step. */
  readonly ending: ReactNode
  readonly fpsLogo: boolean
}

export function PaymentSteps({ steps: { form, list, index }, children, ending, fpsLogo }: PaymentStepsProps) {
  const isNarrow = useIsNarrow()
  const parts = Children.toArray(children)
  const goTo = (place: number) => list[place] && stepsActions.setStep(list[place].name)
  return (
    <>
      {fpsLogo && <SbpLogo />}
      {list.length === 0 && children}
      {list.length === 0 && ending}
      {list.length > 0 && !isNarrow && (
        <StepsIndicator step={index} countSteps={list.length} maxCountSteps={list.length + 2} onClickStep={goTo} />
      )}
      {list.map(({ name }, place) => (
        <FpsStep key={name} form={form} isShown={place === index}>
          {parts[place]}
          {place === list.length - 1 && ending}
        </FpsStep>
      ))}
    </>
  )
}
