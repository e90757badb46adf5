import type { EventSource } from 'eventsource'
import { apiClient } from '../api/apiClient'
import { httpStatus } from '../api/httpError'
import { dataIds } from '../data/dataIds'
import { selectData } from '../data/dataSlice'
import { getState } from '../store/store'
import { timeout } from '../utils/timing/async'
import { getDescendantProp } from '../utils/values'
import { watchedKeys } from './keys'

declare global {
  /** Writes each event of the customer's data store to the console. */
  var enableOMNIDebug: boolean | undefined
}

/** New values by key, each as JSON. */
export type DataMap = Readonly<Record<string, string>>

interface ChangeList {
  readonly outToken?: string
  readonly dataMap?: DataMap
}

const pollLimit = 60_000
const shortestPause = 100
const longestPause = 10_000

const usesEvents = (): boolean =>
  selectData(dataIds.CONFIGS)(getState()).omni?.useServerSentEvents === true && !getState().app.ie

function readEvent(text: string): DataMap {
  if (globalThis.enableOMNIDebug === true) console.log('OmniData:', text)
  const message: { readonly dataMap?: DataMap } = JSON.parse(text)
  return message.dataMap ?? {}
}

/** Ends with the status that the server refused the stream with; the stream outlives lost connections by itself. */
const endOf = (source: EventSource): Promise<number | undefined> =>
  new Promise(resolve => {
    source.addEventListener('error', ({ code }) => {
      if (source.readyState === source.CLOSED) resolve(code)
    })
  })

/**
 * Hears of the customer's changes until the session ends or it is closed. Lost connections and faults of the server
 * only make it try again, from the last change that it got.
 */
export class ChangeWatch {
  private source: EventSource | undefined
  /** Told apart by a number, so that a watch that was paused ends even if another has begun meanwhile. */
  private run = 0

  constructor(
    private readonly deliver: (changes: DataMap) => void,
    private readonly onSessionEnd: () => void,
    private token?: string,
  ) {}

  start() {
    this.pause()
    void this.watch(this.run)
  }

  pause() {
    this.run += 1
    this.source?.close()
    this.source = undefined
  }

  private async watch(run: number) {
    let pause = shortestPause
    while (run === this.run) {
      const status = await (usesEvents() ? this.listen(run) : this.ask(run))
      if (run !== this.run) return
      if (status === httpStatus.UNAUTHORIZED) return this.onSessionEnd()
      if (status === 'answered') {
        pause = shortestPause
      } else {
        await timeout(pause)
        pause = Math.min(pause * 2, longestPause)
      }
    }
  }

  private async ask(run: number): Promise<unknown> {
    const data = { ids: watchedKeys(), inToken: this.token }
    try {
      const answer = await apiClient.post<ChangeList | null>('v1/omni/onchangeList', { data, timeout: pollLimit })
      if (run !== this.run) return undefined
      this.token = answer?.outToken
      if (!answer?.outToken) await timeout(shortestPause)
      else if (answer.dataMap) this.deliver(answer.dataMap)
      return 'answered'
    } catch (refusal) {
      // A minute without news is how most polls end.
      return getDescendantProp('type', refusal) === 'timeout' ? 'answered' : getDescendantProp('status', refusal)
    }
  }

  private async listen(run: number): Promise<unknown> {
    try {
      const source = await apiClient.createEventSource('events', {
        data: { ids: watchedKeys() },
        lastEventId: this.token,
      })
      if (run !== this.run) return source.close()
      this.source = source
      source.addEventListener('omni', ({ data, lastEventId }) => {
        if (run !== this.run) return
        this.token = lastEventId
        this.deliver(readEvent(data))
      })
      const sentToken = apiClient.getToken(false)
      const status = await endOf(source)
      // As after any other request: the next try shows whether somebody is still signed in.
      if (status === httpStatus.FORBIDDEN && apiClient.getToken(false) === sentToken) apiClient.clearToken()
      return status
    } catch {
      return undefined
    }
  }
}
