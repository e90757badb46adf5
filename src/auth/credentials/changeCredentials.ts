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
import { declareForm } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { navigation } from '@/platform/navigation'
import { rememberedCustomer } from '../session/rememberedCustomer'
import { resultTexts } from '../session/settingResult'
import { forgetDeviceWays } from '../session/thisDevice'
import type { LoginValues, PasswordValues } from './credentialRules'

type LoginChange = LoginValues & { readonly currentPassword: string }

export const changePasswordForm = declareForm<PasswordValues>('ChangePasswordForm')
export const changeLoginForm = declareForm<LoginChange>('ChangeLoginForm')

/** The proofs that a request carries in place of the current password and of a new one. */
export const proofsOf = (password: string | undefined, newPassword?: string) =>
  getSRPAuthData({ login: selectData(dataIds.USER)(getState()).login ?? '', password, newPassword })

/** A phone signs in with the remembered login without showing it, so after a change the bank's login is read again. */
export async function rereadCustomer(): Promise<void> {
  await fetchData([{ id: dataIds.USER, forced: true }])
  rememberedCustomer.renew()
}

async function tellRefusal(refusal: ConfirmationFailure) {
  await tellFailure(refusal)
  if (getDescendantProp('result', refusal) === true) navigation.move('/settings')
}

export const changePassword = ({ oldPassword, password }: Partial<PasswordValues>) =>
  sendDocument({
    title: localize('user/changePass/changePassword'),
    operationType: 'credentials',
    build: () => proofsOf(oldPassword, password),
    send: data => apiClient.put('v1/users/password', { data }),
    onSigned() {
      void forgetDeviceWays()
      changePasswordForm.reset()
    },
    onError: tellRefusal,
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
    onSigned() {
      rememberedCustomer.renew(newLogin)
      changeLoginForm.reset()
    },
    onSuccess: rereadCustomer,
    onClose: rereadCustomer,
    onError(refusal) {
      rememberedCustomer.renew()
      return tellRefusal(refusal)
    },
  })
}
