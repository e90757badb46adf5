/*
 * Shows the step in which the customer can open the table of additional terms and must agree
 * before the deposit is opened. The parent supplies the acceptance data and `onBack`; submitting
 * passes both to `requestDepositAccept`. Whether the button is busy comes from the shared
 * confirmation state in the store, not from the form.
 */
import { useEffect, useRef } from 'react'
import { givenAddress } from '@/core/address'
import { useSelector } from '@/core/store/hooks'
import { SwitchField } from '@/forms/fields/SwitchField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { isTrue } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { useStepBack } from '@/navigation/stepBack'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { attachmentLinks } from '@/ui/documents/attachmentLinks'
import { Page } from '@/ui/page/Page'
import { type Acceptance, requestDepositAccept } from './depositRequest'

const form = declareForm<{ readonly readAndAgree: boolean }>('depositAcceptPage')
/**
 * Created once outside the component, so every render hands the field the same validator.
 */
const isAgreed = check({ handler: isTrue })

interface AcceptanceFormProps {
  readonly acceptance: Acceptance
  readonly onBack: () => void
}

export function AcceptanceForm({ acceptance, onBack }: AcceptanceFormProps) {
  useStepBack(onBack)
  // The step takes the place of a long form: its beginning would lie above the screen, and the focus nowhere.
  const top = useRef<HTMLDivElement>(null)
  // The empty dependency list limits this to mounting. Otherwise, turning the switch or starting
  // to send would pull the focus back to the top.
  useEffect(() => {
    // Focusing would scroll by itself, so that is suppressed and the next line alone decides the
    // position. The empty target can take focus only because of its `tabIndex`, and -1 keeps it
    // out of the Tab order.
    top.current?.focus({ preventScroll: true })
    top.current?.scrollIntoView({ block: 'center' })
  }, [])
  const isSending = useSelector(({ confirmation }) => confirmation.operationInProgress)
  return (
    <BoundForm
      form={form}
      className="ryx-page"
      data-form-id={form.name}
      onSubmit={() => requestDepositAccept(acceptance, onBack)}
    >
      <Page
        footer={
          <SubmitButton isBusy={isSending}>
            <Text k="deposits/open" />
          </SubmitButton>
        }
      >
        <HeaderBlock>
          <div ref={top} tabIndex={-1} />
          <StyledLink to={givenAddress(attachmentLinks.getLink(acceptance.attachmentId))}>
            <Text k="deposits/open/additionalTermsTable" />
          </StyledLink>
          <SwitchField
            name={form.fields.readAndAgree}
            labelText="deposits/open/readAndAgree"
            validate={isAgreed}
            required
          />
        </HeaderBlock>
      </Page>
    </BoundForm>
  )
}
