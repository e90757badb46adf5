/*
 * Draws the form for a transfer to a bank card by its number. The form's state is the meeting
 * point: the typed digits go to `cardAsker`, whose answers land in the store and decide whether
 * the holder's field is shown and whether it can be edited. Leaving the page drops the answers
 * still on their way.
 */
import { useEffect } from 'react'
import { useQuestion } from '@/core/api/useQuestion'
import { useSelector } from '@/core/store/hooks'
import { CardScanner } from '@/forms/fields/CardScanner'
import { InputField } from '@/forms/fields/InputField'
import { unifiedFormat } from '@/i18n/masks/letters'
import { maskCardNumber } from '@/i18n/masks/products'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { SourceField } from '@/payments/roubles/roubleFields'
import { rouble } from '@/payments/roubles/roubleTransfers'
import { TrustedRecipientHeader } from '@/payments/trusted/TrustedRecipientHeader'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { targetNumber } from '../cardNumber'
import { SumField } from '../SumField'
import { trustedCardAddition } from '../trustedCard'
import { cardAsker, forgetCard } from './cardCheck'
import { paymentForeign as page, paymentForeignSelectors as selectors } from './paymentForeign'
import { paymentForeignForm as form } from './paymentForeignSlice'

const { fields } = form

/**
 * The card number and its holder. The header reads the form when its add window is requested, so
 * it gets the values of that moment and not those of the last drawing.
 */
function Receiver() {
  const digits = useSelector(state => targetNumber.digitsIn(form.values(state)))
  // The mask is worked out from the current values, so it can change while the customer types.
  const mask = useSelector(state => targetNumber.maskIn(form.values(state)))
  const status = useSelector(({ payments }) => payments.paymentForeign.trustedRecipientStatus)
  // Once the bank has named the holder, the name field gets another label and becomes read-only.
  const isHolderKnown = useSelector(selectors.isHolderKnown)
  // Changed digits lead to a new question after a pause. From 6 digits on, `lookUpCard` searches
  // for the card's bin record, and at exactly 16 it also has the number checked.
  useQuestion(cardAsker, digits)
  // `forgetCard` is returned as the cleanup and so runs when the component goes away, not when it
  // appears. It takes a new turn, which makes a late answer outdated, and clears the bin record.
  useEffect(() => forgetCard, [])

  return (
    <>
      <TrustedRecipientHeader
        page={page}
        status={status}
        validFields={['toNumber']}
        getAddModalData={() => trustedCardAddition('transferForeignCard', form.values())}
      />
      <InputField
        name={fields.toNumber}
        labelText="payments/foreign/receiverCard"
        placeholderText="payments/foreign/typeReceiverCard"
        mask={mask}
        rightPicker={(_, change) => (
          <CardScanner onScan={({ cardNumber }) => cardNumber && change(maskCardNumber(cardNumber))} />
        )}
        secret="kept"
        hasClear
        required
      />
      <InputField
        name={fields.fio}
        // The bank names the holder by the first name.
        labelText={isHolderKnown ? 'payments/receiverNew' : 'payments/foreign/receiverLastname'}
        placeholderText="payments/foreign/typeReceiverLastname"
        maxLength={160}
        normalizer={unifiedFormat}
        visible={useSelector(selectors.showsHolder)}
        readOnly={isHolderKnown}
        secret="kept"
        required
      />
    </>
  )
}

function Fields() {
  // The settings may be absent. The sum then takes the currency of the source, and the description
  // stays hidden, since it needs an explicit true. With `rubOnlyForAmount` the sum is in roubles
  // even if the source is in another currency.
  const settings = useSelector(selectors.settings)
  const currency = useSelector(selectors.sourceCurrency)
  return (
    <>
      <SourceField page={page} pickerId={PICKER_NAME.PAYMENT_FOREIGN} />
      <Receiver />
      <SumField page={page} name={fields.amount} currency={settings?.rubOnlyForAmount ? rouble : currency} />
      <InputField
        name={fields.description}
        labelText="payments/description"
        placeholderText="payments/typeDescription"
        normalizer={unifiedFormat}
        visible={settings?.paymentPurposeEnable === true}
        multiline
      />
    </>
  )
}

export const PaymentForeignPage = ({ embedding }: PaymentPageProps) => (
  <PaymentPageBase page={page} embedding={embedding}>
    <Fields />
  </PaymentPageBase>
)
