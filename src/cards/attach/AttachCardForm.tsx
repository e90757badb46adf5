/*
 * Lets the customer add a card of another bank by its number, date, holder and a name of their
 * choice. On submit the values go to attachForeignCard, which also reports the outcome; only after
 * a success is the form emptied and the page left. There is no field for the card's code here.
 */
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { findOpenForm } from '@/forms/state/liveForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { backButton } from '@/navigation/backButton'
import { Page } from '@/ui/page/Page'
import { CardNameField, CardNumberField, ExpiryField, HolderField } from './attachFields'
import { type AttachValues, attachForeignCard } from './foreignCardActions'

const form = declareForm<AttachValues>('AttachCardForm', { keeps: 'visit' })

async function attach(values: Partial<AttachValues>) {
  // After a failure the entered values stay, so the customer can correct them and send again.
  if (!(await attachForeignCard(values))) return
  form.reset()
  // A customer who has left the page while the bank was answering is not moved from where they are.
  if (findOpenForm(form.name)) backButton.goBack({ fallback: '/cards' })
}

export const AttachCardForm = () => (
  <BoundForm form={form} className="ryx-page" onSubmit={attach}>
    <Page
      footer={
        <SubmitButton>
          <Text k="common/save" />
        </SubmitButton>
      }
    >
      <CardNumberField form={form} mask={maskTemplates.cardNumber} placeholderText="cards/cardNumberPromptNumber" />
      <ExpiryField form={form} />
      <HolderField form={form} />
      <CardNameField form={form} />
    </Page>
  </BoundForm>
)
