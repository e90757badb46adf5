/*
 * Counts unread incoming letters and unread news from the store's state, each under the path it
 * belongs to.
 */
import type { RootState } from '@/core/store/state'
import { isUnread, selectIncoming } from './mail/letters'
import { isUnreadNews, selectNews } from './news/newsItems'

export const mailCounters = (state: RootState) => ({ '/mails/input': selectIncoming(state).filter(isUnread).length })

export const newsCounters = (state: RootState) => ({ '/news': selectNews(state).filter(isUnreadNews).length })
