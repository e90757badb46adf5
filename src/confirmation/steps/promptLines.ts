/*
 * Builds the notes shown with a code's field, by the kind of the code. A builder lists its lines
 * in the order of display and leaves a false, undefined or empty entry where a line doesn't apply;
 * the exported functions filter those entries out.
 */
import type { ReactNode } from 'react'
import { DocType } from '@/documents/documentTypes'
import { serverDate } from '@/i18n/dates/format'
import { localize } from '@/i18n/localize'
import { strEnd } from '@/i18n/plural'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'

type Lines = (response: ConfirmationResponse, params: ConfirmationRequest) => readonly ReactNode[]

const accountsOfFps: readonly (string | undefined)[] = [
  DocType.setFpsAccount,
  DocType.fpsLinkService,
  DocType.fpsLinkDeleteService,
  DocType.fpsAccountApiE,
]

/**
 * `strEnd` picks one of the three forms by the number; the second and the third share one text.
 */
const failedAttempts = ['keyvane/failedAttempts/1', 'keyvane/failedAttempts/2', 'keyvane/failedAttempts/2'] as const
const untilTokenLock = (left: number) => localize('keyvane/text3a', left, strEnd(left, failedAttempts))

/** How many attempts are left. If the bank doesn't count them, the bank's text about the lock. */
const attemptsLine = (lockInfo: string | undefined, left = 0, tell: (left: number) => ReactNode = untilTokenLock) =>
  left > 0 ? tell(left) : lockInfo

/**
 * A document gets one line more, and another wording of the attempts that takes the number without
 * a plural form.
 */
const keyVane: Lines = ({ prompt, keyVaneInfo, lockInfo, proactiveNotification }, { type }) => [
  prompt,
  localize('keyvane/text1'),
  type === 'doc' && localize('keyvane/text2'),
  attemptsLine(lockInfo, keyVaneInfo?.attemptsRemaining, left =>
    type === 'doc' ? localize('keyvane/text3', left) : untilTokenLock(left),
  ),
  proactiveNotification,
]

const scratchCard: Lines = ({ prompt, scratchCardInfo = {}, lockInfo, proactiveNotification }) => {
  // Without `scratchCardInfo` there are 0 keys and no date, so both of those lines drop out, and
  // `lockInfo` takes the place of the attempts.
  const { keysLeft = 0, aliveTime, attemptsRemaining } = scratchCardInfo
  return [
    prompt,
    keysLeft > 0 && localize('scratchcard/text1', keysLeft),
    aliveTime && localize('scratchcard/text2', serverDate(aliveTime)),
    attemptsLine(lockInfo, attemptsRemaining, left =>
      localize('scratchcard/text3', left, strEnd(left, failedAttempts)),
    ),
    proactiveNotification,
  ]
}

/**
 * The prompt is kept for the listed operations: an email code for `fpsLinkService` shows it, while
 * one without an operation has no lines.
 */
const otherCode: Lines = ({ prompt }, { operationId }) => (accountsOfFps.includes(operationId) ? [prompt] : [])

/**
 * A type that is not a key here, undefined included, falls to `otherCode`.
 */
const linesByType: ReadonlyMap<string | undefined, Lines> = new Map([
  ['keyVane', keyVane],
  ['scratchCard', scratchCard],
])

/** The lines under the field of a typed code, by the kind of the code. */
export const promptLines: Lines = (response, params) =>
  (linesByType.get(response.type) ?? otherCode)(response, params).filter(Boolean)

/** The lines for the token on a phone, with the token's key or without it. */
export const phoneTokenLines = (response: ConfirmationResponse, hasKey: boolean): readonly ReactNode[] =>
  [
    localize(hasKey ? 'keyvane/text1a' : 'keyvane/text1b'),
    attemptsLine(response.lockInfo, response.keyVaneInfo?.attemptsRemaining),
    response.proactiveNotification,
  ].filter(Boolean)
