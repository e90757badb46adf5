/*
 * Draws the groups of fields in which a customer sets a new login, password or PIN. Each group
 * reads the bank's policy from the customer's data in the store and builds its checks and tips
 * from it, so that what is advised and what is enforced have one source. The caller passes the
 * form, which supplies the field names; the PIN group also reads the typed value back from it to
 * grade the PIN.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { mergeModifiers } from '@/core/utils/classNames'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { PasswordOwner } from '@/forms/fields/PasswordOwner'
import type { Form } from '@/forms/state/declareForm'
import { localize, Text } from '@/i18n/localize'
import { getPINStrength, pinLengthOf } from '../pin/pinRules'
import {
  type CurrentPasswordValues,
  currentPasswordCheck,
  isFilled,
  type LoginValues,
  loginCheck,
  loginTips,
  type PasswordValues,
  type PinValues,
  type Policy,
  passwordCheck,
  passwordTips,
  pinCheck,
  repeatedPasswordCheck,
  repeatedPinCheck,
} from './credentialRules'
import './CredentialFields.css'

/**
 * A group asks only for the parts of the form that it uses, so a form with further fields fits
 * too: the one for changing a login also holds the current password.
 */
interface GroupProps<Values extends object> {
  readonly form: Pick<Form<Values>, 'fields' | 'values'>
}

interface CurrentPasswordFieldProps extends Omit<InputFieldProps, 'form'> {
  readonly form: Pick<Form<CurrentPasswordValues>, 'change'>
}

/**
 * One shared object, because a new `{}` on each call would look like a changed value to
 * `useSelector` and render the component again without need.
 */
const noPolicy: Policy = {}
const selectPolicy = (state: RootState): Policy => selectData(dataIds.USER)(state).userProfileInfo ?? noPolicy

/**
 * The props are spread last, so a caller can replace the defaults. `CurrentPasswordField` does so
 * with `autoComplete` and `validate`.
 */
export const PasswordField = (props: InputFieldProps) => (
  <InputField type="password" autoComplete="new-password" required isVk validate={isFilled} {...props} />
)

/**
 * `currentPasswordCheck` fails as long as `isPasswordWrong` is set, whatever is typed, so each
 * change of the value must remove the mark. A caller that passes its own `onChangeValue` replaces
 * this handler and has to remove the mark itself.
 */
export const CurrentPasswordField = ({ form, ...props }: CurrentPasswordFieldProps) => (
  <PasswordField
    autoComplete="current-password"
    validate={currentPasswordCheck}
    onChangeValue={() => form.change('isPasswordWrong', undefined)}
    {...props}
  />
)

export function LoginFields({ form: { fields } }: GroupProps<LoginValues>) {
  // Without a profile the policy is empty: there are no tips, and the check only wants a login
  // that is filled in and differs from the current one.
  const policy = useSelector(selectPolicy)
  return (
    <>
      {/* Otherwise a browser puts the stored login into the new one. */}
      <InputField name={fields.currentLogin} labelText="user/currentLogin" autoComplete="username" disabled />
      <InputField
        name={fields.newLogin}
        labelText="user/newLogin"
        placeholderText="user/newLoginPlaceholder"
        tipText={loginTips(policy)}
        validate={loginCheck(policy)}
        autoComplete="off"
        autoCapitalize="none"
        required
        isVk
      />
    </>
  )
}

export function PasswordFields({ form }: GroupProps<PasswordValues> & Pick<CurrentPasswordFieldProps, 'form'>) {
  const { fields } = form
  const policy = useSelector(selectPolicy)
  const login = useSelector(state => selectData(dataIds.USER)(state).login)
  // A narrow page has no question marks with tips, so the policy is shown under the field.
  const isNarrow = useIsNarrow()
  // `passwordTips` leaves a falsy entry for a tip that doesn't apply. Unfiltered, such an entry
  // would still get a dash in the hint below.
  const tips = passwordTips(policy).filter(Boolean)
  const hint = (
    <span className="ryx-password-policy">
      {tips.map((tip, place) => (
        <span key={String(tip)}>
          {place > 0 && '— '}
          {localize.textPropsPrepare(tip)}
        </span>
      ))}
    </span>
  )
  // The old password is left out only on an explicit false; a policy that doesn't mention it still
  // asks for it.
  return (
    <>
      <PasswordOwner login={login} />
      {policy.oldPasswordRequired !== false && (
        <CurrentPasswordField
          form={form}
          name={fields.oldPassword}
          labelText="user/changePass/oldPass"
          placeholderText="user/changePass/oldPassPlaceholder"
        />
      )}
      <PasswordField
        name={fields.password}
        labelHint={hint}
        labelText="user/changePass/newPass"
        placeholderText="user/changePass/newPassPlaceholder"
        validate={passwordCheck(policy)}
      />
      <PasswordField
        name={fields.confirmPassword}
        labelHint={hint}
        labelText="user/changePass/confirm"
        placeholderText="user/changePass/confirmPlaceholder"
        validate={repeatedPasswordCheck}
        tipText={isNarrow && hint}
      />
    </>
  )
}

/** Without `praises` a good PIN is coloured but not commented on. */
export function PinFields({ form, praises }: GroupProps<PinValues> & { readonly praises: boolean }) {
  // The length comes from the policy and drives the mask, the tip, the check and the moment of
  // grading, so these can't disagree.
  const length = useSelector(state => pinLengthOf(selectPolicy(state)))
  // Gives false until the PIN is complete: with a length of 4, "123" has no grade and "1234" is
  // weak. The result is a plain value, not an object, so typing that leaves the grade as it was
  // causes no new render from here.
  const strength = useSelector(state => {
    const { newPIN = '' } = form.values(state)
    return newPIN.length === length && getPINStrength(newPIN)
  })
  // Both fields share these settings. The mask has one place per digit, so a length of 4 gives
  // "9999".
  const digits = { type: 'password', required: true, digitsOnly: true, mask: '9'.repeat(length) } as const
  return (
    <>
      <InputField
        {...digits}
        name={form.fields.newPIN}
        labelText="user/pin/new/label"
        placeholderText="user/pin/new/placeholder"
        tipText={[['user/pin/new/length', length]]}
        validate={pinCheck(length)}
      />
      <InputField
        {...digits}
        name={form.fields.confirmPIN}
        labelText="user/pin/confirm/label"
        placeholderText="user/pin/confirm/placeholder"
        validate={repeatedPinCheck}
      />
      <p className={mergeModifiers('ryx-pin-strength', strength)} aria-live="polite">
        {strength && (praises || strength !== 'hard') && <Text k={`user/pin/strength/${strength}`} />}
      </p>
    </>
  )
}
