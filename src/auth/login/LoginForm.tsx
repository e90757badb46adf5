import { useEffect, useRef, useState } from 'react'
import { ports } from '@/core/ports'
import { interruptedLogin, sessionStore } from '@/core/storage/sessionStore'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { useLater } from '@/core/utils/useLazy'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { PasswordOwner } from '@/forms/fields/PasswordOwner'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useKeyboardEnter } from '@/forms/state/useKeyboardEnter'
import { check } from '@/forms/validation/check'
import { type StartText, Text } from '@/i18n/startText'
import { Button } from '@/ui/button/Button'
import { EntryLinks, type EntryLinksProps } from './EntryLinks'
import { loginFormName, tellMissingCode } from './entryWindows'

interface LoginValues {
  readonly username: string
  readonly password: string
  readonly captchaCode: string
  readonly firstUserName: string | undefined
  readonly isUsePIN: boolean
  readonly isUseTouchID: boolean
}

const form = declareForm<LoginValues>(loginFormName)
/** Whether this page has begun the interrupted sign-in, and not the one before the reload. */
let hasBegun = false

const forgetInterrupted = () => void sessionStore.remove(interruptedLogin)

const isMissing = check((value): StartText | undefined => (value ? undefined : 'errors/mandatoryField'))

interface LoginFormProps extends Pick<EntryLinksProps, 'awaitedWindow'> {
  /** The customer who signed in last on this device. */
  readonly login: string | undefined
  readonly firstName: string | undefined
  readonly onForget: () => void
}

interface LoginFieldProps extends InputFieldProps {
  readonly labelText: StartText
}

const LoginField = (props: LoginFieldProps) => <InputField {...props} validate={isMissing} isVk />

/** The code that checks a password. It arrives while the customer types, so the page doesn't wait for it. */
const loadSignIn = () =>
  import('../session/signInWithPassword').catch(async error => {
    await ports.renewIfReplaced(error)
    tellMissingCode()
  })

const loadCaptcha = () => import('./entryCode').then(code => code.CaptchaBlock)

/** The picture code. Few customers see one, so its field may come after the page. */
function Captcha() {
  const login = useSelector(state => form.values(state).username ?? '')
  const Block = useLater(loadCaptcha)
  return Block && <Block placement="AUTHENTICATION" login={login} />
}

const isInFront = ({ modal, confirmation }: RootState) => !modal.data && !confirmation.visible

function SignInButton() {
  useKeyboardEnter(form, useSelector(isInFront))
  return (
    <SubmitButton>
      <Text k="login/loginButton" />
    </SubmitButton>
  )
}

/** Asks for login and password; on the customer's own phone for the password alone. */
export function LoginForm({ login, firstName, awaitedWindow, onForget }: LoginFormProps) {
  const mobile = useIsNarrow()
  const [isKnown] = useState(mobile && login !== undefined)
  const isLoginChanged = useSelector(state => (form.values(state).username ?? login) !== login)
  const [isLoginShown, setLoginShown] = useState(!isKnown)
  const [interrupted] = useState(() => !hasBegun && sessionStore.get(interruptedLogin))
  const [refusal, setRefusal] = useState(interrupted ? <Text k="login/renewed" /> : undefined)
  const [initialValues] = useState({
    firstUserName: firstName,
    username: interrupted ? String(interrupted) : (login ?? ''),
    isUsePIN: true,
    isUseTouchID: true,
  })
  const [fieldToFocus, setFieldToFocus] = useState<'password' | 'captchaCode'>()
  const isAlertClosed = useSelector(({ popup }) => !popup.isVisible)
  const isRecovered = useSelector(({ recoveryPassword }) => recoveryPassword.isRecovered)
  const panel = useRef<HTMLDivElement>(null)
  const forgetRefusal = () => setRefusal(undefined)
  const forget = () => {
    forgetInterrupted()
    onForget()
  }

  // Not while an alert is open: when it closes, it gives the focus back to the button.
  useEffect(() => {
    if (!fieldToFocus || !isAlertClosed) return
    const field = panel.current?.querySelector<HTMLInputElement>(`[name=${fieldToFocus}]`)
    field?.focus()
    field?.select()
    setFieldToFocus(undefined)
  }, [fieldToFocus, isAlertClosed])

  useEffect(() => {
    if (isLoginChanged) setLoginShown(true)
  }, [isLoginChanged])

  // With a new password the refused one, and the lock, are things of the past.
  useEffect(() => {
    if (!isRecovered) return
    const { username } = form.values()
    setRefusal(undefined)
    form.reset()
    form.change('username', username ?? '')
  }, [isRecovered])

  // The start may draw the page twice, so only the customer who got in is forgotten.
  useEffect(
    () => () => {
      if (getState().app.userIsAuthorized) forgetInterrupted()
    },
    [],
  )

  const signIn = async ({ username = '', password = '', captchaCode = '', ...others }: Partial<LoginValues>) => {
    forgetRefusal()
    hasBegun = true
    sessionStore.set(interruptedLogin, username)
    const values = { ...others, username, password, captchaCode }
    const code = await loadSignIn()
    if (!code) return
    const outcome = await code.signInWithPassword(values, reason => setRefusal(<span>{reason}</span>))
    // The customer may have changed the login on another device.
    if (outcome === 'wrong' || outcome === 'locked') setLoginShown(true)
    setFieldToFocus(outcome === 'captchaNeeded' ? 'captchaCode' : 'password')
  }

  return (
    <div ref={panel} className="ryx-login__panel">
      <h1 className="ryx-login__title">
        <Text k="login/formTitle" />
      </h1>
      <BoundForm form={form} id={form.name} className="ryx-form" initialValues={initialValues} onSubmit={signIn}>
        {!isLoginShown ? (
          <PasswordOwner login={login} />
        ) : (
          <LoginField
            name={form.fields.username}
            labelText="login/enterLogin"
            onChangeValue={forgetRefusal}
            autoComplete="username"
            autoCapitalize="none"
            autoFocus={!mobile && !login}
          />
        )}
        <LoginField
          name={form.fields.password}
          type="password"
          labelText="login/enterPassword"
          onChangeValue={forgetRefusal}
          tipText={refusal}
          classModifiers={refusal && 'error'}
          autoComplete="current-password"
          autoFocus={!mobile && login !== undefined}
        />
        <Captcha />
        <SignInButton />
      </BoundForm>
      <EntryLinks isKnown={isKnown} awaitedWindow={awaitedWindow} />
      {isKnown && (
        <Button classModifiers="third" onClick={forget}>
          <Text k="login/switchUser" args={[firstName ?? login]} />
        </Button>
      )}
    </div>
  )
}
