import { sessionService } from '@/core/session/sessionService'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { deepLinks } from '@/navigation/deepLink/deepLinks'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { isUnreadNews, selectNews } from '../news/newsItems'
import { newsSlice } from '../news/newsSlice'
import { isBlocking, selectIncoming } from './letters'
import { openMailWindow } from './mailWindow'

export const blockingLetters = createSelector([selectIncoming], letters => letters.filter(isBlocking))

export const blockingNews = createSelector([selectNews, ({ news }: RootState) => news.shown], (items, shown) =>
  items.filter(item => item.mandatoryReading && isUnreadNews(item) && !shown.includes(item.id)),
)

export const hasToRead = (state: RootState) => blockingLetters(state).length + blockingNews(state).length > 0

/** Shows what the customer must read. If there is nothing, opens the link that they came by. */
export function openModalMustRead() {
  const state = getState()
  if (hasToRead(state)) return openMailWindow('MAILS_MUST_READ')
  // A change of page may have opened the list while its last letter was being marked as read.
  if (state.modal.isOpen && state.modal.page === 'MAILS_MUST_READ') modalActions.closeModal()
  deepLinks.customUrlHandler()
}

/** Closes the list. Unread news don't open it again in this session; unread letters leave only the sign-out. */
export async function closeModalMustRead() {
  if (blockingLetters(getState()).length > 0) {
    const question = { text: localize('mails/mustReadConfirm'), confirm: localize('common/exit') }
    if (await popupService.askYesOrNo(question)) await sessionService.userSignOut()
    return
  }
  for (const { id } of blockingNews(getState())) newsSlice.addNewsShown(id)
  openModalMustRead()
}
