/*
 * Shows the form in which the customer picks one of several services or bills and starts its
 * payment. The recognised code comes from the modal's data, choicesOf turns it into records, and
 * these become radio items keyed by the record's id as a string. Submitting hands that id and the
 * same code to qrPaymentService.payChoice, which goes on to the payment page.
 */
import { qrDocTypes } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { getStringValue } from '@/core/utils/values'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { isBeingPaid } from '../housing/housingCharge'
import { QrChargeItem } from './QrChargeItem'
import { qrPaymentService } from './qrPaymentService'
import type { QrRecognitionResult } from './qrPaymentSlice'
import { choicesOf } from './qrRouting'

declare module '@/platform/modal/modalSlice' {
  interface ModalData {
    /**
     * Filled by recognizeQr when it opens the SINGLE_QR popup for a code with more than one
     * choice.
     */
    readonly barcodeData?: QrRecognitionResult
  }
}

const choiceForm = declareForm<{ readonly currentPaymentId: string }>('PaymentChoicePage')

/** Asks which of the services or bills that a code names is to be paid. */
export function PaymentChoicePage() {
  const code = useSelector(({ modal }) => modal.data?.barcodeData)
  if (!code) return null
  const isOfServices = code.docType === qrDocTypes.SERVICE
  const kind = isOfServices ? 'Service' : 'Ucharge'
  // A bill that is already being paid stays in the list but can't be picked. Services are never
  // disabled.
  const items = choicesOf(code).map(choice => ({
    code: getStringValue(choice.id),
    label: isOfServices ? getStringValue(choice.name) : <QrChargeItem charge={choice} />,
    disabled: !isOfServices && isBeingPaid(choice),
  }))
  // The default covers a form sent with nothing chosen, which ends in an alert, and no payment
  // starts.
  const pay = ({ currentPaymentId = '' }) =>
    currentPaymentId
      ? qrPaymentService.payChoice(code, currentPaymentId)
      : popupService.showAlert({ title: localize('popup/error'), text: localize(`payments/singleQr/empty${kind}`) })

  // The key joins the ids, so other choices mount a new form instead of reusing the old one. The
  // first service is preselected, while a bill must be picked by hand. An empty list disables the
  // button too, since `every` is true for it.
  return (
    <BoundForm
      key={items.map(item => item.code).join()}
      form={choiceForm}
      className="ryx-form"
      initialValues={{ currentPaymentId: isOfServices ? items[0]?.code : undefined }}
      onSubmit={pay}
    >
      <ModalTitle>
        <Text k="payments/singleQr/popupTitle" />
      </ModalTitle>
      <RadioGroup
        name={choiceForm.fields.currentPaymentId}
        labelText={`payments/singleQr/choose${kind}`}
        items={items}
      />
      <ModalButtons>
        <SubmitButton disabled={items.every(({ disabled }) => disabled)}>
          <Text k="common/select" />
        </SubmitButton>
      </ModalButtons>
    </BoundForm>
  )
}
