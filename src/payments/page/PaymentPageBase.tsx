import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text, useTranslator } from '@/i18n/localize'
import { RequireData } from '@/ui/data/RequireData'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { SaveTemplateBlock } from '../templates/SaveTemplateBlock'
import { TemplateButtons } from '../templates/TemplateButtons'
import { saveTemplate } from '../templates/templateFlows'
import { useTemplateId } from '../templates/useTemplateId'
import { selectPaymentEntry } from './pageEntrySlice'
import type { PaymentPage } from './paymentPage'
import { sendPayment } from './sendPayment'
import { useCommission } from './useCommission'
import { PaymentStartContext, useFilledPayment } from './usePaymentStart'

interface PaymentPageBaseProps {
  readonly page: PaymentPage
  /** The page's fields, from the source to the sum and what it costs. */
  readonly children: ReactNode
}

/** A template is called by its name, except where it was just made. */
function useTitle({ id }: PaymentPage): string | undefined {
  const name = useSelector(state => {
    const { template, saveTemplateId } = selectPaymentEntry(state, id)
    return saveTemplateId ? undefined : template?.name
  })
  const translate = useTranslator()
  return name && translate('payments/template', name)
}

function Offer({ page }: Pick<PaymentPageBaseProps, 'page'>) {
  const offer = useSelector(state => page.getOffer?.(page.form.values(state), state))
  return <OfferAgreementField data={offer} />
}

function Content({ page, children }: PaymentPageBaseProps) {
  useCommission(page)
  const templateId = useTemplateId(page)
  const canSave = useSelector(selectData(dataIds.USER_SERVICES)).templateCreateService
  const isNarrow = useIsNarrow()
  // On a phone the foot of the page covers its content, so that only the main action stands there.
  const templateButtons = <TemplateButtons page={page} />
  return (
    <Page
      title={useTitle(page)}
      footer={
        <>
          <SubmitButton>
            <Text k="common/next" />
          </SubmitButton>
          {!isNarrow && templateButtons}
        </>
      }
    >
      {templateId && (
        <InputField
          name={page.form.fields.templateName}
          labelText="payments/templateName"
          placeholderText="payments/typeTemplateName"
        />
      )}
      {children}
      <Offer page={page} />
      {!templateId && canSave && <SaveTemplateBlock pageId={page.id} onSave={() => saveTemplate(page)} />}
      {isNarrow && templateButtons}
    </Page>
  )
}

/** What all payment pages have around their fields, and what they do alike with them. */
export function PaymentPageBase({ page, children }: PaymentPageBaseProps) {
  const { start, isFilled } = useFilledPayment(page)
  return (
    <PaymentStartContext value={start}>
      <BoundForm
        form={page.form}
        className="ryx-page"
        destroyOnUnmount={false}
        onSubmit={values => sendPayment(page, start, values)}
      >
        <RequireData optional={page.data}>
          {isFilled ? <Content page={page}>{children}</Content> : <Loader />}
        </RequireData>
      </BoundForm>
    </PaymentStartContext>
  )
}
