/*
 * Fits the LiveTex plug-in to ChatService by filling in the steps that ChatAdapter calls for.
 * Opening gathers the visitor's settings, starts the plug-in and registers the listeners; each
 * message then passes through refine, which settles its operator, confirmation and type. Texts and
 * files share one path, send, which asks for a dialog first, turns away a banned visitor and makes
 * a message of the answer. The set of early confirmations is filled by the confirm listener and
 * used up by refine.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { localizeText } from '@/i18n/translate'
import { device } from '@/platform/device/device'
import { nativePlugins } from '@/platform/device/nativeBridge'
import { ChatConfig } from '../ChatConfig'
import { getChatUserName } from '../chatUserName'
import { banned, ChatAdapter, type ChatService, type Sent } from './ChatAdapter'
import type { ChatMessage, RawMessage } from './chatMessage'
import { livetexToken } from './livetexToken'
import { ask, type LivetexSdk } from './sdk'

const pictureEnding = /\.(png|jpe?g|gif|bmp|ico)$/i

/** Adds the picture's size, which the service doesn't give. If the picture doesn't load, the message stays as it is. */
const withPicture = (message: ChatMessage, url: string) =>
  new Promise<ChatMessage>(resolve => {
    // The message's own thumbnail wins. Otherwise a file: address is exchanged for a page address
    // if the files plug-in can give one, and any other address is used as it is.
    const thumbUrl =
      message.thumbUrl ?? ((url.startsWith('file:') && nativePlugins().files?.toPageAddress?.(url)) || url)
    const picture = new Image()
    picture.onload = () =>
      resolve({
        ...message,
        type: 'image',
        thumbUrl,
        imageWidth: picture.naturalWidth,
        imageHeight: picture.naturalHeight,
      })
    picture.onerror = () => resolve(message)
    picture.src = thumbUrl
  })

class LivetexAdapter extends ChatAdapter<LivetexSdk> implements ChatService {
  /** Ids that were confirmed early: a confirmation may come before the answer to the sending. */
  private readonly confirmedMessages = new Set<string>()

  protected async open() {
    const sdk = globalThis.LiveTex
    const { serviceUrl: authUrl, sdkKey: apiKey, applicationId: apiSiteId } = new ChatConfig().chatConfig
    if (!sdk || !('sendMessage' in sdk) || !authUrl || !apiKey || !apiSiteId) throw new Error('LiveTex is not there')
    const user = selectData(dataIds.USER)(getState())
    const visitor = String(user.id ?? 'guest')
    const settings = {
      authUrl,
      apiKey,
      apiSiteId,
      deviceId: user.id ? device.getPushId() : '',
      token: livetexToken.get(visitor),
      userName: getChatUserName(user) ?? localizeText('chat/guest'),
    }
    // Ids left from an earlier opening must not confirm messages of this one.
    this.confirmedMessages.clear()
    // Dialog events are listened to before init, so that one sent during the start isn't missed.
    this.listenToDialog(sdk)
    const answer = await ask<{ readonly token?: string }>((...callbacks) => sdk.init(settings, ...callbacks)).catch(
      () => {
        throw new Error('LiveTex init failure')
      },
    )
    // Kept under the same visitor key that was read above, so the next opening sends it back. An
    // answer without a token leaves the stored one alone.
    if (answer?.token) livetexToken.set(visitor, answer.token)
    this.listenTo(sdk)
    sdk.onConfirm(id => {
      // The plug-in may give a number, but refine looks ids up as strings: 7 is kept as "7".
      this.confirmedMessages.add(String(id))
      this.listeners.onConfirm?.(String(id))
    })
    return sdk
  }

  protected refine(given: ChatMessage) {
    const { sender, url, id } = given
    const { operator } = this.dialog
    // Without the check for undefined, a message with no sender would match an operator with no
    // employeeId.
    const isOperators = sender !== undefined && [operator?.employeeId, 'UNKNOWN_OPERATOR'].includes(sender)
    // Deleting returns true only if the id was there, so an early confirmation is read and used up
    // in one step.
    const confirmed = this.confirmedMessages.delete(id) || given.confirmed
    const message = { ...given, confirmed, operator: (isOperators && operator) || null }
    if (!url) return message
    return pictureEnding.test(url) ? withPicture(message, url) : { ...message, type: 'file' }
  }

  override async getMessagesHistory(limit: number, offset: number) {
    return (await super.getMessagesHistory(limit, offset)).toReversed()
  }

  async requestDialog() {
    if (!this.dialog.dialogInit) await this.askForDialog(await this.init())
  }

  override async typingMessage(text: string) {
    if (!this.dialog.userBanned) await this.requestDialog()
    return super.typingMessage(text)
  }

  sendMessage(text: string) {
    return this.send(sdk => ask<RawMessage>((...callbacks) => sdk.sendMessage(text, ...callbacks)))
  }

  sendFile(url: string) {
    return this.send(async sdk => {
      const isSent = await ask<RawMessage | boolean>((...callbacks) => sdk.sendFile(url, ...callbacks))
      // The answer may be a bare true, so the message is built from the address that was sent.
      return isSent ? { type: 'file', url } : undefined
    })
  }

  private async send(call: (sdk: LivetexSdk) => Promise<RawMessage | undefined>): Promise<Sent> {
    await this.requestDialog()
    // Checked after the dialog request, so that a ban learnt from it already counts.
    if (this.dialog.userBanned) return banned
    const raw = await call(await this.init())
    if (!raw) throw new Error('LiveTex has not taken the message')
    return { message: await this.prepareMessage(raw, false) }
  }
}

export const livetexChatService: ChatService = new LivetexAdapter('livetex')
