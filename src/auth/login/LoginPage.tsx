/*
 * Draws the entry page around LoginForm and decides which window lies over it. The form is in the
 * page from the start, while the bank's links, the PIN screen and the entry windows are loaded
 * through entryCode. The store's modal data names the wanted window, and its code is then fetched
 * and drawn. On mount the page first clears a leftover window, then shows the notice, and then
 * opens the recovery if the address asks for it.
 */
import { useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { useLazy } from '@/core/utils/useLazy'
import { getTimeOfDay } from '@/i18n/dates/timeOfDay'
import { Text } from '@/i18n/startText'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { Logo } from '@/platform/loader/Logo'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'
import { Brand } from '@/ui/brand/Brand'
import { QuietBlock } from '@/ui/loader/QuietBlock'
import { rememberedCustomer } from '../session/rememberedCustomer'
import { recoveryAddress, selectEntryWindow, showRecovery, tellMissingCode } from './entryWindows'
import { LoginBanners } from './LoginBanners'
import { LoginForm } from './LoginForm'
import './LoginPage.css'

declare module '@/core/data/configs' {
  // Merges with the interface of the same name in the configs module, which is what lets
  // showMassNotification read the field with its type.
  interface NotificationConfig {
    /** A notice from the bank to everybody who opens the page. */
    readonly massNotificationText?: string
  }
}

const greetings = {
  morning: 'login/greeting/morning',
  day: 'login/greeting/day',
  evening: 'login/greeting/evening',
} as const

/** A place where banners that arrive late move nothing. */
const headGrounds = [bannerAreaCodes.IC_AUTH_TOP]

const selectConfigs = selectData(dataIds.CONFIGS)

/**
 * Reads the store directly and not through a hook, as it runs once from the mount effect. Without
 * a text, or after a sign-out, nothing is shown.
 */
function showMassNotification() {
  const text = selectConfigs(getState()).notification?.massNotificationText
  if (text && !getState().app.userLoggedOut) void popupService.showAlert({ title: ' ', text })
}

const loadBankLinks = () => import('./entryCode').then(code => code.BankLinks)
const loadEntryWindow = () => import('./entryCode').then(code => code.loadEntryWindow())
/** The PIN screen and the sensor. Only a phone loads them, and the password works without them. */
const loadPinScreen = () => import('./entryCode').then(code => code.loadPinScreen())

function giveUpWindow() {
  modalActions.closeModal()
  tellMissingCode()
}

/** The page for customers who are not signed in. */
export function LoginPage() {
  // The getter itself is passed, so React calls it for the first render only.
  const [customer, setCustomer] = useState(rememberedCustomer.get)
  const hasLogotype = useSelector(state => selectConfigs(state).logotypeInfo !== undefined)
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized === true)
  const isAtRecovery = useSelector(({ routing }) => routing.location.pathname === recoveryAddress)
  const PinScreen = useLazy(loadPinScreen, device.isNative())
  const wantedWindow = useSelector(selectEntryWindow)
  // Until the code is there, the form gets wantedWindow as awaitedWindow. Afterwards it gets
  // undefined and the window itself is drawn.
  const EntryWindow = useLazy(loadEntryWindow, wantedWindow !== undefined, giveUpWindow)

  useEffect(() => {
    // The start opens the registration for a person whom the bank has identified but who has no login yet, so it stays
    // open.
    if (selectEntryWindow(getState()) !== 'registration') modalActions.closeModal()
    showMassNotification()
  }, [])
  // Must stay below the effect that closes the modal, as effects run in their order here. The
  // other way round, the recovery would be closed as soon as it had opened.
  useEffect(() => {
    const isOffered = selectConfigs(getState()).passwordRecovery?.recoveryPasswordAvailable === true
    const { modal, app } = getState()
    if (isAtRecovery && isOffered && !modal.isOpen && !app.userIsAuthorized) showRecovery()
  }, [isAtRecovery])
  useEffect(() => {
    // The path is compared first, so a page that is already at the root isn't redirected to
    // itself.
    if (isSignedIn && getState().routing.location.pathname !== '/') navigation.redirect('/')
  }, [isSignedIn])

  const forgetCustomer = () => {
    rememberedCustomer.forget()
    setCustomer(rememberedCustomer.get())
  }
  // The login is also the key of LoginForm. When it changes, React mounts a new form, and the
  // state that the old one fixed on mount, such as isKnown and the initial values, goes with it.
  const { login, firstName } = customer
  return (
    <div className="ryx-login">
      <header className="ryx-login__head">
        {hasLogotype ? <Logo classModifiers={['desktop', 'auth']} /> : <Brand isOnBlue />}
        <LoginBanners groundIds={headGrounds} />
        <p className="ryx-login__greeting">
          {firstName ? <Text k="login/hi" args={[firstName]} /> : <Text k={greetings[getTimeOfDay()]} />}{' '}
          <Text k="login/invitation" />
        </p>
      </header>
      <LoginForm
        key={login}
        login={login}
        firstName={firstName}
        awaitedWindow={EntryWindow ? undefined : wantedWindow}
        onForget={forgetCustomer}
      />
      <QuietBlock load={loadBankLinks} className="ryx-login__below" />
      {PinScreen && <PinScreen />}
      {EntryWindow && <EntryWindow />}
    </div>
  )
}
