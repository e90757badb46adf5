/*
 * Holds the form, the presets and the sending of the application to join or leave the payment
 * system. presetValues chooses the product and phone that the form starts with. On submit,
 * sendServiceApplication builds the request from the form's values and the store, and resultTexts
 * picks the configured texts that fit the case. Once the document has finished, succeeded or been
 * closed, the consent is fetched again and the routes are set up after it.
 */
import type { ReactNode } from 'react'
import { getStampText } from '@/confirmation/documentStatusHelpers'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { sendDocument } from '@/confirmation/sendDocument'
import type { Address } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { declareForm } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { splitMarkedText } from '@/i18n/markedText'
import { getPhones } from '@/i18n/person/userDocuments'
import { initRoutes } from '@/navigation/routeInit'
import { fetchConsent, isFPSRequestAgreed } from '@/payments/fpsConsent/fpsAgreement'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { fpsProductSelectors } from '@/products/fpsProductSelectors'
import { StyledLink } from '@/ui/blocks/StyledLink'

/**
 * The ending of a configured text's key. Together with Success and Wait the mapped type below gets
 * six optional keys, for example textWaitRepeatWithProduct.
 */
type Case = 'WithProduct' | 'RepeatWithProduct' | 'WithoutProduct'

declare module '@/core/data/configs' {
  interface FpsApplicationConfig extends Readonly<Partial<Record<`text${'Success' | 'Wait'}${Case}`, string>>> {
    /** The customer chooses the product that receives transfers. */
    readonly accountSelection?: boolean
  }
}

interface ApplicationValues {
  /** False leaves the system. */
  readonly fpsAgreement: boolean
  readonly phoneNumber: string
  readonly productId: string
}

export const fpsRequestForm = declareForm<ApplicationValues>('fpsRequestForm')

export const selectSettings = (state: RootState) => selectData(dataIds.CONFIGS)(state).fpsServiceApplication
const { products, fpsLinkedProduct } = fpsProductSelectors

/** The product and phone that the address names, if they are the customer's. Otherwise the linked ones. */
export function presetValues(query: URLSearchParams, state: RootState): Partial<ApplicationValues> {
  const named = products(state).find(({ id }) => id === query.get('productId'))
  // A phone in the address counts only next to a product that was found. With
  // productId=account-6605 and phoneNumber=1 the product is taken, but if no phone of the customer
  // has the id 1, the product's own phone is used.
  const phone = named && getPhones(selectData(dataIds.USER)(state)).find(({ id }) => id === query.get('phoneNumber'))
  const product = named ?? fpsLinkedProduct(state)
  const phoneNumber = phone?.id ?? product?.phone
  // Spreading undefined adds nothing, so a value that isn't known is absent from the result
  // instead of being present as undefined.
  return { ...(product && { productId: product.id }), ...(phoneNumber && { phoneNumber }) }
}

async function leaveResult(address: Address) {
  // Read when the link is tapped, because the response doesn't exist yet when the texts are made.
  // Navigation follows only if confirmSuccess resolves to a truthy value.
  const { params, response } = getState().confirmation
  if (await confirmSteps.confirmSuccess(params, response)) navigation.move(address)
}

/** Turns the marked passages of the text into links to these pages, in the same order. */
const linked = (text: string | undefined, addresses: readonly Address[]): ReactNode =>
  text &&
  splitMarkedText(
    text,
    addresses.map(address => (words: string) => (
      <StyledLink key={address} onClick={() => void leaveResult(address)}>
        {words}
      </StyledLink>
    )),
  )

function resultTexts({ phoneNumber, productId }: Partial<ApplicationValues>, state: RootState) {
  const texts = selectSettings(state) ?? {}
  // A repeat needs a product, an agreement in force and a linked product with the very phone that
  // is being sent. The productId comes from the request body, so where the customer can't choose a
  // product it is undefined and this case doesn't apply.
  if (productId && isFPSRequestAgreed(state) && fpsLinkedProduct(state)?.phone === phoneNumber) {
    return {
      afterProcessedText: texts.textSuccessRepeatWithProduct,
      beforeProcessedText: linked(texts.textWaitRepeatWithProduct, ['/serviceHistory']),
    }
  }
  // With a product the waiting text is textWaitWithProduct: its first marked passage leads to
  // /users/fpsAccount and its second to /serviceHistory.
  const kind = productId ? 'WithProduct' : 'WithoutProduct'
  return {
    afterProcessedText: linked(texts[`textSuccess${kind}`], ['/users/fpsAccount']),
    beforeProcessedText: linked(texts[`textWait${kind}`], ['/users/fpsAccount', '/serviceHistory']),
  }
}

/**
 * The routes are set up only after the fetch has resolved, so they don't run ahead of the new
 * consent.
 */
const followBank = () => void fetchConsent().then(initRoutes)

/** Joins the Faster Payments System, or leaves it. */
export function sendServiceApplication({ fpsAgreement, phoneNumber, productId }: Partial<ApplicationValues>) {
  // Taken before sending, because resultTexts has to compare with the phone that was linked until
  // now, not with the one that this application links.
  const state = getState()
  // The product goes along only when the customer joins and the configuration lets them choose.
  // Otherwise the condition is falsy and its spread adds nothing, even if the form still holds a
  // product.
  const data = {
    fpsAgreement,
    phoneNumber,
    ...(fpsAgreement && selectSettings(state)?.accountSelection && { productId }),
  }
  const failed = localize(fpsAgreement ? 'fps/submit/error' : 'fps/unsubscribe/error')
  return sendDocument({
    operationId: DocType.fpsServiceApplication,
    title: localize(fpsAgreement ? 'fps/request/connect/title' : 'fps/request/disconnect/title'),
    successText: localize('common/requestAccepted'),
    successTextTimeout: localize('common/requestAccepted'),
    successTextFail: localize('fps/request/error'),
    ...(fpsAgreement ? resultTexts(data, state) : { afterProcessedText: localize('fps/request/disconnected') }),
    waitForFinalStatusUpdate: true,
    getStampText,
    form: fpsRequestForm,
    build: () => data,
    send: () => apiClient.post('v1/fps/serviceapp', { data }),
    onOmniFinished: followBank,
    onSuccess: followBank,
    onClose: followBank,
    // If the bank sent messages, they become the text of the alert and the general failure moves
    // up to the subtitle. With no messages or an empty list, the general failure is the text.
    onError: ({ messages }) =>
      popupService.showAlert({
        iconType: 'error',
        title: localize('popup/error'),
        ...(messages?.length ? { subTitle: failed, text: messages } : { text: failed }),
      }),
  })
}
