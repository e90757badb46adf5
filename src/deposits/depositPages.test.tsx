/*
 * Runs the deposit pages against a sandbox that answers in place of the server: the calculator,
 * the comparison, the opening, the closing and the deposit's window. The tests act through visible
 * roles and texts, then check the store, the form's values, the address or the page. Each test
 * signs in at a new sandbox, and faults added to it make a request fail or lose its answer.
 * Configs are changed before the page is rendered.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import { beforeAll, beforeEach, describe, expect, test } from 'vitest'
import { depositsSection } from '@/app/routes/products'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { setRoutes } from '@/navigation/menuSlice'
import { routeRegistry } from '@/navigation/routeRegistry'
import { routerHistory } from '@/platform/routerHistory'
import { openProductWindow } from '@/products/openProductWindow'
import { DepositCalcPage } from './calc/DepositCalcPage'
import { depositCalcForm, fillCalculator } from './calc/depositCalcSlice'
import { DepositCloseRoute } from './close/DepositClosePage'
import { depositCloseForm } from './close/depositCloseSlice'
import { DepositCompareModal } from './compare/DepositCompareModal'
import { DepositRequestPage } from './open/DepositRequestPage'
import { depositRequestActions, depositRequestForm } from './open/depositRequestSlice'
import { openingSelector } from './open/opening'
import { DepositModal } from './window/DepositModal'

let sandbox: Sandbox

// The section must be registered before beforeEach computes the routes from the registry.
routeRegistry.register([depositsSection])

// The queries below look for real Russian texts, so the dictionary has to be loaded first.
beforeAll(loadAllTexts)
beforeEach(async () => {
  // DOM emulations such as jsdom do not implement scrollIntoView, so a call to it would throw.
  Element.prototype.scrollIntoView = () => {}
  sandbox = await signInAtSandbox()
  // Loaded before the routes are computed from the state, and before configure spreads the present
  // configs.
  await fetchData([dataIds.CONFIGS])
  setRoutes(routeRegistry.getRoutes(getState()), [])
})

/**
 * Merges at the top level only: depositCalcInfo: {} replaces the whole loaded depositCalcInfo, not
 * just some of its settings.
 */
const configure = (more: Configs) =>
  updateData(dataIds.CONFIGS, { ...selectData(dataIds.CONFIGS)(getState()), ...more })
const go = (address: string) => act(() => routerHistory.push(address))
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
const type = async (label: RegExp, value: string) =>
  fireEvent.change(await screen.findByRole('textbox', { name: label }), { target: { value } })
/**
 * Opens the list first, since its options are looked up only after the click on the field.
 */
async function choose(field: RegExp, entry: RegExp) {
  fireEvent.click(await screen.findByRole('combobox', { name: field }))
  fireEvent.click(await screen.findByRole('option', { name: entry }))
}

