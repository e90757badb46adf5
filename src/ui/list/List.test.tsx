/*
 * Renders `List` with small inputs and reads back the texts and classes of its `<li>` elements.
 * The first table covers which items are chosen and in what order; the later tests rerender the
 * same list to check when it filters, reports its count or recovers a row.
 */
import { render } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { expect, it, vi } from 'vitest'
import { List, type ListEntry } from './List'

const numbers = Array.from({ length: 100 }, (_, number) => number)
/**
 * Prints the places side by side: at offset 98 the first row is 98/0/98/98, since `index` restarts
 * at the offset and the others don't.
 */
const Entry = ({ item, index, realIndex, originalIndex, className }: ListEntry<number>) => (
  <li className={className}>{[item, index, realIndex, originalIndex].join('/')}</li>
)
const Named = ({ item, className }: ListEntry<{ id: string }>) => <li className={className}>{item.id}</li>
/**
 * `toISOString` throws on an invalid date, so a NaN day makes the row fail while it is drawn.
 */
const Year = ({ item }: ListEntry<{ day: number }>) => <li>{new Date(item.day).toISOString().slice(0, 4)}</li>
const show = (properties: Partial<ComponentProps<typeof List<number, object>>>) =>
  [...render(<List items={numbers} {...properties} />).container.querySelectorAll('li')].map(entry => entry.textContent)

// The offset counts items that passed the filter: 0 to 7 and 10 to 17 pass, so skipping ten begins
// at 12. Excluded keys are dropped before the limit is applied, so leaving out 0 still gives two
// rows. Fixed children stay when the limit is 0, but not when no item passes.
it.each([
  [{ filter: /^[0-7]+$/, offset: 10, limit: '3' }, ['12', '13', '14']],
  [{ filter: (number: number) => number > 97 }, ['98', '99']],
  [{ prepare: (number: number) => number * 2, filter: /^19[68]/ }, ['196', '198']],
  [{ limit: 2, excludeKeys: '0' }, ['1', '2']],
  [
    { limit: 0, children: ['A', '%ITEMS%', 'B'].map(text => (text.length > 1 ? text : <li key={text}>{text}</li>)) },
    ['A', 'B'],
  ],
  [{ limit: 1, children: <li>A</li> }, ['A', '0']],
  [{ items: [], children: <li>A</li> }, []],
  [{ offset: 98, item: Entry }, ['98/0/98/98', '99/1/99/99']],
])('with %j shows %j', (properties, texts) => {
  expect(show(properties)).toEqual(texts)
})

it('marks the current entry, found by its key', () => {
  const items = [{ id: 'a' }, { id: 'b' }]
  const itemProps = { className: 'row', itemClassActive: 'row--active' }
  const { container } = render(
    <List items={items} item={Named} itemProps={itemProps} keyProperty="id" currentItem="b" excludeKeys={[]} />,
  )
  expect([...container.querySelectorAll('li')].map(entry => entry.className)).toEqual(['row', 'row row--active'])
})

// Of 0 to 99, 19 numbers contain a 1 and 19 contain a 2, so the second filter causes no call. The
// limit of 1 doesn't affect the count.
it('tells how many items pass, and again only when that changes', () => {
  const onChange = vi.fn()
  const { rerender } = render(<List items={numbers} filter={/1/} limit={1} onChange={onChange} />)
  rerender(<List items={numbers} filter={/2/} limit={1} onChange={onChange} />)
  rerender(<List items={numbers} filter={/none/} emptyMessage="Ничего" onChange={onChange} />)
  expect(onChange.mock.calls).toEqual([[19], [0]])
})

// The filter runs once per item. A new array with the same hash and length adds no calls; a third
// item changes the length, which filters again despite the hash: 2 + 3 = 5.
it('keeps its list while the caller says that the content is the same', () => {
  const filter = vi.fn(() => true)
  const { rerender } = render(<List items={[1, 2]} itemsHash="same" filter={filter} />)
  rerender(<List items={[1, 2]} itemsHash="same" filter={filter} />)
  expect(filter).toHaveBeenCalledTimes(2)
  rerender(<List items={[1, 2, 3]} itemsHash="same" filter={filter} />)
  expect(filter).toHaveBeenCalledTimes(5)
})

// Both lists use the index as key, so the valid record lands on the key of the failed one and has
// to replace it. The console is silenced because React logs errors thrown while drawing.
it('leaves out only the row of a record that can’t be drawn, until another comes in its place', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { container, rerender } = render(<List items={[{ day: Number.NaN }, { day: 0 }]} item={Year} />)
  expect(container.textContent).toBe('1970')
  rerender(<List items={[{ day: 1e12 }, { day: 0 }]} item={Year} />)
  expect(container.textContent).toBe('20011970')
})
