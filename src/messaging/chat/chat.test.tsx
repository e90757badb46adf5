/*
 * Tests the chat from single functions up to rendered components, with a user signed in at a
 * sandbox. One suite runs the same conversations through both services, while the other tests each
 * take one rule, such as links, names, day headers, tokens or file size. The sandbox variable is
 * set anew before each test, and the configuration is changed through configure. Afterwards the
 * visitor is changed and the storage, plug-in globals and mocks are reset, so that tests don't
 * lean on each other.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { installChats } from '@sandbox/phone/chats'
import { filePlugins } from '@sandbox/phone/files'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { sha1 } from '@/core/crypto/hash'
import { dataIds } from '@/core/data/dataIds'
import { fetchData, updateData } from '@/core/data/fetchData'
import { appActions } from '@/core/session/appSlice'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { type ChatMessage, getFormattedMessage } from './adapters/chatMessage'
import { livetexChatService } from './adapters/livetexChatService'
import { livetexToken } from './adapters/livetexToken'
import { webimChatService } from './adapters/webimChatService'
import { getChatUserName } from './chatUserName'
import { ChatInputBar } from './page/ChatInputBar'
import { Conversation } from './page/Conversation'
import { addressForChat } from './page/chatFiles'
import { dateHeaderOf } from './page/messageList'
import { changeChatVisitor } from './visitorChange'
import { LivetexInit } from './widgets/livetexWidget'
import { WebimInit } from './widgets/webimWidget'

let sandbox: Sandbox
/**
 * For what arrives some time after a call has returned, such as confirmations and operators'
 * answers; the default wait of vi.waitFor is one second.
 */
const patience = { timeout: 8000 }
const message = (more: Partial<ChatMessage>): ChatMessage => ({
  id: '1',
  type: 'text',
  timestamp: 0,
  confirmed: true,
  ...more,
})

/**
 * Changes the sandbox's configuration in place, then fetches it so that the store holds the new
 * values. The merge is shallow: a given webIM replaces the whole previous one.
 */
async function configure(chat: object) {
  Object.assign(sandbox.bank.configs.chat ?? {}, chat)
  await fetchData([dataIds.CONFIGS, dataIds.USER])
}

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  vi.spyOn(device, 'getPushId').mockReturnValue('')
  vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
})
afterEach(() => {
  // Both services are module constants that outlive a test, hence the change of visitor here.
  changeChatVisitor()
  localStorage.clear()
  Object.assign(globalThis, { webim: undefined, webimsdk: undefined, LiveTex: undefined })
  vi.restoreAllMocks()
})

// A text without links stays a plain string; one with links becomes a list of parts. In the goto:
// row only the colon before the label separates, so "Карты: все" keeps its own.
test.each([
  ['просто & текст', 'просто & текст'],
  ['a&b http://x/?a&b', ['a&b', ' ', { url: 'http://x/?a&b', linkText: 'http://x/?a&b', internal: false }]],
  ['Тут goto: cards :Карты: все', ['Тут ', { url: '#/cards', linkText: 'Карты: все', internal: true }]],
])('the links of "%s"', (text, parts) => {
  expect(getFormattedMessage(message({ text })).text).toEqual(parts)
})

// A client without a middle name is called by last and first name, and a first name alone gives
// null. For anybody else the last and first names each bring a trailing space, hence "И ".
test.each([
  [{ isClient: true, lastName: 'Ф', firstName: 'И', middleName: 'О' }, 'И О'],
  [{ isClient: true, lastName: 'Ф', firstName: 'И' }, 'Ф И'],
  [{ isClient: true, firstName: 'И' }, null],
  [{ firstName: 'И' }, 'И '],
])('%j is called "%s"', (user, name) => {
  expect(getChatUserName(user)).toBe(name)
})

// One millisecond before midnight still belongs to yesterday, and midnight itself opens today. The
// moment after it shares its neighbour's day and gets no header. The first message has no
// neighbour, since list[-1] is undefined.
test('a day has one header, from its first moment on', () => {
  const midnight = new Date().setHours(0, 0, 0, 0)
  const list = [new Date(2024, 2, 5).getTime(), midnight - 1, midnight, midnight + 1].map(timestamp =>
    message({ timestamp }),
  )
  expect(list.map((one, place) => dateHeaderOf(one, list[place - 1]))).toEqual([
    '05.03.2024',
    'Вчера',
    'Сегодня',
    undefined,
  ])
})

