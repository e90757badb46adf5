/*
 * Shows history rows, statement rows and the slider of frequent payments with made-up data. Short
 * operation samples are completed with shared defaults, and the resulting rows feed two different
 * row components, so their output can be compared case by case. Products are looked up by id,
 * which ties the samples to the product table. The slider examples instead receive a fetch status
 * together with their data, covering the loaded, loading and empty conditions.
 */
import { entityTypes } from '@/core/data/entityTypes'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { OperationDocument } from '@/documents/operationRecords'
import type { ProductsById } from '@/history/descriptions/describeProduct'
import { CustomOperationHistoryItem } from '@/history/items/CustomOperationHistoryItem'
import { OperationHistoryItem } from '@/history/items/OperationHistoryItem'
import { MiniTransactionsList } from '@/history/transactions/MiniTransactionsList'
import { TransactionItem } from '@/history/transactions/TransactionItem'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateApi } from '@/i18n/dates/forServer'
import { FrequentOperationsSlider } from '@/payments/frequent/FrequentOperationsSlider'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Each key repeats the record's own id, because operations refer to products through fromId and
 * toId. Changing one without the other would break the lookup. The card is named by name, the
 * account and deposit by systemName.
 */
const products: ProductsById = {
  card: {
    id: 'card',
    entityType: entityTypes.CARD,
    name: 'Зарплатная',
    number: '2200000000004417',
    cardType: { paymentSystemTypeName: 'МИР' },
  },
  account: {
    id: 'account',
    entityType: entityTypes.ACCOUNT,
    systemName: 'Текущий счет',
    number: '40817810000000006605',
  },
  deposit: {
    id: 'deposit',
    entityType: entityTypes.DEPOSIT,
    systemName: 'Вклад «Копилка»',
    number: '42306810000000001520',
  },
}

/**
 * These fragments are spread into the samples to set one side of an operation. Id, type and number
 * must agree with the product table above.
 */
const fromCard = { fromId: 'card', fromType: 'card', fromNumber: '2200000000004417' }
const fromAccount = { fromId: 'account', fromType: 'account', fromNumber: '40817810000000006605' }
const toCard = { toId: 'card', toType: 'card', toNumber: '2200000000004417' }
/**
 * Both dates are computed once, when the module loads, so a page left open past midnight keeps the
 * old day until it is reloaded.
 */
const today = getDateApi(dayjs())
const yesterday = getDateApi(dayjs().subtract(1, 'day'))

/**
 * Each record sets only what makes its case distinct; rows supplies the rest. Amounts come both as
 * numbers and as strings such as '1284.50', and the salary sample has toSum in place of amount.
 * The first transfer names the deposit by toId alone, without type or number. The two 10 000
 * payments differ only in doPeriodically and isPeriodicChange. The last record has an unknown type
 * and no product, to exercise the fallback.
 */
const operations: readonly Partial<OperationDocument>[] = [
  { type: 'ACCOUNT', amount: 15_000, ...fromCard, toId: 'deposit', dateView: 1, date: today },
  {
    type: 'EXTERNAL',
    external: true,
    merchantName: 'Продукты у дома',
    operationIcon: 'groceries',
    amount: '1284.50',
    status: 'processed_hold',
    ...fromCard,
  },
  {
    type: 'FPS_INCOMING',
    fromName: 'Пётр И.',
    amount: 3_000,
    description: 'За обед, спасибо!',
    ...toCard,
    dateView: 1,
    date: yesterday,
  },
  {
    type: 'SERVICE',
    receiverName: 'Квартплата',
    operationIcon: 'utilities',
    amount: '6720.33',
    status: 'inprogress',
    ...fromAccount,
  },
  { type: 'SERVICE', receiverName: 'Мобильная связь', operationIcon: 'mobile', amount: 500, ...fromAccount },
  { type: 'FPS', recipientName: 'Пётр И.', amount: 700, description: 'Кофе', commissionAmount: 15, ...fromCard },
  { type: 'FPS', recipientName: 'Пётр И.', amount: 2_500, status: 'declined', ...fromCard },
  {
    type: 'EXTERNAL',
    external: true,
    merchantName: 'Hotel Aurora',
    operationIcon: 'travel',
    amount: 84,
    toCurrencyIsoCode: 'USD',
    amountProduct: 7_762,
    fromCurrencyIsoCodeProduct: 'RUR',
    ...fromCard,
  },
  {
    type: 'EXTERNAL',
    external: true,
    payerOrReceiver: 'ООО «Вектор»',
    description: 'Заработная плата',
    operationIcon: 'income',
    toSum: 96_400,
    ...toCard,
  },
  { type: 'FPS_QR', receiverName: 'Кофейня «Зерно»', amount: 320, cashbackAmount: 12.6, ...fromCard },
  {
    type: 'PRIVATE',
    receiverName: 'Ольга Николаевна С.',
    amount: 10_000,
    paymentName: 'Маме',
    doPeriodically: true,
    ...fromAccount,
  },
  {
    type: 'PRIVATE',
    receiverName: 'Ольга Николаевна С.',
    amount: 10_000,
    paymentName: 'Маме',
    isPeriodicChange: true,
    ...fromAccount,
  },
  {
    type: 'PRIVATE',
    receiverName: 'Вера Павловна О.',
    amount: 18_000,
    status: 'inprogress',
    actions: { canSign: true },
    ...fromAccount,
  },
  { type: 'CREDITPAYMENT', amount: 14_380, withdrawId: '1', ...fromAccount },
  { type: 'NOBODY KNOWS', amount: 100 },
]