describe('the calculator', () => {
  // Three ways to give the term, one for each view style. They differ in the days entered, 181 or
  // 190 or six months, yet must lead to the same request address at the end.
  test.each([
    ['input', () => type(/Срок вклада/, '181')],
    ['slider', () => fireEvent.change(screen.getByRole('slider'), { target: { value: '190' } })],
    ['droplist', () => choose(/Срок вклада/, /6 месяцев/)],
  ] as const)('with the term by %s finds, compares and leads on', async (depositPeriodViewStyle, giveTerm) => {
    configure({ depositCalcInfo: { depositPeriodViewStyle } })
    renderRouted(<DepositCalcPage />)
    await choose(/Валюта вклада/, /RUR/)
    await giveTerm()
    await type(/Сумма вклада/, '100000')
    await press('Подобрать')
    for (const link of await screen.findAllByRole('button', { name: 'Добавить к сравнению' })) fireEvent.click(link)
    // Finds sums in the seven thousands, such as "7 123"; \s also matches a non-breaking space.
    // The parent's text is compared, so that whatever stands beside the whole units counts too.
    const incomes = async (page: Pick<typeof screen, 'findAllByText'>) =>
      (await page.findAllByText(/^7\s\d{3}$/)).map(sum => sum.parentElement?.textContent)
    const found = await incomes(screen)
    await press('Сравнить вклады')
    // The calculator is still in the document, so the search is limited to the container of the
    // comparison.
    const comparison = within(renderRouted(<DepositCompareModal />).container)
    expect(await incomes(comparison)).toEqual(found)

    // The fallback to the body only satisfies the type. If there were no such button, the click
    // would do nothing and the wait for the address would fail.
    fireEvent.click(screen.getAllByRole('button', { name: 'Заполнить заявку' })[0] ?? document.body)
    await waitFor(() => expect(routerHistory.location.search).toBe('?amount=100000.00&groupId=30&term=181&typeId=304'))
  })

  test('keeps its values as long as they are offered, and hides the results after a change', async () => {
    // isShow makes the page begin with its results open, here with no matching offer.
    fillCalculator({ selectedCurrency: 'RUR', selectedPeriod: '367', amountValue: '5', isShow: true })
    const first = renderRouted(<DepositCalcPage />)
    await screen.findByText('Нет подходящих предложений')
    await type(/Срок вклада/, '200')
    await press('Подобрать')
    await screen.findByText(/Значение указано не\s?верно/)
    expect(screen.queryByText('Результаты поиска')).toBeNull()

    first.unmount()
    // With a currency that the calculator does not offer, the other stored values have to go as
    // well, hence the empty object.
    fillCalculator({ selectedCurrency: 'CNY' })
    renderRouted(<DepositCalcPage />)
    await waitFor(() => expect(depositCalcForm.values()).toEqual({}))
  })
})

