import type { Context } from 'hono'
import * as v from 'valibot'
import { compareAmounts, roundAmount } from '@/core/money'
import { bankDayOf } from './bankTime'
import { heard } from './manner'
import { refuse } from './refusal'

export type Schema<Body> = v.GenericSchema<unknown, Body>

const unreadable = 'Запрос составлен неверно'

/** Called for each reading of a body, which can be read several times. A schema drops the fields that it doesn't name. */
export const bodyListeners = new Set<(context: Context, sent: unknown, read: unknown) => void>()

/** Reads the request's body by the schema. A wrong body is refused, with the schema's message if it has one. */
export async function readBody<Body>(context: Context, schema: Schema<Body>): Promise<Body> {
  const sent = heard(await context.req.json().catch(() => refuse(unreadable)))
  const read = v.safeParse(schema, sent, { abortEarly: true, message: unreadable })
  if (read.success) {
    for (const listen of bodyListeners) listen(context, sent, read.output)
    return read.output
  }
  const [issue] = read.issues
  const field = v.getDotPath(issue)
  return refuse(issue.message === unreadable && field ? `${unreadable}: проверьте поле «${field}»` : issue.message)
}

export const optionalText = v.optional(v.string())

/** A text that is not blank. A missing text is refused with the same message. */
export const filledText = (message: string) =>
  v.pipe(
    v.optional(v.string(message), ''),
    v.check(text => text.trim() !== '', message),
  )

/** A day, "2026-12-31". */
export const dayText = (message: string) =>
  v.pipe(
    v.string(message),
    v.isoDate(message),
    v.transform(text => bankDayOf(text)),
  )

const wrongSum = 'Сумма указана неверно'

/** An amount of zero or more, sent as a text or a number. It is read as a decimal text with two places. */
export const sumOrZero = v.pipe(
  v.union([v.string(), v.number()], wrongSum),
  v.transform(String),
  v.regex(/^\d{1,15}(\.\d{1,2})?$/, wrongSum),
  v.transform(text => roundAmount(text, 2)),
)

export const sum = v.pipe(
  sumOrZero,
  v.check(text => compareAmounts(text, 0) > 0, wrongSum),
)

const wrongAddress = 'Адрес электронной почты указан неверно'

/** The body of every ".../mail" path, which sends a document by e-mail. */
export const mailRequest = v.object({
  email: v.pipe(filledText(wrongAddress), v.regex(/^\S+@\S+\.\S+$/, wrongAddress)),
})
