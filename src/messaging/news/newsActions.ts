/*
 * Opens and closes news in the shared window and keeps their read marks in step with the bank, by
 * reloading the news after a mark is accepted.
 */
import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { modalActions } from '@/platform/modal/modalSlice'
import { openMailWindow } from '../mail/mailWindow'
import { openModalMustRead } from '../mail/mustRead'
import { isUnreadNews, type NewsItem } from './newsItems'

export const renewNews = () => fetchData([{ id: dataIds.NEWS, forced: true }])

async function read(id: string) {
  const reply = await apiClient
    .put<ConfirmationResponse>(path`v1/news/${id}/read`, { data: { isRead: true } })
    .catch(() => undefined)
  // A failed request has become undefined and passes both branches silently; a refusal is reported
  // only if it brings messages.
  if (reply?.result) await renewNews()
  else if (reply?.messages?.length) void tellFailure(reply)
}

export const newsActions = {
  showModal: (news: NewsItem) => openMailWindow('NEWS_DETAILS', { news }),

  async closeModal(news: NewsItem) {
    modalActions.closeModal()
    // The window is already closed by now. Waiting here lets the must-read check below run after
    // the news are renewed.
    if (isUnreadNews(news)) await read(news.id)
    openModalMustRead()
  },

  /** Requests the opened item, which marks it as read at the bank. */
  noteOpened: (id: string) => apiClient.get(path`v1/news/${id}`).then(renewNews, () => undefined),
}
