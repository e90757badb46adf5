import { apiClient } from '../api/apiClient'
import { parseAnswer } from '../api/parseAnswer'
import { operationKeys } from '../serverValues'
import { sessionService } from '../session/sessionService'
import type { RequestOptions } from '../store/action'
import { getState } from '../store/store'
import { ChangeWatch, type DataMap } from './changeWatch'
import { toKey, toName } from './keys'
import { LimitQueue } from './LimitQueue'
import { sentTexts } from './sentTexts'

/** In milliseconds. A page opens without the customer's drafts rather than not at all. */
const longestRead = 10_000
/** What was not sent is sent again. */
const longestWrite = 15_000

type Handler = (value: unknown, name: string) => void
type Values = Readonly<Record<string, unknown>>

const handlers = new Map<string, Handler>()
const unclaimed = new LimitQueue()
/** By key, how often this client has begun or ended to send a value. */
let sendSteps: Readonly<Record<string, number>> = {}

function countSendSteps(keys: readonly string[]) {
  sendSteps = { ...sendSteps, ...Object.fromEntries(keys.map(key => [key, (sendSteps[key] ?? 0) + 1])) }
}

let watch: ChangeWatch | undefined

const toldByBank: ReadonlySet<string> = new Set(Object.values(operationKeys).map(toKey))

/** All other values were written by a client, and stay as they are. */
function decode(key: string, text: string): unknown {
  try {
    return toldByBank.has(key) ? parseAnswer(text) : JSON.parse(text)
  } catch {
    return text
  }
}

function call(handler: Handler, value: unknown, key: string) {
  try {
    handler(value, toName(key))
  } catch (error) {
    console.error(error)
  }
}

/** Whether the customer has changed the value since the bank got it. */
const isUnsent = (key: string) => toName(key) in getState().omni.unsent

function deliver(changes: DataMap) {
  for (const [key, text] of Object.entries(changes)) {
    if (sentTexts.hear(key, text, isUnsent(key))) continue
    const handler = handlers.get(key)
    if (handler) call(handler, decode(key, text), key)
    // Whoever sent the document has yet to learn its number, and asks for its changes then.
    else if (getState().confirmation.waitingOmni) unclaimed.add(key, decode(key, text))
  }
}

const encode = (value: unknown, raw: boolean): string => (raw ? String(value) : JSON.stringify(value))

/**
 * Nothing when the server can't be asked. A value that can't be read is as good as none. What the customer has changed
 * since is left out if the answer only repeats what this client has sent, and what was sent meanwhile in any case: the
 * answer may be older.
 */
async function read(names: readonly string[], timeout = longestRead): Promise<Values | undefined> {
  const data = { ids: names.map(toKey) }
  const before = sendSteps
  const answer = await apiClient
    .post<{ readonly dataMap?: DataMap }>('v1/omni/getList', { data, timeout })
    .catch(() => undefined)
  if (!answer) return undefined
  const values = Object.entries(answer.dataMap ?? {}).flatMap(([key, text]) => {
    if (sendSteps[key] !== before[key] || (isUnsent(key) && sentTexts.includes(key, text))) return []
    try {
      return [[toName(key), JSON.parse(text)]]
    } catch {
      return []
    }
  })
  return Object.fromEntries(values)
}

function endWithSession() {
  omniChannel.stopListening()
  void sessionService.leaveEndedSession()
}

const pause = () => watch?.pause()
const resume = () => watch?.start()

/**
 * A small store of named values that all devices of the signed-in customer share, with notice of every change.
 * The bank announces its own events by it.
 */
export const omniChannel = {
  /** A phone sends these events when the client leaves the screen and comes back. */
  init() {
    document.addEventListener('pause', pause)
    document.addEventListener('resume', resume)
  },

  /** Null when there is no such value or it can't be had. */
  async get(name: string): Promise<unknown> {
    try {
      const { data } = await apiClient.post<{ readonly data?: string }>('v1/omni/get', { data: { id: toKey(name) } })
      return data === undefined ? null : JSON.parse(data)
    } catch {
      return null
    }
  },

  /** The values by name; nothing when the server can't be asked. */
  getList: (names: string | readonly string[], timeout?: number): Promise<Values | undefined> =>
    read([names].flat(), timeout),

  /** `raw` sends a value that is JSON already. */
  async set<Value>(name: string, value: Value, raw = false): Promise<Value> {
    await apiClient.post('v1/omni/set', { data: { id: toKey(name), data: encode(value, raw) } })
    return value
  },

  async setList<Given extends Values>(
    values?: Given,
    raw = false,
    options: Pick<RequestOptions, 'signal' | 'keepalive'> = {},
  ): Promise<Given | undefined> {
    const entries = Object.entries(values ?? {}).map(([name, value]) => [toKey(name), encode(value, raw)])
    if (entries.length === 0) return undefined
    const dataMap: DataMap = Object.fromEntries(entries)
    sentTexts.note(dataMap)
    countSendSteps(Object.keys(dataMap))
    await apiClient
      .post('v1/omni/setList', { data: { dataMap }, timeout: longestWrite, ...options })
      .finally(() => countSendSteps(Object.keys(dataMap)))
    return values
  },

  async remove(name: string): Promise<void> {
    await apiClient.post('v1/omni/delete', { data: { id: toKey(name) } })
  },

  /** Each name has one handler. It also gets what was kept for it, until it lets go of the name. */
  subscribe(name: string, handler: Handler) {
    const key = toKey(name)
    handlers.set(key, handler)
    while (handlers.get(key) === handler) {
      const kept = unclaimed.take(key)
      if (!kept) return
      call(handler, kept.item, key)
    }
  },

  unsubscribe: (name: string) => handlers.delete(toKey(name)),

  startListening() {
    if (watch) return
    watch = new ChangeWatch(deliver, endWithSession)
    watch.start()
  },

  stopListening() {
    watch?.pause()
    watch = undefined
  },

  clearLimitQueue: () => unclaimed.clear(),
}
