import { type ReactElement, useEffect, useRef, useState } from 'react'
import { useSelector } from 'react-redux'
import { captchaPlacements } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { type FormValues, selectForm } from '@/forms/state/formSlice'
import { asText } from '@/forms/state/useField'
import { useForm } from '@/forms/state/useForm'
import { useKeyboardEnter } from '@/forms/state/useKeyboardEnter'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { CaptchaBlock } from '../captcha/CaptchaBlock'
import { signInWithPassword } from '../session/signInWithPassword'
import { EntryLinks } from './EntryLinks'

const formName = 'LoginBlockForm'
const isMissing = (value: unknown) => (value ? undefined : 'errors/mandatoryField')

interface LoginFormProps {
  /** Who signed in last on this device. */
  readonly login: string | undefined
  readonly firstName: string | undefined
  readonly onForget: () => void
}

function Captcha() {
  const login = useSelector((state: RootState) => asText(selectForm(state, formName)?.values?.username))
  return <CaptchaBlock placement={captchaPlacements.AUTHENTICATION} login={login} />
}

const isInFront = ({ modal, confirmation }: RootState) => !modal.data && !confirmation.visible

function SubmitButton() {
  const { valid, submitting } = useForm(formName)
  useKeyboardEnter(formName, useSelector(isInFront))
  return (
    <Button type="submit" classDisabled={!valid} disabled={submitting} aria-busy={submitting}>
      <Text k="login/loginButton" />
    </Button>
  )
}

/** Asks for login and password; on the customer's own phone for the password alone. */
export function LoginForm({ login, firstName, onForget }: LoginFormProps) {
  const mobile = useSelector(({ app }: RootState) => app.mobile)
  const [isKnown] = useState(mobile && login !== undefined)
  const [refusal, setRefusal] = useState<ReactElement>()
  const [initialValues] = useState({
    firstUserName: firstName,
    username: login ?? '',
    isUsePIN: true,
    isUseTouchID: true,
  })
  const [next, setNext] = useState<'password' | 'captchaCode'>()
  const isTold = useSelector(({ popup }: RootState) => !popup.isVisible)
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

  const signIn = async ({ username, password, captchaCode, ...others }: FormValues) => {
    forgetRefusal()
    const values = {
      ...others,
      username: asText(username),
      password: asText(password),
      captchaCode: asText(captchaCode),
    }
    const outcome = await signInWithPassword(values, reason => setRefusal(<span>{reason}</span>))
    setNext(outcome === 'captchaNeeded' ? 'captchaCode' : 'password')
  }

  return (
    <div ref={place} className="ryx-login__panel">
      <h1 className="ryx-login__title">
        <Text k="login/formTitle" />
      </h1>
      <BoundForm name={formName} id={formName} className="ryx-form" initialValues={initialValues} onSubmit={signIn}>
        {isKnown ? (
          // A password manager looks for the name that the password belongs to.
          <input hidden readOnly autoComplete="username" value={login} />
        ) : (
          <InputField
            name="username"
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
          name="password"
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
        <SubmitButton />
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
