import { sameCustomer } from '../store/reset'

/**
 * Keeps late answers out. Each request takes a turn under its name and gets a test for its answer: the test is true
 * until a newer request takes a turn under that name or the customer signs out.
 */
export function takeTurns() {
  const turns = new Map<string, number>()
  return (name = ''): (() => boolean) => {
    const own = (turns.get(name) ?? 0) + 1
    turns.set(name, own)
    const isSameCustomer = sameCustomer()
    return () => turns.get(name) === own && isSameCustomer()
  }
}

interface QuietRequest<Question, Answer> {
  readonly send: (question: Question) => Promise<Answer>
  /** Called with the answer to the newest question; without one if the question is withdrawn or its request fails. */
  readonly take: (answer: Answer | undefined, question: Question | undefined) => void
  /** Clears the answer to an earlier question, where it must not be shown beside the new one. */
  readonly forget?: () => void
  /** How long the customer has to pause before the question is sent, in milliseconds. */
  readonly wait?: number
}

export interface Asker<Question> {
  /**
   * Without a question the earlier answer is cleared. Returns a function that withdraws the question, but never a newer
   * one: a form that closes late must not cancel what the next one has asked.
   */
  readonly ask: (question: Question | undefined) => () => void
  /** Drops a question that waits, and the answer to one that was sent. */
  readonly cancel: () => void
  readonly forget: () => void
}

/** Asks the bank about what the customer is still typing: once they pause, and only the newest answer is taken. */
export function quietRequest<Question, Answer>({
  send,
  take,
  forget = () => {},
  wait = 500,
}: QuietRequest<Question, Answer>): Asker<Question> {
  const takeTurn = takeTurns()
  let timer: ReturnType<typeof setTimeout> | undefined
  function cancel() {
    clearTimeout(timer)
    takeTurn()
  }

  return {
    cancel,
    forget,
    ask(question) {
      clearTimeout(timer)
      const isNewest = takeTurn()
      if (question === undefined) {
        take(undefined, undefined)
        return () => {}
      }
      timer = setTimeout(async () => {
        if (!isNewest()) return
        const answer = await send(question).catch(() => undefined)
        if (isNewest()) take(answer, question)
      }, wait)
      return () => {
        if (isNewest()) cancel()
      }
    },
  }
}
