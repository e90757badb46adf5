/*
 * Takes links through the two steps of deepLinks: setStateURL stores a link or refuses it, and
 * customUrlHandler opens the stored one for a signed-in customer. The outcome is read from the
 * router's location, the modal and the customURL state. The tests share that store, so each starts
 * signed in on /main, and a path that is still /main means that no page was opened.
 */
import { plugTestPorts } from '@test/ports'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { appActions, userActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { qrPaymentService } from '@/payments/qr/qrPaymentService'
import { modalActions } from '@/platform/modal/modalSlice'
import { routerHistory } from '@/platform/routerHistory'
import { customUrlActions, linkOrigins } from './customUrlSlice'
import { deepLinks } from './deepLinks'

const { URL_FROM_UNIVERSAL_LINK, URL_FROM_PUSH, DOC_FROM_PUSH } = linkOrigins

beforeEach(() => {
  plugTestPorts()
  userActions.authorizeSuccess()
  routerHistory.push('/main')
})
afterEach(() => vi.unstubAllGlobals())

const place = () => {
  const { pathname, search } = getState().routing.location
  return pathname + search
}

// Only universal links have their host checked, which is why the bare path of a push passes. In
// the fourth row the text before "@" is user info and the host is elsewhere.example; in the fifth
// the known name is only in the query. "not a link" can't be parsed and so has no host.
test.each([
  ['https://link.tarvikbank.example/#/cards?item=5', URL_FROM_UNIVERSAL_LINK, '/cards?item=5'],
  ['https://LINK.tarvikbank.example/deposits', URL_FROM_UNIVERSAL_LINK, '/deposits'],
  ['bank100000000099://link.tarvikbank.example/#/cards', URL_FROM_UNIVERSAL_LINK, '/cards'],
  ['https://link.tarvikbank.example@elsewhere.example/#/cards', URL_FROM_UNIVERSAL_LINK, '/main'],
  ['https://elsewhere.example/?link.tarvikbank.example/#/cards', URL_FROM_UNIVERSAL_LINK, '/main'],
  ['not a link', URL_FROM_UNIVERSAL_LINK, '/main'],
  ['/deposits?item=7', URL_FROM_PUSH, '/deposits?item=7'],
])('%s from %s leads to %s', (url, origin, address) => {
  deepLinks.setStateURL(url, origin)
  deepLinks.customUrlHandler()
  expect(place()).toBe(address)
  // Holds for both outcomes: a followed link is cleared before it is opened, and a refused one was
  // stored as null.
  expect(deepLinks.isCustomURLExist()).toBe(false)
})

test('the document of a push opens in its window, and the link of a shop goes to the bank', async () => {
  deepLinks.setStateURL('42', DOC_FROM_PUSH)
  deepLinks.customUrlHandler()
  // The handler doesn't await the port that opens the window, so the check has to be repeated
  // until the window is there.
  await vi.waitFor(() => expect(getState().modal).toMatchObject({ page: 'details', data: { id: '42' } }))
  const openLink = vi.spyOn(qrPaymentService, 'openLink').mockResolvedValue()
  deepLinks.setStateURL('https://qr.sbp.example/AD10', URL_FROM_UNIVERSAL_LINK)
  deepLinks.customUrlHandler()
  await vi.waitFor(() => expect(openLink).toHaveBeenCalledWith('https://qr.sbp.example/AD10'))
  expect(place()).toBe('/main')
})

test('a link waits for the sign-in, also across a reload, and ends with a sign-out', () => {
  appActions.checkLoginSessionFailure()
  deepLinks.setStateURL('/cards', URL_FROM_PUSH)
  // Returns early without clearing the link, because nobody is signed in. The copy in the session
  // storage therefore survives too.
  deepLinks.customUrlHandler()
  expect(place()).toBe('/main')
  expect(customUrlActions.kept().url).toBe('/cards')
  userActions.authorizeSuccess()
  userActions.userSignOut()
  // Writes the state as it is after the sign-out: with no url left, keep removes the stored copy,
  // so a reload can't bring the link back.
  customUrlActions.keep()
  expect(deepLinks.isCustomURLExist()).toBe(false)
  expect(customUrlActions.kept().url).toBeNull()
})

// subscribeOnUniversalLinks works only once per load of the module, so the bridge and the stored
// link must both be in place before it is called.
test('the link that opened the app is taken over from the start-up script; a later one opens its page at once', () => {
  let open: ((link: { readonly url: string }) => void) | undefined
  const universalLinks = {
    subscribe: (listener: typeof open) => {
      // Keeps the listener, so that the test can later send a link as the phone would.
      open = listener
    },
  }
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { universalLinks } })
  localStorage.setItem('customUrlScheme', 'https://link.tarvikbank.example/#/cards')
  deepLinks.subscribeOnUniversalLinks()
  expect(getState().customURL.url).toContain('/cards')
  expect(localStorage.getItem('customUrlScheme')).toBeNull()
  // Opens a window, to show that openPage closes it before moving to the page.
  modalActions.setData({ product: 'CARD' })
  // Replaces the /cards link, which is still waiting, and is opened in the same call since the
  // customer is signed in.
  open?.({ url: 'https://link.tarvikbank.example/#/deposits' })
  expect(place()).toBe('/deposits')
  expect(getState().modal.isOpen).toBe(false)
  globalThis.openedByAddress?.('https://elsewhere.example/')
  expect(deepLinks.isCustomURLExist()).toBe(false)
})
