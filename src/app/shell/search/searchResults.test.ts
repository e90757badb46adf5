/*
 * Checks `findResults` in two ways: with small made-up sources, where the order and the number of
 * results are exact, and with the real route table, where real queries must lead to the expected
 * names. The helper `find` supplies the made-up sources, and a test replaces just those it is
 * about.
 */
import { beforeAll, expect, test } from 'vitest'
import { entityTypes } from '@/core/data/entityTypes'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import type { BankService } from '@/navigation/bankServices'
import { routeRegistry } from '@/navigation/routeRegistry'
import type { MenuRoute } from '@/navigation/types'
import { routeTable } from '../../routes/table'
import { findResults, type SearchSources } from './searchResults'

// Results are compared by their translated names, so the texts have to be there before the first
// test.
beforeAll(loadAllTexts)

const routes: readonly MenuRoute[] = [
  { path: 'b', link: '/b', search: 'common/main' },
  { path: 'a', link: '/a', search: 'common/exit' },
  { path: 'c', link: '/c' },
]
/**
 * The key words end in a letter that runs backwards, from Z for provider 0 to B for provider 24
 * (90 - 24 = 66). Sorting by key words therefore reverses the list, and 25 providers exceed the
 * limit of 20.
 */
const services = Array.from({ length: 25 }, (_, number) => ({
  id: `${number}`,
  name: `Поставщик ${number}`,
  keyWords: `связь ${String.fromCharCode(90 - number)}`,
}))
/**
 * The first has a name that earns an icon of its own, the second brings a picture, and the third
 * lacks `clientView`, so it must not be found although its key words match.
 */
const bankServices: readonly BankService[] = [
  { id: '1', name: 'Отчёты на E-mail и SMS', keyWords: 'Связь с банком', clientView: true },
  { id: '2', name: 'Справка', keyWords: 'связь', clientView: true, image: { mimeType: 'image/png', image: 'AAAA' } },
  { id: '3', name: 'Архив', keyWords: 'связь' },
]

const find = (text: string, sources: Partial<SearchSources> = {}) =>
  findResults(text, { routes, services, bankServices, accounts: [], ...sources }, localizeText)

test('without a text all pages that have a search name are offered, by name', () => {
  expect(find('').map(({ name }) => name)).toEqual(['Выйти', 'Главная'])
})

test('a page is found by its title', () => {
  const headerConfig = {
    middleComponent: { baseComponent: 'mobilePageHeader', props: { title: 'user/userInfo' } },
  } as const
  // The query becomes the stems "личн" and "данн". The page's name contains only the first, so the
  // name alone wouldn't be enough.
  const page: MenuRoute = { path: 'user', link: '/user', search: 'pages/search/user', headerConfig }
  expect(find('личные данные', { routes: [page] }).map(({ name }) => name)).toEqual(['Личная информация'])
})

test.each([
  ['отделения', 'Офисы и банкоматы'],
  ['кредиты', 'Кредиты'],
  ['взять кредит', 'Оформить заявление на кредит'],
  ['карту привязать', 'Привязать карту другого банка'],
  ['шаблон', 'Шаблоны и избранные услуги'],
  ['выход', 'Выйти'],
  ['qr', 'Оплатить по QR-коду'],
  ['реквизиты карты', 'Реквизиты: Зарплатный •• 6605'],
  ['погасить кредит', 'Кредиты'],
  ['досрочное погашение', 'Кредиты'],
  ['2-НДФЛ', 'Заказать справку'],
  ['СМС-информирование', 'SMS/PUSH-уведомления'],
])('"%s" finds "%s"', (text, name) => {
  routeRegistry.register(routeTable)
  const account = { id: '5', entityType: entityTypes.ACCOUNT, name: 'Зарплатный', number: '40817810000000006605' }
  const found = find(text, { routes: routeRegistry.getAllRoutes(getState()), accounts: [account] })
  // `\s` also matches a no-break space, so the expected names can be written with plain ones.
  // Other results may accompany the expected one.
  expect(found.map(one => one.name.replace(/\s/g, ' '))).toContain(name)
})

test('an address is found once, however many menus name it', () => {
  // The copy has another search name, so only the shared link can mark the two as one.
  const twice = [...routes, { path: 'b', link: '/b', search: 'common/payments' }] as const
  expect(find('', { routes: twice }).map(({ id }) => id)).toEqual(['/a', '/b'])
})

test('pages come first, then twenty providers by their key words, then the bank’s own services', () => {
  const found = find('СВЯЗЬ')
  // Twenty of the 25 providers and two of the three bank services. Neither page matches.
  expect(found).toHaveLength(22)
  expect(found[0]?.name).toBe('Поставщик 24')
  expect(found.slice(20).map(({ id, image }) => [id, image])).toEqual([
    ['bankService 1', undefined],
    ['bankService 2', 'data:image/png;base64,AAAA'],
  ])
  expect(find('отчёт').map(({ id }) => id)).toEqual(['bankService 1'])
})

test('a found page opens as it does from the menus', () => {
  let ran = 0
  const [found] = find('глав', {
    routes: [{ path: 'b', link: '/b', search: 'common/main', onClick: () => (ran += 1) }],
  })
  found?.open()
  expect(ran).toBe(1)
})

test.each(['войти', 'соединение', 'восстановление пароля'])('"%s" finds no page of somebody signed out', text => {
  routeRegistry.register(routeTable)
  expect(find(text, { routes: routeRegistry.getAllRoutes(getState()), services: [], bankServices: [] })).toEqual([])
})
