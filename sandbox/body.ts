import type { Context } from 'hono'
import * as v from 'valibot'
import { compareAmounts, roundAmount } from '@/core/money'
import { refuse } from './refusal'

export type Schema<Body> = v.GenericSchema<unknown, Body>

const unreadable = 'Запрос составлен неверно'

/** The request's body as the schema gives it. A wrong one is refused, in the schema's words if it has some. */
export async function readBody<Body>(context: Context, schema: Schema<Body>): Promise<Body> {
  const sent: unknown = await context.req.json().catch(() => refuse(unreadable))
  const read = v.safeParse(schema, sent, { abortEarly: true, message: unreadable })
  if (read.success) return read.output
  const [issue] = read.issues
  const field = v.getDotPath(issue)
  return refuse(issue.message === unreadable && field ? `${unreadable}: проверьте поле «${field}»` : issue.message)
}

export const optionalText = v.optional(v.string())

/** A text that is more than blanks. A missing one gets the same words. */
export const filledText = (message: string) =>
  v.pipe(
    v.optional(v.string(message), ''),
    v.check(text => text.trim() !== '', message),
  )

const wrongSum = 'Сумма указана неверно'

/** Money from zero up, sent as a text or a number, as a decimal text with its two places. */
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

/** The body of every ".../mail", which has the bank send a document. */
export const mailRequest = v.object({
  email: v.pipe(filledText(wrongAddress), v.regex(/^\S+@\S+\.\S+$/, wrongAddress)),
})
