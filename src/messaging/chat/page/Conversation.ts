import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { openLink } from '@/platform/openLink'
import type { ChatListeners, ChatService, Sent } from '../adapters/ChatAdapter'
import { type ChatMessage, internalLinkOf } from '../adapters/chatMessage'
import { tellChatUnavailable } from '../openChat'
import { joined } from './messageList'

const messagesLimit = 20

interface Shown {
  readonly messages: readonly ChatMessage[]
  readonly operatorTyping: boolean
  readonly hasMore: boolean
  /** The message below the line "Новые сообщения". */
  readonly firstNewId?: string | undefined
}

const tell = (text: TextKey) => void popupService.showAlert({ title: localize('chat/chat'), text: localize(text) })

async function offerPage(message: ChatMessage) {
  const link = internalLinkOf(message)
  if (!link) return
  const question = { title: link.linkText, text: localize('chat/look'), confirm: localize('chat/lookBtn') }
  if (await popupService.askYesOrNo(question)) openLink(link.url)
}

/** The messages that the open chat page shows, and what the visitor can do there. */
export class Conversation {
  private shown: Shown = { messages: [], operatorTyping: false, hasMore: false }
  private readonly watchers = new Set<() => void>()
  private offset = 0
  private isLoading = false
  private isBanTold = false

  constructor(private readonly service: ChatService) {}

  readonly read = () => this.shown

  readonly watch = (watcher: () => void) => {
    this.watchers.add(watcher)
    return () => void this.watchers.delete(watcher)
  }

  private show(change: Partial<Shown>) {
    this.shown = { ...this.shown, ...change }
    for (const watcher of this.watchers) watcher()
  }

  private find = (id: string) => this.shown.messages.find(message => message.id === id)

  private add(message: ChatMessage) {
    const isNew = !this.find(message.id)
    const messages = joined(this.shown.messages, [message])
    if (!isNew) this.show({ messages })
    else if (message.sender) this.show({ messages, operatorTyping: false })
    else this.show({ messages, firstNewId: undefined })
  }

  private readonly listeners: ChatListeners = {
    onMessage: message => {
      if (!message.text || this.find(message.id)) return
      this.add(message)
      void offerPage(message)
    },
    onFile: message => {
      const placeholder = {
        type: 'sending',
        text: localizeText('chat/sendingFile'),
        sender: undefined,
        isSystem: false,
      }
      this.add(message.url && message.text ? message : { ...message, ...placeholder, confirmed: false })
    },
    onTyping: operatorTyping => this.show({ operatorTyping }),
    onConfirm: (id, message = this.find(id)) => message && this.add({ ...message, confirmed: true }),
    onDeletedMessage: id => {
      // The history has become shorter. Loading a message twice does no harm, but none may be skipped.
      this.offset = Math.max(0, this.offset - 1)
      this.show({ messages: this.shown.messages.filter(message => message.id !== id) })
    },
  }

  async open() {
    const started = this.service.initMobileChat(this.listeners).then(() => this.service.requestDialog())
    void AppLoader.fetchPageData(started.catch(() => undefined))
    try {
      await started
    } catch {
      return tellChatUnavailable()
    }
    await this.loadMore()
    // If the page has been closed meanwhile, the messages stay unread.
    if (this.watchers.size > 0) this.show({ firstNewId: this.service.takeFirstUnread() ?? this.shown.firstNewId })
    if (this.shown.hasMore) await this.loadMore()
  }

  /** After a failure the shown messages stay, and the next scroll to the top tries again. */
  readonly loadMore = async (): Promise<void> => {
    if (this.isLoading) return
    this.isLoading = true
    const page = await this.service.getMessagesHistory(messagesLimit, this.offset).catch(() => undefined)
    this.isLoading = false
    if (!page) return
    this.offset += joined(page).length
    const known = this.shown.messages.length
    this.show({ messages: joined(page, this.shown.messages), hasMore: page.length >= messagesLimit })
    // New messages shift the pages of the history, so all messages of this page may be known already.
    if (this.shown.hasMore && this.shown.messages.length === known && this.offset <= known) await this.loadMore()
  }

  /** Returns whether the service has accepted the message. */
  private async send(sending: Promise<Sent> | undefined): Promise<boolean> {
    const sent = await sending?.catch(() => undefined)
    if (!sent) tell('chat/sendError')
    else if (sent.userBanned) tell('chat/banned')
    else if (sent.message) this.add(sent.message)
    return sent !== undefined && !sent.userBanned
  }

  readonly sendMessage = (text: string) => this.send(this.service.sendMessage(text))

  readonly sendFile = (address: string) => this.send(this.service.sendFile(address))

  readonly sendKeyboardRequest = (chatId: string, buttonId: string) =>
    this.send(this.service.sendKeyboardRequest?.(chatId, buttonId))

  readonly typingMessage = async (text: string) => {
    const sent = await this.service.typingMessage(text).catch(() => undefined)
    // Shown only once, since otherwise every typed key would show another alert.
    if (!sent?.userBanned || this.isBanTold) return
    this.isBanTold = true
    tell('chat/banned')
  }
}
