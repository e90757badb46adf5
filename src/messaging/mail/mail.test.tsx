/*
 * Checks the mail pages, windows and actions against a sandbox bank, from the folding of
 * conversations to the signing of a new letter. Most tests change the customer's mailbox in the
 * bank, fetch it into the app's store, act through the same functions as the interface, and then
 * look at the store, the screen or the mailbox. The order matters: a letter put into the mailbox
 * is unknown to the store until the next fetch. Closing a letter goes on in the background, so its
 * outcome is waited for.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { uploadedFiles } from '@sandbox/forms/files'
import { mailboxOf, type SandboxLetter } from '@sandbox/messaging/mailbox'
import { addMandatoryNews } from '@sandbox/messaging/news'
import { customerAt } from '@test/atSandbox'
import { renderPage } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData, updateData } from '@/core/data/fetchData'
import { omniActions, omniActionTypes } from '@/core/omni/omniActions'
import { omniChannel } from '@/core/omni/omniChannel'
import { omniSync } from '@/core/omni/omniSync'
import { userActions } from '@/core/session/appSlice'
import { appStore, dispatch, getState } from '@/core/store/store'
import { selectAttachments } from '@/forms/attachments/attachmentsSlice'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { linkOrigins } from '@/navigation/deepLink/customUrlSlice'
import { deepLinks } from '@/navigation/deepLink/deepLinks'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { PagedList } from '../lists/PagedList'
import { closeMailWindow } from './closeMailWindow'
import { counterOf, folded } from './conversations'
import { folders } from './folders'
import { type BankMailLetter, selectIncoming, selectOutgoing } from './letters'
import { MailsPage } from './MailsPage'
import { mailActions, renewIncoming } from './mailActions'
import { openModalDetails } from './mailWindow'
import { blockingLetters, openModalMustRead } from './mustRead'
import { MailModal } from './window/MailModal'
import { filesPage, replyForm, sendLetter } from './write/writeMail'

let sandbox: Sandbox
/**
 * The customer and the mailbox are looked up at each call, because `sandbox` is replaced before
 * each test; a value kept from an earlier test would belong to another bank.
 */
const anna = () => customerAt(sandbox).customer
const mailbox = () => mailboxOf(sandbox.bank, anna())
/**
 * Marking a letter takes a request and then a new fetch of the list, so these waits get 8 seconds
 * instead of the library's default of one.
 */
const patience = { timeout: 8000 }

// The tests find elements by their displayed words, so the texts have to be there before the first
// render.
beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})
// Undoes the spies on shared objects such as `navigation`, which would otherwise stay mocked in
// the next test.
afterEach(() => void vi.restoreAllMocks())

test('a folder shows only the first and the latest letter of a conversation; absent marks are false', async () => {
  // This letter has no marks at all, so it lands in the input folder only if absent ones count as
  // false.
  mailbox().input.set('bare', { id: 'bare' })
  await fetchData([dataIds.MAILS_INPUT, dataIds.MAILS_OUTPUT])
  const all = [...selectIncoming(getState()), ...selectOutgoing(getState())]
  const shown = folders.map(({ holds }) =>
    folded(all.filter(holds), all).map(letter => [letter.id, counterOf(letter, all)].filter(Boolean).join(':')),
  )
  // The lists follow the order of `folders`: input, favourite, archive, output. `709:5` is letter
  // 709 with the number 5, so four unarchived letters come before it; an id alone has no counter.
  expect(shown).toEqual([['bare', '712', '711', '710', '709:5', '705'], ['704'], ['702', '701'], ['708:4', '703']])
})

test('letters that answer each other in a ring are still counted', () => {
  const one: BankMailLetter = { id: '1', entityType: 'MAIL_INPUT', conversationId: 'c', replyForMessageId: '2' }
  const other: BankMailLetter = { id: '2', entityType: 'MAIL_OUTPUT', conversationId: 'c', replyForMessageId: '1' }
  // From letter 1 the chain takes letter 2, then meets letter 1 again and stops, which gives 1 + 1
  // = 2.
  expect(counterOf(one, [one, other])).toBe(2)
})

test('a list that has become shorter shows its last page', () => {
  const listOf = (entries: string) => (
    <Provider store={appStore}>
      <PagedList
        entries={[...entries]}
        pageSize={3}
        emptyText="mails/emptyList"
        row={one => <li key={one}>{one}</li>}
      />
    </Provider>
  )
  // Seven entries by three make the pages abc, def and g. With the third page open, the list
  // shrinks to six entries and two pages, so the last one left is def.
  const { rerender } = render(listOf('abcdefg'))
  fireEvent.click(screen.getByRole('button', { name: '3' }))
  rerender(listOf('abcdef'))
  expect(screen.getAllByRole('list')[0]?.textContent).toBe('def')
})

