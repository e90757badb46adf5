import { dayjs } from '@/i18n/dates/dayjs'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { localizeText } from '@/i18n/translate'
import type { ChatMessage } from '../adapters/chatMessage'

type Messages = readonly ChatMessage[]

/** Joins lists in the order of time. Of several messages with the same id the last one is kept. */
export const joined = (...lists: readonly Messages[]): Messages =>
  [...new Map(lists.flat().map(message => [message.id, message])).values()].sort(
    (one, other) => one.timestamp - other.timestamp,
  )

/** The header above a message; only the first message of a day has one. */
export function dateHeaderOf({ timestamp }: ChatMessage, before: ChatMessage | undefined): string | undefined {
  const day = dayjs(timestamp)
  if (before && day.isSame(before.timestamp, 'day')) return undefined
  if (day.isSame(dayjs(), 'day')) return localizeText('common/today')
  return day.isSame(dayjs().subtract(1, 'day'), 'day') ? localizeText('common/yesterday') : day.format(DATE_ONLY_FORMAT)
}
