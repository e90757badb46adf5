/*
 * Tests the steps through the real `ConfirmationDialog`: it is rendered before each test, `show`
 * puts a response into the store, and the dialog draws the step for it. Where a test presses on to
 * the next step, the method of `confirmSteps` is replaced by a spy that returns false, so the test
 * sees what would be sent. The lines under a code are checked without the dialog's help, by
 * calling `promptLines` directly. The tests share one store, hence the dialog is closed after
 * each.
 */
import { beOnPhoneWithSafe } from '@test/phoneSafe'
import { renderRouted } from '@test/renderPage'
import { shownText } from '@test/shownText'
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, describe, expect, it, test, vi } from 'vitest'
import { inspector } from '@/app/start/inspector'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { appStore, getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { HistoryItemId } from '@/documents/rows'
import { loadAllTexts } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { confirmationActions } from '../confirmationSlice'
import { ConfirmationDialog } from '../dialog/ConfirmationDialog'
import { confirmSteps } from '../flow/confirmSteps'
import { keyVaneToken } from '../keyVane/keyVaneToken'
import { type ConfirmationRequest, type ConfirmationResponse, type DocumentModel, stayOnResult } from '../records'
import { promptLines } from './promptLines'

/**
 * `confirmType` chooses the step; the token 't' is what the tests later expect to be sent back.
 */
const step = (confirmType: string) => ({ confirmType, confirmToken: 't' })
/**
 * The params are a document's unless a test overrides `type`. The async `act` gives promises that
 * the step starts a chance to settle before the checks.
 */
const show = (response: ConfirmationResponse, params: ConfirmationRequest = {}) =>
  act(async () => confirmationActions.showConfirmationDialog({ params: { type: 'doc', ...params }, response }))
const press = (text: string) => act(async () => void fireEvent.click(screen.getByText(text)))
/**
 * A minimal result page whose button calls `onClose`; the last test presses it.
 */
const Result = ({ onClose }: { readonly onClose: () => void }) => (
  <button type="button" onClick={onClose}>
    Готово
  </button>
)

// The texts have to be loaded first, since the tests find fields and buttons by their Russian
// labels.
beforeAll(loadAllTexts)
beforeEach(() => {
  renderRouted(<ConfirmationDialog resultPage={Result} />)
})
afterEach(() => act(() => confirmationActions.closeConfirmationDialog()))

/**
 * Merged into each response of the table below, so a text missing from the result was left out by
 * `promptLines` and not by the response.
 */
const words = { prompt: 'Подсказка', lockInfo: 'Блокировка', proactiveNotification: 'Внимание' }

// The lines are joined with '|', so `[^|]+` stands for exactly one line. With one attempt left at
// sign-in there are four: the prompt, the general text, the attempts and the notification. A
// scratch card without its info falls back to 'Блокировка'.
test.each<[ConfirmationResponse, ConfirmationRequest, RegExp]>([
  [
    { type: 'keyVane', keyVaneInfo: { attemptsRemaining: 1 } },
    { type: 'login' },
    /^Подсказка\|[^|]+\|После 1 неправильной попытки[^|]+\|Внимание$/,
  ],
  [
    { type: 'keyVane', keyVaneInfo: { attemptsRemaining: 3 } },
    { type: 'doc' },
    /по кодовому числу документа.\|Максимальное[^|]+: 3/,
  ],
  [
    { type: 'scratchCard', scratchCardInfo: { keysLeft: 5, aliveTime: '2027-03-01', attemptsRemaining: 2 } },
    {},
    /: 5.\|.+01.03.2027.\|После 2 /,
  ],
  [{ type: 'scratchCard' }, {}, /^Подсказка\|Блокировка\|Внимание$/],
  [{ type: 'email' }, { operationId: DocType.fpsLinkService }, /^Подсказка$/],
  [{ type: 'email' }, {}, /^$/],
])('the lines under %j in %j', (response, params, lines) => {
  expect(
    promptLines({ ...words, ...response }, params)
      .map(shownText)
      .join('|'),
  ).toMatch(lines)
})

test('the ways to sign are sorted by their types, and the chosen one is sent', async () => {
  const sent = vi.spyOn(confirmSteps, 'confirmSign').mockReturnValue(false)
  // Given as b, A, a, the ways are expected as A, a, b.
  const signs = ['b', 'A', 'a'].map(type => ({ id: `id-${type}`, type, caption: type }))
  await show({ confirm: { ...step('chooseSign'), signs } })
  const ways = screen.getAllByRole<HTMLInputElement>('radio')
  // The '!' marks the checked way: with nothing picked yet it is the first after sorting.
  expect(ways.map(way => `${way.parentElement?.textContent}${way.checked ? '!' : ''}`)).toEqual(['A!', 'a', 'b'])
  await press('b')
  await press('Далее')
  expect(sent).toHaveBeenCalledExactlyOnceWith({ confirmToken: 't', signId: 'id-b' }, expect.anything())
})

/**
 * The title equals the provider's `serviceName`, so the rows below can tell when the service is
 * named again.
 */
const payment = { operationId: DocType.service, title: 'Мобильная связь' }
const provider = { serviceName: 'Мобильная связь', receiverName: 'ПАО «Связь»' }
const entered = { fieldValues: [{ name: 'Номер телефона', valueLabel: '+7 (900) 555-42-17' }] }

// A name comes before the number, and the number's form depends on its kind: 79005550102 reads +7
// (900) 555-01-02, while 998901234567 just gets a plus. The service is named when the title
// differs from it, as with 'Изменение', and a receiver equal to the title is left out.
test.each<[ConfirmationRequest, DocumentModel, readonly string[]]>([
  [{}, { recipientName: 'Кофейня', toLegalName: 'ООО «Зерно»' }, ['Кофейня']],
  [
    {},
    { receiverName: 'Казначейство', toNumber: '03100643000000018500' },
    ['Казначейство', '03100 643 0 000000 18500'],
  ],
  [{}, { toName: 'Ольга В.', phoneNumber: '79005550102' }, ['Ольга В.', '+7 (900) 555-01-02']],
  [{}, { to: 'copper', toType: 'deposit', toNumber: '42306810000000001520' }, ['Копилка •• 1520']],
  [{}, { accountNumber: '42306810000000001520', toNumber: '220012******4417' }, ['Копилка •• 1520']],
  [{}, { toNumber: '220012******4417' }, ['2200 12** **** 4417']],
  [{}, { toName: 'Алишер К.', phoneNumber: '998901234567' }, ['Алишер К.', '+998901234567']],
  [
    {},
    { receiverName: 'Hans Weber', toNumber: 'DE89370400440532013000' },
    ['Hans Weber', 'DE89 3704 0044 0532 0130 00'],
  ],
  [payment, { ...provider, ...entered }, ['ПАО «Связь»', '+7 (900) 555-42-17']],
  [payment, { ...provider, receiverName: 'Мобильная связь', ...entered }, ['+7 (900) 555-42-17']],
  [
    { ...payment, title: 'Изменение' },
    { ...provider, ...entered },
    ['ПАО «Связь»', 'Мобильная связь', '+7 (900) 555-42-17'],
  ],
  [
    { operationId: DocType.Me2MePullDebit },
    { receiverName: 'Анна С.', toBranchName: 'Озёрный банк', phoneNumber: '9005550101' },
    ['Озёрный банк', '+7 (900) 555-01-01'],
  ],
  [{ operationId: DocType.trustedRecipient }, { number: '220012******4417' }, ['2200 12** **** 4417']],
  [
    { operationId: DocType.accountCloseType },
    { accountNumber: '40817840000000008402', toProductId: 'copper' },
    ['Перевести остаток на: Копилка •• 1520'],
  ],
])('whoever signs %j of %j reads above the code: %j', async (params, model, lines) => {
  // The customer's own deposit: rows that refer to it by id or by number read 'Копилка •• 1520',
  // its name and last four digits.
  const deposit = { id: 'copper', entityType: 'DEPOSIT', name: 'Копилка', number: '42306810000000001520' }
  updateData(dataIds.DEPOSITS, { list: [deposit] })
  await show({ confirm: step('validate'), type: 'scratchCard', model }, params)
  // No-break spaces become plain ones, so that the expected lines can be written with ordinary
  // spaces.
  const shown = [...document.querySelectorAll('.ryx-payee p')].map(line => line.textContent?.replaceAll('\u00a0', ' '))
  expect(shown).toEqual(lines)
})

test('the details repeat neither the title nor the kind, the sum and the fee of the head', async () => {
  // The first four rows repeat the head: the kind, the title, the sum and the fee. The last one is
  // expected to stay.
  const reqs = [
    { name: <Text key="history/operationType" k="history/operationType" />, info: 'Оплата услуг' },
    { header: 'Услуга', info: 'Мобильная связь' },
    { id: HistoryItemId.AMOUNT, header: 'Сумма', info: '500,00 ₽' },
    { id: HistoryItemId.COMMISSION, header: 'Комиссия', info: 'Комиссия не взимается' },
    { header: 'Счет списания', info: 'МИР' },
  ]
  const response = { confirm: step('validate'), type: 'sms', model: { amount: '500', currencyISOCode: 'RUR' } }
  const params = { type: 'doc', title: 'Мобильная связь' } as const
  const details = () => [...document.querySelectorAll('.ryx-signed li')].map(row => row.textContent)
  await act(async () => confirmationActions.showConfirmationDialog({ params, response, reqs }))
  expect(details()).toEqual(['Счет списанияМИР'])
  // The fee has left the details but must still be on the screen.
  expect(screen.getByText('Комиссия не взимается')).toBeTruthy()

  // With `noCommission` the fee is expected back among the details.
  const noFee = { ...params, noCommission: true }
  await act(async () => confirmationActions.showConfirmationDialog({ params: noFee, response, reqs }))
  expect(details()).toEqual(['КомиссияКомиссия не взимается', 'Счет списанияМИР'])
})

describe('a warning', () => {
  it('has links, but no other markup and no script', async () => {
    // The second message has an image and a script link; neither may survive, so the first
    // message's link is the single one found.
    const messages = [
      'См. <a href="https://bank.example/a">правила</a>',
      '<img src=x><a href="javascript:alert(1)">тут</a>',
    ]
    await show({ confirm: step('warning'), messages }, { questionnaireButtonName: 'Понятно' })
    expect(screen.getAllByRole<HTMLAnchorElement>('link').map(({ href }) => href)).toEqual(['https://bank.example/a'])
    expect(screen.getByRole('alert').querySelector('img')).toBeNull()
    const sent = vi.spyOn(confirmSteps, 'confirmWarning').mockReturnValue(false)
    await press('Понятно')
    expect(sent).toHaveBeenCalledOnce()
  })

  it('that a page has opened has only that page’s buttons', async () => {
    const params = { isQuestionnaireStepNeeded: true, questionnaireButtons: <i>Заполнить</i> }
    // The empty token is what makes `WarningStep` leave out its own button and show the page's.
    await show({ confirm: { confirmType: 'questionnaire', confirmToken: '' } }, params)
    expect([screen.getByText('Заполнить'), screen.queryByText('Далее')]).toEqual([expect.anything(), null])
  })
})

describe('3-D Secure', () => {
  // A missing address, a script and plain http give the error's text in place of the frame, as the
  // response has no message of the bank to show.
  it.each([undefined, 'javascript:alert(1)', 'http://other.example/'])('has no frame for %s', async url => {
    await show({ confirm: step('redirect'), url })
    expect(screen.queryByTitle('3ds confirmation')).toBeNull()
    expect(screen.getByText(/Не удалось подтвердить операцию/)).toBeDefined()
  })

  it('ignores messages from other windows', async () => {
    const sent = vi.spyOn(confirmSteps, 'confirm3DS').mockReturnValue(false)
    await show({ confirm: step('redirect') })
    // The test's own window and an absent source: `receiveResult` has to drop both before it reads
    // the data.
    for (const source of [window, null])
      fireEvent(window, new MessageEvent('message', { data: { result: true }, source }))
    expect(sent).not.toHaveBeenCalled()
  })
})

test('on a phone the PIN gives the key, which is never logged; a refused key leads back to the PIN', async () => {
  beOnPhoneWithSafe()
  // The key must be registered before the dialog is shown, since the step looks for it once, when
  // it mounts.
  await keyVaneToken.registerSecretKey('11111113222222263333333944444441', '4321', keyVaneToken.salt())
  const sent = vi.spyOn(confirmSteps, 'confirmValidate').mockReturnValue(false)
  const log = vi.spyOn(appStore, 'dispatch')
  const question = { confirm: step('validate'), type: 'keyVane', keyVaneInfo: { code: '123456' } }
  // The submit event bubbles from the button's text up to the form, so finding the text is enough.
  const submit = (text: string) => act(async () => void fireEvent.submit(screen.getByText(text)))
  // Sign-in leads to `KeyVaneActivationStep` whatever the width of the screen.
  await show(question, { type: 'login' })
  // The PIN's field appears after the asynchronous look for a key, hence `find` and not `get`.
  fireEvent.input(await screen.findByLabelText('Введите PIN-код'), { target: { value: '4321' } })
  await submit('Получить ключ')
  // The PIN 4321 and the document's code 123456 give 833648. The submit above has only computed
  // it; the next one sends it.
  await screen.findByText('833648')
  await submit('Далее')
  expect(sent).toHaveBeenCalledExactlyOnceWith({ confirmToken: 't', value: '833648' }, expect.anything())
  // Both the actions and the state are checked as they come out of the inspector's sanitizers.
  const seen = log.mock.calls.map(([action]) => inspector.actionSanitizer(action))
  expect(JSON.stringify([seen, inspector.stateSanitizer(getState())])).not.toMatch(/4321|833648/)

  // The refusal arrives as a new response for the same step. The computed key must be gone from
  // the form, or the stage would stay 'key' and the PIN's field would not be there.
  await show({ ...question, messages: ['Неверный ключ'] }, { type: 'login' })
  expect(screen.getByLabelText<HTMLInputElement>('Введите PIN-код').value).toBe('')
})

test('the result stays open if `onSuccess` returns `stayOnResult`', async () => {
  // The first call resolves to `stayOnResult`; the second returns undefined, and the dialog
  // closes.
  const onSuccess = vi.fn().mockResolvedValueOnce(stayOnResult)
  await show({ result: true }, { onSuccess })
  await press('Готово')
  expect(getState().confirmation.visible).toBe(true)
  await press('Готово')
  expect(getState().confirmation.visible).toBe(false)
})
