import type { ReactNode } from 'react'
import type { ConfirmationResponse } from '@/confirmation/records'
import { creditRequestModelType } from '@/core/serverValues'
import { isRecord } from '@/core/utils/paths'
import { localize } from '@/i18n/localize'

const marked = (list: unknown, extId: string) =>
  Array.isArray(list) ? list.filter(isRecord).find(one => one.extId === extId) : undefined

/** The text for the result of a credit request. It names the phone to which the bank will send its decision. */
export function creditRequestText({ model }: ConfirmationResponse): ReactNode {
  if (model?.docType !== creditRequestModelType) return undefined
  const phone = marked(marked(model.requisiteGroups, 'confirm')?.requisites, 'phone')?.value
  return localize('credits/open/sent', phone ? String(phone) : '7**********')
}
