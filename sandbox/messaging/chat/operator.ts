/*
 * Plays a chat operator who answers by keywords. send and press change the list of messages at
 * once and leave the reply to timers, which report through TalkEvents. Each change passes through
 * keep, which replaces the list and writes it to localStorage, so that a later Talk with the same
 * visitor goes on from there.
 */
import type { RawMessage } from '@/messaging/chat/adapters/chatMessage'

export interface Message extends RawMessage {
  readonly id: string
  readonly timestamp: number
}

export interface TalkEvents {
  onMessage?(message: Message): void
  onTyping?(isTyping: boolean): void
  onConfirm?(message: Message): void
  /** Absent for a service that can neither delete messages nor show buttons. */
  onDelete?(message: Message): void
  onBan?(): void
}

export const employee = { id: 'op-1', employeeId: 'op-1', firstname: 'Мария', lastname: 'Соколова' }

const byOperator = { sender: employee.id, operator: employee }
const delays = { confirm: 300, typing: 700, answer: 2500 }
const hour = 3_600_000

/**
 * Question and answer alternate, three hours apart: old-5 is the operator's answer 3, sent 165
 * hours ago, since 60 less 5, times 3, is 165.
 */
const olderMessages = (): Message[] =>
  Array.from({ length: 60 }, (_, place) => ({
    id: `old-${place}`,
    timestamp: Date.now() - (60 - place) * 3 * hour,
    text: `${place % 2 ? 'Ответ' : 'Вопрос'} № ${Math.floor(place / 2) + 1}`,
    ...(place % 2 === 1 && byOperator),
  }))

/** One visitor's talk with the scripted operator. The browser keeps its history, as the service would. */
export class Talk {
  isBanned = false
  private readonly key: string
  private messages: Message[]

  constructor(
    visitor: string,
    name: string,
    private events: TalkEvents,
  ) {
    this.key = `chatService:${visitor}`
    // A stored list wins, even an empty one. The older messages are made up only for certain names
    // and are not stored until the next change.
    this.messages =
      JSON.parse(localStorage.getItem(this.key) ?? 'null') ?? (name.includes('Анна') ? olderMessages() : [])
  }

  /** The oldest first; the offset counts from the newest. */
  history(limit: number, offset = 0): readonly Message[] {
    // With 60 messages, limit 20 and offset 50 return the ten oldest; an offset past the beginning
    // returns none.
    const end = Math.max(0, this.messages.length - offset)
    return this.messages.slice(Math.max(0, end - limit), end)
  }

  /** Ends the events. Later messages of the operator are only added to the history. */
  end() {
    // Running timers read events only when they fire, so the empty object silences them too.
    this.events = {}
  }

  /** Returns the message, or undefined if the service fails to take it. */
  send(content: RawMessage): Message | undefined {
    const text = content.text?.toLowerCase() ?? ''
    // Any part of the text counts here, while answer compares whole words. Nothing is stored for a
    // refused message.
    if (this.isBanned || text.includes('ошибка')) return undefined
    const message = this.add(content)
    setTimeout(() => this.events.onConfirm?.(message), delays.confirm)
    this.answerLater(() => this.answer(text, content.url !== undefined))
    return message
  }

  /** Returns the message with the buttons, in which the pressed one is now marked. */
  press(buttonID: string): Message | undefined {
    const asked = this.messages.findLast(({ keyboard }) => keyboard?.buttons?.some(({ id }) => id === buttonID))
    if (!asked) return undefined
    const pressed = { ...asked, keyboard: { ...asked.keyboard, keyboardResponse: { buttonID } } }
    // Compares by identity and marks a copy, so that objects handed out earlier stay as they were.
    this.keep(this.messages.map(message => (message === asked ? pressed : message)))
    const choice = asked.keyboard?.buttons?.find(({ id }) => id === buttonID)?.text
    this.answerLater(() => this.say({ text: `Вы выбрали: ${choice}` }))
    return pressed
  }

  private keep(messages: Message[]) {
    this.messages = messages
    localStorage.setItem(this.key, JSON.stringify(messages))
  }

  private add(content: RawMessage): Message {
    const message = { ...content, id: Math.random().toString(36).slice(2), timestamp: Date.now() }
    this.keep([...this.messages, message])
    return message
  }

  private say(content: RawMessage): Message {
    const message = this.add({ ...byOperator, ...content })
    this.events.onMessage?.(message)
    return message
  }

  private answerLater(answer: () => void) {
    setTimeout(() => this.events.onTyping?.(true), delays.typing)
    setTimeout(() => {
      this.events.onTyping?.(false)
      answer()
    }, delays.answer)
  }

  private answer(text: string, isFile: boolean) {
    // Splits at everything but lower-case Russian letters, which is why send lowers the text
    // first; ё lies outside а-я. Whole words keep «банк» from triggering «бан».
    const words = text.split(/[^а-яё]+/)
    // Read when the answer is due: after end there is no listener, and a wish for buttons gets the
    // general reply.
    const isRich = this.events.onDelete !== undefined
    if (isFile) this.say({ text: 'Файл получен, спасибо.' })
    else if (words.includes('бан')) {
      this.isBanned = true
      this.events.onBan?.()
    } else if (words.includes('ссылка')) {
      this.say({ text: 'Тарифы & условия: https://tarvikbank.example/tariffs?kind=card&lang=ru' })
      this.say({ text: 'Курсы на сегодня: goto:exchangeRates:Курсы валют' })
    } else if (words.includes('картинка')) {
      const url = `${location.origin}/api/chatService/card.bmp`
      this.say({ text: 'card.bmp', url, ...(isRich && { thumbUrl: url, imageWidth: 320, imageHeight: 200 }) })
    } else if (isRich && words.includes('кнопки')) {
      const buttons = ['Карты', 'Вклады', 'Кредиты'].map(text => ({ id: `${Date.now()}-${text}`, text }))
      this.say({ text: 'Выберите тему', keyboard: { buttons }, currentChatID: this.key })
    } else if (isRich && words.includes('удали')) {
      const mistake = this.say({ text: 'Это сообщение сейчас исчезнет.' })
      setTimeout(() => {
        // The rest of the list may have changed during the delay, so it is filtered afresh and the
        // message found by identity.
        this.keep(this.messages.filter(message => message !== mistake))
        this.events.onDelete?.(mistake)
      }, delays.answer)
    } else this.say({ text: 'Спасибо за вопрос! Сейчас уточню и вернусь с ответом.' })
  }
}
