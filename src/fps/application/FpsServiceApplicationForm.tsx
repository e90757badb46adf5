/*
 * Shows the application to join or leave the payment system as one form, in which the radio choice
 * switches the title, the fields and the terms. The outer component works out the initial values
 * and binds the form; the inner one reads the current values from the store to decide what is
 * visible. Picking an option presets the phone and product again, and submitting hands the values
 * to sendServiceApplication.
 */
import { useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { isFPSRequestAgreed } from '@/payments/fpsConsent/fpsAgreement'
import { useApplicationOffer } from '@/payments/fpsConsent/useApplicationOffer'
import { fpsProductSelectors } from '@/products/fpsProductSelectors'
import { Page } from '@/ui/page/Page'
import { ReceivingFields } from '../ReceivingFields'
import { fpsRequestForm, presetValues, selectSettings, sendServiceApplication } from './fpsServiceApplication'

interface FpsServiceApplicationFormProps {
  readonly query: URLSearchParams
  /** Another form follows on the page, so the button can't be in the page's footer. */
  readonly isFollowed: boolean
}

const { fields } = fpsRequestForm

function Fields({ query, isFollowed }: FpsServiceApplicationFormProps) {
  useApplicationOffer()
  // onPick below gives changeAll the presets computed from the store at that moment, so products
  // that have changed since the form opened are taken into account.
  const { changeAll } = useForm(fpsRequestForm)
  const offer = useSelector(state => state.offer)
  // Anything but an explicit false counts as joining, so a value that isn't set yet shows the
  // joining view.
  const isJoining = useSelector(state => fpsRequestForm.values(state).fpsAgreement !== false)
  // Leaving takes both an agreement and a linked product. If either is missing, the second radio
  // item is disabled.
  const mayLeave = useSelector(
    state => isFPSRequestAgreed(state) && Boolean(fpsProductSelectors.fpsLinkedProduct(state)),
  )
  // A missing setting counts as false and hides the product field together with its sentence in
  // the text above.
  const choosesProduct = useSelector(selectSettings)?.accountSelection === true
  const translate = useTranslator()
  const button = (
    <SubmitButton>
      <Text k="common/next" />
    </SubmitButton>
  )

  return (
    <Page
      title={translate(isJoining ? 'fps/request/connect/title' : 'fps/request/disconnect/title')}
      footer={!isFollowed && button}
    >
      <SbpLogo />
      {isJoining && (
        <p>
          <Text k="fps/infoText" />
          {choosesProduct && <Text k="fps/infoTextProduct" />}
        </p>
      )}
      <RadioGroup
        name={fields.fpsAgreement}
        items={[
          { code: true, label: localize('fps/connectToFPSLabel') },
          { code: false, label: localize('fps/disconnectToFPSLabel'), disabled: !mayLeave },
        ]}
        validate={value => (value === undefined ? 'fps/error/agreement' : undefined)}
        onPick={() => changeAll(presetValues(query, getState()))}
      />
      <ReceivingFields
        phone={{ visible: isJoining }}
        product={{
          labelText: 'fps/request/connect/account',
          pickText: 'fps/account/choose',
          emptyText: 'payments/me2me/account/empty',
          visible: isJoining && choosesProduct,
        }}
      />
      {/* Nobody has to accept the terms of what they are ending. */}
      {isJoining && <OfferAgreementField data={offer} />}
      {isFollowed && button}
    </Page>
  )
}

export function FpsServiceApplicationForm(props: FpsServiceApplicationFormProps) {
  // The function runs once per mount, so later changes in the store don't overwrite what the
  // customer has entered. FpsRequestPage uses the query string as the key of this component, so
  // another address mounts it anew with its own presets. presetValues never returns fpsAgreement,
  // so the form starts with joining.
  const [initialValues] = useState(() => ({ fpsAgreement: true, ...presetValues(props.query, getState()) }))
  return (
    <BoundForm
      form={fpsRequestForm}
      id="fpsRequestForm"
      className="ryx-page"
      initialValues={initialValues}
      onSubmit={sendServiceApplication}
    >
      <Fields {...props} />
    </BoundForm>
  )
}
