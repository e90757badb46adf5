/*
 * Draws 10,000 generated operations with the client's own list and row components, so that frames
 * can be timed while they scroll. `listOperations` works out the day headings for the whole list
 * before it is drawn, and `OperationRow` only shows the heading that its item carries.
 */
import { makeOperations } from '@sandbox/history/operations'
import { getOperationType } from '@/documents/operationTypes'
import { getBeautyDate } from '@/history/helpers/operationDates'
import { historyDay } from '@/i18n/periods'
import { operationTiles } from '@/icons/tiles/operationTiles'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { ListHeading, ListRow } from '@/ui/list/ListRow'
import { MoneySum } from '@/ui/money/MoneySum'
import { drawPage, prepareClient } from '../measuredPage'
import '@/ui/tokens.css'
import '@/ui/base.css'

/** As in the history: the first operation of each day has the day's name. */
const listOperations = () =>
  makeOperations(new Date(), 10_000).map(({ date, ...operation }, index, all) => {
    // Each operation is compared only with the one before it, so operations of one day have to
    // stand together. Of three on the days A, A and B, the first and the third get a heading and
    // the second does not. An operation without a day gets none either.
    const day = historyDay(date)
    return { ...operation, day: !day || day === historyDay(all[index - 1]?.date) ? undefined : getBeautyDate(day) }
  })

/**
 * The title is the merchant, or else the receiver, or else the type of the operation; an icon that
 * has no tile gets a fixed one instead.
 */
function OperationRow({ item }: ItemProps<ReturnType<typeof listOperations>[number]>) {
  return (
    <>
      {item.day && <ListHeading>{item.day}</ListHeading>}
      <ListRow
        picture={operationTiles[String(item.operationIcon)] ?? operationTiles.tarvikbank}
        title={String(item.merchantName ?? item.receiverName ?? getOperationType(item))}
        text={getOperationType(item)}
        sum={<MoneySum amount={item.amount} currencyIso={item.fromCurrencyIsoCode} withCoins />}
        onClick={() => undefined}
      />
    </>
  )
}

await prepareClient()
drawPage(
  <RouterAdapterComponent>
    <ListComponent items={{ data: listOperations() }} itemComponent={OperationRow} noStatusProcessor />
  </RouterAdapterComponent>,
)
