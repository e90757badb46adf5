/*
 * Connects the page to the phone or the browser: window size, keyboard, push messages, quick
 * actions and lifecycle events. In the app initDevice waits for the bridge, sets up the plug-ins
 * and hands the push handle from setupPlatform to watchLifecycle, which attaches the callbacks.
 * The listeners are not removed again, so a second run would double them; device.init keeps it to
 * one.
 */
import { givenAddress } from '@/core/address'
import { ports } from '@/core/ports'
import { keyboardActions } from '@/core/session/appSlice'
import { debounce } from '@/core/utils/timing/debounce'
import { loadAllTexts } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import { nativePlugins, onDeviceReady, type PushHandle } from './nativeBridge'
import { isAndroid, isIOS, isNative } from './platform'
import {
  closeKeyboard,
  fixBodyHeight,
  isKeyboardVisible,
  measureTextZoom,
  scrollToFocus,
  setScreenshotPermission,
} from './screen'

export interface DeviceCallbacks {
  readonly onOffline?: () => void
  readonly onOnline?: () => void
  readonly onPause?: () => void
  readonly onResume?: () => void
  /** Not called while the on-screen keyboard is open, since it changes the size of the window too. */
  readonly onResize?: (event: Event) => void
  readonly onOrientationChange?: () => void
  readonly onPushRegistered?: (data: unknown) => void
  readonly onPushReceived?: (data: unknown) => void
  readonly onPushError?: (error: unknown) => void
}

/** Milliseconds without a further event, after which the page follows. */
const resizePause = 100
const orientationPause = 200

const pushOptions = {
  android: { clearNotifications: 'false', icon: 'qntro_ic_notification' },
  ios: { alert: 'true', badge: 'true', sound: 'true' },
} as const

function setupKeyboard() {
  const { keyboard } = nativePlugins()
  if (!keyboard) return
  keyboard.hideFormAccessoryBar?.(true)
  window.addEventListener('keyboardWillShow', () => keyboardActions.setOpened())
  window.addEventListener('keyboardWillHide', () => keyboardActions.setClosed())
  if (!isIOS()) return
  window.addEventListener('keyboardDidShow', scrollToFocus)
  // Visibility is tested when the timer fires, so a keyboard that closes and opens again within
  // 100 ms leaves the height alone.
  const restoreHeight = debounce(() => {
    if (!isKeyboardVisible()) fixBodyHeight()
  }, resizePause)
  window.addEventListener('keyboardDidHide', restoreHeight)
}

function setupPlatform(): PushHandle | undefined {
  const { statusBar, push, screenshots } = nativePlugins()
  statusBar?.setBackgroundColor?.(isAndroid() ? '#999999' : '#ffffff')
  const pushHandle = push?.init?.(pushOptions)
  setupKeyboard()
  if (isIOS()) {
    screenshots?.onEvent?.(event => {
      if (event !== 'tookScreenshot') return
      void ports.showAlert({ title: localizeText('popup/warning'), text: localizeText('app/screenshotError') })
    })
  }
  void setScreenshotPermission(true)
  return pushHandle
}

/** Sets the pages that a long press on the app's icon offers. */
async function setupQuickActions() {
  const { quickActions } = nativePlugins()
  // A check that rejects counts as unavailable. A missing plug-in already fails the first half;
  // the second lets the compiler know that it exists below.
  if (!(await quickActions?.isAvailable().catch(() => false)) || !quickActions) return
  // Their titles are among the texts that are loaded later.
  await loadAllTexts().catch(() => undefined)
  // The type doubles as the path, so pressing "news" opens "/news". A type configured below
  // therefore has to be the address of a page.
  quickActions.onPressed = ({ type }) => {
    if (type) ports.move(givenAddress(`/${type}`))
  }
  quickActions.configure([
    { type: 'news', title: localizeText('news/news'), iconTemplate: 'news' },
    { type: 'points', title: localizeText('points/atms'), iconTemplate: 'marker3' },
    { type: 'exchangeRates', title: localizeText('login/rates'), iconTemplate: 'exchange' },
    { type: 'user/keyvane/manage', title: localizeText('user/keyvane/menu'), iconTemplate: 'keyvane' },
  ])
}

function watchResize({ onResize, onOrientationChange }: DeviceCallbacks) {
  const fixTurnedHeight = debounce(fixBodyHeight, orientationPause)
  window.addEventListener('orientationchange', () => {
    closeKeyboard()
    onOrientationChange?.()
    if (isNative() && isIOS()) fixTurnedHeight()
  })
  const resized = debounce((event: Event) => {
    // The keyboard's state counts at the moment the debounce fires, 100 ms after the last event,
    // not when the window changed.
    if (isKeyboardVisible()) {
      if (isAndroid()) scrollToFocus()
      return
    }
    if (isNative() && isAndroid()) fixBodyHeight()
    onResize?.(event)
  }, resizePause)
  window.addEventListener('resize', resized)
}

function watchLifecycle(callbacks: DeviceCallbacks, push: PushHandle | undefined) {
  // The keys are the very names of the events on the document, so renaming one changes what is
  // listened to. A callback that was not given gets no listener.
  const events = {
    offline: callbacks.onOffline,
    online: callbacks.onOnline,
    pause: callbacks.onPause,
    resume: callbacks.onResume,
  }
  for (const [event, callback] of Object.entries(events)) {
    if (callback) document.addEventListener(event, () => callback())
  }
  if (callbacks.onPushRegistered) push?.on('registration', callbacks.onPushRegistered)
  if (callbacks.onPushReceived) push?.on('notification', callbacks.onPushReceived)
  if (callbacks.onPushError) push?.on('error', callbacks.onPushError)
}

export async function initDevice(callbacks: DeviceCallbacks) {
  measureTextZoom()
  // In a browser only onResize and onOrientationChange are used; the other callbacks are ignored.
  if (!isNative()) {
    watchResize(callbacks)
    return
  }
  // The steps below read the plug-ins, so they have to stay behind this wait.
  await new Promise<void>(resolve => onDeviceReady(resolve))
  const push = setupPlatform()
  // Texts that fail to load do not stop the start, since setupQuickActions swallows that error.
  if (isIOS()) await setupQuickActions()
  fixBodyHeight()
  watchResize(callbacks)
  watchLifecycle(callbacks, push)
}
