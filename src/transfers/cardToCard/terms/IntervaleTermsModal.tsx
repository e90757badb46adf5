/*
 * Shows the provider's terms in a window and makes a form field of each question. The window is
 * mounted while `intervaleTerms` is set in the state. Submitting hands the answers to
 * `settleTerms` and closing calls it with none; it then passes the outcome to the waiting
 * `withAcceptedTerms` and clears the state, which removes the window.
 */
import { Fragment, useEffect } from 'react'
import { path } from '@/core/api/path'
import { useSelector } from '@/core/store/hooks'
import { DateTextField } from '@/forms/dates/DateTextField'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { localize, Text } from '@/i18n/localize'
import { float } from '@/i18n/masks/amounts'
import { upperCase } from '@/i18n/masks/letters'
import { digitsOf } from '@/i18n/masks/normaliser'
import { maskTemplates } from '@/i18n/masks/templates'
import { BlockHeaderTitle } from '@/ui/blocks/HeaderBlock'
import { PrintLink } from '@/ui/documents/PrintLink'
import { DialogModal, ModalButtons } from '@/ui/modal/DialogModal'
import { termsForm } from '../paymentP2PSlice'
import { settleTerms } from './termsFlow'
import {
  answerErrors,
  type CardTransferTerms,
  fieldOf,
  optionsOf,
  type TermsQuestion,
  type TermsSide,
  termsSides,
} from './termsQuestions'
import './terms.css'

/**
 * Keyed by the question's type. A type without an entry, such as a plain string, gets no extra
 * props.
 */
const typing: Readonly<Record<string, Partial<InputFieldProps>>> = {
  number: { inputMode: 'numeric', normalizer: text => float(digitsOf(text)) },
  phone: { mask: maskTemplates.phoneNumber },
  currency: { normalizer: upperCase },
}

function Question({ side, question }: { readonly side: TermsSide; readonly question: TermsQuestion }) {
  // A question without a format becomes an optional text field.
  const { title = '', hint, format: { type = 'string', mandatory: required } = {} } = question
  // The name has to come from `fieldOf`, because `answerErrors` and `answersOf` look the answers
  // up by it. For the side "dst" and the question "doc.no" it is "dst_doc%46no".
  const field = { name: anyField(fieldOf(side, question)), labelText: localize.serverKey(title), required }
  if (type === 'boolean') return <SwitchField switch {...field} />
  if (type === 'date') return <DateTextField {...field} placeholder={hint} mask={maskTemplates.date} />
  // Without the sections a browser that fills in the sender's address gives the receiver the sender's phone.
  const autoComplete = type === 'phone' ? `section-${side} tel` : undefined
  // Booleans and dates have returned by now, so this takes each remaining type but the list, which
  // goes on to the picker.
  if (type !== 'list') return <InputField {...field} placeholder={hint} {...typing[type]} autoComplete={autoComplete} />
  // The options are bare strings, so each serves as both id and title: "A" becomes `{ id: 'A' }`.
  // The picker is empty if the question brings no array of options.
  const items = optionsOf(question).map(id => ({ id }))
  return (
    <ProductPicker
      {...field}
      pickText={hint ? localize.serverKey(hint) : undefined}
      items={items}
      itemsMap={{ title: 'id' }}
    />
  )
}

/**
 * A side without questions gets no heading. Its length is wrapped in `Boolean` because React would
 * print a bare 0.
 */
function Terms({ terms }: { readonly terms: CardTransferTerms }) {
  // Runs once for each opening, since the component is unmounted when the terms are cleared.
  useEffect(() => void window.scrollTo(0, 0), [])
  const print = <Text k="payments/p2p/terms/print" />
  // `onClose` calls `settleTerms` through a function without arguments. Passed directly, it could
  // receive an argument from the dialog, which would count as answers and accept the terms.
  return (
    <DialogModal open title={<Text k="payments/p2p/terms/title" />} onClose={() => settleTerms()}>
      <BoundForm
        form={termsForm}
        className="ryx-terms"
        validate={values => answerErrors(terms, values)}
        onSubmit={settleTerms}
      >
        {termsSides.map(
          side =>
            Boolean(terms.extra?.[side]?.length) && (
              <Fragment key={side}>
                <BlockHeaderTitle>
                  <Text k={`payments/p2p/terms/questions/${side}`} />
                </BlockHeaderTitle>
                {terms.extra?.[side]?.map(question => (
                  <Question key={question.name} side={side} question={question} />
                ))}
              </Fragment>
            ),
        )}
        <ModalButtons>
          <PrintLink linkOperation={path`transfers/friend/terms/${terms.id ?? ''}`} text={print} mobileText={print} />
          <SubmitButton>
            <Text k="payments/p2p/terms/accept" />
          </SubmitButton>
        </ModalButtons>
      </BoundForm>
    </DialogModal>
  )
}

/** The provider's terms and questions, which the customer reads and answers before the transfer. */
export function IntervaleTermsModal() {
  const terms = useSelector(({ payments }) => payments.paymentP2P.intervaleTerms)
  return terms && <Terms terms={terms} />
}
