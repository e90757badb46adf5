import type { ReactNode } from 'react'
import { DocType } from '@/documents/documentTypes'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { strEnd } from '@/i18n/plural'
import { localizeText } from '@/i18n/translate'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'

interface CodeSituation {
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse
  /** The seconds until the code expires. */
  readonly left: number
  /** Undefined until the bank has answered. */
  readonly isPushActivated: boolean | undefined
  readonly locksCodeOnly?: boolean
  /** The customer has mistyped this code before. */
  readonly hasErred: boolean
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

const failedAttempts = ['keyvane/failedAttempts/1', 'keyvane/failedAttempts/2', 'keyvane/failedAttempts/2'] as const
const afterAttempts = (key: TextKey, left: number) =>
  localize(key, left, localizeText(strEnd<TextKey>(left, failedAttempts)))

/**
 * What happens after more wrong codes, or why this one can't be used any more. That only the code is at stake is said
 * after a mistake.
 */
export function lockTextOf(situation: CodeSituation): ReactNode {
  const { params, response, left, isPushActivated } = situation
  const { attemptsRemaining = 0, generateCount, generationCountEnabled } = response.smsInfo ?? {}
  if (attemptsRemaining <= 0 && response.lockInfo) {
    return isPushActivated === false ? response.lockInfo : response.lockInfo.replaceAll('SMS', 'Push/SMS')
  }
  if (left === 0) return expiredTextOf(situation)
  if (response.type === 'fps') return afterAttempts('sms/fps/codeBlocking', attemptsRemaining)
  const isLastCode = generationCountEnabled === true && generateCount === 0
  if (!situation.locksCodeOnly && (params.type === 'doc' || isLastCode))
    return afterAttempts(isPushActivated ? 'push/loginBlocking' : 'sms/loginBlocking', attemptsRemaining)
  if (!situation.hasErred) return undefined
  return afterAttempts(isPushActivated ? 'push/codeBlocking' : 'sms/codeBlocking', attemptsRemaining)
}
