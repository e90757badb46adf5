/*
 * Builds the form that links a phone number and a product to this bank, and sends it to
 * startConfirmation. The address query and the store give the starting values, once RequireData
 * shows its content. A customer who still has to join sees both pickers read-only, with an
 * invitation if the settings hold one; the offer field follows the pickers in either case.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text, useTranslator } from '@/i18n/localize'
import { splitMarkedText } from '@/i18n/markedText'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { isAllowApplicationFPS, isFPSRequestAgreed } from '@/payments/fpsConsent/fpsAgreement'
import { useLocation } from '@/platform/routerAdapter'
import { productData } from '@/products/fpsProductSelectors'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Tips } from '@/ui/blocks/Tips'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { presetValues, selectSettings } from '../application/fpsServiceApplication'
import { ReceivingFields } from '../ReceivingFields'
import { DefaultBankOffer } from './DefaultBankOffer'
import { type DefaultBankValues, fpsAccountActions, selectDefaultBankTexts } from './fpsAccountActions'

declare module '@/core/data/configs' {
  interface FpsApplicationConfig {
    /** Invites to join; its marked words lead to the application. */
    readonly textToApplication?: string
  }
}

const form = declareForm<DefaultBankValues>('fpsAccountForm')
/**
 * Kept outside the component, so RequireData receives the same array at each render.
 */
const types = [{ id: dataIds.USER, forced: true }, ...productData] as const

/**
 * Turns one marked piece of the invitation into a link. The pieces are rendered as a list, hence
 * the key.
 */
const toApplication = (words: string) => (
  <StyledLink key={words} to="/user/fpsRequest">
    {words}
  </StyledLink>
)

function DefaultBankForm({ search }: { readonly search: string }) {
  // Computed once on mounting, so later changes in the store don't overwrite what the customer has
  // entered. A new query gets fresh values because the page uses it as the form's key.
  const [initialValues] = useState(() => presetValues(new URLSearchParams(search), getState()))
  const hasToJoin = useSelector(state => isAllowApplicationFPS(state) && !isFPSRequestAgreed(state))
  const invitation = useSelector(selectSettings)?.textToApplication
  // If the user's data lacks this permission, the product picker is read-only even for a customer
  // who has joined.
  const mayChangeProduct = useSelector(selectData(dataIds.USER)).actions?.canChangeFpsProduct
  // Only a missing text falls back to the standard note; an empty one from the settings is kept.
  const note = useSelector(selectDefaultBankTexts)?.inputFormText ?? <Text k="fps/defaultBank/note" />
  // The note is placed twice and shown once: above the pickers on a narrow screen, below them
  // otherwise.
  const isNarrow = useIsNarrow()
  const translate = useTranslator()
  return (
    <BoundForm
      form={form}
      id="fpsAccountFormRequest"
      className="ryx-page"
      initialValues={initialValues}
      onSubmit={fpsAccountActions.startConfirmation}
    >
      <Page
        title={translate('fps/page/title')}
        footer={
          <SubmitButton>
            <Text k="fps/setFps" />
          </SubmitButton>
        }
      >
        {hasToJoin && invitation && <p>{splitMarkedText(invitation, [toApplication, toApplication])}</p>}
        <Tips text={note} visible={isNarrow} />
        <ReceivingFields
          phone={{ readOnly: hasToJoin }}
          product={{
            readOnly: hasToJoin || !mayChangeProduct,
            pickText: 'payments/sourceSelect',
            ...(hasToJoin && { emptyText: 'payments/sourceSelect' }),
          }}
        />
        <Tips text={note} visible={!isNarrow} />
        <DefaultBankOffer />
        <SbpLogo />
      </Page>
    </BoundForm>
  )
}

/** Makes this bank the one that senders are offered for the customer's number. */
export function FpsAccountPage() {
  const { search } = useLocation()
  return (
    <RequireData types={types}>
      <DefaultBankForm key={search} search={search} />
    </RequireData>
  )
}
