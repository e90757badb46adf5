import type { ReactNode } from 'react'
import { folded, searchWordsOf } from '@/core/utils/search/search'
import { SearchBar } from '@/forms/fields/SearchBar'
import { Text } from '@/i18n/localize'
import { PagedRows } from '@/ui/list/PagedRows'
import { InfoText } from '@/ui/loader/InfoText'
import './bills.css'

/** The place in a list. It is kept when the page closes, so that the customer comes back to it. */
export interface ListPlace {
  readonly searchText: string
  readonly pageOffset: number
}

interface BillListProps<Bill> {
  readonly bills: readonly Bill[]
  /** The texts that the filter searches. Missing ones are skipped. */
  readonly searchedIn: (bill: Bill) => readonly unknown[]
  /** Returns an `<li>` with its key. */
  readonly row: (bill: Bill, searchWords: readonly string[]) => ReactNode
  readonly pageSize: number
  readonly place: ListPlace
  readonly onSearch: (text: string) => void
  readonly onPage: (offset: number) => void
}

/** Bills page by page. If there is more than one page, they can be filtered: a bill has to contain one of the words. */
export function BillList<Bill>({ bills, searchedIn, row, pageSize, place, onSearch, onPage }: BillListProps<Bill>) {
  const hasFilter = bills.length > pageSize
  // Without its field the customer couldn't clear the text, so it is ignored.
  const words = hasFilter ? searchWordsOf(place.searchText) : []
  const matches = (bill: Bill) => {
    const text = folded(searchedIn(bill).join(''))
    return words.some(word => text.includes(word))
  }
  return (
    <div className="ryx-bills">
      {hasFilter && <SearchBar value={place.searchText} onChange={text => onSearch(text)} />}
      <PagedRows
        rows={words.length > 0 ? bills.filter(matches) : bills}
        draw={shown => <ul className="ryx-rows--lined">{shown.map(bill => row(bill, words))}</ul>}
        empty={
          <InfoText>
            <Text k="invoices/list/notFound" />
          </InfoText>
        }
        pageSize={pageSize}
        value={place.pageOffset}
        onChange={onPage}
      />
    </div>
  )
}
