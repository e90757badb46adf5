/*
 * Renders single rows and reads their text, links and icons, then checks the filter that picks
 * rows for a list. Many cases are about the border between 0, which counts as a value, and empty
 * or absent ones, which don't.
 */
import { renderRouted } from '@test/renderPage'
import { beforeAll, expect, it } from 'vitest'
import { givenAddress } from '@/core/address'
import { loadAllTexts } from '@/i18n/dictionary'
import { InfoPad } from './InfoPad'
import { checkItems, type InfoRow } from './infoRows'

beforeAll(loadAllTexts)

const show = (item: InfoRow) => renderRouted(<InfoPad item={item} />).container

// The label and the value are joined without a space in `textContent`, hence "Комиссия0". Forcing
// a row helps only if some part of it has content: an empty value alone still gives nothing.
it.each([
  [{ name: 'Комиссия', value: 0 }, 'Комиссия0'],
  [{ name: 'Комиссия', value: '' }, ''],
  [{ value: 17 }, ''],
  [{ name: 'Комиссия', forceDisplay: true }, 'Комиссия'],
  [{ value: '', forceDisplay: true }, ''],
  [{ name: 'График', value: '%SUBHEADER%' }, 'График'],
])('the row %o reads "%s"', (item, text) => {
  expect(show(item).textContent).toBe(text)
})

// The ending of the path decides, in lower case: ".doc" in the query is ignored, and ".PDF" gets
// no kind.
it.each([
  ['https://bank.example/a.pdf?b=.doc', 'PDF', 'Открыть документ'],
  ['https://bank.example/a.docx', 'DOC', 'Открыть документ'],
  ['https://bank.example/a.PDF', '', 'Открыть на сайте'],
])('the file %s is shown as %s: %s', (href, kind, name) => {
  const link = show({
    name: 'Файл',
    value: 'Договор',
    link: { href: givenAddress(href), iconLink: true },
  }).querySelector('a')
  expect(link?.target).toBe('_blank')
  const icon = link?.querySelector('svg')
  expect([icon?.textContent, icon?.getAttribute('aria-label')]).toEqual([kind, name])
})

it('makes no link of an unsafe address', () => {
  const row = show({
    name: 'Файл',
    value: 'Договор',
    link: { href: givenAddress('javascript:alert(1)'), text: 'Открыть' },
  })
  expect(row.querySelector('a')).toBeNull()
  // The text of the link remains; the space before it is the one InfoPad puts ahead of each link.
  expect(row.textContent).toBe('ФайлДоговор Открыть')
})

it('keeps the rows whose check is set or 0', () => {
  const rows = [{ name: 'a', check: 0 }, { name: 'b', check: false }, { name: 'c' }, null, { name: 'd', check: 'x' }]
  expect(checkItems(rows).map(({ name }) => name)).toEqual(['a', 'd'])
})
