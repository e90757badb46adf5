/*
 * Shows the bank's messages as warnings and picks the buttons below them. With a token, or at
 * sign-in, one button goes on through `confirmSteps.confirmWarning`; otherwise the page that
 * opened the step may supply its own buttons.
 */
import { isValidElement, type ReactNode } from 'react'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { Button } from '@/ui/button/Button'
import { textLinkify } from '@/ui/text/Linkify'
import { confirmSteps } from '../flow/confirmSteps'
import { StepFrame, type StepProps } from './StepFrame'

const budgetFpsTitle = 'payments/budgetFps/header'

/**
 * The title may be a ready element or plain text: an element is known by its React key, a text by
 * comparison with the localized header.
 */
const isBudgetFps = (title: ReactNode) =>
  isValidElement(title) ? title.key === budgetFpsTitle : title === localizeText(budgetFpsTitle)

/** Warnings that the customer has to read before they go on, or a page's own question with its buttons. */
export function WarningStep({ confirmation }: StepProps) {
  const { params = {}, response = {}, operationInProgress } = confirmation
  // An empty token counts as none when the buttons are chosen.
  const confirmToken = response.confirm?.confirmToken
  // At sign-in the page's name for the button is ignored.
  const isSignIn = params.type === 'login'
  const warnings = response.messages ?? []
  const goOn = (
    <Button isBusy={operationInProgress} onClick={() => confirmSteps.confirmWarning({ confirmToken }, params)}>
      {(!isSignIn && params.questionnaireButtonName) || <Text k="common/next" />}
    </Button>
  )
  return (
    <StepFrame
      confirmation={confirmation}
      withSbpLogo={isBudgetFps(params.title)}
      buttons={confirmToken || isSignIn ? goOn : params.isQuestionnaireStepNeeded && params.questionnaireButtons}
    >
      {warnings.length > 0 && (
        <div className="ryx-step__warnings" role="alert">
          {warnings.map((warning, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the warnings have no id
            <p key={place}>{textLinkify.linkifyText(warning)}</p>
          ))}
        </div>
      )}
    </StepFrame>
  )
}
