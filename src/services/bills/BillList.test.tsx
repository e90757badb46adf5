/*
 * Draws BillList with three bills and checks which of them appear for a page size, a text and an
 * offset.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { BillList } from './BillList'

const bills = ['Газ', 'Свет', 'Вода (хол.)']

// With pages of two, offset 2 leaves the third bill. One matching word is enough, case doesn't
// matter, and ".*" is plain text rather than a pattern.
test.each([
  [2, '', 2, ['Вода (хол.)']],
  [2, ' газ  (ХОЛ ', 0, ['Газ', 'Вода (хол.)']],
  [2, '.*', 0, []],
  // So few bills have no search field, so its text is ignored.
  [3, 'газ', 0, bills],
])('pages of %i, filtered by "%s", from %i', async (pageSize, searchText, pageOffset, shown) => {
  await signInAtSandbox()
  const row = (bill: string) => (
    <li key={bill} data-testid="bill">
      {bill}
    </li>
  )
  const list = { bills, row, pageSize, place: { searchText, pageOffset }, onSearch() {}, onPage() {} }
  renderPage(<BillList {...list} searchedIn={bill => [bill]} />)
  expect(screen.queryAllByTestId('bill').map(({ textContent }) => textContent)).toEqual(shown)
})
