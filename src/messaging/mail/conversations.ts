import { type BankMailLetter, isIncoming } from './letters'

type Letters = readonly BankMailLetter[]

const isReplyTo = (reply: BankMailLetter, letter: BankMailLetter) =>
  reply.replyForMessageId === letter.id &&
  reply.conversationId !== undefined &&
  reply.conversationId === letter.conversationId &&
  isIncoming(reply) !== isIncoming(letter)

/** The earlier letters of the conversation, from the one that this letter answers back to the first. */
export function chainOf(letter: BankMailLetter, all: Letters): Letters {
  const before = (reply: BankMailLetter) => all.find(one => isReplyTo(reply, one))
  const chain: BankMailLetter[] = []
  for (let next = before(letter); next && next !== letter && !chain.includes(next); next = before(next))
    chain.push(next)
  return chain
}

/** The letter's number in its conversation; undefined for the first and for archived letters, which don't count. */
export function counterOf(letter: BankMailLetter, all: Letters): number | undefined {
  const number = 1 + chainOf(letter, all).filter(({ isArchive }) => !isArchive).length
  return !letter.isArchive && number > 1 ? number : undefined
}

/** The letters that a folder shows: of each conversation only the first and the latest. */
export const folded = (folder: Letters, all: Letters): Letters =>
  folder.filter(
    letter =>
      !counterOf(letter, all) ||
      !all.some(reply => isReplyTo(reply, letter) && folder.some(next => isReplyTo(next, reply))),
  )
