/*
 * Checks the credit pages as a customer uses them: schedule, repayment, early repayment,
 * calculator and credit request. Before each test a customer signs in at a sandbox that answers in
 * place of the bank, while the store and the forms are the real ones. Changes to the bank's
 * settings or products come before draw, which loads the data and opens the page; after that the
 * helpers click and type. Outcomes are read from the screen, the store or the document that would
 * be sent, and faults added to the sandbox stand for refusals, failures and made-up answers.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { book } from '@sandbox/history/ledger'
import { changeProduct } from '@sandbox/products/productChanges'
import { customerAt } from '@test/atSandbox'
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { givenAddress } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { addAmounts } from '@/core/money'
import { omniSync } from '@/core/omni/omniSync'
import { getState } from '@/core/store/store'
import { getIn } from '@/core/utils/paths'
import { isDayOff } from '@/forms/dates/calendar/calendarGrid'
import { formActions } from '@/forms/state/formSlice'
import { contractDataActions } from '@/history/requests/contractDataSlice'
import { addDays, fieldDay, todayDay } from '@/i18n/dates/days'
import { loadAllTexts } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { refuseContract } from './agreement/loanAgreement'
import { CreditCalcPage } from './calculator/CreditCalcPage'
import { calculateCredit, requestCreditProposal } from './calculator/calculation'
import { creditCalcForm } from './calculator/creditCalcSlice'
import { CreditEarlyRepaymentPage, CreditEarlyRepaymentRoute } from './earlyRepayment/CreditEarlyRepaymentPage'
import { fullDesign, partialDesign } from './earlyRepayment/designs'
import { earlyRepaymentForm } from './earlyRepayment/earlyRepaymentSlice'
import { CreditEarlyRepaymentFullPage, CreditEarlyRepaymentPartlyPage } from './earlyRepayment/KindOfRepaymentPages'
import { CreditsMobilePage } from './phone/CreditsMobilePage'
import {
  CreditRepaymentInOperation,
  CreditRepaymentInWindow,
  CreditRepaymentRoute,
} from './repayment/CreditRepaymentPage'
import { creditRepaymentForm } from './repayment/creditRepayment'
import { creditRequestActions, creditRequestForm } from './requests/creditRequestSlices'
import { OpenNewCreditRequestPage } from './requests/OpenNewCreditRequestPage'
import { CreditSchedulePage } from './schedule/CreditSchedulePage'
import { scheduleActions } from './schedule/scheduleSlice'

/**
 * Set again before each test, so the helpers below read it when they are called and must not keep
 * a copy.
 */
let sandbox: Sandbox

// The tests find buttons and fields by their Russian texts, so the dictionary has to be loaded
// first.
beforeAll(loadAllTexts)
beforeEach(async () => {
  // Replaced by a function that does nothing, so a page that scrolls can't fail where the test DOM
  // has no scrollIntoView.
  Element.prototype.scrollIntoView = () => {}
  sandbox = await signInAtSandbox()
})
// Undoes the spies on the popups and the API client; one that is left would answer in the next
// test too.
afterEach(() => void vi.restoreAllMocks())

async function draw(page: ReactNode, address = '/main') {
  // The page is rendered with its configuration, customer and credits already loaded. Settings
  // must therefore be changed before draw, or the page works with the old ones.
  await fetchData([dataIds.CONFIGS, dataIds.USER, dataIds.CREDITS])
  renderRouted(page)
  // The move is wrapped in act so that the updates it causes are applied before the test goes on.
  await act(async () => navigation.move(givenAddress(address)))
}

/**
 * Changes the bank's settings in place. The section has to exist already: with an unknown name the
 * settings land in a temporary object and have no effect.
 */
const configure = (section: string, settings: object) => Object.assign(sandbox.bank.configs[section] ?? {}, settings)
/**
 * Waits for the button to appear, so it can be used while the page is still loading.
 */
