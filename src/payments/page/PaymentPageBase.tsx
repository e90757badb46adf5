/*
 * Draws the frame around a payment's fields: the form, the title, the steps with the blocks after
 * them, and the footer. `useFilledPayment` gives the start, which goes down through a context and
 * on submit to `sendPayment`. Until the form is filled, a skeleton or a failure note stands in for
 * the fields. After that `Content` reads the store through selectors and asks the page's optional
 * methods what to show.
 */
import { type ReactNode, useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { attachmentActions } from '@/forms/attachments/attachmentsSlice'
import { InputField } from '@/forms/fields/InputField'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { BoundForm } from '@/forms/state/BoundForm'
import { Text, useTranslator } from '@/i18n/localize'
import { ProductNeeded } from '@/products/pickers/ProductNeeded'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { DataSkeleton } from '@/ui/status/DataSkeleton'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { paymentPageTypes } from '../paymentPages'
import { PageSchedule } from '../periodic/PageSchedule'
import { NextButton, PaymentSteps, useSteps } from '../steps/PaymentSteps'
import { SaveTemplateBlock } from '../templates/SaveTemplateBlock'
import { TemplateButtons } from '../templates/TemplateButtons'
import { saveTemplate } from '../templates/templateFlows'
import { useTemplateId } from '../templates/useTemplateId'
import { TrustedRecipientsLink } from '../trusted/TrustedRecipientsLink'
import { NothingToPayNote } from './NothingToPayNote'
import { NothingToPay } from './nothingToPay'
import { selectPaymentEntry } from './pageEntrySlice'
import type { Embedding, PaymentPage } from './paymentPage'
import { sendPayment } from './sendPayment'
import { useCommission } from './useCommission'
import { type FillingFailure, PaymentStartContext, useFilledPayment, usePaymentStart } from './usePaymentStart'

interface PaymentPageBaseProps {
  readonly page: PaymentPage
  readonly embedding?: Embedding | undefined
  /** The page's fields, from the source to the sum and the fee. A page with steps has one child for each. */
  readonly children: ReactNode
}

/** A template's page is titled with the template's name, unless the template was just saved there. */
function useTitle({ id, title, isFps, fpsTitle }: PaymentPage): string {
  const name = useSelector(state => {
    const { template, saveTemplateId } = selectPaymentEntry(state, id)
    // Saving a template here also puts it into the entry, so without this check the title would
    // change to its name right after the save. Opening a template sets `saveTemplateId` to an
    // empty string, which lets the name through.
    return saveTemplateId ? undefined : template?.name
  })
  const translate = useTranslator()
  // An FPS payment on a page without an `fpsTitle` keeps the usual title.
  const ownTitle = useSelector(state => (isFps?.(state) && fpsTitle) || title)
  return name ? translate('payments/template', name) : translate(ownTitle)
}

function Offer({ page }: Pick<PaymentPageBaseProps, 'page'>) {
  const offer = useSelector(state => page.getOffer?.(page.form.values(state), state))
  return <OfferAgreementField data={offer} />
}

function Needed({ page }: Pick<PaymentPageBaseProps, 'page'>) {
  const needed = useSelector(state => {
    // A page's own `getNeeded` replaces the check of the sources altogether: if it returns
    // undefined, nothing is asked for, even when the list of sources is empty.
    if (page.getNeeded) return page.getNeeded(state)
    return page.getSources(state).length === 0 ? 'roubles' : undefined
  })
  return <ProductNeeded product={needed} />
}

/**
 * A component of its own, because its hooks may run only once the form is filled:
 * `PaymentPageBase` doesn't mount it before that.
 */
function Content({ page, children }: PaymentPageBaseProps) {
  useCommission(page)
  const templateId = useTemplateId(page)
  const canSave = useSelector(selectData(dataIds.USER_SERVICES)).templateCreateService && page.getTemplateData
  const isNarrow = useIsNarrow()
  const isEmbedded = usePaymentStart().type === paymentPageTypes.FAST
  const title = useTitle(page)
  const hasNoSteps = useSelector(state => page.hasNoSteps?.(state) === true)
  // A template's payment is handled like a page without steps, whatever `hasNoSteps` says.
  const steps = useSteps(page, Boolean(templateId) || hasNoSteps)
  const isFps = useSelector(state => page.isFps?.(state) === true)
  const isBusy = useSelector(state => page.isBusy?.(state) === true)
  // `savesOnWideOnly` matters on narrow screens alone: such a page offers saving on a wide screen
  // and hides it on a phone, while a page without the flag offers it on both.
  const offersSaving = !templateId && canSave && !isFps && !(isNarrow && page.savesOnWideOnly)
  // The effect does nothing on opening and only returns its cleanup. The errors are cleared when
  // the page closes or another `page` takes its place, under the name that was read before the
  // change.
  useEffect(() => {
    const { pageName } = page
    return pageName ? () => attachmentActions.clearAttachmentErrors(pageName) : undefined
  }, [page])
  // On a phone the footer covers the content, so it holds only the main button.
  const templateButtons = steps.isLast && <TemplateButtons page={page} />
  // The schedule, the offer and the saving block go in as `ending` and not among the children,
  // since on a page with steps each child is a step.
  return (
    <Page
      title={isEmbedded ? undefined : title}
      footer={
        <>
          <NextButton steps={steps} isBusy={isBusy} />
          {!isNarrow && templateButtons}
        </>
      }
    >
      <Needed page={page} />
      {!isNarrow && !isEmbedded && <TrustedRecipientsLink page={page} />}
      {templateId && page.getTemplateData && (
        <InputField
          name={page.form.fields.templateName}
          labelText="payments/templateName"
          placeholderText="payments/typeTemplateName"
        />
      )}
      <PaymentSteps
        steps={steps}
        fpsLogo={isFps}
        ending={
          <>
            {page.periodic && <PageSchedule page={page} />}
            <Offer page={page} />
            {offersSaving && <SaveTemplateBlock pageId={page.id} onSave={() => saveTemplate(page)} />}
          </>
        }
      >
        {children}
      </PaymentSteps>
      {isNarrow && templateButtons}
    </Page>
  )
}

/**
 * What is gone can't be read by trying again, so `NothingToPay` gets a note with its reason and no
 * way to retry. Other errors get the retry.
 */
const FillingFailed = ({ error, retry }: FillingFailure) =>
  error instanceof NothingToPay ? (
    <NothingToPayNote reason={error.reason} />
  ) : (
    <FetchFailure textResource={{ error: <Text k="payments/notRead" /> }} onReload={retry} />
  )

/** The frame of all payment pages: it fills the form, and sends, repeats and saves the payment. */
export function PaymentPageBase({ page, embedding, children }: PaymentPageBaseProps) {
  const { start, isFilled, failure } = useFilledPayment(page, embedding)
  const translate = useTranslator()
  // The context has to enclose `Content`, which learns from `usePaymentStart` whether it is
  // embedded. The rules take the state through `getState()` at the moment they run, so they see
  // the current store and not that of the last render.
  return (
    <PaymentStartContext value={start}>
      <BoundForm
        form={page.form}
        className="ryx-page"
        data-form-id={page.pageName}
        rules={page.getRules && (values => page.getRules?.(values, getState()) ?? [])}
        onSubmit={values => sendPayment(page, start, values)}
      >
        <RequireData optional={page.data} processorType="form">
          {isFilled ? (
            <Content page={page}>{children}</Content>
          ) : (
            <Page title={embedding ? undefined : translate(page.title)}>
              {failure ? <FillingFailed {...failure} /> : <DataSkeleton kind="form" />}
            </Page>
          )}
        </RequireData>
      </BoundForm>
    </PaymentStartContext>
  )
}
