/*
 * Checks which entries the product menus offer and in what order. The table test signs in, reads
 * the data, sets the routes, opens one product's window and compares the texts of the links and
 * buttons in its navigation with an expected list. The second test gives `SheetMenu` entries of
 * its own and needs no sign-in. Both set the routes before they render, because an entry with a
 * `to` is offered only if the customer can open that page.
 */
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { screen } from '@testing-library/react'
import type { ComponentType } from 'react'
import { beforeAll, expect, test, vi } from 'vitest'
import { AccountDetailsWindow } from '@/accounts/window/AccountDetailsWindow'
import { routeTable } from '@/app/routes/table'
import { BrokerageAccountModal } from '@/brokerage/account/BrokerageAccountModal'
import { CardDetailsModal } from '@/cards/window/CardDetailsModal'
import { dataIds } from '@/core/data/dataIds'
import type { EntityType } from '@/core/data/entityTypes'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { CreditDetailsWindow } from '@/credits/window/CreditDetailsWindow'
import { DepositModal } from '@/deposits/window/DepositModal'
import { loadAllTexts } from '@/i18n/dictionary'
import { setRoutes } from '@/navigation/menuSlice'
import { routeRegistry } from '@/navigation/routeRegistry'
import { openProductWindow } from '@/products/openProductWindow'
import { SheetMenu } from '../phone/ProductSheets'

beforeAll(loadAllTexts)
// The table test takes its routes from this registry, so the table has to be registered before the
// first case runs.
routeRegistry.register(routeTable)

// A row holds the kind of product, its id, the window that shows it and the entry texts in the
// order of the menu. Products of one kind can differ widely: `account-6605` expects fifteen
// entries, `account-5034` only four.
test.each<[EntityType, string, ComponentType, menu: readonly string[]]>([
  [
    'ACCOUNT',
    'account-6605',
    AccountDetailsWindow,
    [
      'Переименовать',
      'Скрыть счет',
      'Детальная информация',
      'История операций',
      'История обслуживания',
      'Услуги Банка',
      'Выписка по счету',
      'Привязанные карты',
      'Пополнить счет',
      'Перевести со счета',
      'Платёжные реквизиты',
      'Привязка телефона',
      'Заказать справку',
      'Пополнить с карты другого банка',
      'Сделать избранным',
    ],
  ],
  [
    'ACCOUNT',
    'account-5034',
    AccountDetailsWindow,
    ['Детальная информация', 'История операций', 'Выписка по счету', 'Платёжные реквизиты'],
  ],
  [
    'CARD',
    'card-4417',
    CardDetailsModal,
    [
      'Переименовать',
      'Скрыть карту',
      'Детальная информация',
      'История операций',
      'История обслуживания',
      'Услуги Банка',
      'Выписка',
      'Пополнить карту',
      'Перевести с карты',
      'Управление картой',
      'Дополнительные карты',
      'Реквизиты',
      'Привязка телефона',
      'Заказать справку',
      'Сделать избранным',
    ],
  ],
  [
    'CARD',
    'card-3305',
    CardDetailsModal,
    [
      'Переименовать',
      'Скрыть карту',
      'Детальная информация',
      'История операций',
      'История обслуживания',
      'Выписка',
      'Управление картой',
      'Реквизиты',
      'Перейти к счету карты',
    ],
  ],
  ['CARD', 'card-2208', CardDetailsModal, ['Переименовать', 'Удалить', 'Детальная информация', 'История операций']],
  [
    'DEPOSIT',
    'deposit-1520',
    DepositModal,
    [
      'Переименовать',
      'Скрыть вклад',
      'Детальная информация',
      'Услуги Банка',
      'Платёжные реквизиты',
      'Закрыть вклад',
      'Пополнить вклад',
      'История операций',
      'История обслуживания',
      'Выписка по вкладу',
      'Привязка телефона',
      'Заказать справку',
      'Сделать избранным',
    ],
  ],
  [
    'CREDIT',
    'credit-5120',
    CreditDetailsWindow,
    [
      'Переименовать',
      'Скрыть кредит',
      'Детальная информация',
      'История операций',
      'История обслуживания',
      'Услуги Банка',
      'Платёжные реквизиты',
      'График платежей',
      'Досрочное погашение',
      'Пополнение счета',
      'Заказать справку',
      'Внести платёж',
    ],
  ],
  [
    'BROKERAGEACCOUNT',
    'broker-3021',
    BrokerageAccountModal,
    [
      'Детальная информация',
      'История операций',
      'Часть портфеля в ценных бумагах',
      'Ценные бумаги',
      'Пополнить счет',
      'Платёжные реквизиты',
    ],
  ],
])('the menu of the %s %s offers what the customer can do with it', async (entityType, id, Window, names) => {
  await signInAtSandbox()
  await fetchData([dataIds.CONFIGS, dataIds.USER, dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS, dataIds.CREDITS])
  // Both lists are worked out from the state, so this has to come after the sign-in and the data.
  setRoutes(routeRegistry.getRoutes(getState()), routeRegistry.getAllRoutes(getState()))
  openProductWindow(entityType, id)
  renderRouted(<Window />)
  const menu = await screen.findByRole('navigation')
  // A function and not a list, so that each try of `waitFor` reads the menu anew. Entries may
  // change after the first render: `useOrderEntries`, for example, asks for the inquiry types,
  // which are not among the data read above.
  const offered = () => Array.from(menu.querySelectorAll('a, button'), entry => entry.textContent)
  // `toEqual` compares order and length too, so an entry too many fails the test just as a missing
  // one does.
  await vi.waitFor(() => expect(offered()).toEqual(names))
})

test('a phone’s menu leaves out what is hidden, and pages that the customer can’t open', () => {
  // `/cards` is the one page that can be opened here, which leaves `/deposits` out.
  setRoutes([{ path: 'cards', link: '/cards' }], [])
  const entries = [
    { name: 'Закрыть', ref: 'close', hidden: true },
    { name: 'Карты', to: '/cards' },
    { name: 'Вклады', to: '/deposits' },
    { name: 'Подробнее', ref: 'details' },
  ] as const
  renderRouted(<SheetMenu entries={entries} />)
  // Two of the four entries remain. `Закрыть` is marked hidden and `Вклады` leads to a page
  // outside the routes, while `Подробнее` has no `to` and so needs no route.
  expect(screen.getAllByRole('button').map(button => button.textContent)).toEqual(['Карты', 'Подробнее'])
})