const press = async (name: string | RegExp) => fireEvent.click(await screen.findByRole('button', { name }))
const type = async (name: RegExp, value: string) =>
  fireEvent.change(await screen.findByRole('textbox', { name }), { target: { value } })
/**
 * The option is looked up after the click, since the list has to be open first.
 */
async function choose(field: RegExp, name: RegExp) {
  fireEvent.click(await screen.findByRole('combobox', { name: field }))
  fireEvent.click(await screen.findByRole('option', { name }))
}
/**
 * Answers popups at once, so nothing waits for a click. The spy is returned for tests that read
 * the messages.
 */
const alerts = () => vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)

/** Presses the button. Gives what would have been sent to the bank. */
async function sentDocument() {
  // The client itself answers with a refusal, so the document doesn't reach the sandbox and
  // changes nothing there.
  const put = vi.spyOn(apiClient, 'put').mockResolvedValue({ result: false })
  alerts()
  await press('Продолжить')
  await waitFor(() => expect(put).toHaveBeenCalledOnce())
  // The round trip through JSON leaves out undefined fields, so the comparison sees what would go
  // over the wire.
  return JSON.parse(JSON.stringify(put.mock.calls[0]?.[1]?.data))
}

describe('the schedule', () => {
  const open = (id: string, currencyIsoCode = 'RUR') =>
    draw(<CreditSchedulePage product={{ id, entityType: 'CREDIT', currencyIsoCode }} />)
  // A fault can also be a good answer: status 200 with a body of the test's choice, here for the
  // schedule of credit x.
  const answer = (reply: object) =>
    sandbox.faults.add({ path: 'v1/credits/x/schedule', status: 200, body: JSON.stringify(reply) })
  // The numbers run down: index 0 gives payment 25 and index 24 payment 1, and the amount equals
  // the number. So the order on the screen shows whether the list was sorted.
  const paymentsDataList = Array.from({ length: 25 }, (_, index) => ({ paymentNumber: 25 - index, amount: 25 - index }))

  test('shows no data of another credit, and has one page if there is no page size', async () => {
    // Puts the schedule of another credit into the store first. Nothing of it may remain
    // afterwards, and the answer for x brings no storedDataId of its own.
    await scheduleActions.fetchCreditsSchedule('credit-5120')
    answer({ pays: { plan: { paymentsDataList } } })
    await open('x')
    await screen.findByText('Плановые платежи')
    expect(getState().credits.schedule.data.storedDataId).toBeUndefined()
    // All 25 payments have to be on one page to reach 26 row headers.
    expect(screen.getAllByRole('rowheader')).toHaveLength(26)
  })

  test("a common list is sorted, and in the credit's currency", async () => {
    answer({ pays: { common: { paymentsDataList }, plan: { paymentsDataList } } })
    await open('x', 'USD')
    // The amount 1,00 belongs to the last entry of the answer, so finding it first proves the
    // ascending order. The dollar sign comes from the product, since the answer names no currency.
    expect((await screen.findAllByText(/\$/))[0]?.textContent).toBe('1,00 $')
    expect(screen.queryByRole('table')).toBeNull()
  })

  test("a refusal is shown with the bank's message", async () => {
    await open('unknown')
    await screen.findByText('Кредит не найден')
  })
})

test('a hidden credit has its page on the phone', async () => {
  // The credit is hidden in the bank before draw, so the page loads it as a hidden one.
  changeProduct(sandbox.bank, customerAt(sandbox).customer, 'credits', 'credit-3318', { isHidden: true })
  await draw(<CreditsMobilePage />, '/creditsMobile?item=credit-3318')
  await press('Прочее')
  await screen.findByText('Показать кредит')
})

