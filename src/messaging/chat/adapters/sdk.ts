/*
 * Types the callback interface of the two chat plug-ins and turns their calls into promises. A
 * caller of ask spreads the two callbacks after its own arguments, and a successful answer goes
 * through parseResponse before the promise resolves. Listeners registered directly with a plug-in
 * get the raw answer and have to parse it themselves.
 */
import type { Operator, RawMessage } from './chatMessage'

/** An answer comes as a record or as its JSON text. */
type Listener<Answer> = (answer: Answer | string | undefined) => void
type Callbacks<Answer> = [onSuccess: Listener<Answer>, onError: (reason?: unknown) => void]

export interface DialogAnswer {
  readonly dialogInit?: boolean
  readonly userBanned?: boolean
  readonly dialogState?: { readonly employee?: Operator }
}

/** What the plug-ins of both services offer. Each event has one listener: a new one replaces it. */
export interface ChatSdk {
  getMessagesHistory(limit: number, offset: number, ...callbacks: Callbacks<readonly RawMessage[]>): void
  requestDialog(...callbacks: Callbacks<DialogAnswer>): void
  typingMessage(text: string, ...callbacks: Callbacks<unknown>): void
  sendMessage(text: string, ...callbacks: Callbacks<RawMessage>): void
  sendFile(address: string, ...callbacks: Callbacks<RawMessage | boolean>): void
  close(...callbacks: Callbacks<unknown>): void
  onDialog(listener: Listener<{ readonly employee?: Operator }>): void
  onMessage(listener: Listener<RawMessage>): void
  onFile(listener: Listener<RawMessage>): void
  onTyping(listener: Listener<boolean>): void
  onBan(listener: () => void): void
}

type Refusal = Listener<{ readonly result?: string }>

export interface WebimSdk extends ChatSdk {
  init(
    settings: { accountName?: string; location: string; pushToken: string; visitorFields?: object },
    ...callbacks: Callbacks<unknown>
  ): void
  sendKeyboardRequest(chatId: string, buttonId: string, ...callbacks: Callbacks<RawMessage>): void
  onConfirm(listener: Listener<RawMessage>): void
  onDeletedMessage(listener: Listener<RawMessage>): void
  onUnreadByVisitorMessageCount(listener: Listener<{ readonly unreadByVisitorMessageCount?: number }>): void
  /**
   * The callbacks are told apart by their place, so undefined holds the place of the success
   * callback.
   */
  rateOperator(operatorId: string, rate: number, onSuccess: undefined, onError: Refusal): void
  sendDialogToEmailAddress(address: string, onSuccess: undefined, onError: Refusal): void
}

export interface LivetexSdk extends ChatSdk {
  init(
    settings: Readonly<Record<'authUrl' | 'apiKey' | 'apiSiteId' | 'deviceId' | 'token' | 'userName', string>>,
    ...callbacks: Callbacks<{ readonly token?: string }>
  ): void
  /**
   * Brings only an id, where the Webim plug-in brings the message.
   */
  onConfirm(listener: (messageId: string | number) => void): void
}

declare global {
  var webimsdk: WebimSdk | undefined
}

/** Undefined for a bare word, such as "OK". A null becomes undefined too. */
export function parseResponse<Answer>(answer: Answer | string | undefined): Answer | undefined {
  // Only text is parsed: a record is returned as it came, with its nulls.
  if (typeof answer !== 'string') return answer
  try {
    // A property for which the reviver returns undefined is dropped: {"id":"1","url":null} becomes
    // {id: "1"}.
    return JSON.parse(answer, (_, value) => value ?? undefined)
  } catch {
    return undefined
  }
}

/**
 * The first callback settles the promise and later ones change nothing. If the call itself throws,
 * the promise is rejected too.
 */
export const ask = <Answer>(call: (...callbacks: Callbacks<Answer>) => void) =>
  new Promise<Answer | undefined>((resolve, reject) => call(answer => resolve(parseResponse(answer)), reject))
