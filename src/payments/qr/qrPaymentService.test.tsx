/*
 * Drives qrPaymentService with the sandbox's codes and checks where each one leads and what the
 * customer is told. The camera, the navigation and the popups are replaced by spies. These write
 * to `moves` and `told` and take the customer's replies from `agrees`, all three of which start
 * empty for each test.
 */
import { fpsCodes, receiptCodes } from '@sandbox/fps/demoCodes'
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { setRoutes } from '@/navigation/menuSlice'
import { scanner } from '@/platform/device/scanner'
import { type PopupOptions, popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { qrPaymentService } from './qrPaymentService'

/**
 * Takes the place of the native browser, so that the shop's address opened by returnToTSP can be
 * read from its last call.
 */
const open = vi.fn()
let told: string[]
let moves: string[]
/**
 * Replies to the coming questions, used from the front. Once the list is empty a question is
 * answered with no, which ends a chain of repeated scans.
 */
let agrees: boolean[]

// The expectations compare the words shown, so the texts must be there before the first popup.
beforeAll(loadAllTexts)
beforeEach(async () => {
  await signInAtSandbox()
  // With this bridge the client counts as a native app. The last test removes it to act as a
  // browser.
  globalThis.nativeBridge = { isReady: true, plugins: { device: { id: '1', platform: 'Android' }, browser: { open } } }
  told = []
  moves = []
  agrees = []
  // `push` returns the new length, which is at least 1, so `note(options) > 0` is true and the
  // mocks can record and reply in one expression.
  const note = ({ text }: PopupOptions = {}) => told.push([text].flat().map(shownText).join(' ').trim())
  vi.spyOn(navigation, 'move').mockImplementation(address => void moves.push(address))
  vi.spyOn(popupService, 'showAlert').mockImplementation(async options => note(options) > 0 || true)
  vi.spyOn(popupService, 'askYesOrNo').mockImplementation(async options => note(options) > 0 && agrees.shift() === true)
})
// Restoring the mocks doesn't touch a value set on globalThis, so the bridge is removed by hand.
afterEach(() => {
  vi.restoreAllMocks()
  globalThis.nativeBridge = undefined
})

/**
 * Every scan within a test gives the same code, so agreeing to scan again reads it once more.
 */
function scan(text: string, format = 'QR_CODE') {
  vi.spyOn(scanner, 'scan').mockResolvedValue({ text, format })
  return qrPaymentService.processScan()
}

// Rows without a format pass undefined, for which `scan` falls back to QR_CODE.
test.each([
  [fpsCodes['Цветы, без суммы'], '/paymentFPS?fromQR=true'],
  [fpsCodes['Подключение к СБП'], '/user/fpsRequest?applicationType=fpsServiceApplication&isCustomUrl=true'],
  [receiptCodes['Квитанция организации'], '/paymentLegal?fromQR=true'],
  [receiptCodes['Квитанция предпринимателя'], '/paymentIndividual?fromQR=true'],
  [receiptCodes['Квитанция в бюджет'], '/paymentBudget?fromQR=true'],
  [receiptCodes['Штрихкод CODE_128'], '/service/4103?fromQR=true', 'CODE_128'],
])('%s leads to %s', async (text, address, format?: string) => {
  await scan(text, format)
  expect([moves, told]).toEqual([[address], []])
})

// The address is still found here. It is the check for closed pages that stops the move.
test('a code whose page the bank has switched off is told, and leads nowhere', async () => {
  setRoutes([], [{ path: 'paymentFPS', link: '/paymentFPS' }])
  await scan(fpsCodes['Цветы, без суммы'])
  expect([moves, told]).toEqual([[], ['Оплата по этому коду недоступна']])
})

// Two bills stop the scan at the choice popup, hence no move at first. The choice then continues
// from the code held in the modal's data, as the popup itself does.
test.each([
  ['qr-1', '/paymentLegal'],
  ['qr-2', '/paymentBudget'],
])("the bill %s of two opens %s, though the budget's accounts were not there yet", async (id, page) => {
  await scan(receiptCodes['Квитанция с двумя начислениями'])
  expect(moves).toEqual([])
  await qrPaymentService.payChoice(getState().modal.data?.barcodeData ?? {}, id)
  expect(moves).toEqual([`${page}?chargeHousingId=${id}&fromQR=true&qrDocId=${id}`])
  expect(getState().modal.isOpen).toBe(false)
})

// The bank accepts all three, yet none has a page: no services, no bills, and a type without a
// route.
test.each([{ docType: 'SERVICE', doc: {} }, { docType: 'UCHARGE' }, { docType: 'PARKING' }])(
  '%j is told as not recognised',
  async answer => {
    vi.spyOn(apiClient, 'post').mockResolvedValueOnce({ result: true, ...answer })
    await scan('code')
    expect([moves, getState().modal.isOpen]).toEqual([[], false])
    expect(told).toEqual([expect.stringContaining('Ошибка при получении данных')])
  },
)

// With NONE the charge goes straight to its page, so this popup must not open.
test.each([
  ['NONE', false],
  ['F1A2', true],
])('a charge with the check code "%s" is offered for a payment through SBP: %s', async (fpsCheckCode, isOffered) => {
  const external = [{ id: '1', supplierBillId: '18810177260010000013', fpsCheckCode }]
  vi.spyOn(apiClient, 'post').mockResolvedValueOnce({ result: true, docType: 'CHARGE', external })
  await scan('code')
  const { isOpen, data } = getState().modal
  expect(isOpen && data?.product === 'SINGLE_QR_FPS').toBe(isOffered)
})

// The address has isCustomUrl and not fromQR, which shows that the link was passed on to the
// second attempt.
test('a link that may be tried again is sent again without the camera, and stays a link', async () => {
  const camera = vi.spyOn(scanner, 'scan')
  agrees = [true]
  await qrPaymentService.openLink(fpsCodes['Аптека: читается со второго раза'])
  expect(told).toEqual([expect.stringMatching(/^Операция неуспешна СБП не ответила вовремя/)])
  expect(moves).toEqual(['/paymentFPS?isCustomUrl=true'])
  expect(camera).not.toHaveBeenCalled()
})

// The single yes starts the second scan. That scan fails in the same way, and its question finds
// no reply left, so the camera is called exactly twice.
test('an expired code offers the camera again; an expired subscription link leads back to its shop', async () => {
  agrees = [true]
  await scan(fpsCodes['Просроченный код'])
  expect(scanner.scan).toHaveBeenCalledTimes(2)
  expect(told[0]).toContain('истек Повторить сканирование?')

  await qrPaymentService.openLink(fpsCodes['Просроченная ссылка на подписку'])
  expect(told.at(-1)).not.toContain('Повторить')
  expect([open.mock.lastCall, moves]).toEqual([['/api/partners/page?shop=Кинотеатр', '_system'], ['/main']])
})

// Two replies stand ready, so a question asked by mistake would scan again and add to `told`.
test('a refused camera and a browser are told once, without a question', async () => {
  agrees = [true, true]
  vi.spyOn(scanner, 'scan').mockRejectedValue('Illegal access')
  await qrPaymentService.processScan()
  globalThis.nativeBridge = undefined
  await qrPaymentService.processScan()
  expect(told).toEqual([expect.stringContaining('доступ к камере'), expect.stringContaining('в приложении')])
})
