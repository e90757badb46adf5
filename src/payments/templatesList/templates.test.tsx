/*
 * Renders the templates page at real routes with sandbox data, and checks the order, paging,
 * search, links and the hiding of favourites. A last table of cases checks which logo addresses
 * are accepted. The page tests wait for one known template before they read the rows, since the
 * data arrives asynchronously.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { cleanup, fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { RoutedPage } from '@/navigation/RoutedPage'
import { serviceLogoAddress } from '../providers/ServiceLogo'
import { TemplatesPage } from './TemplatesPage'

// The texts come first, then the session, then the configs, which hold the page size that the
// paging test relies on.
beforeEach(async () => {
  await loadAllTexts()
  await signInAtSandbox()
  await fetchData([dataIds.CONFIGS])
})

const open = (address: string) =>
  renderPage(<RoutedPage pages={[{ path: '/templates/:operationsType', element: <TemplatesPage /> }]} />, address)
const rows = () => screen.getAllByRole('listitem')
const names = () => rows().map(row => row.textContent)
/**
 * Finds the first row containing the name and returns its link, or undefined if the row has none.
 */
const target = (name: string) =>
  rows()
    .find(row => row.textContent?.includes(name))
    ?.querySelector('a')
    ?.getAttribute('href')

test('favourite services and all templates, the newest first, ten a page', async () => {
  open('/templates/services')
  await screen.findByText('Маме')
  expect(names().slice(0, 5)).toEqual(['Мобильная связь ', 'Квартплата ', 'Маме', 'В копилку', 'Садовое товарищество'])
  expect(screen.queryByText('Доллары на счет')).toBeNull()
  // The template that was absent from the first page has to appear on the second.
  fireEvent.click(screen.getByRole('button', { name: '2' }))
  expect(screen.getByText('Доллары на счет')).toBeTruthy()

  // Typed while the second page is open, so this also shows that a search returns to the first
  // page. The words match in another case and order than in the name.
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'КОПИЛКУ в' } })
  expect(names()).toEqual(['В копилку'])
  expect(target('В копилку')).toBe('#/paymentMyself?templateId=700002')
})

test('what can’t be paid says so; bills stay out of the transfers', async () => {
  open('/templates/services')
  await screen.findByText('Маме')
  expect(names()).toContain('Кружок робототехники (оплата недоступна)')
  // A template that can't be paid keeps its row but has no link.
  expect(target('робототехники')).toBeUndefined()
  expect(target('Телефон Миши')).toBe('#/service/4102?templateId=700004')
  // Removes the first page, whose rows would otherwise still be found by the queries below.
  cleanup()

  open('/templates/payments')
  await screen.findByText('Маме')
  expect(screen.queryByText('Телефон Миши')).toBeNull()
  expect(screen.queryByText('Квартплата')).toBeNull()
})

test('services that may not be kept are not listed', async () => {
  // Copies the loaded value and changes one flag, so the other settings stay as the sandbox gave
  // them.
  updateData(dataIds.USER_SERVICES, {
    ...selectData(dataIds.USER_SERVICES)(getState()),
    paymentFavoritesService: false,
  })
  open('/templates/services')
  await screen.findByText('Маме')
  expect(screen.queryByText('Квартплата')).toBeNull()
})

test.each([
  ['/img/logo.png', 'api/img/logo.png'],
  ['http://elsewhere.example/logo.png', undefined],
  ['//elsewhere.example/logo.png', undefined],
  ['https://elsewhere.example/logo.png', undefined],
  [undefined, undefined],
])('the logo %s is read from %s', (imgUrl, address) => {
  // Compares only the end, as the start depends on the base address: for 'api/img/logo.png' the
  // last 16 characters. When undefined is expected, the slice starts at 0 and keeps the whole
  // string, so any returned address fails the test.
  expect(serviceLogoAddress(imgUrl)?.slice(-(address?.length ?? 0))).toBe(address)
})
