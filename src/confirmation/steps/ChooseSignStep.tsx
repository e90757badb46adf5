/*
 * Shows the bank's ways to sign as radio buttons and sends the picked one. The pick lives in the
 * store as `sign`, and the component derives from it the id that is both marked and sent, so the
 * two can't differ.
 */
import { caseSensitiveComparator } from '@/core/utils/lists'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { confirmationActions } from '../confirmationSlice'
import { StepMessage } from '../dialog/StepMessage'
import { confirmSteps } from '../flow/confirmSteps'
import { StepFrame, type StepProps } from './StepFrame'

/** The bank offers several ways to sign. */
export function ChooseSignStep({ confirmation }: StepProps) {
  const { params, response, sign, operationInProgress } = confirmation
  const { signs, confirmToken } = response?.confirm ?? {}
  const ways = (signs ?? []).toSorted(caseSensitiveComparator('type'))
  // A stored pick that is not among the ways falls back to the first one after sorting; with no
  // ways the id is null.
  const signId = (ways.find(({ id }) => id === sign) ?? ways[0])?.id ?? null
  return (
    <StepFrame
      confirmation={confirmation}
      buttons={
        <Button isBusy={operationInProgress} onClick={() => confirmSteps.confirmSign({ confirmToken, signId }, params)}>
          <Text k="common/next" />
        </Button>
      }
    >
      <StepMessage response={response} />
      <RadioGroup
        labelText="confirmations/selectMethod"
        items={ways.map(({ id, caption }) => ({ code: id, label: caption }))}
        value={signId}
        readOnly={operationInProgress}
        onPick={confirmationActions.setSign}
      />
    </StepFrame>
  )
}
