/*
 * Shows the transfer by phone number in two steps: the number, then the source, the sum and a
 * message. The first step has customerAsker look up the number, and the answer lands in the store.
 * Customer reads it from there, so both steps can show the same recipient without passing anything
 * between them.
 */
import { useEffect } from 'react'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { PhoneField } from '@/forms/phoneBook/PhoneField'
import { Text } from '@/i18n/localize'
import { unifiedFormat } from '@/i18n/masks/letters'
import { phone } from '@/i18n/numbers/phones'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { usePaymentStart } from '@/payments/page/usePaymentStart'
import { paymentPageTypes } from '@/payments/paymentPages'
import { numberToLookUp } from '@/payments/phone/byPhone'
import { PhoneRecipient } from '@/payments/phone/PhoneRecipient'
import { useStepAfterPick } from '@/payments/phone/useStepAfterPick'
import { CommissionLine, RoubleAmountField, SourceField } from '@/payments/roubles/roubleFields'
import { useTemplateId } from '@/payments/templates/useTemplateId'
import { customerAsker } from './customerLookup'
import { paymentPhone as page } from './paymentPhone'
import { phoneForm, selectRecipient } from './paymentPhoneSlice'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** The page tells the customer if the recipient has no active card. */
    readonly phoneCheckCard?: boolean
  }
}

const { fields } = phoneForm

function Customer() {
  const { customerInfo, lookedUpNumber, checkDataId, checkCardIsFetching } = useSelector(selectRecipient) ?? {}
  // Both levels of the setting are optional; if either is absent, no warning appears.
  const warnsOfMissingCard = useSelector(selectData(dataIds.CONFIGS)).tarvikbankConfig?.phoneCheckCard
  if (!customerInfo) return null
  const { result, name = '', messages } = customerInfo
  // A lookup that found nobody may still explain why: its messages are joined into one paragraph,
  // and without messages nothing is drawn.
  if (!result) return messages?.length ? <p className="ryx-phone-note">{messages.join(' ')}</p> : null
  // The warning waits until the check of the card is over, or it would flash up for recipients who
  // do have one. A check that failed also leaves no checkDataId and so shows the warning.
  return (
    <div>
      <PhoneRecipient name={name} text={phone(lookedUpNumber)} />
      {warnsOfMissingCard && !checkCardIsFetching && !checkDataId && (
        <p className="ryx-phone-note">
          <Text k="payment/phone/card/inactive" />
        </p>
      )}
    </div>
  )
}

function NumberStep() {
  useQuestion(
    customerAsker,
    useSelector(state => numberToLookUp(phoneForm.values(state), state)),
  )
  // The effect does nothing but hand forget to React as its cleanup, so the recipient is cleared
  // when the step unmounts and not when it appears.
  useEffect(() => customerAsker.forget, [])
  // Yields the number only after a positive answer, and as a plain value, so the step isn't drawn
  // again for other changes of the recipient.
  const found = useSelector(state => {
    const { customerInfo, lookedUpNumber } = selectRecipient(state) ?? {}
    return customerInfo?.result ? lookedUpNumber : undefined
  })
  const isHandedOver = useSelector(({ payments }) => payments.paymentPhone.isHandedOver)
  // True if the number was there from the start, be it from a template, another payment or a
  // handover. Only then is the form's number passed to useStepAfterPick; on a usual visit it gets
  // undefined.
  const isBrought = usePaymentStart().type !== paymentPageTypes.USUAL || isHandedOver
  const goOn = useStepAfterPick(found, isBrought ? phoneForm.values().phoneNumber : undefined)
  return (
    <>
      <PhoneField name={fields.phoneNumber} placeholderText="payments/phone/typePhoneNumber" onPickPhone={goOn} />
      <div aria-live="polite">
        <Customer />
      </div>
    </>
  )
}

/**
 * The hook has to stay to the left of &&, where it runs on each render; behind a condition it
 * would break React's rule on the order of hooks.
 */
const SumStep = () => (
  <>
    {!useTemplateId(page) && <Customer />}
    <SourceField page={page} headerText="payments/sourceNewSelect" hideClearLink />
    <RoubleAmountField
      page={page}
      name={fields.amountFrom}
      labelText="common/amountNew"
      placeholderText="common/enterAmountNum"
    />
    <CommissionLine page={page} sumField={fields.amountFrom} />
    <InputField
      name={fields.description}
      labelText="payments/message"
      placeholderText="payments/typeMessage"
      normalizer={unifiedFormat}
    />
  </>
)

export const PaymentPhonePage = ({ embedding }: PaymentPageProps) => (
  <PaymentPageBase page={page} embedding={embedding}>
    <NumberStep />
    <SumStep />
  </PaymentPageBase>
)
