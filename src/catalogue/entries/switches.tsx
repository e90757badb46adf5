/*
 * Shows switches, consents, folding text and the search bar inside one form. Fields with a name
 * are bound to that form through anyField, while switches with an id take their value from outside
 * it, either from useState or fixed in place. The search text is also kept apart from the form.
 */
import { useState } from 'react'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { SearchBar } from '@/forms/fields/SearchBar'
import { SwitchField } from '@/forms/fields/SwitchField'
import { CollapsibleText } from '@/forms/frame/CollapsibleText'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { SafeHtml } from '@/ui/SafeHtml'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Holds markup, not plain text, because of its link. CollapsibleText gets it through SafeHtml, and
 * OfferAgreementField takes the string itself in its data. It is longer than the single line that
 * maxHeight leaves at usual widths, so there is something to unfold.
 */
const terms =
  'Я принимаю <a href="https://tarvikbank.example/offer.pdf">условия оферты</a>, в том числе порядок расчета комиссии, сроки исполнения перевода и право банка запросить документы. Ответственность сторон наступает по закону.'

/**
 * Has no name, so the form does not hold its value. Only the second argument of onSwitch is used,
 * and the switch moves because setOn stores it.
 */
function LooseSwitch() {
  const [isOn, setOn] = useState(true)
  return (
    <SwitchField
      id="loose"
      value={isOn}
      onSwitch={(_, value) => setOn(value)}
      labelText={<>Показывать остаток</>}
      switch
    />
  )
}

/**
 * A component of its own, so typing renders the search bar again but not the whole page of
 * switches.
 */
function Search() {
  const [text, setText] = useState('')
  return <SearchBar value={text} onChange={setText} />
}

/**
 * Holds no state itself, so a change in LooseSwitch or Search does not run declareForm again. The
 * field names differ, which keeps the values of the switches apart in their common form. The two
 * examples of OfferAgreementField share one text and differ only in needApprove.
 */
const Switches = () => (
  <BoundForm form={declareForm('CatalogueSwitches')}>
    <Examples>
      <Example name="a setting, with what belongs to it">
        <SwitchField name={anyField('template')} labelText={<>Сохранить как шаблон</>} switch>
          <p>Название шаблона можно изменить позже.</p>
        </SwitchField>
      </Example>
      <Example name="outside of a form">
        <LooseSwitch />
      </Example>
      <Example name="a consent">
        <SwitchField name={anyField('consent')} labelText="common/offer/agreement" required />
      </Example>
      <Example name="labelLink and labelPartialLink">
        <SwitchField
          name={anyField('linked')}
          labelText="common/offer/agreement"
          labelLink="https://tarvikbank.example/offer.pdf"
        />
        <SwitchField
          name={anyField('partly')}
          labelText="common/offer/agreement"
          labelPartialLink={<a href="#/">подробнее</a>}
        />
      </Example>
      <Example name="CollapsibleText with its own height and links">
        <CollapsibleText maxHeight="1lh" linkExpandText="Ещё" linkCollapseText="Свернуть">
          <SafeHtml html={terms} />
        </CollapsibleText>
      </Example>
      <Example name="readOnly and disabled">
        <SwitchField id="read" value labelText={<>Согласие дано 12.03.2026</>} readOnly />
        <SwitchField id="off" value={false} labelText={<>Недоступно</>} disabled />
      </Example>
      <Example name="OfferAgreementField: the bank asks for consent">
        <OfferAgreementField data={{ text: terms, needApprove: true }} />
      </Example>
      <Example name="OfferAgreementField: only terms">
        <OfferAgreementField data={{ text: terms }} />
      </Example>
      <Example name="SearchBar">
        <Search />
      </Example>
    </Examples>
  </BoundForm>
)

export const switchesEntry: CatalogueEntry = { title: 'Switches, consents and search', Component: Switches }