describe('the opening', () => {
  // The body as the store would send it now; undefined while the choices do not make up a request.
  const body = () => openingSelector(getState())?.body
  const consent = () => screen.findByRole<HTMLInputElement>('checkbox', { name: /Условия договора/ })
  // Uses queryByRole, which gives null for an absent field, because some tests expect the picker
  // to be missing.
  const offerPicker = () => screen.queryByRole('combobox', { name: /Условие вклада/ })
  async function open(query: string) {
    await go(`/depositRequest${query}`)
    renderRouted(<DepositRequestPage />)
  }

  test('a link to another offer clears the choices for the former one, and fills the calculator', async () => {
    // Choices for offer 306, including products, a rate and a given consent. None of them may
    // survive the link to offer 301.
    depositRequestActions.setData({
      depositMainGroup: 'Надёжный',
      depositGroupId: '32',
      depositTypeId: '306',
      fromProductId: 'account-6605',
      endTransferToProductId: 'account-2290',
      percentRate: '16',
      tarvikOffer: true,
    })
    await open('?groupId=30&typeId=301&amount=20000&term=367')
    expect((await consent()).checked).toBe(false)
    const offer = { depositMainGroup: 'Копилка', depositGroupId: '30', depositTypeId: '301' }
    // toEqual fails on defined keys that are not listed, so this also proves that both products
    // are gone. The amount 20000 from the link becomes '20000.00'.
    expect(body()).toEqual({ ...offer, amount: '20000.00', term: '367', tarvikOffer: false })
    expect(offerPicker()).toBeNull()
  })

  test('a request whose answer is lost has failed: the choices stay, and the same button tries again', async () => {
    configure({ depositCalcInfo: {} })
    const offer = { depositGroupId: '31', depositTypeId: '302', accrualType: 'DEPOSIT', tarvikOffer: true }
    depositRequestActions.setData({ ...offer, fromProductId: 'account-6605', amount: '30000' })
    await open('')
    // The terms must have arrived before the button is pressed, since it stays busy until then.
    await waitFor(() => expect(getState().offer.isFetched).toBe(true))
    const given = body()
    // Replaces the answer with a 504 once. With afterwards the deposit may already exist on the
    // server, so the page sees a failure whose real outcome is unknown.
    sandbox.faults.add({ path: 'v1/deposits', afterwards: true, status: 504, body: '', times: 1 })
    await press('Далее')
    await waitFor(() => expect(getState().popup.iconType).toBe('error'))
    expect(body()).toEqual(given)
    // The fault is used up, so the second press gets through to the confirmation step.
    await press('Далее')
    await waitFor(() => expect(getState().confirmation.response?.confirm?.confirmType).toBe('validate'))
  })

  test('a link doesn’t fill the form again once its deposit may be open', async () => {
    configure({ depositCalcInfo: {} })
    await open('?groupId=31&typeId=302&amount=30000')
    await waitFor(() => expect(getState().offer.isFetched).toBe(true))
    act(() =>
      depositRequestActions.setData({ fromProductId: 'account-6605', accrualType: 'DEPOSIT', tarvikOffer: true }),
    )
    await press('Далее')
    const step = () => getState().confirmation.response?.confirm
    await waitFor(() => expect(step()?.confirmType).toBe('validate'))
    // This time the answer to the confirmation code is lost, after the request itself has been
    // accepted.
    sandbox.faults.add({ path: 'v1/confirm/validate', afterwards: true, status: 504, body: '', times: 1 })
    const code = { confirmToken: step()?.confirmToken, value: '1234' }
    act(() => void confirmSteps.confirmSms(code, getState().confirmation.params))
    // The query must disappear: if it stayed, the link would fill in the same offer again and
    // invite a second deposit. The empty depositTypeId then shows that the form was reset.
    await waitFor(() => expect(routerHistory.location.search).toBe(''))
    expect(depositRequestForm.values().depositTypeId ?? null).toBeNull()
  })

  test('an offer that the calculator excludes is cleared; if none or several are left, the customer is told', async () => {
    await open('?groupId=30&typeId=304&amount=20000&term=181')
    fireEvent.click(await consent())
    // Offer 304 fits the 181 days of the link but not 367, so the search drops it.
    await type(/Срок вклада/, '367')
    await press('Далее')
    await waitFor(() => expect(offerPicker()).not.toBeNull())
    // The consent was given for the excluded offer, so it goes together with depositTypeId, and
    // without an offer there is no body to send.
    expect(depositRequestForm.values()).toMatchObject({ depositTypeId: null, tarvikOffer: false })
    expect(body()).toBeUndefined()
    // Several offers are left for 367 days; picking the one with 15,2 gives 303 and completes the
    // body again.
    await choose(/Условие вклада/, /15,2/)
    await waitFor(() => expect(body()).toMatchObject({ depositTypeId: '303', term: '367' }))
  })

  test('the product for the end of the term is sent only if its field is shown, and another main group clears the group', async () => {
    configure({ depositCalcInfo: {} })
    // The calculator holds other values on purpose: the amount sent below is the 500 of the link,
    // not this 1.
    fillCalculator({ selectedPeriod: '91', amountValue: '1' })
    await open('?groupId=30&typeId=305&amount=500')
    const prolong = await screen.findByRole('switch')
    expect(screen.getByRole('textbox', { name: /Сумма/ }).closest('.ryx-input-amount')?.textContent).toContain('$')
    fireEvent.click(prolong)
    // Turning the switch shows the field for the end of the term, and its product enters the body.
    await waitFor(() => expect(body()).toMatchObject({ endTransferToProductId: 'account-8402', amount: '500' }))
    fireEvent.click(prolong)
    // After the second click the field is hidden, so neither endTransferToProductId nor a key that
    // ends in "term" may be left.
    expect(Object.keys(body() ?? {}).filter(name => /term$|endTransfer/.test(name))).toEqual([])

    await choose(/Тип вклада/, /Надёжный/)
    await screen.findByRole('option', { name: /24 месяца/ })
    expect(depositRequestForm.values()).toMatchObject({ depositGroupId: null, depositTypeId: null })
  })

  test('with the term list the days of a range are typed in the form, and an empty deposit needs no source', async () => {
    configure({ depositCalcInfo: { calcOn_off: true, depositPeriodViewStyle: 'droplist' } })
    await open('?groupId=33&typeId=307&amount=30000')
    // One day more than the maximum of 180 that the error below names.
    await type(/Срок вклада/, '181')
    await consent()
    expect(openingSelector(getState())?.choices.accrualType.map(({ id }) => id)).toEqual(['CARD'])
    expect(depositCalcForm.values().selectedPeriod).toBe('term-range')
    expect(getState().form.DepositRequestPage).toMatchObject({
      syncErrors: { term: ['deposits/open/maxPeriodValidation', '180'] },
    })

    // Only the address changes while the page stays mounted. The new offer takes an amount of 0,
    // so no source is asked for and the body is complete without one.
    await go('/depositRequest?groupId=36&typeId=311&amount=0')
    await waitFor(() => expect(body()).toMatchObject({ depositTypeId: '311', amount: '0', term: 91 }))
    expect(screen.queryByRole('combobox', { name: /Источник/ })).toBeNull()
  })

  test('nothing is sent until the request for the terms has been answered or has failed', async () => {
    await open('?groupId=31&typeId=302&amount=30000')
    await consent()
    // Has no times, so it goes on failing requests until clear is called below.
    sandbox.faults.add({ path: 'v1/deposits/offer', status: 500 })
    await screen.findByRole('button', { name: 'Далее', busy: false })

    sandbox.faults.clear()
    act(() =>
      depositRequestActions.setData({ depositMainGroup: 'Индивидуальный', depositGroupId: '34', depositTypeId: '309' }),
    )
    // Looked up at once, without waiting: the button has to be busy as soon as another offer is
    // set, before the answer arrives.
    screen.getByRole('button', { name: 'Далее', busy: true })
    await screen.findByRole('checkbox', { name: /выплаченные вперед/ })
    screen.getByRole('button', { name: 'Далее', busy: false })
  })

  test('the text of one offer is never shown for another, even if the check fails', async () => {
    await open('?groupId=34&typeId=309')
    fireEvent.click(await screen.findByRole('checkbox', { name: /выплаченные вперед/ }))
    // The check for the next offer will fail, so there is no new text that could replace the old
    // one.
    sandbox.faults.add({ path: 'v1/deposits/offer', status: 500 })
    await choose(/Тип вклада/, /Стартовый/)
    await waitFor(() => expect(body()).toMatchObject({ depositTypeId: '311' }))
    expect(screen.queryByText(/выплаченные вперед/)).toBeNull()
    // The consent was ticked for offer 309 and must not count for 311.
    expect(depositRequestForm.values().offerSwitcher).toBe(false)
  })
})