test('a failed fetch is not an empty folder', async () => {
  sandbox.faults.add({ path: 'mails/input', status: 500 })
  renderPage(<MailsPage />, '/mails/input')
  // The error is waited for first; before it appears, the absence of the empty-folder text would
  // prove nothing.
  await screen.findByText('Ошибка при получении данных')
  expect(screen.queryByText('Нет сообщений')).toBeNull()
})

test('a bank that only writes is read, and offers no letter to it', async () => {
  updateData(dataIds.USER_SERVICES, { msgFromBnkService: true })
  renderPage(<MailsPage />, '/mails/input')
  fireEvent.click(await screen.findByText('Новые тарифы'))
  renderPage(<MailModal />)
  // This button shows that the letter's window has been drawn, so the two missing ones are really
  // not offered.
  await screen.findByText('В архив')
  expect([screen.queryByText('Написать письмо'), screen.queryByText('Ответить')]).toEqual([null, null])
})

test('somebody signed out is not told that they have no letters', async () => {
  userActions.userSignOut()
  renderPage(<MailsPage />, '/mails/input')
  await screen.findByText('Войдите, чтобы увидеть письма')
  expect(screen.queryByText('Нет сообщений')).toBeNull()
})

describe('the must-read list', () => {
  async function openListWith(letter: Partial<SandboxLetter>) {
    mailbox().input.set('urgent', { id: 'urgent', mustRead: true, ...letter })
    // The list is opened from the store, which learns of the new letter only through this fetch.
    await renewIncoming()
    openModalMustRead()
    expect(getState().modal.page).toBe('MAILS_MUST_READ')
  }
  // Opens the blocking letters one after another and closes the window once, which marks the
  // letter opened last. It returns before the bank has answered.
  function read() {
    for (const letter of blockingLetters(getState())) openModalDetails(letter)
    closeMailWindow({})
  }

  test('a link that the customer came by opens only after the reading', async () => {
    const move = vi.spyOn(navigation, 'move').mockReturnValue()
    // Answers no to the question whether to leave, so the list has to stay open while the letter
    // is unread.
    vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(false)
    deepLinks.setStateURL('/cards', linkOrigins.URL_FROM_PUSH)
    await openListWith({})
    closeMailWindow({})
    // Lets the code that waits for that answer go on before the state is checked.
    await Promise.resolve()
    expect([getState().modal.isOpen, move.mock.calls]).toEqual([true, []])
    read()
    // The reading empties the list, and `openModalMustRead` then follows the link that was kept.
    await vi.waitFor(() => expect(move).toHaveBeenCalledExactlyOnceWith('/cards'), patience)
  })

  test('a letter can open its page after the reading', async () => {
    const move = vi.spyOn(navigation, 'move').mockReturnValue()
    await openListWith({ routeTo: 'fpsAccount' })
    read()
    // `fpsAccount` is a key of `pagesAfterReading`, and the move goes to the address found there.
    await vi.waitFor(() => expect(move).toHaveBeenCalledWith('/users/fpsAccount'), patience)
  })

  test.each(['a refused code', 'a failed request'])('after %s the list opens again', async way => {
    vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(false)
    await openListWith({ asksForCode: true })
    if (way === 'a failed request') sandbox.faults.add({ path: 'urgent/read', status: 500 })
    read()
    // The window closes before the request is answered; the list comes back once the reading has
    // failed, as the letter is still unread.
    expect(getState().modal.isOpen).toBe(false)
    await vi.waitFor(() => expect(getState().modal.page).toBe('MAILS_MUST_READ'), patience)
  })

  test('a list that opens while the last letter is being marked as read closes by itself', async () => {
    await openListWith({})
    read()
    // The store still holds the letter as unread here, so the list opens. When the mark has been
    // accepted and the letters renewed, the second call of `openModalMustRead` finds nothing left
    // and closes it.
    openModalMustRead()
    expect(getState().modal.isOpen).toBe(true)
    await vi.waitFor(() => expect(getState().modal.isOpen).toBe(false), patience)
  })

  test('news open the list only once in a session', async () => {
    addMandatoryNews(sandbox.bank, anna())
    await fetchData([dataIds.NEWS])
    openModalMustRead()
    expect(getState().modal.isOpen).toBe(true)
    // Closing the list adds the news to those already shown, and `blockingNews` then leaves them
    // out.
    closeMailWindow({})
    openModalMustRead()
    expect(getState().modal.isOpen).toBe(false)
  })
})

