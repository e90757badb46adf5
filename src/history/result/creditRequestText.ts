/*
 * Builds the note on a sent credit request from the response and the user's data in the store.
 */
import type { ReactNode } from 'react'
import type { ConfirmationResponse } from '@/confirmation/records'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { creditRequestModelType } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { localize } from '@/i18n/localize'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'

/**
 * Anything but a list gives undefined, so the nested search below ends quietly when a group is
 * missing.
 */
const marked = (list: unknown, extId: string) =>
  Array.isArray(list) ? list.filter(isRecord).find(one => one.extId === extId) : undefined

/** The text for the result of a credit request. It names the phone to which the bank will send its decision. */
export function creditRequestText({ model }: ConfirmationResponse): ReactNode {
  if (model?.docType !== creditRequestModelType) return undefined
  // These phones are only a reserve: the one entered in the request comes first, and an empty
  // string is passed over like a missing value.
  const { smsPhone, mobilePhone } = selectData(dataIds.USER)(getState()).addInfo ?? {}
  const phone = marked(marked(model.requisiteGroups, 'confirm')?.requisites, 'phone')?.value || smsPhone || mobilePhone
  if (!phone) return localize('credits/open/sentOnly')
  // Non-breaking spaces keep the number on one line: "+998 90" would become "998 90".
  return localize('credits/open/sent', formatPhoneFromServer(String(phone)).replace('+', '').replaceAll(' ', '\u00a0'))
}