describe('a payment', () => {
  const creditId = 'credit-3318'

  test('has no form without its credit', async () => {
    await draw(<CreditRepaymentRoute />, '/creditRepayment?item=unknown')
    await screen.findByText('Продукт не найден')
    expect(document.querySelector('form')).toBeNull()
  })

  test("a sum that can't be changed is replaced by today's", async () => {
    configure('creditRepayment', { amountAutoFill: true, canEditAmount: false })
    // The draft holds a sum of 1.00, which must give way, and a source, which must stay.
    creditRepaymentForm.of(creditId).fill({ amount: '1.00', source: 'card-4417' })
    await draw(<CreditRepaymentRoute />, `/creditRepayment?item=${creditId}`)
    const credit = selectData(dataIds.CREDITS)(getState()).find(({ id }) => id === creditId)
    // followPayAmount is read from the loaded credit, so this part of the expected sum follows the
    // sandbox; the other two parts are fixed.
    const amount = addAmounts(credit?.followPayAmount, '6046.10', '26.50')
    expect(await sentDocument()).toEqual({ from: 'card-4417', amount, toNumber: '40817810000000013318' })
  })

  test('a sum above the balance is told at its field', async () => {
    await draw(<CreditRepaymentRoute />, `/creditRepayment?item=${creditId}`)
    await choose(/Перевод с/, /4417/)
    await type(/Сумма/, '52310.01')
    // The customer leaves the field, and the message is expected after that.
    fireEvent.blur(screen.getByRole('textbox', { name: /Сумма/ }))
    await screen.findByText('Недостаточно средств для перевода')
  })

  test('a locked sum of nothing is told as paid', async () => {
    configure('creditRepayment', { amountAutoFill: true, canEditAmount: false, accountRest: true })
    await draw(<CreditRepaymentRoute />, '/creditRepayment?item=credit-5120')
    await screen.findByText(/уже присутствует необходимая сумма/)
  })

  test('a repeated payment keeps its sum if there is a default card', async () => {
    configure('creditRepayment', { amountAutoFill: true, canEditAmount: false })
    configure('tarvikbankConfig', { sourceDefault: true })
    const customer = customerAt(sandbox).customer
    changeProduct(sandbox.bank, customer, 'cards', 'card-4417', { cardType: { cardTypeId: 'DEBET' } })
    await draw(
      <CreditRepaymentInOperation entityType="OPERATION" data={{ creditId, fromId: 'account-6605', amount: 77.5 }} />,
    )
    // Two sources compete here: account-6605 of the repeated payment and the default card. The
    // card wins, but the sum of the payment stays, written as 77.50.
    expect(await sentDocument()).toMatchObject({ from: 'card-4417', amount: '77.50' })
  })

  test("the account that receives the money can't stay chosen as the source", async () => {
    // With the default source turned off, the place of the dropped account stays empty and can be
    // checked as undefined.
    configure('tarvikbankConfig', { sourceDefault: false })
    const data = { creditId: 'credit-5120', fromId: 'account-6605', amount: 14_380 }
    await draw(<CreditRepaymentInOperation entityType="OPERATION" data={data} />)
    // Waits until the form is on the screen before its values are read.
    await screen.findByRole('combobox', { name: /Перевод с/ })
    expect(creditRepaymentForm.of('credit-5120').values()).toMatchObject({ source: undefined, amount: '14380.00' })
  })

  test('is not offered where only the repayment account could pay', async () => {
    await draw(<CreditRepaymentRoute />, '/creditRepayment?item=credit-8450')
    await screen.findByText(/Банк сам спишет платеж со счета «Счет в долларах •• 8402»/)
    expect(screen.queryByRole('combobox')).toBeNull()
    expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Продолжить' }).disabled).toBe(true)
  })

  test('that repeats an earlier one leaves the customer’s own draft alone', async () => {
    const own = { amount: '1.00', source: 'card-4417' }
    creditRepaymentForm.of('credit-5120').fill(own)
    const data = { creditId: 'credit-5120', fromId: 'card-4417', amount: 14_380 }
    await draw(<CreditRepaymentInOperation entityType="OPERATION" data={data} />)
    await vi.waitFor(() => expect(creditRepaymentForm.of('credit-5120').values().amount).toBe('14380.00'))
    // Unmounting the repeated payment must bring the draft back: the sum goes from 14380.00 to
    // 1.00 again.
    cleanup()
    expect(creditRepaymentForm.of('credit-5120').values()).toMatchObject(own)
  })

  test('that repeats an earlier one stays filled after a refusal, and is empty when nobody knows its outcome', async () => {
    configure('tarvikbankConfig', { sourceDefault: false })
    modalActions.setPage('creditRepayment', { formData: { fromId: 'card-4417', amount: 14_380 } })
    await draw(<CreditRepaymentInWindow product={{ id: 'credit-5120', entityType: 'CREDIT' }} />)
    // Looks the field up at each call, since the page may have replaced it in between.
    const sum = () => screen.getByRole<HTMLInputElement>('textbox', { name: /Сумма/ }).value
    const path = 'v1/credits/credit-5120/repaid'
    const read = alerts()
    // The refusal is given once, so the second press meets the next fault instead.
    sandbox.faults.add({ path, status: 200, body: '{"result":false,"messages":["Лимит"]}', times: 1 })
    await press('Продолжить')
    await waitFor(() => expect(read).toHaveBeenCalledOnce())
    // The dot stands for whatever character separates the thousands.
    expect(sum()).toMatch(/^14.380/)

    // An empty answer tells neither success nor refusal. The form must then be empty, so the same
    // payment isn't ready to be sent a second time.
    sandbox.faults.add({ path, status: 200, body: '', afterwards: true })
    await press('Продолжить')
    await waitFor(() => expect(read).toHaveBeenCalledTimes(2))
    await waitFor(() => expect(sum()).toBe(''))
    expect(getState().modal).toMatchObject({ page: 'creditRepayment', pageParams: {} })
    // toMatchObject lets extra properties pass, so the absence of formData needs a check of its
    // own. If it stayed, the window could fill the form with the old payment again.
    expect(getState().modal.pageParams).not.toHaveProperty('formData')
  })

  test('is not possible while the repayment account holds the whole debt', async () => {
    configure('creditRepayment', { amountMaxLimit: true })
    await draw(<CreditRepaymentRoute />, '/creditRepayment?item=credit-5120')
    await screen.findByText(/уже присутствует необходимая сумма/)
    expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Продолжить' }).disabled).toBe(true)
  })
})

