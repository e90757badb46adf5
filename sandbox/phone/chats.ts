import type { ChatSdk, LivetexSdk, WebimSdk } from '@/messaging/chat/adapters/sdk'
import { employee, type Message, Talk, type TalkEvents } from '../messaging/chat/operator'
import { phoneFiles } from './files'

type Listener = (event?: string) => void

/** Both SDKs answer in JSON texts, a moment later. */
const reply = (listener: Listener | undefined, answer: unknown) =>
  void setTimeout(() => listener?.(JSON.stringify(answer)), 30)

function sdkOf() {
  const listeners = new Map<string, Listener>()
  const on = (name: string) => (listener: Listener) => void listeners.set(name, listener)
  const emit = (name: string, event?: unknown) => reply(listeners.get(name), event)
  let talk: Talk | undefined

  /** Runs a call that needs an open talk. The call fails if `act` returns nothing. */
  const inTalk = (onSuccess: Listener, onError: Listener, act: (talk: Talk) => unknown) => {
    const answer = talk && act(talk)
    reply(answer ? onSuccess : onError, answer ?? { result: 'chat/sendError' })
  }

  /** Like the real SDKs, it keeps its visitor until it is closed. */
  const begin = (visitor: string, name: string, events: TalkEvents) => {
    // Only the dialog has a listener before the SDK is ready.
    for (const event of listeners.keys()) if (event !== 'dialog') listeners.delete(event)
    talk ??= new Talk(visitor, name, {
      onMessage: message => emit(message.url ? 'file' : 'message', message),
      onTyping: isTyping => emit('typing', isTyping),
      onBan: () => emit('ban'),
      ...events,
    })
  }

  const common: Omit<ChatSdk, 'getMessagesHistory' | 'sendFile'> = {
    requestDialog: (...ending) =>
      inTalk(...ending, ({ isBanned }) => {
        emit('dialog', { employee })
        return { dialogInit: true, userBanned: isBanned, dialogState: { employee } }
      }),
    typingMessage: (_, ...ending) => inTalk(...ending, () => true),
    sendMessage: (text, ...ending) => inTalk(...ending, open => open.send({ text })),
    close(onSuccess) {
      talk?.end()
      talk = undefined
      reply(onSuccess, true)
    },
    onDialog: on('dialog'),
    onMessage: on('message'),
    onFile: on('file'),
    onTyping: on('typing'),
    onBan: on('ban'),
  }
  return { common, on, emit, inTalk, begin }
}

function webim(): WebimSdk {
  const { common, on, emit, inTalk, begin } = sdkOf()
  return {
    ...common,
    init({ visitorFields }, onSuccess) {
      const { id = 'guest', display_name = '' } = Object(visitorFields).fields ?? {}
      begin(`webim:${id}`, display_name, {
        onConfirm: message => emit(message.url ? 'file' : 'confirm', message),
        onDelete: message => emit('deleted', message),
      })
      reply(onSuccess, true)
    },
    getMessagesHistory: (limit, offset, ...ending) => inTalk(...ending, talk => talk.history(limit, offset)),
    sendFile: (address, ...ending) =>
      inTalk(...ending, talk => {
        const file = phoneFiles.get(address)
        const url = file && URL.createObjectURL(file)
        const message =
          file && talk.send({ text: file.name, url, ...(file.type.startsWith('image/') && { thumbUrl: url }) })
        if (message) emit('file', { id: message.id, timestamp: message.timestamp } satisfies Message)
        return message && true
      }),
    sendKeyboardRequest: (_, buttonId, ...ending) => inTalk(...ending, talk => talk.press(buttonId)),
    onConfirm: on('confirm'),
    onDeletedMessage: on('deleted'),
    onUnreadByVisitorMessageCount: on('unread'),
    rateOperator(_, rate, __, onError) {
      if (rate === 0) reply(onError, { result: 'Выберите оценку' })
    },
    sendDialogToEmailAddress: address => console.info(`The chat goes to ${address}`),
  }
}

function livetex(): LivetexSdk {
  const { common, inTalk, begin } = sdkOf()
  let confirm: ((id: string) => void) | undefined
  return {
    ...common,
    init({ token: known, userName }, onSuccess) {
      const token = known || Math.random().toString(36).slice(2)
      begin(`livetex:${token}`, userName, { onConfirm: ({ id }) => confirm?.(id) })
      reply(onSuccess, { token })
    },
    getMessagesHistory: (limit, offset, ...ending) =>
      inTalk(...ending, talk => talk.history(limit, offset).toReversed()),
    sendFile: (url, ...ending) =>
      inTalk(...ending, talk => talk.send({ text: phoneFiles.get(url)?.name, url }) && true),
    onConfirm(listener) {
      confirm = listener
    },
  }
}

/** The plug-ins of the two chat services, which are globals of the page. */
export function installChats() {
  globalThis.webimsdk = webim()
  globalThis.LiveTex = livetex()
}
