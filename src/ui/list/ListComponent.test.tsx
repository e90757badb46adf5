/*
 * Renders `ListComponent` inside the real store and router and checks what the customer would see.
 * The groups follow the ways through the component: the fetch state decides between message,
 * skeleton and rows; then rows are cut into pages, or drawn as one list that asks for more at its
 * end; folding is tested last. The helpers build numbered entries and read the visible ones back
 * from the page, while a spy in the row component counts draws.
 */
import { fireEvent, render, screen, within } from '@testing-library/react'
import { type ComponentProps, useState } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, describe, expect, it, vi } from 'vitest'
import { HttpError } from '@/core/api/httpError'
import { userActions } from '@/core/session/appSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { appStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
import { type ItemProps, ListComponent } from './ListComponent'

/**
 * Records each draw of a row, which shows whether a rerender reached rows whose item is the same.
 */
const drawn = vi.fn()
function Row({ item }: ItemProps<string> & { readonly searchText?: string }) {
  drawn(item)
  return <li>{item}</li>
}

const inApp = (content: React.ReactNode) => (
  <Provider store={appStore}>
    <RouterAdapterComponent>{content}</RouterAdapterComponent>
  </Provider>
)
type Properties = Omit<ComponentProps<typeof ListComponent<string, { searchText?: string }>>, 'itemComponent'>
const block = (properties: Properties) => inApp(<ListComponent itemComponent={Row} {...properties} />)
const numbers = (count: number, from = 1) => Array.from({ length: count }, (_, index) => `№${index + from}`)
/**
 * Keeps only texts that begin with the entries' sign, so other list items in the block don't count
 * as rows.
 */
const shownRows = () =>
  [...document.querySelectorAll('section li')].map(row => row.textContent).filter(text => /^№/.test(text))

/**
 * Owns the page as a real caller does, starting at offset 20, the third page of ten. The page
 * therefore survives a rerender with a new search unless the list itself resets it.
 */
function Searched({ searchText }: { readonly searchText: string }) {
  const [value, onChange] = useState(20)
  return (
    <ListComponent
      items={{ data: numbers(250) }}
      itemComponent={Row}
      itemProps={{ searchText }}
      filter={item => item.includes(searchText)}
      pages={{ value, pageSize: 10, onChange }}
    />
  )
}

/** Tells every watched element that it is in sight. */
class EagerObserver {
  constructor(private readonly tell: (entries: object[]) => void) {}
  observe(target: Element) {
    // Answers in a microtask, after `observe` has returned, so a test has to yield once before it
    // looks at the calls.
    queueMicrotask(() => this.tell([{ target, isIntersecting: true, boundingClientRect: { height: 100 } }]))
  }
  disconnect() {}
}

// The expectations below are the displayed Russian texts, so the dictionary has to be loaded
// first.
beforeAll(loadAllTexts)

describe('the state of the data', () => {
  it.each([
    [{ status: fetchStatuses.FETCHED, data: [] }, 'Элементы списка отсутствуют'],
    [{ status: fetchStatuses.FETCH_ERROR, data: [] }, 'Ошибка при получении данных'],
    [{ status: fetchStatuses.FETCH_ERROR, error: new HttpError('', { type: 'timeout' }) }, 'Превышено время ожидания'],
    [{ data: { a: '№1', b: '№2' } }, '№1№2'],
    // Data that was fetched once stays during a refresh, and after a refresh that fails.
    [{ status: fetchStatuses.FETCHING, data: ['№1'], lastModified: 1 }, '№1'],
    [{ status: fetchStatuses.FETCH_ERROR, data: ['№1'], lastModified: 1 }, '№1'],
  ])('%o shows "%s"', (items, text) => {
    const { container } = render(block({ items }))
    expect(container.textContent).toContain(text)
  })

  // Without `lastModified` the entries don't count as fetched data, so they stay hidden; the same
  // state with it shows them in the table above.
  it('is a skeleton without text while loading', () => {
    const { container } = render(block({ items: { status: fetchStatuses.FETCHING, data: ['№1'] } }))
    expect(container.textContent).toBe('')
    expect(container.querySelector('.skeleton-content')).not.toBeNull()
  })

  // `noStatusProcessor` takes the endless list only when there are entries. With none, the status
  // view is still used, and the button to fetch again comes from there.
  it('can be fetched again after a failure', () => {
    const onReload = vi.fn()
    render(block({ items: { status: fetchStatuses.FETCH_ERROR }, onReload, noStatusProcessor: true }))
    fireEvent.click(screen.getByText('Обновить'))
    expect(onReload).toHaveBeenCalledOnce()
  })

  // The component returns before it draws the header, so the title is gone too.
  it('hides an empty block that asks for it', () => {
    const { container } = render(block({ items: { data: [] }, hideOnEmpty: true, textResource: { header: 'Карты' } }))
    expect(container.textContent).toBe('')
  })
})

