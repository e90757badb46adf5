import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { emailActions } from '@/documents/emailActions'
import { blockTitles, personalDataBlocksSelector } from '@/documents/personalDataBlocks'
import type { Form } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { changedRecord, userInfoChangeActions } from './userInfoSlice'
import { changedFields, changeRequestOf, fieldValuesOf, type UserInfoValues } from './userInfoValues'

/** The record of the customer, read anew by each page, since the bank may have changed it. */
export const freshUserInfo = { id: dataIds.USER_INFO, forced: true } as const

/** Asks the bank to change what the customer has changed on the form. The request carries the whole record. */
export function sendUserInfoChange(form: Form<UserInfoValues>): Promise<void> {
  const present = fieldValuesOf(selectData(dataIds.USER_INFO)(getState()))
  const values = changedRecord(form, present)
  return sendDocument({
    title: localize('user/userInfoChange'),
    operationId: DocType.userInfoType,
    operationType: 'service',
    additionalReqs: {
      ...blockTitles(personalDataBlocksSelector(getState())),
      changed: changedFields(values, present),
    },
    noCommission: true,
    successText: localize('common/requestAccepted'),
    successTextDone: localize('common/requestAccepted'),
    errorText: localizeText('user/userInfoChangeFailure'),
    build: () => changeRequestOf(values),
    send: data => apiClient.put<ConfirmationResponse>('v1/users/info', { data }),
    form,
    onSigned: () => userInfoChangeActions.disableUserInfoForm(),
    onDoubt: () => userInfoChangeActions.disableUserInfoForm(),
    onSuccess: () => void fetchData([freshUserInfo, { id: dataIds.USER, forced: true }]),
  })
}

/** Reads the record anew before, since another device may have changed it. The page says when it can't be read. */
export async function submitUserInfoChange(form: Form<UserInfoValues>): Promise<void> {
  await fetchData([freshUserInfo])
  if (selectData(dataIds.USER_INFO, true)(getState()).status === dataIds.FETCHED) await sendUserInfoChange(form)
}

export async function sendInfoByEmail(email: string): Promise<void> {
  const reply = await emailActions.sendByEmail({ email }, 'v1/users/mail')
  const isSent = reply?.result === true
  await popupService.showAlert({
    title: localize(isSent ? 'popup/success' : 'popup/error'),
    text: reply?.outputMessages?.[0]?.message ?? localize(isSent ? 'user/info/sentSuccess' : 'user/info/sentError'),
  })
}
