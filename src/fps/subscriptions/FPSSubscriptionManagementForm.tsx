/*
 * Lets the customer change or end a subscription in a modal window. The window's data name the
 * subscription it opens with, and the picker may then choose another; the record is looked up in
 * the loaded list, and the form's values follow from it. Saving and ending go through
 * fpsSubscriptionActions, which reloads the list afterwards. The same list shows when a
 * subscription has disappeared, and the window then closes.
 */
import { useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, parseAmount } from '@/core/money'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { useSelector } from '@/core/store/hooks'
import { getStringValue } from '@/core/utils/values'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { localize, Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { updateUserSubscriptions } from '@/navigation/updateUserSubscriptions'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { productData } from '@/products/fpsProductSelectors'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { fpsSubscriptionActions } from './fpsSubscriptionActions'
import { LimitField, MainFields, SubscriptionPicker, Term } from './subscriptionFields'
import type { SubscriptionValues } from './subscriptionRecords'

/**
 * Declared once for the module, because the fields, BoundForm and the check for changes have to
 * refer to the same form.
 */
const form = declareForm<SubscriptionValues>('FPSSubscriptionManagementForm')
const optional = [...productData, dataIds.CURRENCIES] as const
const types = [{ id: dataIds.FPS_SUBSCRIPTIONS, forced: true }] as const

/** Closes the window and says why when its subscription has been ended on another device. */
function useClosingOnceEnded(chosenId: string, isKnown: boolean) {
  // The last chosen id that was found in the list. It tells a subscription that has disappeared
  // from one that was never there: if "7" was found and then goes missing, it has ended, while an
  // unknown "8" doesn't match and closes nothing.
  const [shownId, setShownId] = useState('')
  if (isKnown && shownId !== chosenId) setShownId(chosenId)
  // What is ended here closes the window itself.
  const isEnded = useSelector(({ confirmation }) => !confirmation.visible) && !isKnown && shownId === chosenId

  // New documents may come from another device, so the list is reloaded; without this the window
  // would go on showing an ended subscription.
  useNewDocuments(() => void updateUserSubscriptions())
  useEffect(() => {
    // With nothing chosen both ids are empty strings and so look equal. This check keeps the
    // window open after the picker is cleared.
    if (!isEnded || !chosenId) return
    modalActions.closeModal()
    void popupService.showAlert({
      title: localize('fps/subscription/title'),
      text: localize('fps/subscription/confirm/unsubscribe/success'),
    })
  }, [isEnded, chosenId])
}

function Management({ openedId }: { readonly openedId: string }) {
  // The opened id counts only at the first render. The key given to Management makes it start
  // afresh when the window is opened for another subscription.
  const [chosenId, choose] = useState(openedId)
  // Undefined when nothing is chosen or the subscription has left the list. The form is still
  // drawn then, with its buttons disabled and without the link for renaming.
  const record = useSelector(selectData(dataIds.FPS_SUBSCRIPTIONS)).find(({ id }) => id === chosenId)
  useClosingOnceEnded(chosenId, record !== undefined)
  // The button is hidden only on request; without the option it is visible.
  const mayEnd = useSelector(({ modal }) => !modal.data?.hideUnsubscribeButton)
  // Derived again at each render, so another choice or a reloaded record gives the form new values
  // to start from.
  const initialValues = {
    subscriptionId: record?.id ?? '',
    productId: record?.productId ?? '',
    limitAmount: getStringValue(record?.limitAmount),
  }
  // Tells whether there is something to save. For a record with product A and a limit of 500,
  // choosing product B or entering 600 gives true, and going back to A and 500 gives false. The
  // limit is compared as an amount, since the field holds text.
  const isChanged = useSelector(state => {
    const { productId, limitAmount } = form.values(state)
    const hasOtherLimit = compareAmounts(parseAmount(limitAmount), record?.limitAmount) !== 0
    return productId !== initialValues.productId || hasOtherLimit
  })
  return (
    <BoundForm
      form={form}
      className="ryx-form"
      initialValues={initialValues}
      enableReinitialize
      onSubmit={values => record && fpsSubscriptionActions.change(record, values)}
    >
      <SubscriptionPicker onPick={id => choose(String(id))} onClear={() => choose('')} />
      {record && (
        <p>
          <StyledLink onClick={() => fpsSubscriptionActions.openSubscriptionRenameModal(record.id)}>
            <Text k="products/rename" />
          </StyledLink>
        </p>
      )}
      <MainFields terms={record} />
      <Term label="fps/subscription/field/subscriptionServiceName" text={record?.subscriptionServiceName} />
      <LimitField name={form.fields.limitAmount} tipText="fps/subscription/tip/limitAmount" />
      <SbpLogo />
      <ModalButtons>
        <SubmitButton disabled={!record || !isChanged}>
          <Text k="common/save" />
        </SubmitButton>
        <Button
          classModifiers="second"
          visible={mayEnd}
          disabled={!record}
          onClick={() => record && void fpsSubscriptionActions.unsubscribe(record)}
        >
          <Text k="fps/subscription/submit/unsubscribe" />
        </Button>
      </ModalButtons>
    </BoundForm>
  )
}

/** Changes the product that pays a subscription and its limit, or ends the subscription. */
export function FPSSubscriptionManagementForm() {
  // Read from the modal's data, where openSubscriptionManagementModal puts it.
  const id = useSelector(({ modal }) => getStringValue(modal.data?.id))
  return (
    <>
      <ModalTitle>
        <Text k="fps/subscription/title/management" />
      </ModalTitle>
      <RequireData types={types} optional={optional}>
        <Management key={id} openedId={id} />
      </RequireData>
    </>
  )
}
