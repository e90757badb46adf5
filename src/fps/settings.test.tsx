/*
 * Checks the FPS settings and subscription pages against the sandbox: moving and unlinking a phone
 * number, returning a transfer, consenting to a subscription and judging its name. Each test
 * starts signed in with configs, services and accounts loaded. Pages are rendered for real and act
 * on the shared store, so the tests mostly read their results from that store, and spies replace
 * only a dialog answer or a single reply.
 */
import { fpsCodes } from '@sandbox/fps/demoCodes'
import { renderPage } from '@test/renderPage'
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { act, cleanup, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { templateCreateAvailable } from '@/documents/operationTypes'
import { RecallFpsRoute } from '@/history/recall/RecallFpsPage'
import { documentOf } from '@/history/result/resultOperation'
import { loadAllTexts } from '@/i18n/dictionary'
import { RoutedPage } from '@/navigation/RoutedPage'
import { qrPaymentService } from '@/payments/qr/qrPaymentService'
import { qrPaymentActions } from '@/payments/qr/qrPaymentSlice'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { LinkPhonePage } from '@/productPages/phoneLink/LinkPhonePage'
import { requestPhoneUnlink } from '@/productPages/phoneLink/phoneLinkActions'
import { FPSSubscribeForm } from './subscriptions/FPSSubscribeForm'
import { nameCheck } from './subscriptions/nameCheck'

beforeAll(loadAllTexts)
beforeEach(async () => {
  await signInAtSandbox()
  // These are loaded before the test body because account() reads the store at once and doesn't
  // wait.
  await fetchData([dataIds.CONFIGS, dataIds.USER_SERVICES, dataIds.ACCOUNTS])
})
afterEach(() => {
  cleanup()
  // Spies on shared services such as popupService and apiClient would otherwise carry their
  // answers into the next test.
  vi.restoreAllMocks()
})

/**
 * The route reads the document's id from the path, so a test chooses its transfer by the address,
 * for example "/230003".
 */
const recallRoute = <RoutedPage pages={[{ path: ':docId', element: <RecallFpsRoute /> }]} />

/**
 * Reads the store afresh at each call, so a test sees the account as it is after a change. With no
 * account loaded the test fails here.
 */
function account() {
  const [first] = selectData(dataIds.ACCOUNTS)(getState())
  return first ?? expect.unreachable()
}

test('a customer who refuses to move the phone number keeps the form, and can agree later', async () => {
  // The number is first given to a card, so that linking it to the account means moving it and the
  // question is asked.
  await apiClient.put('v1/cards/card-4417/phone', { data: { phoneNumber: '9005550101' } })
  // The first question is answered with no, each later one with yes.
  const ask = vi.spyOn(popupService, 'askYesOrNo').mockResolvedValueOnce(false).mockResolvedValue(true)
  renderPage(<LinkPhonePage product={account()} />)
  fireEvent.click(await screen.findByRole('switch'))
  const button = screen.getByRole<HTMLButtonElement>('button', { name: 'Разрешить' })
  fireEvent.click(button)
  // The refusal has to be over before the second click, since a click on a disabled button does
  // nothing.
  await vi.waitUntil(() => ask.mock.calls.length === 1 && !button.disabled, 5000)
  expect([account().phone, getState().popup.isVisible]).toEqual([undefined, false])
  fireEvent.click(button)
  await vi.waitUntil(() => account().phone === '9005550101', 5000)
  // The number has moved and wasn't copied: no card may keep a phone.
  await vi.waitFor(() => expect(selectData(dataIds.CARDS)(getState()).filter(({ phone }) => phone)).toEqual([]))
})

// Only an explicit false counts as a failure; a reply without a result is a success.
test.each([
  [{ result: false }, 'error'],
  [{}, 'success'],
])('an unlinking that is answered with %j is told as %s', async (answer, icon) => {
  vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(true)
  vi.spyOn(apiClient, 'delete').mockResolvedValue(answer)
  await requestPhoneUnlink(account())
  expect(getState().popup.iconType).toBe(icon)
})

// Each row holds a name, the document's id, a text that proves the page has loaded, and the number
// of return buttons. The \s also matches a no-break space within the sum.
test.each([
  ['an incoming transfer', '230003', /1\s150/, 1],
  ['one that has been returned', '230007', /нельзя вернуть/, 0],
  ['an outgoing one', '230001', /нельзя вернуть/, 0],
])('the address of %s offers its own return only', async (_, id, text, buttons) => {
  renderPage(recallRoute, `/${id}`)
  await screen.findByText(text)
  // The query form is used because it gives an empty list for no buttons, where getAllByRole would
  // throw.
  expect(screen.queryAllByRole('button', { name: 'Вернуть перевод' })).toHaveLength(buttons)
})

test("a return is signed with the sender's bank in sight, and makes no template", async () => {
  renderPage(recallRoute, '/230003')
  // The bank's name may arrive later than the one second that findByText waits by default.
  await screen.findByText('Озёрный банк', {}, { timeout: 5000 })
  fireEvent.click(screen.getByRole('button', { name: 'Вернуть перевод' }))
  await vi.waitUntil(() => getState().confirmation.visible, 5000)
  const { reqs = [], response = {} } = getState().confirmation
  expect(reqs.map(({ info }) => shownText(info)).join()).toContain('Озёрный банк')
  expect(templateCreateAvailable(documentOf(response))).toBe(false)
})

test('the consent page starts again with each code, and closes without one', async () => {
  // The code has to be in the store before the page is rendered, since the page reads it from
  // there.
  await qrPaymentService.openLink(fpsCodes['Новая подписка: бассейн'])
  const leave = vi.spyOn(navigation, 'pushQuery')
  renderPage(<FPSSubscribeForm />)
  // This edit must be lost when the second code arrives: the field then shows the new code's name,
  // not "Спорт".
  fireEvent.change(await screen.findByDisplayValue('Бассейн «Волна»'), { target: { value: 'Спорт' } })
  await act(() => qrPaymentService.openLink(fpsCodes['Подписка, которая уже есть']))
  await screen.findByDisplayValue('Музыка без рекламы')
  await vi.waitUntil(() => getState().popup.isVisible, 5000)
  // Replacing one subscription code by another must not send the customer to the main page;
  // clearing the code must.
  expect(leave).not.toHaveBeenCalled()
  act(() => qrPaymentActions.clearData())
  expect(leave).toHaveBeenCalledWith('/main', '')
  expect([screen.queryByRole('textbox'), getState().popup.isVisible]).toEqual([null, false])
})

// With a maximum of 6, the seven letters of the third row are too long. The first row shows that
// outer spaces pass though the set lacks them, and that the brackets of the set are taken as plain
// characters.
test.each([
  [' аб[] ', undefined],
  ['', 'validator/mandatoryField'],
  ['ааааааа', ['validator/maxLength', 6, 'numerals/symbols/2']],
  ['аz', ['registration/loginContainsNotAllowedSymbols', 'а-я[]']],
])('the name "%s" is judged %j', (name, message) => {
  expect(nameCheck({ maxLength: 6, validCharacters: 'а-я[]' })(name, {})).toEqual(message)
})
