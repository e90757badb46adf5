/*
 * Follows pushes from arrival to outcome, using the real store and the sandbox bank. The first
 * tests check where a tapped push leads before and after the sign-in and which pushes become
 * banners. The later ones check when the offer of codes by push may interrupt the customer, and
 * that a code is delivered once, to the right customer and without a trace in the log.
 */
import { registrationsOf, sendCode } from '@sandbox/messaging/deliveries'
import { mailboxOf } from '@sandbox/messaging/mailbox'
import { customerAt } from '@test/atSandbox'
import { plugTestPorts } from '@test/ports'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { confirmationActions } from '@/confirmation/confirmationSlice'
import { dataIds } from '@/core/data/dataIds'
import { fetchData, updateData } from '@/core/data/fetchData'
import { appActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { customUrlActions } from '@/navigation/deepLink/customUrlSlice'
import { setRoutes } from '@/navigation/menuSlice'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { routerHistory } from '@/platform/routerHistory'
import { fetchNotificationsLog } from '../log/notificationsLog'
import { renewIncoming } from '../mail/mailActions'
import { checkNotification } from './checkNotification'
import { notificationActions } from './notificationsSlice'
import { openNotification } from './openNotification'
import { pushCodes } from './pushCodes'
import { pushNotificationsActions } from './pushNotificationsSlice'
import { pushRegistration } from './pushRegistration'
import type { PushData } from './pushTypes'
import { registerPushNotificationsToken } from './registerPushes'

beforeAll(loadAllTexts)
// The tests share one store, so a target or a mark left by one would otherwise show up in the
// next.
beforeEach(() => {
  plugTestPorts()
  customUrlActions.clear()
  notificationActions.unmarkAppAsOpenedByPush()
})
afterEach(() => void vi.restoreAllMocks())

/**
 * Sends no `foreground` unless the test gives it, so a push counts as tapped in the tray by
 * default.
 */
const arrive = (additionalData: PushData) => checkNotification({ message: 'Текст', additionalData })

// Each row holds the data, the stored address and whether `openedByPush` stays true. A known kind
// whose id or flag is missing stores null yet still clears the mark. "1&page=x" must come out
// encoded, or it would add a parameter of its own. "constructor" is a name that plain objects
// inherit, so it checks that only own keys count as known kinds.
test.each<[PushData, string | null, boolean]>([
  [{ type: 'chargeTax' }, '/charges/taxes/ip', false],
  [{ type: 'creditContractConfirm', doc_id: '7' }, '7', false],
  [{ type: 'credit_soon_pay', credit_id: '1&page=x' }, '/credits?item=1%26page%3Dx&page=creditRepayment', false],
  [{ type: 'credit_soon_pay' }, null, false],
  [{ type: 'news', need_auth: 'true', news_id: '301' }, '/news?item=301', false],
  [{ type: 'fpsDocumentNotify' }, null, false],
  [{ type: 'fpsDocumentNotify', redirect_fps_service: 'true' }, '/user/fpsRequest', false],
  [{ type: 'P.OM' }, '/chat', false],
  [{ type: 'fps' }, null, true],
  [{ type: 'constructor' }, null, true],
])('tapped in the tray before the sign-in, %j keeps %s', async (data, url, openedByPush) => {
  appActions.checkLoginSessionFailure()
  await arrive(data)
  expect([getState().customURL.url, getState().notifications.openedByPush]).toEqual([url, openedByPush])
})

test('a banner of a transfer keeps its document for after the sign-in', () => {
  appActions.checkLoginSessionFailure()
  // This kind opens its document, so `doc_id` becomes the target although the kind also has a
  // page.
  openNotification({ type: 'fpsNotify', data: { foreground: true, doc_id: '7' } })
  expect([getState().customURL.url, getState().modal.isOpen]).toEqual(['7', false])
})

test('a signed-in customer is taken there at once, but never to an unsafe address', async () => {
  await signInAtSandbox()
  // The mock records the move without making it, so the page stays where it was for the later
  // steps.
  const move = vi.spyOn(navigation, 'move').mockReturnValue()
  const open = vi.spyOn(window, 'open')
  // `news_link` goes straight to `openLink`, so this push must add no call to either spy; the
  // single expected move belongs to "ucharge".
  await arrive({ type: 'news', news_link: 'javascript:alert(1)' })
  await arrive({ type: 'ucharge' })
  expect([move.mock.calls, open.mock.calls]).toEqual([[['/charges/housing']], []])
})

test('in the open app pushes become banners, each once and the newest first; those of the chat do not', async () => {
  // With no type, subject or text of its own it gets the default type, the default title and the
  // message of the payload.
  await arrive({ foreground: true })
  await arrive({ foreground: true, type: 'chat_message' })
  const charge = { foreground: true, type: 'charge', subject: 'Штраф', text: '500 ₽', 'google.message_id': 'g' }
  await arrive(charge)
  // The same "google.message_id" replaces the first banner, so two items remain, with the charge
  // in front.
  await arrive(charge)
  expect(getState().notifications.list).toMatchObject([
    { id: 'g', title: 'Штраф', message: '500 ₽' },
    { type: 'notification', title: 'Уведомление из банка', message: 'Текст' },
  ])
})

test('the question about codes by push waits until the customer has read what they must and left a payment', async () => {
  const sandbox = await signInAtSandbox()
  const { input } = mailboxOf(sandbox.bank, customerAt(sandbox).customer)
  // An unread mail that must be read makes `hasToRead` true; the next step brings it into the
  // store.
  input.set('urgent', { id: 'urgent', mustRead: true })
  await Promise.all([renewIncoming(), fetchData([dataIds.USER])])
  vi.spyOn(device, 'isPushNotificationsAllowed').mockReturnValue('push')
  vi.spyOn(pushRegistration, 'isPermitted').mockResolvedValue(true)
  vi.spyOn(pushRegistration, 'register').mockResolvedValue(true)
  // False is the one answer on which `offerCodes` goes on; null would end it without a question.
  vi.spyOn(pushCodes, 'getIsMaster').mockImplementation(async () => pushNotificationsActions.setIsMaster(false))
  const ask = vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(false)
  setRoutes([{ path: 'main', link: '/main' }], [])
  // A payment page isn't one of the resting pages, so it keeps the customer busy even with no mail
  // left.
  routerHistory.push('/paymentFPS')
  // Only `setTimeout` is faked, so the polling can be moved on by hand while promises run as
  // usual.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  // Not awaited, because it stays in the polling loop until the clock is moved.
  void registerPushNotificationsToken()
  // 5000 ms hold about ten polls of 500 ms, well over the 1500 ms of free time needed, so silence
  // here means busy and not too early.
  await vi.advanceTimersByTimeAsync(5000)
  expect(ask).not.toHaveBeenCalled()
  // Removes the first obstacle only; the payment page still has to hold the question back.
  updateData(dataIds.MAILS_INPUT, [])
  await vi.advanceTimersByTimeAsync(5000)
  expect(ask).not.toHaveBeenCalled()
  // Now three free polls in a row, 3 × 500 = 1500 ms, let the question through.
  routerHistory.push('/main')
  await vi.advanceTimersByTimeAsync(5000)
  expect(ask).toHaveBeenCalledOnce()
})

test('a code comes by push once, and stays out of the log', async () => {
  const sandbox = await signInAtSandbox()
  const { customer, ask } = customerAt(sandbox)
  await ask('POST', 'v1/pushNotifications', { deviceId: 'd', pushId: 'p' })
  // Sets the flag directly in the sandbox, which spares the test the confirmation that
  // `setIsMaster` goes through.
  for (const registration of registrationsOf(sandbox.bank, customer)) registration.isMaster = true
  sendCode(sandbox.bank, customer, '7788')
  // `receiveCode` waits for the alert before it stores the code, so the mock has to resolve.
  vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  const setCode = vi.spyOn(confirmationActions, 'setOneTimePassword')

  const [push] = await (await sandbox.app.request('/api/pushService/p')).json()
  await checkNotification(push)
  // The second request with the same token brings no value, so `receiveCode` stops before storing
  // and the spy sees one call.
  await checkNotification(push)
  expect(setCode.mock.calls).toEqual([['7788']])
  await fetchNotificationsLog()
  const [entry] = getState().userNotificationsLog.list
  // The push itself is logged, but its message must not contain the code.
  expect(entry).toMatchObject({ type: 'PUSH', message: expect.not.stringContaining('7788') })
})

test('the next customer on a phone doesn’t get the codes of the former one', async () => {
  const sandbox = await signInAtSandbox()
  const anna = customerAt(sandbox)
  const olga = customerAt(sandbox, 'olga')
  await anna.ask('POST', 'v1/pushNotifications', { deviceId: 'd', pushId: 'p' })
  for (const registration of registrationsOf(sandbox.bank, anna.customer)) registration.isMaster = true
  // Olga takes over the same device and push id after Anna's registration became master. A code
  // then sent to Anna must not wait under "p", where Olga's phone would fetch it.
  await olga.ask('POST', 'v1/pushNotifications', { deviceId: 'd', pushId: 'p' })
  sendCode(sandbox.bank, anna.customer, '7788')
  expect(await (await sandbox.app.request('/api/pushService/p')).json()).toEqual([])
})
