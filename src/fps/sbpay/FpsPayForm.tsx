/*
 * Serves the page on which a customer links an account to SBPay for one intent, given by
 * tokenIntentId in the address. Once the data is there, the service flag decides between the form
 * and a notice that linking is unavailable. An intent can end by submitting, cancelling, leaving
 * or being unavailable, and each of these paths goes through endIntent first, so that a single
 * answer goes back. The module variable shown tells a real departure from a mere redraw.
 */
import { useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { SwitchField } from '@/forms/fields/SwitchField'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { isTrue } from '@/forms/validation/validators'
import { localize, Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { FpsAgreementSwitcher } from '@/payments/fpsConsent/FpsAgreementSwitcher'
import { navigation } from '@/platform/navigation'
import { useQuery } from '@/platform/routerAdapter'
import { fpsAccountSelectors, productData } from '@/products/fpsProductSelectors'
import { Tips } from '@/ui/blocks/Tips'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { FpsProductField } from '../FpsProductField'
import { leaveAsUnavailable } from '../leaveAsUnavailable'
import { type LinkValues, linkToFpsPay } from './fpsPayLinks'
import {
  endIntent,
  FAILED_STATUS,
  goToFPSPayApp,
  hasEnded,
  requestCancelFpsPay,
  selectFpsPayConfig,
} from './fpsPayRedirect'

const form = declareForm<LinkValues>('FpsPayForm')
const types = [dataIds.CONFIGS, dataIds.USER_SERVICES, dataIds.OFFERS] as const
const isAccepted = check({ handler: isTrue, message: 'common/offer/agreement/accept' })

/** The intent whose page is open. */
let shown: string | undefined

/**
 * endIntent gives a falsy value for an intent that has already ended, so a second call does
 * nothing. Otherwise the bank is told of the cancellation and SBPay gets a failure.
 */
function abandon(tokenIntentId: string, stays = false) {
  if (!endIntent(tokenIntentId)) return
  requestCancelFpsPay(tokenIntentId)
  goToFPSPayApp(FAILED_STATUS, tokenIntentId, { stays })
}

function LinkForm({ tokenIntentId }: { readonly tokenIntentId: string }) {
  const products = useSelector(fpsAccountSelectors.availableProducts)
  // The filter stands outside the selector, which therefore returns the same reference while the
  // configuration is unchanged. Links without a description are left out, since the text is both
  // the label and the key.
  const agreements = useSelector(selectFpsPayConfig)?.agreementLinks?.filter(({ description }) => description) ?? []
  // Not reset after sending: the intent is used up by the first attempt, so the button stays
  // disabled.
  const [isSent, setSent] = useState(false)
  const send = (values: Partial<LinkValues>) => {
    setSent(true)
    return linkToFpsPay(tokenIntentId, values)
  }
  const cancel = () => {
    // Comes before the move, so the cleanup that runs when the page closes finds the intent ended
    // and sends no second answer.
    abandon(tokenIntentId, true)
    navigation.move('/main')
  }
  return (
    <BoundForm form={form} className="ryx-page" onSubmit={send}>
      <Page
        footer={
          <>
            <SubmitButton disabled={isSent}>
              <Text k="fps/connectFPSPay/submit" />
            </SubmitButton>
            <Button classModifiers="second" onClick={cancel}>
              <Text k="popup/confirm/defaultCancel" />
            </Button>
          </>
        }
      >
        <Tips text={localize('fps/connectFPSPay/productTip')} />
        <FpsProductField name={form.fields.product} labelText="fps/debitAccount" items={products} />
        <FpsAgreementSwitcher />
        {agreements.map(({ description, url }, index) => (
          <SwitchField
            key={description}
            name={anyField(`agreementLink#${index}`)}
            labelText={<span>{description}</span>}
            labelLink={url}
            validate={isAccepted}
            required
          />
        ))}
        <SbpLogo />
      </Page>
    </BoundForm>
  )
}

function AllowedForm({ tokenIntentId }: { readonly tokenIntentId: string }) {
  const isAllowed = useSelector(selectData(dataIds.USER_SERVICES)).fpsAccountToSBPay === true
  // The intent is ended before the notice is shown, so closing the page meanwhile can't answer it
  // again. SBPay gets the failure after the notice is done.
  useEffect(() => {
    if (!isAllowed && endIntent(tokenIntentId))
      void leaveAsUnavailable().then(() => goToFPSPayApp(FAILED_STATUS, tokenIntentId))
  }, [isAllowed, tokenIntentId])
  return isAllowed && <LinkForm tokenIntentId={tokenIntentId} />
}

/** SBPay has sent the customer here to link an account. It gets an answer however they leave the page. */
export function FpsPayForm() {
  const tokenIntentId = useQuery().get('tokenIntentId') ?? ''
  useEffect(() => {
    // Without a token there is nothing to answer, and an ended intent, for instance one reached
    // again through the browser's history, must not be offered twice.
    if (!tokenIntentId || hasEnded(tokenIntentId)) return navigation.pushQuery('/main', '')
    shown = tokenIntentId
    return () => {
      // Say the page of intent a closes. In the microtask, shown is a again after a redraw and
      // nothing happens; it is undefined after leaving, and a is abandoned; it is b if another
      // intent took over, and a is abandoned with stays set.
      shown = undefined
      // The page may only be drawn again. If a newer intent has opened the page, the client stays on it.
      queueMicrotask(() => shown !== tokenIntentId && abandon(tokenIntentId, shown !== undefined))
    }
  }, [tokenIntentId])
  return (
    <RequireData types={types} optional={productData}>
      <AllowedForm key={tokenIntentId} tokenIntentId={tokenIntentId} />
    </RequireData>
  )
}
