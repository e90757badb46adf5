import { useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { getTimeOfDay } from '@/i18n/dates/timeOfDay'
import { Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { Logo } from '@/platform/loader/Logo'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'
import { Brand } from '@/ui/brand/Brand'
import { rememberedCustomer } from '../session/rememberedCustomer'
import { BankLinks } from './BankLinks'
import { LoginBanners } from './LoginBanners'
import { LoginForm } from './LoginForm'
import './LoginPage.css'

declare module '@/core/data/configs' {
  interface NotificationConfig {
    /** What the bank has to say to everybody who comes. */
    readonly massNotificationText?: string
  }
}

const greetings = {
  morning: 'login/greeting/morning',
  day: 'login/greeting/day',
  evening: 'login/greeting/evening',
} as const

/** Where nothing moves when the banners come late: inside the blue area, and at the end of the page. */
const headGrounds = [bannerAreaCodes.IC_AUTH_TOP]
const footGrounds = [bannerAreaCodes.IC_AUTH_MIDDLE, bannerAreaCodes.MOB_AUTH]

const selectConfigs = selectData(dataIds.CONFIGS)

function showMassNotification() {
  const text = selectConfigs(getState()).notification?.massNotificationText
  if (text && !getState().app.userLoggedOut) void popupService.showAlert({ title: ' ', text })
}

/** What a customer sees who is not signed in. */
export function LoginPage() {
  const [customer, setCustomer] = useState(rememberedCustomer.get)
  const hasLogotype = useSelector(state => selectConfigs(state).logotypeInfo !== undefined)
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized === true)

  useEffect(() => {
    modalActions.closeModal()
    showMassNotification()
  }, [])
  useEffect(() => {
    if (isSignedIn && getState().routing.location.pathname !== '/') navigation.move('/')
  }, [isSignedIn])

  const forgetCustomer = () => {
    rememberedCustomer.forget()
    setCustomer(rememberedCustomer.get())
  }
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
      <LoginForm key={login} login={login} firstName={firstName} onForget={forgetCustomer} />
      <BankLinks>
        <LoginBanners groundIds={footGrounds} />
      </BankLinks>
    </div>
  )
}