describe('an early repayment', () => {
  const amountField = /Сумма досрочного погашения/
  // A function, so that it reads the store at the moment of the check.
  const fee = () => getState().credits.earlyRepayment.commission

  test('amount, source and fee are cleared for another credit', async () => {
    await draw(<CreditEarlyRepaymentPartlyPage />)
    await choose(/^Кредит/, /Потребительский/)
    await choose(/Перевод с/, /6605/)
    await type(amountField, '10000')
    // The fee comes by itself after the typing, and the wait for it is longer than the usual
    // second of waitFor.
    await waitFor(() => expect(fee()?.minAmount).toBe('10.00'), { timeout: 3000 })
    // The customer has left the amount field before the credit changes. The field is then emptied,
    // and must not show an error for that.
    fireEvent.blur(screen.getByRole('textbox', { name: amountField }))
    await choose(/^Кредит/, /обучение/)
    expect(screen.getByRole('textbox', { name: amountField }).getAttribute('aria-invalid')).not.toBe('true')
    // The source isn't left empty: account-8402 takes the place of account-6605.
    expect(partialDesign.form.values()).toMatchObject({
      amount: undefined,
      source: 'account-8402',
    })
    expect(fee()).toBeNull()
  })

  test('in part keeps its amount while the customer looks at a full one', async () => {
    await draw(<CreditEarlyRepaymentRoute />, '/creditEarlyRepayment?item=credit-5120')
    const amount = () => earlyRepaymentForm.of('credit-5120').values().amount
    await type(amountField, '10000')
    fireEvent.click(screen.getByRole('radio', { name: /Полное/ }))
    // The full sum takes the place of the typed one in the same form record, so the 10000 has to
    // be remembered and put back on the return to a partial repayment.
    expect(amount()).toBe('186420.75')
    fireEvent.click(screen.getByRole('radio', { name: /Частичное/ }))
    expect(amount()).toBe('10000')
  })

  test('a day is not sent after its switch was turned off', async () => {
    await draw(<CreditEarlyRepaymentPartlyPage />)
    await choose(/^Кредит/, /Автокредит/)
    await choose(/Перевод с/, /6605/)
    await type(amountField, '10000')
    fireEvent.click(screen.getByRole('radio', { name: /уменьшить срок/ }))
    fireEvent.click(screen.getByRole('switch'))
    // The date is put into the form directly instead of through the field. The next line fails if
    // the date field isn't shown, which proves that the switch is on.
    act(() => partialDesign.form.fill({ repaymentDate: fieldDay(todayDay()) }))
    screen.getByRole('textbox', { name: /Дата погашения/ })
    fireEvent.click(screen.getByRole('switch'))
    // The fee is sent only if its answer has already come.
    const { commission, ...sent } = await sentDocument()
    // toEqual refuses extra keys, so a repaymentDate left behind by the switch would fail here.
    expect(sent).toEqual({
      repaymentType: 'PARTLY',
      amount: '10000',
      from: 'account-6605',
      reduceType: 'REDUCETIME',
      provideScheduleType: 'GET_IN_BANK',
    })
  })

  test.each([
    ['of one credit', true, CreditEarlyRepaymentRoute],
    ['of one credit', false, CreditEarlyRepaymentRoute],
    ['of one kind', true, CreditEarlyRepaymentFullPage],
    ['of one kind', false, CreditEarlyRepaymentFullPage],
  ])('a full one can be sent from the page %s, filled in: %s', async (_, amountAutoFill, Content) => {
    configure('creditEarlyRepayment', { amountAutoFill, earlyRepaymentType: ['FULL'] })
    // Adds 900000.00 to the source account, so that its balance covers the repayment.
    book(sandbox.bank, customerAt(sandbox).customer, { toId: 'account-6605', toSum: '900000.00' })
    const values = { selectedCreditId: 'credit-7301', source: 'account-6605', repaymentDate: fieldDay(todayDay()) }
    // The page of one credit and the page of one kind keep their values in separate forms, so both
    // are filled whichever page is drawn.
    for (const form of [fullDesign.form, earlyRepaymentForm.of('credit-7301')]) form.fill(values)
    await draw(<Content />, '/creditEarlyRepayment?item=credit-7301')
    if (!amountAutoFill) await type(amountField, '899000.00')
    // The pattern checks the shape of the day, not its value: ten digits and hyphens, as in
    // 2030-01-31.
    expect(await sentDocument()).toMatchObject({
      repaymentType: 'FULL',
      amount: amountAutoFill ? '900000.00' : '899000.00',
      repaymentDate: expect.stringMatching(/^[\d-]{10}$/),
    })
  })

  test('on a day that is typed too late is moved to the last working day that is possible', async () => {
    await draw(<CreditEarlyRepaymentPartlyPage />)
    await choose(/^Кредит/, /Автокредит/)
    fireEvent.click(screen.getByRole('switch'))
    alerts()
    await type(/Дата погашения/, '31.12.2090')
    fireEvent.blur(screen.getByRole('textbox', { name: /Дата погашения/ }))
    const credit = selectData(dataIds.CREDITS)(getState()).find(({ id }) => id === 'credit-7301')
    const calendar = selectData(dataIds.WORK_CALENDAR)(getState())
    const windowEnd = addDays(credit?.issueDate ?? todayDay(), 30)
    // Goes back from the 30th day after the issue to the first day that isn't off, looking at 14
    // days in all. If the end of the window and the day before it are off, back = 2 gives the
    // answer.
    const last = Array.from({ length: 14 }, (_, back) => addDays(windowEnd, -back)).find(
      day => !isDayOff(day, calendar),
    )
    expect(partialDesign.form.values().repaymentDate).toBe(last && fieldDay(last))
  })

  test('is not available while the dates of the credit are out of date', async () => {
    // followPayDateStart is yesterday here, and that is what makes the dates count as out of date.
    await draw(
      <CreditEarlyRepaymentPage
        product={{ id: 'c', entityType: 'CREDIT', followPayDateStart: addDays(todayDay(), -1) }}
      />,
    )
    screen.getByText(/Информация по досрочному погашению обновляется/)
  })
})

