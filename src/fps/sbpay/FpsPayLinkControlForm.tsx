/*
 * Asks the customer to confirm that one linked account is to be unlinked from SBPay. The account
 * is given by the caller and can't be changed here; the customer agrees by a switch and may add a
 * comment. Submitting hands the link and the comment to unlinkFromFpsPay, which runs the
 * confirmation.
 */
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { isTrue } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { Button } from '@/ui/button/Button'
import { Page } from '@/ui/page/Page'
import { FpsProductField } from '../FpsProductField'
import { unlinkFromFpsPay } from './fpsPayLinks'
import type { LinkedAccount } from './linkedAccounts'

interface Values {
  /**
   * Display only: the request is built from entry.link, so this value isn't sent.
   */
  readonly product: string
  readonly agreed: boolean
  readonly comment: string
}

const form = declareForm<Values>('FpsPayLinkControlForm')
/**
 * The switch must be on for the form to pass validation.
 */
const isAgreed = check({ handler: isTrue })

interface FpsPayLinkControlFormProps {
  readonly entry: LinkedAccount
  /**
   * Leaves without unlinking.
   */
  readonly onBack: () => void
  /**
   * Handed on to unlinkFromFpsPay, which calls it after success, not when the outcome is in doubt.
   */
  readonly onDone: () => void
}

export const FpsPayLinkControlForm = ({ entry, onBack, onDone }: FpsPayLinkControlFormProps) => (
  <BoundForm form={form} className="ryx-page" onSubmit={({ comment }) => unlinkFromFpsPay(entry.link, comment, onDone)}>
    <Page
      footer={
        <>
          <SubmitButton>
            <Text k="common/submit" />
          </SubmitButton>
          <Button classModifiers="second" onClick={onBack}>
            <Text k="common/back" />
          </Button>
        </>
      }
    >
      <SbpLogo />
      <FpsProductField name={form.fields.product} labelText="fps/debitAccount" items={[entry.product]} readOnly />
      <SwitchField
        name={form.fields.agreed}
        labelText="fps/disconnectFPSPay/account/button"
        validate={isAgreed}
        required
      />
      <InputField
        name={form.fields.comment}
        labelText="inquiries/comment"
        placeholderText="cards/customReason"
        maxLength={255}
      />
    </Page>
  </BoundForm>
)
