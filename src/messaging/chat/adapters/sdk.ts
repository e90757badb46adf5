import type { Operator, RawMessage } from './chatMessage'

/** An answer comes as a record or as its JSON text. */
type Hear<Answer> = (answer: Answer | string | undefined) => void
type Ending<Answer> = [onSuccess: Hear<Answer>, onError: (reason?: unknown) => void]

export interface DialogAnswer {
  readonly dialogInit?: boolean
  readonly userBanned?: boolean
  readonly dialogState?: { readonly employee?: Operator }
}

/** What the plug-ins of both services offer. Each keeps one listener for an event. */
export interface ChatSdk {
  getMessagesHistory(limit: number, offset: number, ...ending: Ending<readonly RawMessage[]>): void
  requestDialog(...ending: Ending<DialogAnswer>): void
  typingMessage(text: string, ...ending: Ending<unknown>): void
  sendMessage(text: string, ...ending: Ending<RawMessage>): void
  sendFile(address: string, ...ending: Ending<RawMessage | boolean>): void
  close(...ending: Ending<unknown>): void
  onDialog(listener: Hear<{ readonly employee?: Operator }>): void
  onMessage(listener: Hear<RawMessage>): void
  onFile(listener: Hear<RawMessage>): void
  onTyping(listener: Hear<boolean>): void
  onBan(listener: () => void): void
}

type Refusal = Hear<{ readonly result?: string }>

export interface WebimSdk extends ChatSdk {
  init(
    settings: { accountName?: string; location: string; pushToken: string; visitorFields?: object },
    ...ending: Ending<unknown>
  ): void
  sendKeyboardRequest(chatId: string, buttonId: string, ...ending: Ending<RawMessage>): void
  onConfirm(listener: Hear<RawMessage>): void
  onDeletedMessage(listener: Hear<RawMessage>): void
  onUnreadByVisitorMessageCount(listener: Hear<{ readonly unreadByVisitorMessageCount?: number }>): void
  rateOperator(operatorId: string, rate: number, onSuccess: undefined, onError: Refusal): void
  sendDialogToEmailAddress(address: string, onSuccess: undefined, onError: Refusal): void
}

export interface LivetexSdk extends ChatSdk {
  init(
    settings: Readonly<Record<'authUrl' | 'apiKey' | 'apiSiteId' | 'deviceId' | 'token' | 'userName', string>>,
    ...ending: Ending<{ readonly token?: string }>
  ): void
  onConfirm(listener: (messageId: string | number) => void): void
}

declare global {
  var webimsdk: WebimSdk | undefined
}

/** A bare word, such as "OK", is no answer, and a null is no value. */
export function parseResponse<Answer>(answer: Answer | string | undefined): Answer | undefined {
  if (typeof answer !== 'string') return answer
  try {
    return JSON.parse(answer, (_, value) => value ?? undefined)
  } catch {
    return undefined
  }
}

export const ask = <Answer>(call: (...ending: Ending<Answer>) => void) =>
  new Promise<Answer | undefined>((resolve, reject) => call(answer => resolve(parseResponse(answer)), reject))
