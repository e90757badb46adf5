import type { ReactNode } from 'react'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'

interface CodeSituation {
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse
  /** The seconds until the code expires. */
  readonly left: number
  /** Undefined until the bank has answered. */
  readonly isPushActivated: boolean | undefined
  readonly locksCodeOnly?: boolean
}

/** The account of the Faster Payments System is confirmed by SMS only. */
const isSmsOnly = ({ operationId }: ConfirmationRequest): boolean => operationId === DocType.setFpsAccount

export const titleOf = ({ params, isPushActivated }: CodeSituation): ReactNode =>
  isPushActivated && !isSmsOnly(params) ? localize('confirmations/pushTitle') : localize('confirmations/smsTitle')

export const resendTextOf = ({ params, isPushActivated }: CodeSituation): ReactNode =>
  localize(
    isPushActivated === false || isSmsOnly(params) ? 'confirmations/resendSmsCode' : 'confirmations/resendPushCode',
  )

const expiredTextOf = ({ params, isPushActivated }: CodeSituation): ReactNode =>
  localize.lines(isPushActivated && !isSmsOnly(params) ? 'confirmations/pushCodeLocked' : 'confirmations/smsCodeLocked')

/** What happens after more wrong codes, or why this one can't be used any more. */
export function lockTextOf(situation: CodeSituation): ReactNode {
  const { params, response, left, isPushActivated } = situation
  const { attemptsRemaining = 0, generateCount, generationCountEnabled } = response.smsInfo ?? {}
  if (attemptsRemaining <= 0 && response.lockInfo) {
    return isPushActivated === false ? response.lockInfo : response.lockInfo.replaceAll('SMS', 'Push/SMS')
  }
  if (left === 0) return expiredTextOf(situation)
  if (response.type === 'fps') return localize('sms/fps/codeBlocking', attemptsRemaining)
  if (situation.locksCodeOnly) return localize('sms/codeBlocking', attemptsRemaining)
  const locksLogin = params.type === 'doc' || (generationCountEnabled === true && generateCount === 0)
  if (isPushActivated) return localize(locksLogin ? 'push/loginBlocking' : 'push/codeBlocking', attemptsRemaining)
  return localize(locksLogin ? 'sms/loginBlocking' : 'sms/codeBlocking', attemptsRemaining)
}
