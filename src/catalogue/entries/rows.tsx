/*
 * Shows list rows in three settings: products, operations under day headings, and contents too
 * long for their place. Every sum passes through one helper, so the rows differ in pictures, texts
 * and what a tap does, not in how money is drawn. Nothing is fetched, as all values are literals.
 */
import { MirCard } from '@/icons/logotypes/MirCard'
import { OtherCard } from '@/icons/logotypes/OtherCard'
import { DepositIcon } from '@/icons/products/DepositIcon'
import { operationTiles } from '@/icons/tiles/operationTiles'
import { rowTile } from '@/icons/tiles/tile'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListHeading, ListRow } from '@/ui/list/ListRow'
import { MoneySum } from '@/ui/money/MoneySum'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Made once for the module: a call inside Rows would give a new component type on each render, and
 * React would mount the picture anew each time.
 */
const DepositTile = rowTile(DepositIcon, 'green')
/**
 * Amounts are strings, so a long one keeps all its digits on the way to MoneySum. The minus of an
 * expense is part of the string, while the income row writes its own plus in front, because "3000"
 * carries no sign.
 */
const rub = (amount: string) => <MoneySum amount={amount} currencyIso="RUB" withCoins />
/**
 * Serves as header, title and text at once. It can wrap at its spaces, unlike the title of the
 * last row, which is one unbroken word of 70 letters.
 */
const longName = 'Накопительный счет «На учёбу дочери, ремонт квартиры и большое летнее путешествие»'

const Rows = () => (
  <Examples>
    <Example name="products">
      <HeaderBlock header="Карты" link={{ text: 'Все', href: '/cards' }}>
        <ul>
          <ListRow picture={MirCard} title="Зарплатная" text="МИР •• 4417" sum={rub('52310')} to="/cards" />
          <ListRow picture={OtherCard} title="Кредитная" text="Лимит 150 000 ₽ •• 0921" sum={rub('118940.12')} />
        </ul>
      </HeaderBlock>
    </Example>
    <Example name="days">
      <HeaderBlock>
        <ul>
          <ListHeading>Сегодня</ListHeading>
          <ListRow
            picture={operationTiles.tarvikbank}
            title="Между своими счетами"
            text="Зарплатная → Вклад «Копилка»"
            sum={rub('-15000')}
            onClick={() => undefined}
          />
          <ListHeading>Вчера, 25 декабря</ListHeading>
          <ListRow
            picture={operationTiles.sbp}
            title="Пётр И."
            text="СБП · Зарплатная"
            sum={<>+{rub('3000')}</>}
            isIncome
          />
          <ListRow
            picture={operationTiles.groceries}
            title="Продукты у дома"
            sum={rub('-1284.5')}
            sumText="В обработке"
          />
        </ul>
      </HeaderBlock>
    </Example>
    <Example name="long contents">
      <HeaderBlock header={longName} link={{ text: 'Все', href: '/deposits' }}>
        <ul>
          <ListRow picture={DepositTile} title={longName} text={longName} sum={rub('12345678901234.56')} />
          <ListRow picture={DepositTile} title="Вклад" sum={rub('12345678901234.56')} />
          <ListRow title={'Превысокомногорассмотрительствующий'.repeat(2)} sum={rub('500')} />
        </ul>
      </HeaderBlock>
    </Example>
  </Examples>
)

export const rowsEntry: CatalogueEntry = { title: 'ListRow', Component: Rows }