describe('the calculator', () => {
  test('clears its results when the date changes, and ignores an answer to earlier inputs', async () => {
    await draw(<CreditCalcPage />)
    await press('Рассчитать')
    await screen.findByText('Результаты поиска')
    // The results go at once: the cleanup that clears them runs within this act, before the next
    // line looks.
    act(() => creditCalcForm.change('date', '2030-01-01 00:00:00'))
    expect(screen.queryByText('Результаты поиска')).toBeNull()

    // Not awaited, so the request is still on its way when the term changes. That change calls
    // forgetCalculation, so the late answer is dropped and the list stays empty.
    const late = calculateCredit(creditCalcForm.values())
    act(() => creditCalcForm.change('term', 12))
    await late
    expect(getState().credits.creditCalc.diagramList).toEqual([])
  })

  test('reports a failed calculation and a failed request for a proposal', async () => {
    // calculateCredit needs the programs; without them it would stop at its message for an empty
    // choice before asking the bank.
    await fetchData([dataIds.CREDIT_PROGRAMS])
    const alert = alerts()
    vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(true)
    // The proposal posts to this path, the calculation to the same path with /calc behind it.
    sandbox.faults.add({ path: 'v1/credits/request', status: 500 })
    await calculateCredit({})
    await requestCreditProposal()
    // A failed request brings no messages from the bank, so both popups fall back to the same text
    // from the dictionary.
    expect(alert.mock.calls.map(([options]) => options?.text)).toEqual(
      Array(2).fill(localizeText('credits/calc/requestError')),
    )
  })

  test.each([
    ['https://partner.example/calc', 1],
    ['javascript:alert(1)', 0],
  ])('an outside one at %s', async (url, frames) => {
    // The page of the tests loads no frames, and logs that.
    vi.spyOn(console, 'error').mockImplementation(() => {})
    // useRetailService has to be off, as it would win over the frame.
    configure('creditCalcInfo', { useRetailService: false, useFrame: true, url })
    await draw(<CreditCalcPage />)
    // The https address gives one frame; the second isn't the address of a web page and must give
    // none.
    expect(document.querySelectorAll('iframe')).toHaveLength(frames)
  })
})

