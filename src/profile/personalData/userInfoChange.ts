import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { omniSync } from '@/core/omni/omniSync'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { DocType } from '@/documents/documentTypes'
import { emailActions } from '@/documents/emailActions'
import { blockTitles, personalDataBlocksSelector } from '@/documents/personalDataBlocks'
import type { Form } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { userInfoChangeActions, userInfoForm } from './userInfoSlice'
import { changeRequestOf, type UserInfoValues } from './userInfoValues'

/** The record of the customer, read anew by each page, since the bank may have changed it. */
export const freshUserInfo = { id: dataIds.USER_INFO, forced: true } as const

export const sharedPaths = ['userInfoChange', `form.${userInfoForm.name}`] as const

/** Reads the change that the customer has begun on another device. */
export async function readSavedChange() {
  const [params, form] = await Promise.all(
    sharedPaths.map(async path => {
      const [saved] = Object.values((await omniSync.getPath(path, { force: true, writeToState: false })) ?? {})
      return isRecord(saved) ? saved : undefined
    }),
  )
  const entries = (record: unknown) => Object.entries(isRecord(record) ? record : {})
  return {
    params: params && Object.fromEntries(entries(params).map(([flag, value]) => [flag, value === true])),
    omniValues: Object.fromEntries(entries(form?.values).map(([name, value]) => [name, String(value ?? '')])),
  }
}

export const sendUserInfoChange = (form: Form<UserInfoValues>, values: UserInfoValues) =>
  sendDocument({
    title: localize('user/userInfoChange'),
    operationId: DocType.userInfoType,
    operationType: 'service',
    additionalReqs: blockTitles(personalDataBlocksSelector(getState())),
    noCommission: true,
    successText: localize('common/requestAccepted'),
    errorText: localizeText('user/userInfoChangeFailure'),
    build: () => changeRequestOf(values),
    send: data => apiClient.put<ConfirmationResponse>('v1/users/info', { data }),
    shared: form === userInfoForm ? [`form.${form.name}`] : undefined,
    onSigned() {
      form.reset()
      userInfoChangeActions.disableUserInfoForm()
    },
    onSuccess: () => void fetchData([freshUserInfo]),
  })

export async function sendInfoByEmail(email: string): Promise<void> {
  const reply = await emailActions.sendByEmail({ email }, 'v1/users/mail')
  const isSent = reply?.result === true
  await popupService.showAlert({
    title: localize(isSent ? 'popup/success' : 'popup/error'),
    text: reply?.outputMessages?.[0]?.message ?? localize(isSent ? 'user/info/sentSuccess' : 'user/info/sentError'),
  })
}