describe.each([
  ['WebIM', webimChatService],
  ['LiveTex', livetexChatService],
])('%s', (switchChatPlatform, service) => {
  async function open() {
    const conversation = new Conversation(service)
    conversation.watch(() => undefined)
    await conversation.open()
    return conversation
  }
  // Runs after the outer beforeEach, so the sandbox is already there. The plug-ins have to be
  // installed each time because afterEach removes their globals.
  beforeEach(async () => {
    installChats()
    await configure({ switchChatPlatform })
  })

  test('the history is loaded page by page; a sent message is confirmed; a later answer is marked as new', async () => {
    const first = await open()
    // Opening brings 40 messages, and loadMore puts the other 20 in front, giving old-0 to old-59.
    expect(first.read().messages).toHaveLength(40)
    await first.loadMore()
    expect(first.read().messages.map(({ id }) => id)).toEqual(Array.from({ length: 60 }, (_, place) => `old-${place}`))

    // The array's awaits run from left to right, so the second text is sent only after the first
    // was refused.
    expect([await first.sendMessage('ошибка'), await first.sendMessage('Привет')]).toEqual([false, true])
    await vi.waitFor(
      () => expect(first.read().messages.slice(60)).toMatchObject([{ text: 'Привет', confirmed: true }]),
      patience,
    )
    // From here on the conversation is left, so the operator's answer has to be counted as unread.
    service.leave()
    await vi.waitFor(
      () => expect(getState().webim.unreadMessages.concat(getState().livetex.unreadMessages)).toHaveLength(1),
      patience,
    )
    const second = await open()
    // The answer that came meanwhile is the last message, and the new mark has to stand at it.
    expect(second.read().firstNewId).toBe(second.read().messages.at(-1)?.id)
  })

  test('the next visitor has a conversation of their own', async () => {
    expect((await open()).read().messages).not.toEqual([])
    // The session ends and the user's data is emptied before the change of visitor, so the next
    // opening finds a guest.
    appActions.checkLoginSessionFailure()
    updateData(dataIds.USER, {})
    changeChatVisitor()
    const guests = await open()
    expect(await guests.sendMessage('Я гость')).toBe(true)
    // A list of exactly one message shows that nothing of the earlier visitor's history came
    // along.
    await vi.waitFor(() => expect(guests.read().messages).toMatchObject([{ text: 'Я гость' }]), patience)
  })
})

test('older messages are loaded even after a whole page of new ones has shifted the history', async () => {
  const all = Array.from({ length: 100 }, (_, place) => message({ id: String(place), timestamp: place }))
  let end = 80
  const opening = vi.spyOn(webimChatService, 'initMobileChat').mockResolvedValue()
  vi.spyOn(webimChatService, 'requestDialog').mockResolvedValue()
  // Offsets count back from the newest message. With a limit of 20 and an offset of 20, an end of
  // 80 gives the ids 40 to 59, but an end of 100 gives 60 to 79, which may be known already.
  vi.spyOn(webimChatService, 'getMessagesHistory').mockImplementation(async (limit, offset) =>
    all.slice(end - offset - limit, end - offset),
  )
  const conversation = new Conversation(webimChatService)
  await conversation.open()
  // The 20 new messages arrive through the listeners that the conversation handed to
  // initMobileChat.
  for (const fresh of all.slice(end)) opening.mock.calls[0]?.[0].onConfirm?.(fresh.id, fresh)
  end = all.length
  await conversation.loadMore()
  expect(conversation.read().messages[0]?.id).toBe('20')
})

test('a token is stored encrypted, and one that cannot be read is ignored', () => {
  // Built by the same rule as in livetexToken, so that the raw stored value can be read and
  // overwritten.
  const key = `liveTexUserToken:${sha1('guest').slice(0, 16)}`
  livetexToken.set('guest', 'secret')
  expect([livetexToken.get('guest'), localStore.get(key)]).toEqual(['secret', expect.not.stringContaining('secret')])
  localStore.set(key, 'noise')
  expect(livetexToken.get('guest')).toBe('')
})

// A bare domain gets https and the script's path, while an address with http loads no script at
// either service.
test.each([
  [{ webIM: { domain: 'chat.example' } }, ['https://chat.example/js/button.js']],
  [{ webIM: { domain: 'http://chat.example' } }, []],
  [{ switchChatPlatform: 'LiveTex', liveTex: { widgetUrl: 'http://chat.example/w.js' } }, []],
])('the widget of %j', async (chat, sources) => {
  // Scripts added by an earlier row would otherwise be counted again.
  document.head.replaceChildren()
  await configure(chat)
  renderPage([<WebimInit key="webim" />, <LivetexInit key="livetex" />])
  expect([...document.scripts].map(({ src }) => src)).toEqual(sources)
})

test.each([
  ['is emptied after a success', true, undefined, ''],
  ['keeps a text that failed', false, undefined, 'Привет'],
  ['keeps what was typed meanwhile', true, 'Привет и ещё', 'Привет и ещё'],
])('the input %s', async (_, isSent, typed, left) => {
  renderPage(
    <ChatInputBar
      operatorTyping={false}
      tools={undefined}
      onSend={async () => isSent}
      onTyping={vi.fn()}
      onFile={vi.fn()}
    />,
  )
  const input = screen.getByRole<HTMLInputElement>('textbox')
  fireEvent.change(input, { target: { value: 'Привет' } })
  fireEvent.click(screen.getByRole('button', { name: 'Отправить' }))
  // Happens while the sending is still pending, so the field no longer holds the text that was
  // sent.
  if (typed) fireEvent.change(input, { target: { value: typed } })
  // An empty act lets the pending promise and the state updates that follow it finish.
  await act(async () => undefined)
  expect(input.value).toBe(left)
})

// 10 × 1024 × 1024 is 10,485,760 bytes. That size gives no address, and one byte less gives a
// saved file.
test('a file of 10 MiB is one byte too large', async () => {
  vi.stubGlobal('nativeBridge', { plugins: filePlugins })
  const addresses = [10_485_760, 10_485_759].map(size => addressForChat(new File([new Uint8Array(size)], 'a.pdf')))
  expect(await Promise.all(addresses)).toEqual([undefined, 'file:///tmp/10485759_a.pdf'])
  // The restoring of mocks in afterEach doesn't undo stubbed globals.
  vi.unstubAllGlobals()
})
