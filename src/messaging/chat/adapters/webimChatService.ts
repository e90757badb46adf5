/*
 * Fits the Webim plug-in to ChatService. Opening checks the configuration, fetches the visitor's
 * fields for an authorized user, starts the plug-in and then registers the message listeners. A
 * text that is sent gives an empty result, while files and keyboard requests give a message if the
 * answer holds one. The operator, the unread count and refusals also go to the webim slice.
 */
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { device } from '@/platform/device/device'
import { ChatConfig } from '../ChatConfig'
import { webimActions } from '../chatSlices'
import { banned, ChatAdapter, type ChatService, type ChatTools, type Sent } from './ChatAdapter'
import type { ChatMessage, Operator, RawMessage } from './chatMessage'
import { ask, parseResponse, type WebimSdk } from './sdk'

const errorTime = 3000

/** The fields by which the service recognises the customer. Without them they chat as a guest. */
const fetchVisitorFields = () => apiClient.get<object>('v1/chat/webim').catch(() => undefined)

/**
 * Serves as the error callback of the tools, so the refusal arrives unparsed. One without a result
 * shows nothing; otherwise the code stays in the slice for 3000 ms.
 */
function showError(refusal: { readonly result?: string } | string | undefined) {
  const error = parseResponse(refusal)?.result
  if (!error) return
  webimActions.setError(error)
  setTimeout(() => webimActions.setError(null), errorTime)
}

/**
 * The order matters: a message with both a thumbnail and an address is an image, not a file. The
 * given type survives only if there is no thumbnail, address or keyboard.
 */
function kindOf({ thumbUrl, url, keyboard, type }: ChatMessage): string {
  if (thumbUrl) return 'image'
  if (url) return 'file'
  return keyboard ? 'buttons' : type
}

class WebimAdapter extends ChatAdapter<WebimSdk> implements ChatService {
  readonly tools: ChatTools = {
    // The plug-in and the operator are looked up at the moment of the call, so the rating goes to
    // the current operator, and without a plug-in nothing happens.
    rateOperator: rate => globalThis.webimsdk?.rateOperator(this.dialog.operator?.id ?? '', rate, undefined, showError),
    sendDialogToEmail: address => globalThis.webimsdk?.sendDialogToEmailAddress(address, undefined, showError),
  }

  protected async open() {
    const sdk = globalThis.webimsdk
    const { isAvaliableWebIM, chatConfig } = new ChatConfig()
    if (!sdk || !isAvaliableWebIM) throw new Error('Chat init failure, not available')
    const { accountName, location } = chatConfig.webIM ?? {}
    const settings = {
      accountName,
      location: location && location !== 'default' ? location : 'mobile',
      pushToken: device.getPushId(),
      visitorFields: getState().app.userIsAuthorized ? await fetchVisitorFields() : undefined,
    }
    this.listenToDialog(sdk)
    await ask((...callbacks) => sdk.init(settings, ...callbacks))
    // Reached only after a successful init, so a failed start registers no message listeners.
    this.listenTo(sdk)
    sdk.onConfirm(this.listener((listeners, message) => listeners.onConfirm?.(message.id, message)))
    sdk.onDeletedMessage(this.listener((listeners, { id }) => listeners.onDeletedMessage?.(id)))
    sdk.onUnreadByVisitorMessageCount(event =>
      webimActions.updateUnreadMessagesNumber(parseResponse(event)?.unreadByVisitorMessageCount ?? 0),
    )
    return sdk
  }

  protected refine(message: ChatMessage): ChatMessage {
    const isSystem = message.sender === ''
    const operator = !isSystem && message.operator ? { firstname: message.operator.firstname } : null
    return { ...message, isSystem, operator, type: kindOf(message) }
  }

  protected override setOperator(operator: Operator | undefined) {
    // The base class keeps its own record of the operator; the slice gets a copy, with null for
    // none.
    super.setOperator(operator)
    webimActions.updateOperator(operator ?? null)
  }

  /** Doesn't wait for the answer: the visitor may write before an operator is found. */
  async requestDialog() {
    // Only a failed dialog request is swallowed. A failure of init still rejects, because it is
    // awaited before the catch applies.
    if (!this.dialog.dialogInit) this.askForDialog(await this.init()).catch(() => undefined)
  }

  async sendMessage(text: string): Promise<Sent> {
    if (this.dialog.userBanned) return banned
    const sdk = await this.init()
    // Neither awaited nor allowed to fail loudly, so a lost typing report can't hold up the text.
    ask((...callbacks) => sdk.typingMessage('', ...callbacks)).catch(() => undefined)
    await ask((...callbacks) => sdk.sendMessage(text, ...callbacks))
    return {}
  }

  async sendFile(address: string) {
    const sdk = await this.init()
    return this.sent(await ask<RawMessage | boolean>((...callbacks) => sdk.sendFile(address, ...callbacks)))
  }

  async sendKeyboardRequest(chatId: string, buttonId: string) {
    const sdk = await this.init()
    return this.sent(await ask<RawMessage>((...callbacks) => sdk.sendKeyboardRequest(chatId, buttonId, ...callbacks)))
  }

  private async sent(answer: RawMessage | boolean | undefined): Promise<Sent> {
    // True, a bare word or a record without a timestamp counts as sent, but gives no message to
    // show.
    return typeof answer === 'object' && answer.timestamp ? { message: await this.prepareMessage(answer) } : {}
  }
}

export const webimChatService: ChatService = new WebimAdapter('webim')
