/*
 * Translates the codes of an automatic payment into texts and a look for its state. The two state
 * functions are used with the same code and both have a fallback, so an absent or unfamiliar state
 * is still shown as unknown.
 */
import { localizeText } from '@/i18n/translate'
import type { StatusLook } from '@/ui/details/infoRows'

/** What the customer asks of an automatic payment: to connect, change or end it. */
export const getAutoPaymentType: (requestType: string | undefined) => string = localizeText.alias({
  ACTIVATE: 'autoPayment/requestType/ACTIVATE',
  CHANGE: 'autoPayment/requestType/CHANGE',
  TERMINATE: 'autoPayment/requestType/TERMINATE',
})

const statusText = localizeText.alias({
  ACTIVE: 'autoPayment/status/ACTIVE',
  ACTIVATING: 'autoPayment/status/ACTIVATING',
  CHANGING: 'autoPayment/status/CHANGING',
  TERMINATING: 'autoPayment/status/TERMINATING',
  TERMINATED: 'autoPayment/status/TERMINATED',
  ERROR: 'autoPayment/status/ERROR',
  UNKNOWN: 'autoPayment/status/UNKNOWN',
})

/**
 * The fallback applies whenever the table gives no text, also for an undefined state.
 */
export const getAutoPaymentStatusName = (state: string | undefined): string =>
  statusText(state) || statusText('UNKNOWN')

/**
 * The three states of transition share one look. 'UNKNOWN' needs no entry, since a failed lookup
 * already gives 'unknown'.
 */
const statusModifiers = new Map<string | undefined, StatusLook>([
  ['ACTIVE', 'active'],
  ['ACTIVATING', 'forbidden'],
  ['CHANGING', 'forbidden'],
  ['TERMINATING', 'forbidden'],
  ['TERMINATED', 'foreign'],
  ['ERROR', 'inactive'],
])

export const getAutoPaymentStatusModifier = (state: string | undefined): StatusLook =>
  statusModifiers.get(state) ?? 'unknown'