test('opening a letter marks it as read, and an important one only when it is closed', async () => {
  mailbox().input.set('urgent', { id: 'urgent', mustRead: true })
  await renewIncoming()
  // The important letter is opened first, so a request made for it on opening would have gone out
  // before the one that the test waits for.
  for (const id of ['urgent', '712']) {
    const letter = selectIncoming(getState()).find(one => one.id === id)
    if (letter) mailActions.openMail(letter)
  }
  await vi.waitFor(() => expect(mailbox().input.get('712')?.isRead).toBe(true), patience)
  expect(mailbox().input.get('urgent')?.isRead).toBeFalsy()
})

test('the conversation has what was written on another device', async () => {
  // Just the incoming letters are fetched here; whatever else the conversation needs is left to
  // the window.
  await fetchData([dataIds.MAILS_INPUT])
  const letter = selectIncoming(getState()).find(({ title }) => title === 'Ответ на: Срок действия карты')
  if (letter) openModalDetails(letter)
  renderPage(<MailModal />)
  fireEvent.click(await screen.findByText('Показать всю переписку'))
  await screen.findByText('Спасибо! Что взять с собой?')
})

test('a reply that was left goes on where it stopped, and after a reload with its files', async () => {
  const files = [{ fileId: 'f1', name: 'скан.txt' }]
  // The key is the `prefillKey` of a reply: `reply` and the letter's id. Restoring the form's
  // state stands for a reload of the page.
  const [values, initial] = [{ reply712: { text: 'Спасибо', files } }, { reply712: { text: '' } }]
  formActions.restore({ [replyForm.name]: { values, initial } })
  await fetchData([dataIds.CONFIGS, dataIds.MAILS_INPUT, dataIds.MAIL_TYPES])
  const letter = selectIncoming(getState()).find(({ id }) => id === '712')
  async function open() {
    if (letter) await mailActions.answerMail(letter)
    const { unmount } = renderPage(<MailModal />)
    return { unmount, text: await screen.findByLabelText<HTMLTextAreaElement>('Текст сообщения') }
  }
  const { text, unmount } = await open()
  expect([text.value, selectAttachments(getState(), 'reply712')]).toEqual(['Спасибо', files])
  fireEvent.change(text, { target: { value: 'Спасибо за ответ' } })
  // Closing a reply leads back to its letter, and the typed text stays in the form.
  closeMailWindow({})
  expect(getState().modal).toMatchObject({ page: 'MAIL_DETAILS', data: { mail: letter } })
  // Without this, the next `open` would find two fields with the same label and fail.
  unmount()
  expect((await open()).text.value).toBe('Спасибо за ответ')
})

// The last column is how many different drafts are claimed while the letter is sent.
test.each([
  ['a reply keeps the draft', '712', 0],
  ['a new letter withdraws the draft', undefined, 1],
])('%s, and its files are cleared when it is signed', async (_, replyForMessageId, claimed) => {
  omniChannel.startListening()
  onTestFinished(() => omniChannel.stopListening())
  const claim = vi.spyOn(omniSync, 'claim')
  const page = replyForMessageId ? 'reply712' : filesPage
  await fetchData([dataIds.MAIL_TYPES])
  uploadedFiles(sandbox.bank, anna()).set('f1', new File(['abc'], 'скан.txt'))
  // Puts the uploaded file into the store directly, under the page that the letter will take its
  // attachments from.
  appStore.dispatch({ type: 'ATTACHMENTS.UPLOAD_ATTACHMENT_SUCCESS', data: [{ fileId: 'f1' }], about: page })

  if (!replyForMessageId) {
    dispatch(omniActions.changeParams({ events: [omniActionTypes.EVENT.STORE_CHANGE] }))
    dispatch(omniActions.touch({ path: 'form.WriteMailModalForm' }, 'draft'))
    formActions.change({ form: 'WriteMailModalForm', field: 'title', value: 'Тема' })
  }
  // Not awaited, because the sending waits for the code that the next line enters.
  void sendLetter({ type: '2', title: 'Тема', text: 'Текст', replyForMessageId }, replyForMessageId && page)
  await signByCode()
  // A `Map` keeps the order of insertion, so the last value is the letter just sent. Its type went
  // out as `2` and is kept by its name.
  expect([...mailbox().output.values()].at(-1)).toMatchObject({
    type: 'Претензия',
    attachments: [{ fileName: 'скан.txt' }],
  })
  expect(selectAttachments(getState(), page)).toEqual([])
  // Calls that claim the same draft again count once.
  expect(new Set(claim.mock.calls.map(([{ id }]) => id)).size).toBe(claimed)
})
