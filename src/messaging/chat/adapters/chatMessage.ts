export interface Operator {
  readonly id?: string
  readonly employeeId?: string
  readonly firstname?: string
  readonly lastname?: string
}

/** A message as an SDK gives it. */
export interface RawMessage {
  readonly id?: string | number
  readonly type?: string
  readonly timestamp?: number | string
  readonly text?: string
  /** Absent for the visitor, empty for the service itself. */
  readonly sender?: string
  readonly operator?: Operator | null
  readonly url?: string
  readonly thumbUrl?: string
  readonly imageWidth?: number
  readonly imageHeight?: number
  readonly keyboard?: {
    readonly buttons?: readonly { readonly id: string; readonly text: string }[]
    readonly keyboardResponse?: { readonly buttonID?: string }
  }
  /** Has to be sent with a reply by a button. */
  readonly currentChatID?: string
}

export interface MessageLink {
  readonly url: string
  readonly linkText: string
  readonly internal: boolean
}

export interface ChatMessage extends Omit<RawMessage, 'text'> {
  readonly id: string
  /** "text", "formatted", "image", "file", "buttons" or "sending". */
  readonly type: string
  readonly timestamp: number
  /** A formatted message has parts. None of them is markup. */
  readonly text?: string | readonly (string | MessageLink)[]
  readonly isSystem?: boolean
  readonly confirmed: boolean
}

/** The parts of "Words goto:page:Title", which offers a page of the client; undefined for other texts. */
function moveCommandParts(text: string): readonly (string | MessageLink)[] | undefined {
  const [, message, page, title] = /^(.*)goto:([^:\n]+):(.*)$/.exec(text.trim()) ?? []
  if (page === undefined) return undefined
  return [message ?? '', { url: `#/${page.trim().replace(/^\//, '')}`, linkText: title ?? '', internal: true }]
}

const isExternalLink = (word: string) => /^(ftp|https?):\/\/./.test(word)

/** Finds the links in a message. */
export function getFormattedMessage(message: ChatMessage): ChatMessage {
  const { text } = message
  if (typeof text !== 'string') return message
  const parts =
    moveCommandParts(text) ??
    text
      .split(/(\s)/)
      .filter(Boolean)
      .map(word => (isExternalLink(word) ? { url: word, linkText: word, internal: false } : word))
  return parts.some(part => typeof part !== 'string') ? { ...message, type: 'formatted', text: parts } : message
}

export const internalLinkOf = ({ text }: ChatMessage): MessageLink | undefined =>
  typeof text === 'object' ? text.filter(part => typeof part !== 'string').find(link => link.internal) : undefined