describe('pages', () => {
  // `value` is the offset of the page's first entry, not a page number: 240 begins at №241, and
  // only 10 of the 20 places are filled.
  it('shows the owner’s page', () => {
    render(block({ items: { data: numbers(250) }, pages: { value: 240, pageSize: 20 } }))
    expect(shownRows()).toEqual(numbers(10, 241))
  })

  // The search for №2 finds №2, №20 to №29 and №200 to №250. The first ten end at №28, so the
  // second page begins at №29. The search without results comes in between to check that the old
  // offset isn't restored by the next one.
  it('begins at the first page with each search, also after one that found nothing', () => {
    const { rerender } = render(inApp(<Searched searchText="" />))
    expect(shownRows()[0]).toBe('№21')
    rerender(inApp(<Searched searchText="№2" />))
    expect(shownRows()[0]).toBe('№2')
    fireEvent.click(screen.getByText('2'))
    expect(shownRows()[0]).toBe('№29')
    rerender(inApp(<Searched searchText="none" />))
    rerender(inApp(<Searched searchText="№" />))
    expect(shownRows()[0]).toBe('№1')
  })
})

// A count that is a multiple of 100 may have more behind it; 150 means the last page came short,
// and 10100 is beyond the cap of 10000. The filter hides one row, yet the offset stays 100,
// because it counts fetched entries and not visible ones.
describe('the endless list', () => {
  it.each([
    [100, 100],
    [300, 300],
    [150, undefined],
    [10_100, undefined],
  ])('of %i fetched entries asks for more at %s, whatever the filter hides', async (count, offset) => {
    vi.stubGlobal('IntersectionObserver', EagerObserver)
    const onChange = vi.fn()
    const filter = (item: string) => item !== '№7'
    render(block({ items: { data: numbers(count) }, noStatusProcessor: true, pages: { onChange }, filter }))
    // Lets the observer's queued answer run before the calls are compared.
    await Promise.resolve()
    expect(onChange.mock.calls).toEqual(offset === undefined ? [] : [[offset]])
  })

  // `with` copies the array and replaces only the fourth entry, and `itemProps` is a new object
  // with equal content. Neither new object may cause other rows to be drawn again.
  it('draws only the rows near the screen, and a row again only when its item has changed', () => {
    const data = numbers(1000)
    const { rerender } = render(block({ items: { data }, itemProps: { searchText: '' } }))
    expect(shownRows().length).toBeLessThan(100)
    drawn.mockClear()
    rerender(block({ items: { data: data.with(3, '№ new') }, itemProps: { searchText: '' } }))
    expect(drawn.mock.calls).toEqual([['№ new']])
  })
})

describe('folding', () => {
  const header = localize('accounts/listHeader')
  // A folded block keeps its entries in the page under a `hidden` ancestor; if they were removed,
  // `getByText` would throw.
  const isOpen = () => screen.getByText('№1').closest('[hidden]') === null

  it('starts as the block says', () => {
    render(block({ items: { data: ['№1'] }, textResource: { header }, folding: true, folded: true }))
    expect(isOpen()).toBe(false)
    fireEvent.click(screen.getByText('Посмотреть'))
    expect(isOpen()).toBe(true)
    expect(screen.getByText('Скрыть')).toBeTruthy()
  })

  // Unmounting the first block discards its component state, so the second can start folded only
  // if the folding is kept outside the component. Both use the same header, under which it is
  // found.
  it('is kept by the header until the sign-out with `custom`', () => {
    const kept = block({ items: { data: ['№1'] }, textResource: { header }, custom: true })
    const first = render(kept)
    fireEvent.click(within(first.container).getByRole('button'))
    expect(isOpen()).toBe(false)
    first.unmount()
    const second = render(kept)
    expect(isOpen()).toBe(false)
    fireEvent.click(within(second.container).getByRole('button'))
    expect(isOpen()).toBe(true)
    userActions.userSignOut()
  })
})
