import type { ReactNode } from 'react'
import { confirmationActions } from '@/confirmation/confirmationSlice'
import { isBankSilent, tellSilence } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { captchaPlacements } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { atou } from '@/core/utils/base64Text'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { parseDateCrutch } from '@/i18n/dates/read'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { refreshCaptcha } from '../captcha/captchaActions'
import { recoveryConfig } from '../enrolment/enrolmentConfigs'
import { recoveryAddress, selectEntryWindow } from '../login/entryWindows'
import { askToRetry } from '../session/askToRetry'
import { rememberedCustomer } from '../session/rememberedCustomer'
import { recoveryForm as form, type RecoveryValues, recoveryPasswordSlice as slice } from './recoveryPasswordSlice'

interface RecoveryReply extends ConfirmationResponse {
  readonly recoveryModes?: readonly string[]
  readonly phones?: readonly { readonly id: string; readonly number: string }[]
}

const loader = 'recoveryPassword'

const current = () => getState().recoveryPassword
/** An answer may come after the window was closed. */
const isOpen = () => selectEntryWindow(getState()) === 'recoveryPassword'
const tell = (text: ReactNode) => void popupService.showAlert({ title: ' ', text })

/** Asks before the window closes, once the customer has begun. */
export async function mayCloseRecovery(): Promise<boolean> {
  if (getState().modal.data?.needConfirmClose !== true) return true
  return popupService.askYesOrNo({
    text: localize('login/abortPasswordRecovery'),
    confirm: localize('login/abort'),
    cancel: localize('common/continue'),
  })
}

/** The window was opened by its address, which is also that of a recovery link. */
export const isAtLink = () => getState().routing.location.pathname === recoveryAddress

export function closeRecovery() {
  const wasAtLink = isAtLink()
  // The session of a recovery link may set a password, so it ends with the recovery.
  if (wasAtLink || current().fromEmailLink) apiClient.setToken('')
  modalActions.closeModal()
  confirmationActions.closeConfirmationDialog()
  slice.clearForm()
  if (wasAtLink) navigation.move('/')
}

export function enterStep({ recoveryModes, ...reply }: RecoveryReply) {
  if (!isOpen()) return
  const type = reply.confirm?.confirmType
  if (type === 'sms' || type === 'validate') confirmationActions.setConfirmResponse(reply)
  modalActions.updateData({ needConfirmClose: type !== 'email' })
  slice.recoveryPasswordConfirm.secretly({
    ...reply,
    ...(recoveryModes && { recoveryModes: recoveryModes.map(name => ({ id: name, name })) }),
  })
}

/** Sends the data and goes to the step that the bank names. "refused": it has named none. */
async function recoverPassword(data: object, isLink = false): Promise<'goesOn' | 'refused' | 'unreachable'> {
  AppLoader.showPageLoader(loader)
  const path = isLink ? 'v1/confirm/validate' : 'v1/users/password'
  const { error, response } = await apiClient.post<RecoveryReply | null>(path, { data, alwaysResolve: true })
  void AppLoader.hidePageLoader(loader)
  if (!isOpen()) return 'goesOn'
  const isUsedLink = isLink && error instanceof HttpError && error.status === 500
  if (isBankSilent(error) && !isUsedLink) {
    // A link has no page with a button that could send it again.
    if (isLink) return (await askToRetry()) ? recoverPassword(data, isLink) : 'unreachable'
    void tellSilence()
    return 'unreachable'
  }

  if (response?.result) {
    if (current().fromEmailLink) apiClient.setToken('')
    modalActions.updateData({ needConfirmClose: false })
    slice.recoveryPasswordSuccess()
    // The picture code was for the guesses at the old password.
    void refreshCaptcha(captchaPlacements.AUTHENTICATION, form.values().login ?? rememberedCustomer.get().login)
    return 'goesOn'
  }
  const messages = response?.messages?.length ? response.messages : undefined
  const { confirmType } = response?.confirm ?? current().confirm ?? {}
  const isPasswordRefused = confirmType === 'newPassword' && current().confirm?.confirmType === confirmType
  const refusal = isPasswordRefused ? messages : undefined
  if (response?.confirm?.confirmToken) {
    if (messages && !refusal) tell(messages)
    enterStep({ ...response, messages: null })
    if (refusal) slice.recoveryPasswordFailure({ refusal })
    return 'goesOn'
  }
  if (refusal) slice.recoveryPasswordFailure({ refusal })
  else
    tell(messages ?? localize(isUsedLink ? 'passwordRecovery/NoMultipleUrlClicks' : 'passwordRecovery/recoveryError'))
  if (response?.prompt) slice.recoveryPasswordFailure({ prompt: response.prompt })
  return 'refused'
}

function additionalParamOf(value: string | undefined) {
  if (!value || recoveryConfig().additionalParamInfo?.type?.toLowerCase() !== 'date') return value
  const day = parseDateCrutch(value, undefined, true)
  return day.isValid() ? day.format(DATE_ONLY_FORMAT) : value
}

export async function sendRecoveryStep(values: Partial<RecoveryValues>, captchaId?: string) {
  const { confirmType, confirmToken } = current().confirm ?? {}
  if (confirmType === 'email') {
    closeRecovery()
    return undefined
  }
  const additionalParamValue = additionalParamOf(values.additionalParamValue)
  return recoverPassword({ ...values, additionalParamValue, confirmToken, captchaId })
}

/**
 * The bank's links carry a session without a customer. One that is signed in is a stranger's: the customer would go on in
 * their bank. Gives false if the bank can't be asked.
 */
async function enterSession(token: string): Promise<boolean> {
  AppLoader.showPageLoader(loader)
  const isSignedIn = await apiClient.isSignedIn(token)
  void AppLoader.hidePageLoader(loader)
  if (isSignedIn === undefined) return (await askToRetry()) && enterSession(token)
  if (!isSignedIn) apiClient.setToken(token)
  return true
}

/** Continues the recovery from an e-mail's link, if the address holds one. */
export async function followEmailLink() {
  const { search, hash } = getState().routing.location
  const packed = /P=(.*)/.exec(search + hash)?.[1]
  if (packed === undefined) return
  navigation.pushQuery(recoveryAddress, '')
  // Mail programs escape some characters of Base64.
  const text = atou(packed.replace(/%(2B|2F|3D)/gi, decodeURIComponent))
  const pairs = new Map(text.split('&').map(pair => [pair.split('=')[0], pair.split('=')[1]]))
  const confirmToken = pairs.get('confirmToken')
  const value = pairs.get('confirmValue')
  const authToken = pairs.get('authToken')
  if (!confirmToken || !value) return
  slice.setRecoveryFromEmail()
  const hasSession = !authToken || (await enterSession(authToken))
  if (!hasSession || (await recoverPassword({ confirmToken, value }, true)) !== 'goesOn') closeRecovery()
}
