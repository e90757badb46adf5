/*
 * Collects a card's details together with its code and submits them to requestWay4Binding, which
 * reports the outcome itself. In contrast to AttachCardForm, the expiry date is required here, and
 * a success empties the form but doesn't leave the page.
 */
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { SectionMenuLink } from '@/productPages/SectionMenuLink'
import { Page } from '@/ui/page/Page'
import { CardNameField, CardNumberField, ExpiryField, HolderField } from './attachFields'
import { type AttachValues, requestWay4Binding } from './foreignCardActions'

const form = declareForm<AttachValues>('AttachWay4CardForm', { keeps: 'visit' })
/**
 * Built once at module level, since it depends on nothing in the form.
 */
const hasCode = check({ handler: required, message: 'cards/foreignCardCvc2' })

async function bind(values: Partial<AttachValues>) {
  // False means a failure or a change of customer; the form is then left as it is, so after a
  // refusal the details needn't be typed again.
  if (await requestWay4Binding(values)) form.reset()
}

/** Binds a card through the processing centre, which also needs the card's code. */
export const AttachWay4CardForm = () => (
  <BoundForm form={form} className="ryx-page" onSubmit={bind}>
    <Page
      below={<SectionMenuLink text="cards/cardsTransactions" />}
      footer={
        <SubmitButton>
          <Text k="cards/attach/attach" />
        </SubmitButton>
      }
    >
      <CardNumberField form={form} placeholderText="cards/cardNumberPrompt" />
      <CardNameField form={form} />
      <ExpiryField form={form} required />
      <InputField
        name={form.fields.cvc2}
        type="password"
        labelText="cards/cvc2"
        placeholderText="cards/cvc2Prompt"
        mask={maskTemplates.cvv}
        validate={hasCode}
        digitsOnly
        required
      />
      <HolderField form={form} />
    </Page>
  </BoundForm>
)
