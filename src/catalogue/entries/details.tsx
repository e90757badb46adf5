/*
 * Shows two ways to lay out the details of an operation. `RequisitesPad` gets its pairs inline,
 * inside a header block, while `InfoPad` is passed to a list as the component for each row. The
 * rows cover different kinds of value: text, numbers, an empty string, placeholders, links and a
 * picture.
 */
import { givenAddress } from '@/core/address'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { InfoPad } from '@/ui/details/InfoPad'
import { RequisitesPad } from '@/ui/details/RequisitesPad'
import { ListComponent } from '@/ui/list/ListComponent'
import { MoneySum } from '@/ui/money/MoneySum'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Plain base64 with no data-URL prefix; the row that carries it has the id 'BASE64'.
 */
const picture =
  'iVBORw0KGgoAAAANSUhEUgAAAAgAAAAFCAYAAAB4ka1VAAAAFElEQVR4nGPgV374Hx9mGBYKHgIAqS9vfOgjo7QAAAAASUVORK5CYII='

/**
 * The zero fee and the empty string are both falsy, so a mere truthiness test could not tell a row
 * worth showing from the one named 'Не показывается'. `repeat(2)` joins the copies without a
 * space, which makes the recipient long.
 */
const rows = [
  { name: 'Документ', value: '%HEADER%' },
  { name: 'Номер', value: 17 },
  { name: 'Комиссия', value: 0, description: 'По тарифам банка', addDescription: 'Списана со счета •• 6605' },
  { name: 'Не показывается', value: '' },
  { name: 'Дополнительно', value: '%SUBHEADER%' },
  {
    name: 'Файлы',
    value: 'Договор',
    link: [
      { href: givenAddress('https://bank.example/agreement.pdf'), iconLink: true },
      { href: givenAddress('https://bank.example/terms.docx'), iconLink: true },
      { href: givenAddress('https://bank.example/tariffs'), iconLink: true },
    ],
  },
  { name: 'Получатель', value: 'Общество с ограниченной ответственностью «Межрегиональные теплосети»'.repeat(2) },
  { name: 'Дизайн карты', value: picture, id: 'BASE64' },
]

/**
 * A description may be text or an element, as the fee shows.
 */
const Details = () => (
  <Examples>
    <Example name="RequisitesPad">
      <HeaderBlock>
        <RequisitesPad
          items={[
            { title: 'Откуда', description: 'Зарплатная •• 4417' },
            { title: 'Куда', description: 'Вклад «Копилка»' },
            { title: 'Комиссия', description: <MoneySum amount={0} currencyIso="RUB" withCoins /> },
            { title: 'Дата', description: '26.12.2026, 14:05' },
          ]}
        />
      </HeaderBlock>
    </Example>
    <Example name="InfoPad in a ListComponent">
      <ListComponent items={{ data: rows }} itemComponent={InfoPad} textResource={{ header: 'Детальная информация' }} />
    </Example>
  </Examples>
)

export const detailsEntry: CatalogueEntry = { title: 'Details: InfoPad, RequisitesPad', Component: Details }
