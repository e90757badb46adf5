/*
 * Shows the consent page for a scanned or opened subscription code and sends the consent.
 * Subscription takes the code from the store, checks that the service is allowed and that the code
 * is a subscription, and only then renders Consent. Consent fills the form from the code's fixed
 * terms and passes the code with the entered values to subscribe, or the code alone to
 * cancelSubscribing. A new code remounts Consent, so nothing typed for one code reaches another.
 */
import { useEffect, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { qrDocTypes } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text, useTranslator } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { FpsAgreementSwitcher } from '@/payments/fpsConsent/FpsAgreementSwitcher'
import type { QrRecognitionResult } from '@/payments/qr/qrPaymentSlice'
import { ScannedCode } from '@/payments/qr/ScannedCode'
import { navigation } from '@/platform/navigation'
import { productData } from '@/products/fpsProductSelectors'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { leaveAsUnavailable } from '../leaveAsUnavailable'
import { nameCheck } from './nameCheck'
import { cancelSubscribing, subscribeForm as form, staticValues, subscribe } from './subscribe'
import { LimitField, MainFields } from './subscriptionFields'
import { useExistingNotice } from './useExistingNotice'

const optional = [...productData, dataIds.CURRENCIES, dataIds.OFFERS] as const

function Consent({ code }: { readonly code: QrRecognitionResult }) {
  useExistingNotice(code)
  // These terms come from the code and are shown as they are. Only toTspName is also offered as
  // the first subscription name, which the customer may change.
  const terms = staticValues(code)
  const nameConfig = useSelector(selectData(dataIds.CONFIGS)).fpsSubscription?.nameConfig
  // Kept between renders, so the field gets the same validator until the config changes.
  const checkName = useMemo(() => nameCheck(nameConfig), [nameConfig])
  return (
    <BoundForm
      form={form}
      className="ryx-page"
      initialValues={{ subscriptionName: terms.toTspName }}
      onSubmit={values => subscribe(code, values)}
    >
      <Page
        title={useTranslator()('pages/fpsSubscribe')}
        footer={
          <>
            <SubmitButton>
              <Text k="fps/subscription/submit/subscribe" />
            </SubmitButton>
            <Button classModifiers="second" onClick={() => void cancelSubscribing(code)}>
              <Text k="popup/confirm/defaultCancel" />
            </Button>
          </>
        }
      >
        <p>
          <Text k="fps/subscription/title/info" />
        </p>
        <MainFields terms={terms} />
        <InputField
          name={form.fields.subscriptionName}
          labelText="fps/subscription/field/subscriptionName"
          placeholderText="fps/subscription/placeholder/name"
          validate={checkName}
          required
        />
        <LimitField name={form.fields.limitAmount} />
        <FpsAgreementSwitcher />
        <SbpLogo />
      </Page>
    </BoundForm>
  )
}

function Subscription() {
  const code = useSelector(state => state.paymentSingleQr)
  const isAllowed = useSelector(selectData(dataIds.USER_SERVICES)).fpsSubscription
  const isSubscription = code.docType === qrDocTypes.FPS_SUBSCRIPTION
  // Counts the codes seen while the page is open. The count serves as the key of Consent, because
  // the code is an object and can't be a key itself.
  const [opened, setOpened] = useState({ code, count: 0 })
  // Setting the state during rendering makes React render again before it goes on to the children,
  // so Consent is never drawn with a new code under the old key. The first code has key 0, the
  // next one key 1, and so on. Codes are compared by identity, so an equal but new object also
  // starts the form again.
  if (opened.code !== code) setOpened({ code, count: opened.count + 1 })
  // Depends on the two flags and not on the code, so going from one subscription code to another
  // doesn't run it. Clearing the code makes isSubscription false, and the customer is taken to the
  // main page.
  useEffect(() => {
    // The code belongs to another document, whose page is being opened.
    if (getState().routing.location.pathname !== '/fpsSubscribe') return
    // The service is checked first: a customer without it is told so whatever the code is, and
    // isn't just moved away.
    if (!isAllowed) void leaveAsUnavailable()
    else if (!isSubscription) navigation.pushQuery('/main', '')
  }, [isAllowed, isSubscription])
  return (
    <RequireData optional={optional}>
      {isAllowed && isSubscription && <Consent key={opened.count} code={code} />}
    </RequireData>
  )
}

/** Grants the subscription whose code or link has opened the page. Each new code starts the form again. */
export const FPSSubscribeForm = () => (
  <ScannedCode>
    <Subscription />
  </ScannedCode>
)
