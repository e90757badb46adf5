import type { MiddlewareHandler } from 'hono'
import { isRecord } from '@/core/utils/paths'
import { isDay } from '@/i18n/dates/days'

/**
 * How the bank writes its answers. "terse" leaves out all that a real server may leave out, and writes differently what
 * it may write differently. The client has to understand both.
 */
export type Manner = 'usual' | 'terse'

/** Here false says something else than an absent field. */
const tellingFields = [
  'result',
  'flexibleTerm',
  'hasNumber',
  'isClientInn',
  'isDisabled',
  'oldPasswordRequired',
  'payForOther',
  'virtual',
]

/** What may be done with a product, where an absent entry forbids nothing; what a customer has typed; a chosen offer. */
const untouchedFields = ['actions', 'fieldValues', 'depoType']

/** Settings, the texts that a customer's devices share, and what is meant for the chat's service. */
const untouchedAnswers = /^\/api\/v1\/(configs$|users\/services$|omni\/|chat\/)/

/** Ids that may be numbers. Those of products and of other banks are texts. */
const openIds =
  /^(id|docId|doc_id|news_id|userId|templateId|serviceId|groupId|regionId|aliasTypeId|replyForMessageId|(autoBase|incoming|linked|period)DocId)$/

/** Offers of deposits and charges have texts for ids. */
const answersWithTextIds = /^\/api\/v1\/(deposits\/|eggCharges|fsg\/)/

/** These are numbers to everybody. */
const trueNumbers = ['latitude', 'longitude']

const isOfCurrency = (field: string) => /curr|iso/i.test(field)

const isEmpty = (value: unknown) => value === null || (Array.isArray(value) && value.length === 0)

function terseText(field: string, text: string, hasTextIds: boolean): string | number {
  if (text === 'RUR' && isOfCurrency(field)) return 'RUB'
  if (!hasTextIds && openIds.test(field) && /^[1-9]\d{0,14}$/.test(text)) return Number(text)
  if (/phone/i.test(field)) return text.replace(/\+?7(\d{3})(\d{3})(\d\d)(\d\d)\b/g, '8 ($1) $2-$3-$4')
  if (isDay(text)) return `${text}T00:00:00+03:00`
  return /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d$/.test(text) ? `${text}Z` : text
}

/** As some servers do: 5 000 000 is "5E+6". */
const numberText = (number: number) => String(number).replace(/000+$/, zeros => `E+${zeros.length}`)

/** A value as the bank says it tersely. */
export function terse(value: unknown, hasTextIds = false, field = ''): unknown {
  if (typeof value === 'string') return terseText(field, value, hasTextIds)
  if (typeof value === 'number' && !trueNumbers.includes(field) && !openIds.test(field)) return numberText(value)
  if (Array.isArray(value)) return value.map(item => terse(item, hasTextIds, field))
  if (!isRecord(value)) return value
  return Object.fromEntries(
    Object.entries(value)
      .filter(([name, one]) => !isEmpty(one) && (one !== false || tellingFields.includes(name)))
      .map(([name, one]) => [name, untouchedFields.includes(name) ? one : terse(one, hasTextIds, name)]),
  )
}

/** The question for a code has a text beside it, and is no refusal. */
function withText(answer: unknown): unknown {
  const isQuestion = isRecord(answer) && isRecord(answer.confirm) && 'smsInfo' in answer
  if (!isQuestion) return answer
  const { result, ...question } = answer
  return { messages: ['Код отправлен'], ...question }
}

/** What this bank doesn't have. Its settings and the customer's services don't name it. */
const absent: Readonly<Record<string, readonly string[]>> = {
  '/api/v1/configs': ['operationHistory', 'taxesFromFNS'],
  '/api/v1/users/services': ['brokerageAccounts', 'brokerServiceHistory'],
}

async function withoutAbsent(answer: Response, names: readonly string[]) {
  const named = Object.entries(await answer.json()).filter(([name]) => !names.includes(name))
  return new Response(JSON.stringify(Object.fromEntries(named)), answer)
}

export const answerTersely: MiddlewareHandler = async (context, next) => {
  await next()
  const { path } = context.req
  const isJson = context.res.headers.get('Content-Type')?.startsWith('application/json')
  const names = absent[path]
  if (isJson && names) context.res = await withoutAbsent(context.res, names)
  if (!isJson || untouchedAnswers.test(path)) return
  const answer = terse(withText(await context.res.json()), answersWithTextIds.test(path))
  context.res = new Response(JSON.stringify(answer), context.res)
}

/** Whoever is told an id as a number, "RUB", a phone or a moment with its zone may say it back so. */
export function heard(value: unknown, field = ''): unknown {
  if (typeof value === 'number') return openIds.test(field) ? String(value) : value
  if (typeof value === 'string') {
    if (value === 'RUB' && isOfCurrency(field)) return 'RUR'
    return value
      .replace(/^(\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d)Z$/, '$1')
      .replace(/^8 \((\d{3})\) (\d{3})-(\d\d)-(\d\d)$/, '7$1$2$3$4')
  }
  if (Array.isArray(value)) return value.map(item => heard(item, field))
  if (!isRecord(value)) return value
  return Object.fromEntries(Object.entries(value).map(([name, one]) => [name, heard(one, name)]))
}
