/*
 * Checks the search and grouping of picker rows on small lists, without drawing anything. Items
 * pass through `indexItems` once, then `findEntries` ranks or filters them, and `groupByLetters`
 * turns that result into named groups.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { type EntryIndex, findEntries, groupByLetters, indexItems, type PickerItem } from './entries'

const named = (...names: readonly string[]): readonly PickerItem[] => names.map(name => ({ id: name, name }))
const byName = { title: 'name' } as const
const titles = (index: EntryIndex<PickerItem>, text: string) => findEntries(index, text).found.map(({ title }) => title)

beforeAll(loadAllTexts)

test('one matching word is enough; more words, and words in the title, come first', () => {
  const items = [
    { id: 1, name: 'Для поездок', number: '40817 810 0 0000 1234', rest: '1 000,00 ₽' },
    { id: 2, name: 'Visa для семьи', number: '40817 810 0 0000 5678', rest: '12 34' },
    { id: 3, name: 'Visa Gold', number: '40817 810 0 0000 0001', rest: '' },
  ]
  const index = indexItems(items, { title: 'name', description: 'number', info: 'rest' })
  // Both words are in the title of Visa Gold, so it ranks 20000; the other Visa has one and ranks
  // 10000.
  expect(titles(index, ' GOLD visa ')).toEqual(['Visa Gold', 'Visa для семьи'])
  // Spaces count in titles only.
  expect(titles(index, '1234')).toEqual(['Для поездок', 'Visa для семьи'])
  // The title keeps its space, so the joined word isn't part of it.
  expect(titles(index, 'длясемьи')).toEqual([])
  expect(titles(index, ' ')).toHaveLength(3)
})

test('the texts of a row come from a field, a function or the dictionary', () => {
  const items = [{ id: 1, name: 'Рубль', textLocResKey: ['common/#', 17] }]
  const [entry] = findEntries(indexItems(items, { title: 'name', description: ({ id }) => id }), '').found
  expect(entry).toMatchObject({ title: 'Рубль', description: '1', info: '' })
  // The array is split into a key and its arguments, so 17 must appear in the translated text.
  const [translated] = findEntries(indexItems(items, { titleLocResKey: 'textLocResKey' }), '').found
  expect(translated?.title).toMatch(/17/)
})

test('banks are grouped by their first letters, after a group of those used last', () => {
  const items = [
    ...named('«Гамма»', 'Бета', 'Альфа'),
    { id: 4, name: 'авто', _customCategory: 'Последние переводы', _customSort: 1 },
    { id: 5, name: 'Банк 131', _customCategory: 'Последние переводы', _customSort: 7 },
  ]
  const index = indexItems(items, byName, true)
  const groups = (text: string) =>
    groupByLetters(findEntries(index, text)).map(
      ({ name, rows }) => `${name}: ${rows.map(row => row.title).join(', ')}`,
    )
  // The special group is sorted by `_customSort` downwards, 7 before 1, and its rows appear again
  // under their letters. Quotes are skipped when the letter is chosen.
  expect(groups('')).toEqual([
    'Последние переводы: Банк 131, авто',
    'А: авто, Альфа',
    'Б: Банк 131, Бета',
    'Г: «Гамма»',
  ])
  // Some rows weren't found, so the special group is left out.
  expect(groups('ет ав')).toEqual(['А: авто', 'Б: Бета'])
})
