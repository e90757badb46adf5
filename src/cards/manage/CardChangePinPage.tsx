/*
 * Changes a card's PIN, which is typed twice and accompanied by a reason. The fields write to the
 * form's stored values, and `useOperationValues` reads them back to move the focus and to tell
 * `ReasonFields` what is chosen. The repetition serves validation here; `pinChange` puts it in
 * none of the data it builds.
 */
import { useEffect, useRef } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { InputField } from '@/forms/fields/InputField'
import { check } from '@/forms/validation/check'
import { lengthEquals, required } from '@/forms/validation/validators'
import { RequireData } from '@/ui/data/RequireData'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { CardProps } from '../cardProps'
import { CardOperationForm, useOperationValues } from '../operation/CardOperationForm'
import { ManageBlock } from '../operation/ManageBlock'
import { ReasonFields } from '../operation/ReasonFields'
import { pinChange } from './operations'

const pinInput = { type: 'password', mask: '9999', digitsOnly: true, required: true } as const
const hasFourDigits = { handler: lengthEquals, length: 4, message: 'cards/pin/typeFourSymbols' } as const

const isPin = check({ handler: required, message: 'cards/pin/newPinEmpty' }, hasFourDigits)
/**
 * Missing values count as empty strings, so two empty fields do not report a mismatch and the case
 * is left to `required`. Typing 1234 and then 1235 gives `pinNotMatch`.
 */
const repeatsPin = check(
  (repeated, { newPin }) => ((repeated || '') === (newPin || '') ? undefined : 'cards/pin/pinNotMatch'),
  { handler: required, message: 'cards/pin/newPinConfirmationEmpty' },
  hasFourDigits,
)

export function CardChangePinPage({ product }: CardProps) {
  const operation = pinChange(product.id)
  const { fields } = operation.kind.form
  const { newPin, changePinReason } = useOperationValues(operation)
  // The ref is on a wrapping element, in which the effect looks up the `input`.
  const repetition = useRef<HTMLDivElement>(null)
  const isTyped = newPin?.length === 4
  // Depends on the boolean and not on the PIN, so the focus moves when the fourth digit completes
  // the PIN, not on each keystroke. Deleting a digit and typing it again moves the focus once
  // more. The optional calls cover the case where the field is not rendered.
  useEffect(() => {
    if (isTyped) repetition.current?.querySelector('input')?.focus()
  }, [isTyped])

  return (
    <ManageBlock header="cards/pin/header">
      <RequireData types={[]} optional={[dataIds.CARD_SERVICE_TYPES]}>
        <CardOperationForm operation={operation}>
          <InputField
            {...pinInput}
            name={fields.newPin}
            labelText="cards/pin/newPin"
            placeholderText="cards/pin/typeNewPin"
            validate={isPin}
            autoFocus
          />
          <div ref={repetition}>
            <InputField
              {...pinInput}
              name={fields.newPinConfirmation}
              labelText="cards/pin/newPinConfirmation"
              placeholderText="cards/pin/typeNewPinConfirmation"
              validate={repeatsPin}
            />
          </div>
          <ReasonFields
            name={fields.changePinReason}
            ownName={fields.changePinReasonText}
            chosen={changePinReason}
            docType="CHANGEPIN"
            pickerId={PICKER_NAME.CARD_CHANGE_PIN}
            labelText="cards/pin/reason"
            pickText="cards/pin/reasonSelect"
          />
        </CardOperationForm>
      </RequireData>
    </ManageBlock>
  )
}
