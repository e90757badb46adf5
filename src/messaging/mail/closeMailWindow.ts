/*
 * Decides what follows when a mail window is closed, by the page it shows. An open letter or news
 * item is left to its own actions, the must-read list may stay open, and a reply leads back to its
 * letter. Without `event`, the list and the writing window are simply closed.
 */
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import type { CloseRule } from '@/platform/modal/windows'
import { newsActions } from '../news/newsActions'
import { mailActions } from './mailActions'
import { openModalDetails } from './mailWindow'
import { closeModalMustRead, openModalMustRead } from './mustRead'

export const closeMailWindow: CloseRule = event => {
  const { page, data } = getState().modal
  if (page === 'MAIL_DETAILS' && data?.mail) return void mailActions.closeModalDetails(data.mail)
  if (page === 'NEWS_DETAILS' && data?.news) return void newsActions.closeModal(data.news)
  if (page === 'MAILS_MUST_READ' && event) return void closeModalMustRead()
  if (page === 'WRITE_MAIL' && data?.mail && event) return openModalDetails(data.mail)
  modalActions.closeModal()
  // Opening and closing a letter must not let the customer skip the must-read list.
  if (event) openModalMustRead()
}
