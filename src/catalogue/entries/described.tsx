/*
 * Shows fields that are built from descriptions instead of being written out as JSX. One entry
 * binds a questionnaire to a declared form and prints what the store holds for it. The other gives
 * one list of descriptions to two forms, the first holding its own values and the second leaving
 * values and errors to the page, and adds a third form with a layout of its own. `formOf` prefixes
 * the ids, so the two big forms can stand on one page without sharing any.
 */
import { useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { FormFieldDescription } from '@/forms/builder/description'
import { Form } from '@/forms/builder/Form'
import { FormElement } from '@/forms/builder/FormElement'
import { FieldValidator, type Values } from '@/forms/builder/validator/FieldValidator'
import { Select } from '@/forms/choices/Select'
import { DynamicFieldGroup, DynamicFieldsList } from '@/forms/requisites/DynamicFieldsList'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { Button } from '@/ui/button/Button'
import { type CatalogueEntry, Example, Examples } from '../Example'
import { choicesOf, questionnaire, questionnaireGroups } from '../questionnaire'

/**
 * Declared once for the module, because the bound form and the selector that prints its values
 * must refer to the same form.
 */
const form = declareForm('CatalogueQuestionnaire')
const initialValues = { born: '31.12.1990' }

/**
 * Before a first submission `values` is undefined, JSON.stringify returns undefined and the block
 * stays empty. Keys whose value is undefined are left out of the print. The style keeps the
 * indentation and still lets a long value wrap.
 */
const Held = ({ values }: { readonly values: unknown }) => (
  <pre style={{ whiteSpace: 'pre-wrap', overflowWrap: 'anywhere' }}>{JSON.stringify(values, null, 2)}</pre>
)

/**
 * Being a component of its own, it takes the rerenders that its store subscription causes, and the
 * questionnaire beside it does not.
 */
const QuestionnaireValues = () => <Held values={useSelector(form.values)} />

const Questionnaire = () => (
  <Examples>
    <Example name="DynamicFieldsList, DynamicFieldGroup">
      <BoundForm form={form} className="ryx-form" initialValues={initialValues}>
        <DynamicFieldsList fields={questionnaire} amountCurrency="RUB" />
        {questionnaireGroups.map(group => (
          <DynamicFieldGroup key={group.id} group={group} />
        ))}
        <Button type="submit">Проверить</Button>
      </BoundForm>
    </Example>
    <Example name="What the form holds">
      <QuestionnaireValues />
    </Example>
  </Examples>
)

const valueList = choicesOf('Базовый', 'Семейный', 'Для дачи')
/**
 * `number` is the index and starts at 0, so the labels run from 1 to 5000. A list this long shows
 * how the field copes with many choices.
 */
const streets = Array.from({ length: 5000 }, (_, number) => ({ label: `Улица Строителей, ${number + 1}` }))
/**
 * A template: `formOf` copies it under a prefixed id, and the sum field refers to it by that id.
 */
const currency: FormFieldDescription = {
  id: 'currency',
  items: [
    { code: '643', label: 'рубли' },
    { code: '840', label: 'доллары' },
  ],
}

/**
 * Ids are bare here and get their prefix in `formOf`. The kind of a field comes from `type` or
 * from `reqType`, and 'select' has neither, only its list. The sum names two other fields,
 * 'currency' and 'fee', which are not in this list: `formOf` supplies them.
 */
const descriptions: readonly FormFieldDescription[] = [
  { id: 'account', name: 'Лицевой счет', comment: 'Из квитанции', reqType: 'NUMBER', mandatory: true, strictLength: 6 },
  { id: 'login', name: 'Логин', reqType: 'LATINSTRING', minLen: 3, maxLen: 8 },
  { id: 'secret', name: 'Пароль', type: 'password' },
  { id: 'reading', name: 'Показания', reqType: 'number', maxValue: 99_999, visible: true, separator: true },
  { id: 'radio', name: 'Тариф', reqType: 'radio', valueList },
  { id: 'select', name: 'Тариф из списка', valueList },
  { id: 'box', name: 'Тариф из короткого списка', type: 'selectBox', valueList },
  { id: 'set', name: 'Несколько тарифов', type: 'checkboxSet', valueList },
  { id: 'street', name: 'Адрес', type: 'selectInput', valueList: streets },
  {
    id: 'table',
    name: 'Тариф из таблицы',
    reqType: 'table',
    valueList,
    columns: [
      { id: 'label', header: 'Название' },
      { id: 'code', header: 'Код' },
    ],
  },
  { id: 'day', name: 'Дата', reqType: 'DATE' },
  { id: 'period', name: 'Период', reqType: 'dateRange' },
  { id: 'range', name: 'Диапазон', type: 'range' },
  { id: 'captcha', name: 'Код с картинки', type: 'captcha' },
  { id: 'note', name: 'Комментарий', type: 'textarea' },
  { id: 'product', name: 'Откуда', reqType: 'selectProduct' },
  { id: 'sum', name: 'Сумма', type: 'moneyInput', currency: 'currency', commission: 'fee', minValue: 10 },
  { id: 'payee', name: 'Получатель', reqType: 'label', value: 'ООО <b>«Связь»</b>', isMarkup: true },
  { id: 'tip', type: 'tip', text: 'Деньги поступят в течение дня' },
  { id: 'terms', name: 'Условия', reqType: 'url', url: 'https://example.com/terms' },
  { id: 'agree', name: 'Принимаю условия', reqType: 'BOOLEAN', mandatory: true },
  { id: 'action', text: 'Запросить долг', reqType: 'actionbutton' },
]

/**
 * Every id and every reference between fields must go through `own`, or a link would point at an
 * id that does not exist. With 'own' as the prefix, 'account' becomes 'own_account'.
 */
function formOf(prefix: string) {
  const own = (id: string) => `${prefix}_${id}`
  // The new id follows the spread so that it replaces the bare one. Spreading an undefined
  // `currency` adds nothing, so only the sum gets the two references, here 'own_currency' and
  // 'own_fee'. They are written as fixed names, so a second field with a currency would point at
  // the same pair.
  const fields = descriptions.map(field => ({
    ...field,
    id: own(field.id),
    fromApi: true,
    ...(field.currency && { currency: own('currency'), commission: own('fee') }),
  }))
  // The currency and the fee are handed over in `allFields` alone, apart from the fields that are
  // listed for display.
  return {
    fields,
    allFields: [
      { ...currency, id: own('currency') },
      { id: own('fee'), value: '15' },
    ],
  }
}

/**
 * Built once at load, so rerenders pass the same arrays to the forms.
 */
const ownForm = formOf('own')
const pageForm = formOf('page')
const validator = new FieldValidator()

/**
 * The form keeps its values to itself, and the page sees them only when the button passes them to
 * `onClick`. The print therefore shows the last submission and not the current typing.
 */
function FormHeld() {
  const [sent, setSent] = useState<Values>()
  return (
    <Example name="Form that holds its values">
      <Form
        {...ownForm}
        header="Оплата интернета"
        tags={{ label: 'Поставщик', service_name: 'Связь', logoUrl: 'favicon.svg' }}
        buttons={[{ text: 'Показать значения', disableByValidator: true, onClick: (_, { values }) => setSent(values) }]}
      />
      <Held values={sent} />
    </Example>
  )
}

/**
 * Here the page is the owner: each change comes up through `onFieldChange`, goes into the state
 * and returns to the form as `values` and `errors`.
 */
function PageHeld() {
  const [values, setValues] = useState<Values>({})
  const [errors, setErrors] = useState<Readonly<Record<string, readonly string[]>>>({})
  return (
    <Example name="Form whose values the page holds">
      <Form
        {...pageForm}
        values={values}
        errors={errors}
        onFieldChange={(value, { props }) => {
          // Updating from `before` keeps the other fields even when several changes arrive before
          // the next render.
          setValues(before => ({ ...before, [props.id]: value }))
          // Only the changed field is checked again; errors of the others stay as they were.
          // `values` comes from the last render and still lacks this change, which is why the new
          // value is passed separately.
          setErrors(before => ({ ...before, [props.id]: validator.check(value, props, values).errors }))
        }}
      />
      <Held values={values} />
    </Example>
  )
}

const choices = [
  { value: 'one', name: 'раз' },
  { value: 'two', name: 'два' },
]

/**
 * '%BUTTONS%' and '%FIELDS%' are plain strings among the children that mark where the described
 * parts go. They must match to the letter, and their order here puts the buttons first.
 */
const LaidOut = () => (
  <Example name="Form with elements of its own, the buttons before the fields">
    <Form fields={[{ id: 'laidOutName', label: 'Имя (необязательно)' }]} buttons={[{ text: 'Оплатить' }]}>
      <FormElement id="formElement1" label="Поле ввода" mandatory hints="Подсказка" />
      <p>какие-то элементы в начале</p>
      {'%BUTTONS%'}
      <p>какие-то элементы посередине</p>
      {'%FIELDS%'}
      <p>какие-то элементы в конце</p>
      <FormElement id="formElement2" label="Выбор">
        <Select items={choices} />
      </FormElement>
    </Form>
  </Example>
)

const Forms = () => (
  <Examples>
    <FormHeld />
    <PageHeld />
    <LaidOut />
  </Examples>
)

export const questionnaireEntry: CatalogueEntry = { title: 'Described fields: requisites', Component: Questionnaire }
export const formBuilderEntry: CatalogueEntry = { title: 'Described fields: Form', Component: Forms }
