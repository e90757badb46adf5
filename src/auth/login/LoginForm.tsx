import { type ReactElement, useEffect, useRef, useState } from 'react'
import { captchaPlacements } from '@/core/serverValues'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useKeyboardEnter } from '@/forms/state/useKeyboardEnter'
import { check } from '@/forms/validation/check'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { CaptchaBlock } from '../captcha/CaptchaBlock'
import { signInWithPassword } from '../session/signInWithPassword'
import { EntryLinks } from './EntryLinks'

interface LoginValues {
  readonly username: string
  readonly password: string
  readonly captchaCode: string
  readonly firstUserName: string | undefined
  readonly isUsePIN: boolean
  readonly isUseTouchID: boolean
}

const form = declareForm<LoginValues>('LoginBlockForm')
const isMissing = check(value => (value ? undefined : 'errors/mandatoryField'))

interface LoginFormProps {
  /** Who signed in last on this device. */
  readonly login: string | undefined
  readonly firstName: string | undefined
  readonly onForget: () => void
}

function Captcha() {
  const login = useSelector(state => form.values(state).username ?? '')
  return <CaptchaBlock placement={captchaPlacements.AUTHENTICATION} login={login} />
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
export function LoginForm({ login, firstName, onForget }: LoginFormProps) {
  const mobile = useIsNarrow()
  const [isKnown] = useState(mobile && login !== undefined)
  const [refusal, setRefusal] = useState<ReactElement>()
  const [initialValues] = useState({
    firstUserName: firstName,
    username: login ?? '',
    isUsePIN: true,
    isUseTouchID: true,
  })
  const [next, setNext] = useState<'password' | 'captchaCode'>()
  const isTold = useSelector(({ popup }) => !popup.isVisible)
  const place = useRef<HTMLDivElement>(null)
  const forgetRefusal = () => setRefusal(undefined)

  // Not under an alert, which gives back the focus that the button had.
  useEffect(() => {
    if (!next || !isTold) return
    const field = place.current?.querySelector<HTMLInputElement>(`[name=${next}]`)
    field?.focus()
    field?.select()
    setNext(undefined)
  }, [next, isTold])

  const signIn = async ({ username = '', password = '', captchaCode = '', ...others }: Partial<LoginValues>) => {
    forgetRefusal()
    const values = { ...others, username, password, captchaCode }
    const outcome = await signInWithPassword(values, reason => setRefusal(<span>{reason}</span>))
    setNext(outcome === 'captchaNeeded' ? 'captchaCode' : 'password')
  }

  return (
    <div ref={place} className="ryx-login__panel">
      <h1 className="ryx-login__title">
        <Text k="login/formTitle" />
      </h1>
      <BoundForm form={form} id={form.name} className="ryx-form" initialValues={initialValues} onSubmit={signIn}>
        {isKnown ? (
          // A password manager looks for the name that the password belongs to.
          <input hidden readOnly autoComplete="username" value={login} />
        ) : (
          <InputField
            name={form.fields.username}
            labelText="login/enterLogin"
            validate={isMissing}
            onChangeValue={forgetRefusal}
            autoComplete="username"
            autoCapitalize="none"
            autoCorrect="off"
            spellCheck={false}
            isVk
            autoFocus={!mobile && !login}
          />
        )}
        <InputField
          name={form.fields.password}
          type="password"
          labelText="login/enterPassword"
          validate={isMissing}
          onChangeValue={forgetRefusal}
          tipText={refusal}
          classModifiers={refusal && 'error'}
          autoComplete="current-password"
          isVk
          autoFocus={!mobile && login !== undefined}
        />
        <Captcha />
        <SignInButton />
      </BoundForm>
      {isKnown ? (
        <Button classModifiers="third" onClick={onForget}>
          <Text k="login/switchUser" args={[firstName ?? login]} />
        </Button>
      ) : (
        <EntryLinks />
      )}
    </div>
  )
}
