import { makeOperations } from '@stand/history/operations'
import { createRoot } from 'react-dom/client'
import { Provider } from 'react-redux'
import { MemoryRouter } from 'react-router'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { appStore, initStore } from '@/core/store/store'
import { getOperationType } from '@/documents/operationTypes'
import { getBeautyDate } from '@/history/helpers/operationDates'
import { loadAllTexts } from '@/i18n/dictionary'
import { operationTiles } from '@/icons/tiles/operationTiles'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { ListHeading, ListRow } from '@/ui/list/ListRow'
import { MoneySum } from '@/ui/money/MoneySum'
import '@/ui/tokens.css'
import '@/ui/base.css'

/** As the history has them: each knows whether it is the first of its day. */
const operations = makeOperations(new Date(), 10_000).map(({ date = '', ...operation }, index, all) => ({
  ...operation,
  day: date.slice(0, 10) === all[index - 1]?.date?.slice(0, 10) ? undefined : getBeautyDate(date),
}))

function OperationRow({ item }: ItemProps<(typeof operations)[number]>) {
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

initStore({ reducer: rootReducer, server: apiClient })
await loadAllTexts()
const page = document.getElementById('page')
if (page) {
  createRoot(page).render(
    <Provider store={appStore}>
      <MemoryRouter>
        <ListComponent items={{ data: operations }} itemComponent={OperationRow} noStatusProcessor />
      </MemoryRouter>
    </Provider>,
  )
}
