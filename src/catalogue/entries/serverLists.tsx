/*
 * Shows ListComponent in the states that a list from a server can be in: paged, growing, folded,
 * empty, failed and on its way. No server is asked: each example hands over an items object with
 * data, a status or an error, and where an answer has to come later a timer stands for it. The
 * rows come from one array of 1000 names.
 */
import { useState } from 'react'
import { HttpError } from '@/core/api/httpError'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { operationTiles } from '@/icons/tiles/operationTiles'
import { Button } from '@/ui/button/Button'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { ListRow } from '@/ui/list/ListRow'
import { MoneySum } from '@/ui/money/MoneySum'
import type { SkeletonKind } from '@/ui/status/DataSkeleton'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * The index starts at 0, so the names run from 1 to 1000 and none repeats.
 */
const names = Array.from({ length: 1000 }, (_, index) => `Операция ${index + 1}`)

/**
 * The sum follows from the index alone: index 0 gives -50 and index 2 gives -150.
 */
const Row = ({ item, index }: ItemProps<string>) => (
  <ListRow
    picture={operationTiles.tarvikbank}
    title={item}
    text="Зарплатная"
    sum={<MoneySum amount={-50 * (index + 1)} currencyIso="RUB" withCoins />}
  />
)

/**
 * Hands over the whole array with a page size of 3 and leaves the cutting to ListComponent. The
 * position is held here, so it moves only when onChange stores a new value.
 */
function Paged() {
  const [value, onChange] = useState(0)
  return (
    <ListComponent
      items={{ data: names }}
      itemComponent={Row}
      textResource={{ header: 'Список операций' }}
      pages={{ value, pageSize: 3, onChange }}
    />
  )
}

/**
 * Starts as failed, and a reload passes through FETCHING to FETCHED one second later. The two rows
 * of data are there all the time, so only the status changes what is seen.
 */
function Reloading() {
  const [status, setStatus] = useState<FetchStatus>(fetchStatuses.FETCH_ERROR)
  const reload = () => {
    setStatus(fetchStatuses.FETCHING)
    setTimeout(() => setStatus(fetchStatuses.FETCHED), 1000)
  }
  return (
    <ListComponent
      items={{ data: names.slice(0, 2), status }}
      itemComponent={Row}
      textResource={{ header: 'Карты' }}
      onReload={reload}
    />
  )
}

/** Loads a hundred more rows whenever the end of the list is near. */
function Endless() {
  // The number of rows handed over so far. It is set from the reported offset, not added to: an
  // offset of 100 gives 200 rows, and a second call with the same offset changes nothing more.
  // Past 1000 the slice stops growing, because the names end there.
  const [count, setCount] = useState(100)
  return (
    <div style={{ height: 400, overflow: 'auto' }}>
      <ListComponent
        items={{ data: names.slice(0, count) }}
        itemComponent={Row}
        noStatusProcessor
        pages={{ onChange: offset => setTimeout(() => setCount(offset + 100), 500) }}
      />
    </div>
  )
}

const kinds: readonly SkeletonKind[] = ['operations', 'card', 'deposit']

/**
 * With hideOnEmpty the list leaves nothing to look at, so the last example puts a disabled button
 * below it to mark the place.
 */
const ServerLists = () => (
  <Examples>
    <Example name="pages">
      <Paged />
    </Example>
    <Example name="endless">
      <Endless />
    </Example>
    <Example name="folding">
      <ListComponent
        items={{ data: names.slice(0, 2) }}
        itemComponent={Row}
        textResource={{ header: 'Вклады' }}
        link={{ text: 'Открыть', href: '/depositRequest' }}
        folding
      />
    </Example>
    <Example name="custom: stays folded until the sign-out">
      <ListComponent
        items={{ data: names.slice(0, 2) }}
        itemComponent={Row}
        textResource={{ header: 'Счета', timeStamp: Date.UTC(2026, 11, 26, 11, 5) }}
        custom
      />
    </Example>
    <Example name="empty">
      <ListComponent items={{ data: [] }} itemComponent={Row} textResource={{ header: 'Кредиты' }} />
    </Example>
    <Example name="failed, with onReload">
      <Reloading />
    </Example>
    <Example name="failed after a long wait">
      <ListComponent
        items={{ status: fetchStatuses.FETCH_ERROR, error: new HttpError('', { type: 'timeout' }) }}
        itemComponent={Row}
        textResource={{ header: 'Кредиты' }}
      />
    </Example>
    {kinds.map(kind => (
      <Example key={kind} name={`on its way: ${kind} (a drawing on wide pages)`}>
        <ListComponent
          items={{ status: fetchStatuses.FETCHING }}
          itemComponent={Row}
          textResource={{ header: 'Последние операции' }}
          processorType={kind}
        />
      </Example>
    ))}
    <Example name="hideOnEmpty">
      <ListComponent items={{ data: [] }} itemComponent={Row} textResource={{ header: 'Не видно' }} hideOnEmpty />
      <Button disabled>Ничего выше</Button>
    </Example>
  </Examples>
)

export const serverListsEntry: CatalogueEntry = { title: 'ListComponent', Component: ServerLists }