/**
 * The spread comes last so that a sample's own fields beat the defaults. The purchase with status
 * 'processed_hold' keeps it, while the mobile payment, having none, becomes 'processed'. For the
 * hotel, toCurrencyIsoCode ends as 'USD' and fromCurrencyIsoCode stays 'RUR'. Index 0 gives id '0'
 * and docNumber '50000'; index 14 gives '14' and '49986', so document numbers fall down the list.
 */
const rows = operations.map((operation, index) => ({
  id: String(index),
  docNumber: String(50_000 - index),
  status: 'processed' as const,
  fromCurrencyIsoCode: 'RUR',
  toCurrencyIsoCode: 'RUR',
  date: yesterday,
  ...operation,
}))

/**
 * Rows need a click handler, but the catalogue has no operation window to open.
 */
const stay = () => undefined

/**
 * statementRows and miniRows are constants declared further down. That works because this body
 * runs at rendering time, after the whole module has been evaluated; reading them at module level
 * here would throw.
 */
const Rows = () => (
  <Examples>
    <Example name="CustomOperationHistoryItem: every kind">
      <HeaderBlock>
        <ul>
          {rows.map(item => (
            <CustomOperationHistoryItem
              key={item.id}
              item={item}
              products={products}
              showFraudConfirmation
              onClick={stay}
            />
          ))}
        </ul>
      </HeaderBlock>
    </Example>
    <Example name="OperationHistoryItem">
      <HeaderBlock>
        <ul>
          {rows.map(item => (
            <OperationHistoryItem key={item.id} item={item} products={products} onClick={stay} showFraudConfirmation />
          ))}
        </ul>
      </HeaderBlock>
    </Example>
    <Example name="TransactionItem">
      <HeaderBlock>
        <ul>
          {statementRows.map(item => (
            <TransactionItem key={item.number} item={item} isNumbered="true" product="cards" productIsoCode="RUR" />
          ))}
        </ul>
      </HeaderBlock>
    </Example>
    <Example name="MiniTransactionsList">
      <MiniTransactionsList list={{ status: fetchStatuses.FETCHED, data: miniRows }} />
    </Example>
  </Examples>
)

/**
 * The number serves as the React key and starts at zero. The pair covers opposite signs, -1500 and
 * 250.5, and a commissionAmount that is present but zero, which is a different case from an absent
 * one.
 */
const statementRows = [
  { number: 0, docDate: today, amount: -1500, currOperation: 'RUR', fps: true, payerOrReceiver: 'Пётр Ильич О.' },
  { number: 1, docDate: yesterday, amount: 250.5, docNumber: '4812', ground: 'Возврат', commissionAmount: 0 },
]
/**
 * Amounts are strings here, and the currency is 'RUB' where the rows above use 'RUR'. The second
 * record omits type and place to show a row without them.
 */
const miniRows = [
  { date: today, amount: '-150', currencyCode: 'RUB', type: 'Покупка', place: 'Кофейня «Зерно»' },
  { date: yesterday, amount: '3000', currencyCode: 'RUB' },
]

/**
 * Wraps data in the shape of a finished fetch. The comma after Data is needed in a .tsx file,
 * where a bare <Data> would be parsed as a JSX element.
 */
const fetched = <Data,>(data: Data) => ({ status: fetchStatuses.FETCHED, data })
/**
 * Templates are marked with isFrequent, whereas the service below is marked with isFavorite.
 */
const templates = [
  { id: '1', name: 'Маме', type: 'PRIVATE', isFrequent: true },
  { id: '2', name: 'Накопления на отпуск', type: 'ACCOUNT', isFrequent: true },
]
const services = [{ id: '3', name: 'Мобильная связь', type: 'SERVICE', keyWords: '2000mts', isFavorite: true }]

/**
 * The loading example passes FETCHING with an empty list and no services at all. The last example
 * passes finished but empty lists: the data is the same, so the status alone separates "still
 * loading" from "nothing there".
 */
const Frequents = () => (
  <Examples>
    <Example name="own payments">
      <FrequentOperationsSlider templates={fetched(templates)} services={fetched(services)} visible />
    </Example>
    <Example name="isOnBlue">
      <div style={{ padding: 20, background: 'var(--blue-wide)', borderRadius: 20 }}>
        <FrequentOperationsSlider templates={fetched(templates)} services={fetched(services)} visible isOnBlue />
      </div>
    </Example>
    <Example name="on their way">
      <FrequentOperationsSlider templates={{ status: fetchStatuses.FETCHING, data: [] }} visible={false} />
    </Example>
    <Example name="nothing yet, and no rights">
      <FrequentOperationsSlider templates={fetched([])} services={fetched([])} visible />
    </Example>
  </Examples>
)

export const operationRowsEntry: CatalogueEntry = { title: 'Operation rows', Component: Rows }
export const frequentsEntry: CatalogueEntry = { title: 'Frequent operations', Component: Frequents }
