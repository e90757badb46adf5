/*
 * Lets the customer add a subscription to a payment by a shop's code. It first asks the bank
 * whether such a subscription exists, showing a loader meanwhile, and then shows either a note
 * that it exists or the fields for a new one. The fields belong to the shared fpsForm, so their
 * values leave with the payment itself and nothing is submitted here.
 */
import { useEffect, useState } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { Tips } from '@/ui/blocks/Tips'
import { Loader } from '@/ui/loader/Loader'
import { LimitField } from '../subscriptions/subscriptionFields'
import { fpsForm } from '../transfer/paymentFpsSlice'
import type { ShopCode } from './shopCode'

const { fields } = fpsForm
const checkName = check({ handler: required })

/** Undefined until the bank has answered. After a failure the subscription is offered. */
function useIsSubscribed({ subscriptionPurpose, toLegalId, subscriptionServiceId, recipientName }: ShopCode) {
  const [isSubscribed, setSubscribed] = useState<boolean>()
  // Depends on four fields of the code and not on the object, so a new ShopCode with the same
  // values doesn't ask the bank again.
  useEffect(() => {
    // Belongs to one run of the effect. After the cleanup a late answer is dropped, so the answer
    // for an earlier shop can't overwrite that for the current one.
    let isWanted = true
    const data = { subscriptionPurpose, toLegalId, subscriptionServiceId, toTspName: recipientName }
    void apiClient
      .post<{ readonly result?: boolean }>('v1/fps/subscription/isExist', { data })
      .catch(() => undefined)
      .then(answer => isWanted && setSubscribed(answer?.result === true))
    return () => {
      isWanted = false
    }
  }, [subscriptionPurpose, toLegalId, subscriptionServiceId, recipientName])
  return isSubscribed
}

/** Offers a subscription, with which the shop can take later payments without asking. */
export function SubscriptionOffer({ code }: { readonly code: ShopCode }) {
  const isSubscribed = useIsSubscribed(code)
  // The name and the limit appear once the switch is on; an untouched switch has no value and
  // counts as off.
  const isOn = useSelector(state => fpsForm.values(state).fpsSubscriptionAgreement === true)
  // Must stand before the next check, because undefined means "not known yet" and would otherwise
  // fall through to the offer.
  if (isSubscribed === undefined) return <Loader />
  if (isSubscribed) return <Tips text={localize('fps/subscription/payment/check')} />
  return (
    <>
      <Tips text={localize('fps/subscription/payment/info')} />
      <SwitchField name={fields.fpsSubscriptionAgreement} labelText="fps/subscription/submit/subscribe" switch />
      <InputField
        name={fields.fpsSubscriptionName}
        labelText="fps/subscription/field/subscriptionName"
        validate={checkName}
        visible={isOn}
        required
      />
      <LimitField name={fields.fpsSubscriptionLimitAmount} visible={isOn} />
    </>
  )
}
