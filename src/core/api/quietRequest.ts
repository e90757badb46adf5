import { sameCustomer } from '../store/reset'

/**
 * The door for late answers: each request takes a turn of its name, and its answer counts only while the test it was
 * given says so, that is until a newer request of that name is made or somebody else has signed in.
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
  /** Gets the answer to the newest question; nothing where the question is withdrawn or its request fails. */
  readonly take: (answer: Answer | undefined, question: Question | undefined) => void
  /** Drops the answer to an earlier question, where it must not show beside the new one. */
  readonly forget?: () => void
  /** The pause that lets a question go out, in milliseconds. */
  readonly wait?: number
}

export interface Asker<Question> {
  /** Without a question what was learned before goes. */
  readonly ask: (question: Question | undefined) => void
  /** Nothing that is on its way arrives any more. */
  readonly cancel: () => void
  readonly forget: () => void
}

/** Asks the bank about what the customer is still typing: once he pauses, and only the newest answer is taken. */
export function quietRequest<Question, Answer>({
  send,
  take,
  forget = () => {},
  wait = 500,
}: QuietRequest<Question, Answer>): Asker<Question> {
  const takeTurn = takeTurns()
  let timer: ReturnType<typeof setTimeout> | undefined

  const cancel = () => {
    clearTimeout(timer)
    return takeTurn()
  }

  return {
    forget,
    ask(question) {
      const isNewest = cancel()
      if (question === undefined) {
        take(undefined, undefined)
        return
      }
      timer = setTimeout(async () => {
        if (!isNewest()) return
        const answer = await send(question).catch(() => undefined)
        if (isNewest()) take(answer, question)
      }, wait)
    },
    cancel: () => void cancel(),
  }
}
