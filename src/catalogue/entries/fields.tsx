/*
 * Shows text fields in their various states inside one bound form. Fields find their values by
 * name, starting from a shared set of initial values, and validators return a message key or
 * undefined. One example stands apart from the form and keeps its text in local state. The submit
 * button and the virtual keyboard sit inside the same form, so they serve the whole page of
 * examples.
 */
import { useState } from 'react'
import { EmailField } from '@/forms/fields/EmailField'
import { Input, TextAreaField } from '@/forms/fields/Input'
import { InputField } from '@/forms/fields/InputField'
import { CollapsibleText } from '@/forms/frame/CollapsibleText'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { LabelField } from '@/forms/frame/LabelField'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { upperCase } from '@/i18n/masks/letters'
import { maskTemplates } from '@/i18n/masks/templates'
import { Button } from '@/ui/button/Button'
import { VirtualKeyboard } from '@/ui/keyboard/VirtualKeyboard'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Undefined means valid. Any falsy value is refused, so 0 and false would fail as well as an empty
 * string.
 */
const required = (value: unknown) => (value ? undefined : 'validator/mandatoryField')
/**
 * Ignores its argument, so the field shows its mistake whatever is typed.
 */
const wrong = () => 'validator/wrongValue' as const

/**
 * The keys must equal the names passed to `anyField`. Names missing here, such as 'comment' or
 * 'phone', start without a value. `purpose` is also read directly, three times over, to get a text
 * long enough to collapse.
 */
const initialValues = {
  login: 'anna.smirnova',
  wrong: 'anna',
  locked: 'Зарплатная •• 4417',
  hidden: '+7 (900) ***-**-67',
  purpose: 'Возврат долга за ноябрь. Спасибо, что выручили: без вас мы бы не успели к сроку.',
}

/**
 * Both controls share one state, so typing in either changes the other. It starts as '17', which
 * makes both frames filled in from the first render, and clearing one empties both.
 */
function Unbound() {
  const [text, setText] = useState('17')
  return (
    <>
      <FieldFrame labelText={<>Номер договора</>} isDirt={text !== ''}>
        <Input value={text} onChange={setText} isVk />
      </FieldFrame>
      <FieldFrame labelText={<>Примечание</>} isDirt={text !== ''}>
        <TextAreaField value={text} onChange={setText} />
      </FieldFrame>
    </>
  )
}

/**
 * The `readOnly` and `disabled` examples both use the name 'locked' and so show one value. Labels
 * come in two forms: a string such as 'phone/phone' is a text key, while a fragment holds the
 * finished wording. In `tipText` an item may also be a pair of a key and its argument, as in
 * ['common/#', 17]. The field with the `wrong` validator can never pass, so the submit button at
 * the end has a mistake to show however the rest is filled in.
 */
const Fields = () => (
  <BoundForm form={declareForm('CatalogueFields')} initialValues={initialValues}>
    <Examples>
      <Example name="a text">
        <InputField name={anyField('login')} labelText="login/enterLogin" required hasClear />
      </Example>
      <Example name="not required">
        <InputField name={anyField('comment')} labelText="payments/description" placeholderText="common/optional" />
      </Example>
      <Example name="wrong">
        <InputField name={anyField('wrong')} labelText="login/enterLogin" validate={wrong} validateOnChange />
      </Example>
      <Example name="wrong once it has been left empty">
        <InputField name={anyField('needed')} labelText="login/enterLogin" required validate={required} />
      </Example>
      <Example name="a password, also typed with the mouse">
        <InputField name={anyField('password')} type="password" labelText="login/enterPassword" isVk />
      </Example>
      <Example name="a phone">
        <InputField name={anyField('phone')} labelText="phone/phone" mask={maskTemplates.phoneNumber} />
      </Example>
      <Example name="a card">
        <InputField name={anyField('card')} labelText={<>Номер карты</>} mask={maskTemplates.cardNumber} />
      </Example>
      <Example name="a mask with letters">
        <InputField
          name={anyField('period')}
          labelText={<>Налоговый период</>}
          mask={maskTemplates.field107TaxPayment}
        />
      </Example>
      <Example name="digits only">
        <InputField name={anyField('inn')} labelText={<>ИНН</>} digitsOnly maxLength={12} />
      </Example>
      <Example name="a normaliser: capitals">
        <InputField name={anyField('word')} labelText={<>Кодовое слово</>} normalizer={upperCase} />
      </Example>
      <Example name="an e-mail address that only the office changes">
        <EmailField name={anyField('email')} labelText="address/email" disabled showEmailInfo />
      </Example>
      <Example name="several lines">
        <InputField name={anyField('purpose')} labelText="payments/description" multiline maxLength={210} />
      </Example>
      <Example name="readOnly">
        <InputField name={anyField('locked')} labelText={<>Откуда</>} readOnly />
      </Example>
      <Example name="disabled">
        <InputField name={anyField('locked')} labelText={<>Откуда</>} disabled />
      </Example>
      <Example name="hidden data can't be copied">
        <InputField name={anyField('hidden')} labelText="phone/phone" sensitiveData readOnly />
      </Example>
      <Example name="tips, a button and a question mark">
        <InputField
          name={anyField('tips')}
          labelText={<>УИН</>}
          tipText={['common/attention', ['common/#', 17]]}
          activeTipText="common/optional"
          labelHint={<>20 или 25 знаков из квитанции</>}
          labelButton={{ text: 'common/clear', onClick: () => undefined }}
        />
      </Example>
      <Example name="Input and TextAreaField: their owner keeps the text">
        <Unbound />
      </Example>
      <Example name="CollapsibleText">
        <CollapsibleText>{initialValues.purpose.repeat(3)}</CollapsibleText>
      </Example>
      <Example name="LabelField">
        <LabelField labelHeading={<>Ставка</>} labelText={<>15,2 %</>} visible />
      </Example>
      <Example name="a refused form shows its first mistake">
        <Button type="submit">Войти</Button>
      </Example>
    </Examples>
    <VirtualKeyboard />
  </BoundForm>
)

/**
 * Passes the component itself and not an element, so the form is declared only once the catalogue
 * renders the entry.
 */
export const fieldsEntry: CatalogueEntry = { title: 'Text fields', Component: Fields }
