import { isRecord } from '../utils/paths'

/**
 * The bank sends an absent field as null or leaves it out. The client's code only meets the second, and no null among
 * the records of a list.
 */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value))
    return (value.some(isRecord) ? value.filter(item => item !== null) : value).map(withoutNulls)
  if (!isRecord(value)) return value
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, field]) => (field === null ? [] : [[name, withoutNulls(field)]])),
  )
}

/** The fields that name one record or several. A 0 stays: servers send it where there is none. */
const numericIds =
  /("(?:id|\w+(?:Ids?|_id|IdDocType)|from|to|regions|contractConfirmApplication)"\s*:\s*)(-?[1-9]\d*|\[[-\d\s,]+\])(?=\s*[,}])/g
const newRouble = /("\w*(?:[iI]so|ISO|[cC]urr)\w*"\s*:\s*)"RUB"/g
const counts = 'offset|termdays|timeToLive|format|displayFormat|infoUpdateMode|m(?:in|ax)Period|count[A-Z]\\w+'
const endsOfCounts = 'Digits|Days|Count|Length|Size|OnPage|RepaymentPeriod|Remaining|Generation|Left|Timeout'
/** What is counted or numbered, and so added and compared. A sum may be a text: `core/money.ts` reads both. */
const writtenCounts = new RegExp(`("(?:${counts}|\\w+(?:${endsOfCounts}))"\\s*:\\s*)"(0|[1-9]\\d{0,8})"`, 'g')
/** A day as the midnight that begins it at the bank. A `date` is a moment, by which the bank knows a planned payment. */
const daysWithZone = /("(?!\w*Time"|date")\w+"\s*:\s*"\d{4}-\d\d-\d\d)T00:00:00(?:\.0+)?(?!\+00)[-+]\d\d:?\d\d"/g

/**
 * Reads the bank's JSON as the client's code knows it. An id is a text, whichever way the bank writes it: it is compared
 * with ids from addresses and forms, and as a number a long one would lose its last digits. The rouble is "RUR", a count
 * is a number, and a day has no time.
 */
export function parseAnswer(text: string): unknown {
  const known = text
    .replace(numericIds, (_, name: string, ids: string) => name + ids.replace(/-?[1-9]\d*/g, '"$&"'))
    .replace(newRouble, '$1"RUR"')
    .replace(writtenCounts, '$1$2')
    .replace(daysWithZone, '$1"')
  const answer: unknown = JSON.parse(known)
  return text.includes('null') ? withoutNulls(answer) : answer
}
