/*
 * Shows a confirmation built from the `trustedAddition` that was put into the modal's data, and
 * sends that same request when the customer agrees. The rows are for display only: the button
 * passes on `requestData` and `params` unchanged, so what follows a success is up to whoever
 * opened the modal.
 */
import { useSelector } from '@/core/store/hooks'
import { getIn } from '@/core/utils/paths'
import { getStringValue } from '@/core/utils/values'
import { Text } from '@/i18n/localize'
import { groupedNumber } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import { Tips } from '@/ui/blocks/Tips'
import { Button } from '@/ui/button/Button'
import { RequisitesPad } from '@/ui/details/RequisitesPad'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { trustedRecipientActions } from '../trustedRecipientActions'
import './trusted.css'

/**
 * A function, like the next one, so that the text is looked up at render and not when the module
 * loads.
 */
const serviceHint = () =>
  localizeText('trustedRecipientAdd/restrictionHint', localizeText('trustedRecipientAdd/restrictionHintServices'), '')
const transferHint = () =>
  localizeText(
    'trustedRecipientAdd/restrictionHint',
    localizeText('trustedRecipientAdd/restrictionHintTransfer'),
    localizeText('trustedRecipientAdd/restrictionHintAdditional'),
  )

/** Shows the recipient whom the customer is about to trust, and what that means. */
export function TrustedRecipientAddModal() {
  const addition = useSelector(({ modal }) => modal.data?.trustedAddition)
  // The modal's data may hold no addition, and then nothing is rendered.
  if (!addition) return null
  const { fieldsInfo, requestData, params } = addition
  // A row's own `value` wins. Without one, `id` serves as a path into `requestData`, and the value
  // found there is shown in groups. Rows that end up with no description are dropped.
  const rows = fieldsInfo
    .map(({ id, label, value }) => ({
      title: label,
      description: value || groupedNumber(getStringValue(getIn(requestData, id))),
    }))
    .filter(({ description }) => description)
  return (
    <div className="ryx-trusted">
      <ModalTitle>
        <Text k="trustedRecipientAdd/modalHeader" />
      </ModalTitle>
      <Tips text={requestData.docTypeOperation === 'paymentService' ? serviceHint() : transferHint()} />
      <RequisitesPad items={rows} />
      <ModalButtons>
        <Button onClick={() => void trustedRecipientActions.addTrustedRecipient(requestData, params)}>
          <Text k="trustedRecipientAdd/form/button/save" />
        </Button>
      </ModalButtons>
    </div>
  )
}
