import { type BankMailLetter, isIncoming } from './letters'

type Letters = readonly BankMailLetter[]

const answers = (reply: BankMailLetter, letter: BankMailLetter) =>
  reply.replyForMessageId === letter.id &&
  reply.conversationId !== undefined &&
  reply.conversationId === letter.conversationId &&
  isIncoming(reply) !== isIncoming(letter)

/** The letter that this one answers, then the one which that answers, and so back to the first. */
export function chainOf(letter: BankMailLetter, all: Letters): Letters {
  const before = (reply: BankMailLetter) => all.find(one => answers(reply, one))
  const chain: BankMailLetter[] = []
  for (let next = before(letter); next && next !== letter && !chain.includes(next); next = before(next))
    chain.push(next)
  return chain
}

/** The letter's place in its conversation, where it has one worth telling. Archived letters don't count. */
export function counterOf(letter: BankMailLetter, all: Letters): number | undefined {
  const number = 1 + chainOf(letter, all).filter(({ isArchive }) => !isArchive).length
  return !letter.isArchive && number > 1 ? number : undefined
}

/** Of each conversation a folder shows the first letter and the latest. */
export const folded = (folder: Letters, all: Letters): Letters =>
  folder.filter(
    letter =>
      !counterOf(letter, all) ||
      !all.some(reply => answers(reply, letter) && folder.some(next => answers(next, reply))),
  )