describe('a request', () => {
  test('starts again with another program, and shows no form until that is loaded', async () => {
    await draw(<OpenNewCreditRequestPage />, '/openNewCreditRequest?programId=401')
    await press('Далее')
    await screen.findByText('Работа и доход')
    // Makes the loading of program 402 fail until the faults are cleared, so the state between the
    // two programs can be looked at.
    sandbox.faults.add({ path: 'v1/credits/offers/402', status: 500 })
    await choose(/Кредитный продукт/, /На покупки/)
    await screen.findByRole('alert')
    expect(screen.queryByRole('button', { name: /Далее|Продолжить/ })).toBeNull()

    sandbox.faults.clear()
    await press(localizeText('common/reload'))
    await screen.findByRole('button', { name: 'Продолжить' })
    // The form now belongs to program 402, with a sum and a term that fit it.
    expect(creditRequestForm.values()).toMatchObject({ program: '402', amount: '50000.00', term: '6' })
  })

  test('asks for consent on the step of the confirming group, and does not preset the insurance', async () => {
    await draw(<OpenNewCreditRequestPage />, '/openNewCreditRequest?programId=401')
    // needApprove is awaited first. Without that, a missing checkbox could simply mean that the
    // offer isn't loaded yet.
    await waitFor(() => expect(getState().offer.needApprove).toBe(true))
    expect(screen.queryByRole('checkbox')).toBeNull()
    // Jumps to the confirming step without going through the ones before it.
    act(() => creditRequestActions.setStep(2))
    await screen.findByRole('checkbox', { name: /Принимаю общие условия/ })
    expect(screen.getByRole<HTMLInputElement>('checkbox', { name: /застраховать/ }).checked).toBe(false)
  })

  test('takes the figures of the calculator from its address, within the limits of the program', async () => {
    // The sum fits the program and stays, while the term of 900 is above its limit and becomes 84.
    const figures = 'amount=300000&term=900&paymentType=DIFFERENTIATED'
    await draw(<OpenNewCreditRequestPage />, `/openNewCreditRequest?programId=401&${figures}`)
    await screen.findByRole('button', { name: 'Далее' })
    expect(creditRequestForm.values()).toMatchObject({ amount: '300000.00', term: '84' })
  })

  test('keeps the sum that was typed for a program, until another one is chosen', async () => {
    const open = () => draw(<OpenNewCreditRequestPage />, '/openNewCreditRequest')
    await fetchData([dataIds.CONFIGS])
    await omniSync.init()
    await open()
    fireEvent.keyDown(await screen.findByRole('combobox', { name: /продукт/ }))
    await choose(/продукт/, /На покупки/)
    await type(/Сумма/, '4000')
    // Unmounts the page but doesn't reset the store, so the second opening meets what the first
    // one has kept.
    cleanup()
    await open()
    await screen.findByRole('textbox', { name: /Сумма/ })
    // Accepts the sum with or without a separator after the 4.
    expect(creditRequestForm.values().amount).toMatch(/^4.?000/)
    await choose(/продукт/, /Под залог/)
    await waitFor(() => expect(creditRequestForm.values().amount).toBe('500000.00'))
  })

  test('keeps the answers when the calculator brings new figures', async () => {
    const address = '/openNewCreditRequest?programId=401&amount='
    await fetchData([dataIds.CONFIGS])
    await omniSync.init()
    await draw(<OpenNewCreditRequestPage />, `${address}300000`)
    await press('Далее')
    fireEvent.keyDown(await screen.findByRole('textbox', { name: /дохода/ }))
    await type(/дохода/, '90000')
    // The page stays mounted and just its address changes. The new sum must reach the form without
    // emptying the answers already given.
    await act(async () => navigation.move(givenAddress(`${address}400000`)))
    const values = creditRequestForm.values()
    expect([values.amount, getIn(values, 'income.salary')]).toEqual(['400000.00', '90000'])
  })

  test("keeps the questionnaire's files from step to step", async () => {
    await draw(<OpenNewCreditRequestPage />, '/openNewCreditRequest?programId=401')
    await screen.findByRole('button', { name: 'Далее' })
    // Puts a file into the form by an action, without an upload. It must still be there after the
    // change of step.
    act(() =>
      formActions.change({
        form: creditRequestForm.name,
        field: 'income.statement',
        value: [{ fileId: '1', name: 'a.pdf' }],
      }),
    )
    await press('Далее')
    await screen.findByText('Работа и доход')
    expect(getIn(creditRequestForm.values(), 'income.statement')).toHaveLength(1)
  })

  test('its agreement is cleared only after the bank has accepted the refusal', async () => {
    const alert = alerts()
    vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(true)
    // The store holds contract 704401, while the first refusal names an unknown one. The bank
    // turns that down, so the stored contract must stay; the second refusal names the right id and
    // empties it.
    contractDataActions.setContractData({ id: '704401' })
    await refuseContract('unknown')
    // The text is a list, since the bank's messages are shown as they came.
    expect(alert.mock.lastCall?.[0]?.text).toEqual(['Заявка не найдена'])
    expect(getState().credits.contractData.data.id).toBe('704401')
    await refuseContract('704401')
    expect(getState().credits.contractData.data).toEqual({})
  })
})
