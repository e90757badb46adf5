/*
 * Renders the form in which a customer orders a new set of session keys, and sends the order on
 * submit. The customer's record supplies the current card, the e-mail address and the rights that
 * decide which deliveries are offered; the configs supply an optional hint. Once the order has
 * succeeded, leaveResult reloads that record and decides whether the customer is asked before the
 * result goes away.
 */
import { stayOnResult } from '@/confirmation/records'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { type SessionKeyDelivery, sessionKeyDeliveryNames } from '@/documents/sessionKeyDelivery'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { serverDate } from '@/i18n/dates/format'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { KeySetPad } from './KeySetPad'
import { newSetForm as form, refreshKeySet, sessionKeysActions } from './sessionKeysActions'

const deliveryCheck = check(mandatoryHelper('errors/mandatoryField'))
/**
 * A way is offered only if the customer's actions grant its right: with canDeliveryCardToEmail
 * alone the picker has one item, and without actions it has none.
 */
const deliveries = [
  { id: 'screen', right: 'canDeliveryCardToScreen' },
  { id: 'email', right: 'canDeliveryCardToEmail' },
] as const
const itemsMap = { title: 'name' } as const

/** Keys on the screen are shown only once, so the customer is asked before they leave. */
function leaveResult(deliveryType: SessionKeyDelivery | undefined) {
  // Reloaded before the question, so the record is renewed even if the customer then stays on the
  // result.
  refreshKeySet()
  if (deliveryType !== 'screen') return undefined
  // A refusal rejects the promise. The catch turns it into stayOnResult, which keeps the keys on
  // the screen.
  return popupService
    .showConfirm({ text: localize('user/sessionKeys/confirmClose'), confirm: localize('user/sessionKeys/close') })
    .catch(() => stayOnResult)
}

/** The bank makes a new set of session keys, and shows it or sends it by e-mail. */
export function CreateSessionKeysPage() {
  const { scratchCard: card, actions, addInfo } = useSelector(selectData(dataIds.USER))
  const hint = useSelector(selectData(dataIds.CONFIGS)).sessionKeys?.cardCreateHint
  const items = deliveries
    .filter(({ right }) => actions?.[right])
    .map(({ id }) => ({ id, name: sessionKeyDeliveryNames[id] }))

  // Without a current card oldKeyNumber is undefined, which selects the success text for a first
  // set.
  const create = ({ deliveryType }: { readonly deliveryType?: SessionKeyDelivery }) =>
    sessionKeysActions.createNewSessionKeys({
      data: { deliveryType, oldKeyNumber: card?.cardNumber, email: addInfo?.email },
      // Keeps the delivery that was submitted, whatever the form holds by the time the result is
      // left.
      onSuccess: () => leaveResult(deliveryType),
    })
  return (
    <RequireData types={[dataIds.CONFIGS, dataIds.USER]}>
      <BoundForm form={form} className="ryx-page" onSubmit={create}>
        <Page
          footer={
            <SubmitButton>
              <Text k="user/sessionKeys/createButton" />
            </SubmitButton>
          }
        >
          <KeySetPad activeUntil={serverDate(card?.activeUntil)} remainingNumber={card?.keysLeft} />
          {hint && <p className="ryx-key-set__note">{hint}</p>}
          <ProductPicker
            name={form.fields.deliveryType}
            pickerId={PICKER_NAME.CREATE_SESSION_KEYS_DELIVERY_TYPE}
            labelText="user/sessionKeys/deliveryType"
            items={items}
            itemsMap={itemsMap}
            validate={deliveryCheck}
          />
        </Page>
      </BoundForm>
    </RequireData>
  )
}
