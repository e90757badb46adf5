import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationFailure } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { getSRPAuthData } from '@/core/srp/authData'
import { getState } from '@/core/store/store'
import { getDescendantProp } from '@/core/utils/values'
import { declareForm, type Form } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { navigation } from '@/platform/navigation'
import { rememberedCustomer } from '../session/rememberedCustomer'
import { resultTexts } from '../session/settingResult'
import { biometricMarks, forgetDeviceWays, pinMarks } from '../session/thisDevice'
import type { CurrentPasswordValues, LoginValues, PasswordValues } from './credentialRules'

type LoginChange = LoginValues & CurrentPasswordValues & { readonly currentPassword: string }

export const changePasswordForm = declareForm<PasswordValues & CurrentPasswordValues>('ChangePasswordForm')
export const changeLoginForm = declareForm<LoginChange>('ChangeLoginForm')

/** The proofs that a request carries in place of the current password and of a new one. */
export const proofsOf = (password: string | undefined, newPassword?: string) =>
  getSRPAuthData({ login: selectData(dataIds.USER)(getState()).login ?? '', password, newPassword })

/** A phone signs in with the remembered login without showing it, so after a change the bank's login is read again. */
export async function rereadCustomer(): Promise<void> {
  await fetchData([{ id: dataIds.USER, forced: true }])
  rememberedCustomer.renew()
}

/**
 * Shows at the field of the current password that the bank has refused it. The bank says only in words what was wrong:
 * returns false for all else.
 */
export function marksPassword(
  form: Pick<Form<CurrentPasswordValues>, 'change'>,
  { messages }: ConfirmationFailure,
): boolean {
  const isWrong = messages?.length === 1 && /неверн.*парол/i.test(messages[0] ?? '')
  if (isWrong) form.change('isPasswordWrong', true)
  return isWrong
}

async function tellRefusal(form: Pick<Form<CurrentPasswordValues>, 'change'>, refusal: ConfirmationFailure) {
  if (marksPassword(form, refusal)) return
  await tellFailure(refusal)
  if (getDescendantProp('result', refusal) === true) navigation.move('/settings')
}

/** A new password takes the PIN and the sensor from this phone. */
async function noteForPhone() {
  const ways = await Promise.all([pinMarks.isUsable(), biometricMarks.isUsable()])
  const note = ways.includes(true) ? localize('user/changePass/phoneForgotten') : undefined
  return { beforeProcessedText: note, afterProcessedText: note }
}

export const changePassword = async ({ oldPassword, password }: Partial<PasswordValues>) =>
  sendDocument({
    title: localize('user/changePass/changePassword'),
    operationType: 'credentials',
    ...resultTexts('passwordRecovery/passwordChanged'),
    ...(await noteForPhone()),
    build: () => proofsOf(oldPassword, password),
    send: data => apiClient.put('v1/users/password', { data }),
    form: changePasswordForm,
    onSigned: () => void forgetDeviceWays(),
    onError: refusal => tellRefusal(changePasswordForm, refusal),
  })

export function changeLogin({ newLogin: typed = '', currentPassword }: Partial<LoginChange>) {
  const newLogin = typed.trim()
  return sendDocument({
    title: localize('user/changeLoginHeader'),
    operationType: 'credentials',
    ...resultTexts('user/changeLoginSuccess'),
    staysOnPage: true,
    build: async () => ({ ...(await proofsOf(currentPassword)), newLogin }),
    send: data => apiClient.put('v1/users/login', { data }),
    form: changeLoginForm,
    onSigned: () => rememberedCustomer.renew(newLogin),
    onSuccess: rereadCustomer,
    onClose: rereadCustomer,
    onError(refusal) {
      rememberedCustomer.renew()
      return tellRefusal(changeLoginForm, refusal)
    },
  })
}
