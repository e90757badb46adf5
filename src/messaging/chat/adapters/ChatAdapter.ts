import { getState } from '@/core/store/store'
import { idSequence } from '@/core/utils/idSequence'
import { livetexActions, webimActions } from '../chatSlices'
import { onVisitorChange } from '../visitorChange'
import { type ChatMessage, getFormattedMessage, type Operator, type RawMessage } from './chatMessage'
import { ask, type ChatSdk, type DialogAnswer, parseResponse } from './sdk'

export interface ChatListeners {
  readonly onMessage?: (message: ChatMessage) => void
  readonly onFile?: (message: ChatMessage) => void
  readonly onTyping?: (isTyping: boolean) => void
  /** The visitor's message has arrived. Some services tell the whole of it, others only its id. */
  readonly onConfirm?: (id: string, message?: ChatMessage) => void
  readonly onDeletedMessage?: (id: string) => void
}

export interface Sent {
  /** Nothing was sent. */
  readonly userBanned?: boolean
  /** Is to be shown now; without it the service will tell of the message. */
  readonly message?: ChatMessage | undefined
}

/** What only some services offer. They tell of a failure through their slice. */
export interface ChatTools {
  rateOperator(rate: number): void
  sendDialogToEmail(address: string): void
}

/** All that the chat's page knows of a service. */
export interface ChatService {
  /** Opens the SDK if need be. The listeners take the place of the former ones. */
  initMobileChat(listeners: ChatListeners): Promise<void>
  /** From now on a customer's messages count as unread. */
  leave(): void
  /** Gives the id of the oldest unread message, and counts all as read. */
  takeFirstUnread(): string | undefined
  /** The oldest first; the offset counts from the newest. */
  getMessagesHistory(limit: number, offset: number): Promise<readonly ChatMessage[]>
  requestDialog(): Promise<void>
  typingMessage(text: string): Promise<Sent>
  sendMessage(text: string): Promise<Sent>
  sendFile(address: string): Promise<Sent>
  sendKeyboardRequest?(chatId: string, buttonId: string): Promise<Sent>
  readonly tools?: ChatTools
}

interface Dialog {
  dialogInit?: boolean
  userBanned?: boolean
  operator?: Operator | undefined
}

export const banned: Sent = { userBanned: true }

/** One visitor's time with an SDK, as far as it is the same for both services. */
export abstract class ChatAdapter<Sdk extends ChatSdk> {
  protected dialog: Dialog = {}
  protected listeners: ChatListeners = {}
  private opening: Promise<Sdk> | undefined
  private closing: Promise<unknown> = Promise.resolve()
  private readonly actions

  constructor(private readonly branch: 'webim' | 'livetex') {
    this.actions = branch === 'webim' ? webimActions : livetexActions
    onVisitorChange(() => void this.close())
  }

  /** Signs the visitor in to the service, and has `listenTo` hear it. */
  protected abstract open(): Promise<Sdk>

  /** Adds what the service leaves to the client, such as the kind of a message and its author. */
  protected abstract refine(message: ChatMessage): ChatMessage | Promise<ChatMessage>

  /** Those who ask meanwhile share one attempt; after a failure the next one tries again. */
  protected init(): Promise<Sdk> {
    if (this.opening) return this.opening
    const opening = this.closing.then(() => this.open())
    opening.catch(() => {
      if (this.opening === opening) this.opening = undefined
    })
    this.opening = opening
    return opening
  }

  private close() {
    const { opening } = this
    this.opening = undefined
    this.listeners = {}
    this.dialog = {}
    if (!opening) return
    this.actions.clearUnreadMessages()
    this.closing = opening
      .then(sdk => ask((...ending) => sdk.close(...ending)))
      .then(() => this.actions.chatCloseSuccess(), console.error)
      .finally(() => {
        this.dialog = {}
        this.setOperator(undefined)
      })
  }

  protected setOperator(operator: Operator | undefined) {
    this.dialog.operator = operator
  }

  protected async prepareMessage(raw: RawMessage, confirmed = true): Promise<ChatMessage> {
    const id = String(raw.id ?? `local-${idSequence.next()}`)
    const type = (raw.type || 'text').toLowerCase()
    return this.refine(
      getFormattedMessage({ ...raw, id, type, timestamp: Number(raw.timestamp) || Date.now(), confirmed }),
    )
  }

  /** Makes a listener for the SDK. What was meant for the former visitor reaches nobody. */
  protected hear(tell: (listeners: ChatListeners, message: ChatMessage) => void) {
    return (event: RawMessage | string | undefined) => {
      const raw = parseResponse(event)
      const { opening } = this
      if (!raw) return
      void this.prepareMessage(raw).then(message => opening === this.opening && tell(this.listeners, message))
    }
  }

  protected listenTo(sdk: Sdk) {
    sdk.onDialog(event => {
      const employee = parseResponse(event)?.employee
      this.dialog.dialogInit = Boolean(employee)
      this.setOperator(employee)
    })
    sdk.onMessage(this.hear((listeners, message) => listeners.onMessage?.(message)))
    sdk.onFile(this.hear((listeners, message) => listeners.onFile?.(message)))
    sdk.onTyping(event => this.listeners.onTyping?.(Boolean(parseResponse(event))))
    sdk.onBan(() => {
      this.dialog.userBanned = true
    })
  }

  protected async askForDialog(sdk: Sdk) {
    const { dialog } = this
    const answer = await ask<DialogAnswer>((...ending) => sdk.requestDialog(...ending))
    if (!answer || dialog !== this.dialog) return
    Object.assign(dialog, { dialogInit: answer.dialogInit, userBanned: answer.userBanned })
    if (answer.dialogState?.employee) this.setOperator(answer.dialogState.employee)
  }

  async initMobileChat(listeners: ChatListeners) {
    this.listeners = listeners
    this.actions.chatOpenRequest()
    try {
      await this.init()
    } catch (error) {
      this.actions.chatOpenFailure()
      throw error
    }
    this.actions.chatOpenSuccess()
  }

  leave() {
    const count = ({ id }: ChatMessage) => this.actions.addUnreadMessage(id)
    const counting = { onMessage: count, onFile: count, onDeletedMessage: this.actions.deleteMessage }
    this.listeners = this.opening && getState().app.userIsAuthorized ? counting : {}
  }

  takeFirstUnread() {
    const [first] = getState()[this.branch].unreadMessages
    this.actions.clearUnreadMessages()
    return first
  }

  async getMessagesHistory(limit: number, offset: number): Promise<readonly ChatMessage[]> {
    const sdk = await this.init()
    const page = await ask<readonly RawMessage[]>((...ending) => sdk.getMessagesHistory(limit, offset, ...ending))
    return Promise.all((page ?? []).map(raw => this.prepareMessage(raw)))
  }

  async typingMessage(text: string): Promise<Sent> {
    if (this.dialog.userBanned) return banned
    const sdk = await this.init()
    await ask((...ending) => sdk.typingMessage(text, ...ending))
    return {}
  }
}
