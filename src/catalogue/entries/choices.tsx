/*
 * Shows the fields for choosing one or several values. Those bound by name take their starting
 * values from the form around the examples, while `Select`, `SelectBox` and `CheckboxSet` get
 * small owners with local state. The sample lists at the top differ in the names of their fields,
 * because the components read different ones.
 */
import { useState } from 'react'
import { CheckboxSet } from '@/forms/choices/CheckboxSet'
import { CurrencySelectField } from '@/forms/choices/CurrencySelectField'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { type OptionProps, Select, type SelectProps } from '@/forms/choices/Select'
import { SelectBox } from '@/forms/choices/SelectBox'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { SearchableListItem } from '@/forms/pickers/list/SearchableListItem'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { type CatalogueEntry, Example, Examples } from '../Example'

const regions = ['Москва', 'Московская область', 'Санкт-Петербург', 'Казань', 'Екатеринбург', 'Новосибирск', 'Тверь']
/**
 * The value is the position in the list, so `2` stands for the third name, and the first one has
 * the value 0, which is falsy but a real choice.
 */
const cities = regions.map((name, index) => ({ value: index, name }))
/**
 * Only the second tariff has a `page`, the field that `attributeLink` names in the example, so the
 * list has a row with a link and one without.
 */
const tariffs = [
  { value: 'S', name: 'Лёгкий', nameAdditional: 'до 5 переводов в месяц' },
  { value: 'M', name: 'Обычный', nameAdditional: 'без ограничений', page: '/deposits' },
]
const kinds = [
  { value: 'value1', text: 'Раз в месяц' },
  { value: 'value2', text: 'Раз в квартал' },
]
/**
 * The codes are booleans, not strings, and the form's initial `permission` is `true` to match the
 * first.
 */
const permissions = [
  { code: true, label: 'Разрешить' },
  { code: false, label: 'Запретить' },
]
/**
 * Each option tries something else: a help text, a link, and a disabled state.
 */
const reductions = [
  { code: 'TERM', label: 'Уменьшить срок кредита', help: <>Платёж останется прежним, а срок станет короче.</> },
  {
    code: 'SUM',
    label: 'Уменьшить ежемесячный платёж',
    link: { link: 'https://tarvikbank.example/credit', text: 'Подробнее' },
  },
  { code: 'NONE', label: 'Кредитные каникулы', disabled: true },
]
const sources = [
  { code: '1', label: 'Зарплата' },
  { code: '2', label: 'Пенсия' },
]
const notices = [
  { value: 'sms', label: 'СМС' },
  { value: 'push', label: 'Уведомления в приложении' },
  { value: 'mail', label: 'Письма' },
]
/**
 * The ids are positions too: `0` is a week and `5` is two years.
 */
const periods = ['Неделя', 'Месяц', 'Квартал', 'Полгода', 'Год', 'Два года', 'Всё время'].map((name, id) => ({
  id,
  name,
}))
const currencies = [
  { code: '643', isoCode: 'RUB' },
  { code: '840', isoCode: 'USD' },
]
/**
 * Tells `LinkPicker` to take an item's title from `name`, since the periods have no `title`.
 */
const byName = { title: 'name' } as const

/**
 * Owns the value of a `Select`, which does not keep it by itself. Without `start` the value is
 * undefined and nothing is chosen. The own `value` and `onChange` come after the spread, so they
 * win over any that are passed in the props.
 */
function LooseSelect<Item extends object>({
  start,
  ...props
}: SelectProps<Item> & { readonly start?: string | number }) {
  const [value, setValue] = useState<SelectProps<Item>['value']>(start)
  return (
    <FieldFrame labelText={props.label} classModifiers="picker">
      <Select {...props} value={value} onChange={setValue} />
    </FieldFrame>
  )
}

/**
 * Draws a row as number and name, such as `2. Санкт-Петербург`. It fits the example where
 * `searchTest` is `value`, since there the number is what the search looks at.
 */
