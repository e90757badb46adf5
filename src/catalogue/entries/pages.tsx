/*
 * Demonstrates list filtering and paging, separately and together. In the combined example, the
 * typed text becomes the filter, the list reports how many entries match, and the pager uses that
 * count to choose the offset handed back to the list. Limit and page size must stay equal, or the
 * pager would skip or repeat entries.
 */
import { useState } from 'react'
import { filterRegExps } from '@/core/utils/search/search'
import { SearchBar } from '@/forms/fields/SearchBar'
import { List, type ListEntry } from '@/ui/list/List'
import { SelectPage } from '@/ui/list/SelectPage'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * The numbers 0 to 299, in order.
 */
const numbers = Array.from({ length: 300 }, (_, number) => number)

/**
 * realIndex starts at zero, hence the added one: index 0 with item 0 reads "1. Число 0".
 */
const Numbered = ({ item, realIndex, className }: ListEntry<number>) => (
  <li className={className}>
    {realIndex + 1}. Число {item}
  </li>
)

function Searched() {
  const [text, setText] = useState('')
  const [offset, setOffset] = useState(0)
  const [count, setCount] = useState(0)
  // A new search returns to the start. Otherwise an offset of 200 would lie beyond a search with
  // 30 matches, and the list would look empty.
  const search = (typed: string) => {
    setText(typed)
    setOffset(0)
  }
  return (
    <>
      <SearchBar value={text} onChange={search} />
      <List
        items={numbers}
        item={Numbered}
        filter={filterRegExps(text).search}
        limit={10}
        offset={offset}
        emptyMessage="Это сообщение показывается когда ничего не найдено!"
        onChange={setCount}
      />
      <SelectPage value={offset} count={count} pageSize={10} onChange={setOffset} />
    </>
  )
}

/**
 * Each pager keeps its own position. With ten rows a page, 50 rows fill five pages, while 25 need
 * three, the last holding five.
 */
function Pages({ count }: { readonly count: number }) {
  const [value, onChange] = useState(0)
  return <SelectPage value={value} count={count} pageSize={10} onChange={onChange} />
}

/**
 * Tested as text, /[0-7]/ rejects just 8, 9, 88, 89, 98 and 99 of the first hundred numbers,
 * leaving 94. The %ITEMS% text marks where the entries go between the fixed ones.
 */
const Lists = () => (
  <Examples>
    <Example name="List: a pattern, limit, offset and fixed entries">
      <List items={numbers.slice(0, 100)} filter={/[0-7]/} limit={10} offset={10}>
        <li>статичный элемент в начале</li>
        %ITEMS%
        <li>статичный элемент в конце</li>
      </List>
    </Example>
    <Example name="List with a search and SelectPage">
      <Searched />
    </Example>
    <Example name="SelectPage: 1000, 50 and 25 rows">
      <Pages count={1000} />
      <Pages count={50} />
      <Pages count={25} />
    </Example>
  </Examples>
)

export const pagesEntry: CatalogueEntry = { title: 'List and SelectPage', Component: Lists }