test('the closing repeats a failed check, and clears a product that is not offered', async () => {
  // The name includes the prefix that the route adds, so this fills the very form that the page
  // will use.
  const form = depositCloseForm.of('depositClosedeposit-2741')
  // The card is not among the targets for this deposit, so the page has to clear it, while the way
  // of closing remains valid.
  form.fill({ toProductId: 'card-4417', closeType: 'closeDepositServiceEarly' })
  sandbox.faults.add({ path: 'v1/deposits/deposit-2741/close/offer', status: 500, times: 1 })
  await go('/closeDeposit?item=deposit-2741')
  renderRouted(<DepositCloseRoute />)
  // The first check has failed; this button asks again, and by then the single fault is used up.
  await press('Обновить')
  await screen.findByRole('checkbox', { name: /при досрочном закрытии/ })
  // The tip appears only while the request has a closeType, so it shows that clearing the product
  // left that choice alone.
  screen.getByText(/Вклад закроется сегодня/)
  expect(form.values().toProductId).toBeNull()
})

test('the window of a blocked deposit offers no changes, even after a failure', async () => {
  await fetchData([dataIds.DEPOSITS])
  // Makes the first request for the details fail, so the menu is checked after a retry.
  sandbox.faults.add({ path: 'v1/deposits/deposit-5104', status: 500, times: 1 })
  openProductWindow('DEPOSIT', 'deposit-5104')
  renderRouted(<DepositModal />)
  await press('Обновить')
  const menu = await screen.findByRole('navigation', { name: 'Операции со вкладом' })
  // Proves that the menu has been filled. Without this, an empty menu would pass the next check
  // too.
  expect(menu.textContent).toContain('История операций')
  expect(menu.textContent).not.toMatch(/Переименовать|Скрыть|Закрыть|Пополнить|Перевести|обслуживания/)
})
