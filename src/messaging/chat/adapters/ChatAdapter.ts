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
  /** The visitor's message has arrived. Some services give the whole message, others only its id. */
  readonly onConfirm?: (id: string, message?: ChatMessage) => void
  readonly onDeletedMessage?: (id: string) => void
}

export interface Sent {
  /** The visitor is banned, and nothing was sent. */
  readonly userBanned?: boolean
  /** The message to show now. If it is absent, the service will report the message itself. */
  readonly message?: ChatMessage | undefined
}

/** What only some services offer. Failures are reported through the service's slice. */
export interface ChatTools {
  rateOperator(rate: number): void
  sendDialogToEmail(address: string): void
}

/** A chat service as the chat's page uses it. */
export interface ChatService {
  /** Opens the SDK if it isn't open yet. The listeners replace the former ones. */
  initMobileChat(listeners: ChatListeners): Promise<void>
  /** Called when the page closes: from now on a customer's new messages count as unread. */
  leave(): void
  /** Returns the id of the oldest unread message, and marks all as read. */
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

/** A visitor's session with an SDK: the part that both services have in common. */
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

  /** Signs the visitor in to the service between `listenToDialog` and `listenTo`. */
  protected abstract open(): Promise<Sdk>

  /** Adds what the service leaves to the client, such as the kind of a message and its author. */
  protected abstract refine(message: ChatMessage): ChatMessage | Promise<ChatMessage>

  /** Opens the SDK once for all calls; after a failure the next call tries again. */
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
      .then(sdk => ask((...callbacks) => sdk.close(...callbacks)))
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

  /** Makes a listener for the SDK, which ignores events for the previous visitor. */
  protected listener(report: (listeners: ChatListeners, message: ChatMessage) => void) {
    return (event: RawMessage | string | undefined) => {
      const raw = parseResponse(event)
      const { opening } = this
      if (!raw) return
      void this.prepareMessage(raw).then(message => opening === this.opening && report(this.listeners, message))
    }
  }

  protected listenToDialog(sdk: Sdk) {
    sdk.onDialog(event => {
      const employee = parseResponse(event)?.employee
      this.dialog.dialogInit = Boolean(employee)
      this.setOperator(employee)
    })
  }

  /** For an SDK that is ready. */
  protected listenTo(sdk: Sdk) {
    sdk.onMessage(this.listener((listeners, message) => listeners.onMessage?.(message)))
    sdk.onFile(this.listener((listeners, message) => listeners.onFile?.(message)))
    sdk.onTyping(event => this.listeners.onTyping?.(Boolean(parseResponse(event))))
    sdk.onBan(() => {
      this.dialog.userBanned = true
    })
  }

  protected async askForDialog(sdk: Sdk) {
    const { dialog } = this
    const answer = await ask<DialogAnswer>((...callbacks) => sdk.requestDialog(...callbacks))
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
    const page = await ask<readonly RawMessage[]>((...callbacks) => sdk.getMessagesHistory(limit, offset, ...callbacks))
    return Promise.all((page ?? []).map(raw => this.prepareMessage(raw)))
  }

  async typingMessage(text: string): Promise<Sent> {
    if (this.dialog.userBanned) return banned
    const sdk = await this.init()
    await ask((...callbacks) => sdk.typingMessage(text, ...callbacks))
    return {}
  }
}