const NumberedOption = ({ item, isChosen, searchWords }: OptionProps<(typeof cities)[number]>) => (
  <SearchableListItem title={`${item.value}. ${item.name}`} isChosen={isChosen} searchWords={searchWords} />
)

/**
 * Starts with the first kind; the state borrows its type from `SelectProps`.
 */
function LooseBox() {
  const [value, setValue] = useState<SelectProps<object>['value']>('value1')
  return (
    <FieldFrame labelText={<>Отчёт</>}>
      <SelectBox items={kinds} value={value} onChange={setValue} />
    </FieldFrame>
  )
}

/**
 * The state is a list, as several boxes may be ticked at once; it starts with one.
 */
function LooseSet() {
  const [value, setValue] = useState<readonly unknown[]>(['push'])
  return (
    <FieldFrame labelText={<>Как сообщать</>}>
      <CheckboxSet items={notices} value={value} onChange={setValue} />
    </FieldFrame>
  )
}

/**
 * The initial values have to use the lists' own codes: period 5 is two years, and `[0, 2]` picks a
 * week and a quarter. The source is different on purpose of the example: its text matches neither
 * code, `1` nor `2`, so it stands for an answer of the user's own, which that group allows through
 * `anotherAnswerAvailable`. The field `reduce` has no initial value.
 */
const Choices = () => (
  <BoundForm
    form={declareForm('CatalogueChoices')}
    initialValues={{ period: 5, several: [0, 2], permission: true, source: 'Грант' }}
  >
    <Examples>
      <Example name="Select: one of many">
        <LooseSelect items={cities} label={<>Регион</>} start={2} />
      </Example>
      <Example name="one of a few, with a second line, links and no label">
        <LooseSelect
          items={tariffs}
          start="M"
          attributeLink="page"
          nameLink="О тарифе"
          extraAction={{ label: 'Сравнить', handler: () => undefined }}
        />
      </Example>
      <Example name="a single item, none, readOnly">
        <LooseSelect items={cities.slice(0, 1)} label={<>Регион</>} />
        <LooseSelect items={[]} label={<>Регион</>} />
        <LooseSelect items={cities} label={<>Регион</>} start={1} readOnly />
      </Example>
      <Example name="Select: rows of its own, searched by their numbers">
        <LooseSelect items={cities} label={<>Регион</>} option={NumberedOption} searchTest="value" hideCloseButton />
      </Example>
      <Example name="SelectBox">
        <LooseBox />
      </Example>
      <Example name="RadioGroup">
        <RadioGroup name={anyField('permission')} labelText={<>Покупки в интернете</>} required items={permissions} />
      </Example>
      <Example name="with help, a link, and one that can't be had">
        <RadioGroup name={anyField('reduce')} labelText={<>После досрочного возврата</>} required items={reductions} />
      </Example>
      <Example name="with an answer of one's own">
        <RadioGroup
          name={anyField('source')}
          labelText={<>Источник дохода</>}
          items={sources}
          field={{ anotherAnswerAvailable: true }}
        />
      </Example>
      <Example name="CheckboxSet">
        <LooseSet />
      </Example>
      <Example name="LinkPicker: one">
        <LinkPicker name={anyField('period')} labelText="history/title/datePeriod" items={periods} itemsMap={byName} />
      </Example>
      <Example name="LinkPicker: several">
        <LinkPicker name={anyField('several')} items={periods.slice(0, 4)} itemsMap={byName} multipleSelect />
      </Example>
      <Example name="CurrencySelectField">
        <CurrencySelectField labelText="common/currency" currencies={currencies} />
      </Example>
    </Examples>
  </BoundForm>
)

/**
 * The only export, because the catalogue makes a subject of each one.
 */
export const choicesEntry: CatalogueEntry = { title: 'Select, RadioGroup, LinkPicker', Component: Choices }
