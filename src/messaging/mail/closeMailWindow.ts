import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import type { CloseRule } from '@/platform/modal/windows'
import { newsActions } from '../news/newsActions'
import { mailActions } from './mailActions'
import type { Prefill } from './mailWindow'
import { closeModalMustRead, openModalMustRead } from './mustRead'

async function closeLetter(prefill: Prefill | undefined) {
  const isSameCustomer = sameCustomer()
  const { mayLoseLetter } = await import('./write/writeMail')
  if (!(await mayLoseLetter(prefill)) || !isSameCustomer()) return
  modalActions.closeModal()
  // Opening and closing a reply must not let the customer skip the must-read list.
  openModalMustRead()
}

export const closeMailWindow: CloseRule = event => {
  const { page, data } = getState().modal
  if (page === 'MAIL_DETAILS' && data?.mail) return void mailActions.closeModalDetails(data.mail)
  if (page === 'NEWS_DETAILS' && data?.news) return void newsActions.closeModal(data.news)
  if (page === 'MAILS_MUST_READ' && event) return void closeModalMustRead()
  if (page === 'WRITE_MAIL' && event) return void closeLetter(data?.prefill)
  modalActions.closeModal()
  if (event) openModalMustRead()
}
