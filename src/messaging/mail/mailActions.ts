/*
 * Carries out what a customer does with a letter: opening, closing, answering, copying, archiving
 * and marking as a favourite. Each mark is sent to the bank first, and the incoming letters are
 * fetched again once it is accepted, so the store isn't changed by hand. Reading may also need a
 * signature, which `readMail` asks for. Closing a letter ends in a page of its own or in the
 * must-read check.
 */
import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationFailure, ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import type { PageAddress } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { isClosedPage } from '@/navigation/closedPages'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { type BankMailLetter, isIncoming, isUnread, selectIncoming } from './letters'
import { openModalDetails, openModalReply } from './mailWindow'
import { openModalMustRead } from './mustRead'

/**
 * `undefined` is allowed as a key so that a letter without `routeTo` can be looked up directly; it
 * finds no page.
 */
const pagesAfterReading = new Map<string | undefined, PageAddress>([
  ['fpsAccount', '/users/fpsAccount'],
  ['fpsRequest', '/user/fpsRequest'],
])

export const renewIncoming = () => fetchData([{ id: dataIds.MAILS_INPUT, forced: true }])

/**
 * A failed request becomes `undefined`, so callers check the reply instead of catching errors.
 */
const putMark = (id: string, mark: string, data: object) =>
  apiClient.put<ConfirmationResponse>(path`v1/mails/input/${id}/${mark}`, { data }).catch(() => undefined)

const showMessages = (failure: ConfirmationFailure | undefined) =>
  void (failure?.messages?.length && tellFailure(failure))

/** Asks the customer to sign that they have read the letter. Returns whether they have signed. */
async function confirmReading(question: ConfirmationResponse): Promise<boolean> {
  const request = { text: localize('mails/confirmRead'), confirm: localize('common/confirm') }
  if (!(await popupService.askYesOrNo(request))) return false
  let isSigned = false
  await sendDocument({
    title: localize('mails/readingTitle'),
    successText: localize('mails/successRead'),
    noCommission: true,
    staysOnPage: true,
    form: null,
    // The bank's question has already come with the reply to the mark, so `build` and `send` pass
    // on what they have and make no request themselves.
    build: () => question,
    send: async answer => answer,
    onSuccess: () => {
      isSigned = true
    },
    onError: showMessages,
  })
  // Stays false unless `onSuccess` has run, so a signing that ends without success counts as
  // unread.
  return isSigned
}

/** Marks the letter as read, if that needs no signature. */
async function noteOpened(id: string) {
  const reply = await putMark(id, 'read', { read: true })
  if (reply?.result) await renewIncoming()
}

/** Marks the letter as read. Returns whether the bank has accepted that. */
async function readMail(id: string): Promise<boolean> {
  const reply = await putMark(id, 'read', { read: true })
  // A `result` means that the bank accepted the mark at once; `confirm` means that it wants a
  // signature first.
  const isRead = reply?.result || (reply?.confirm && (await confirmReading(reply)))
  // Messages are shown here only if no signature was asked for, since `confirmReading` shows its
  // own. A failed request has none to show.
  if (isRead) await renewIncoming()
  else if (!reply?.confirm) showMessages(reply)
  return Boolean(isRead)
}

async function changeMark(id: string, mark: 'archive' | 'favorite', data: object) {
  const reply = await putMark(id, mark, data)
  // `tellFailure` gets an empty failure if the request itself failed, along with a general text.
  if (!reply?.result) return void tellFailure(reply ?? {}, { otherwise: localizeText('mails/failureChangeStatus') })
  void renewIncoming()
  const text = localize('mails/successChangeStatus')
  void popupService.showAlert({ iconType: 'success', title: localize('popup/success'), text })
}

export const mailActions = {
  archiveMail: (id: string, isArchive: boolean) => changeMark(id, 'archive', { isArchive }),
  favoriteMail: (id: string, isFavorite: boolean) => changeMark(id, 'favorite', { isFavorite }),

  /** Opening a letter marks it as read, except an important one: its reading may have to be signed, after it. */
  openMail(letter: BankMailLetter) {
    openModalDetails(letter)
    if (isUnread(letter) && !letter.mustRead) void noteOpened(letter.id)
  },

  async answerMail(letter: BankMailLetter) {
    const { id, type, senderName, title = '' } = letter
    // Taken before the wait and asked after it: the reply window must not open for another
    // customer who has signed in meanwhile.
    const isSameCustomer = sameCustomer()
    if (isUnread(letter)) await readMail(id)
    if (!isSameCustomer()) return
    openModalReply(letter, {
      replyForMessageId: id,
      type,
      recipientName: senderName,
      title: localizeText('mails/replyFor', title),
    })
  },

  copyMail(letter: BankMailLetter) {
    const { type, recipientName, title, text } = letter
    openModalReply(letter, { type, recipientName, title, text })
  },

  /** Closing a letter that is still unread marks it as read. */
  async closeModalDetails(opened: BankMailLetter) {
    const isSameCustomer = sameCustomer()
    // The window keeps the letter as it was when opened. The store may have a newer copy, already
    // marked as read, which saves a second request; an outgoing letter, or one no longer in the
    // list, is used as it is.
    const letter = (isIncoming(opened) && selectIncoming(getState()).find(({ id }) => id === opened.id)) || opened
    // Closes before the bank answers, so the customer doesn't wait for the request.
    modalActions.closeModal()
    const isRead = isUnread(letter) && (await readMail(letter.id))
    if (!isSameCustomer()) return
    // A must-read letter with `routeTo` of `fpsRequest` leads to `/user/fpsRequest` once read. If
    // the reading was refused, or the page is closed to the customer, the must-read check runs
    // instead.
    const page = isRead && letter.mustRead && pagesAfterReading.get(letter.routeTo)
    if (page && !isClosedPage(page)(getState())) navigation.move(page)
    else openModalMustRead()
  },
}
