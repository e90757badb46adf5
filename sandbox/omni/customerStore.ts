/** How many changes are kept for clients that ask late. */
const remembered = 500

interface Change {
  readonly number: number
  readonly key: string
  readonly text: string
  /** The only session that is told; without it all are. */
  readonly reader?: string | undefined
}

export interface News {
  readonly outToken: string
  readonly dataMap: Readonly<Record<string, string>>
}

/** A client puts the name of its package before its keys. The bank's announcements go to all packages. */
const isMeant = (watched: string, key: string) => watched === key || watched.endsWith(`-${key}`)

/** The values that all devices of one customer share, by their keys. */
export class CustomerStore {
  readonly values = new Map<string, string>()
  private changes: readonly Change[] = []
  private lastNumber = 0
  private readonly waiting = new Set<() => void>()

  /** `say` is how the bank words its announcements. */
  constructor(private readonly say: (value: unknown) => unknown = value => value) {}

  /** Sets a value. Earlier changes of the key are forgotten: a client that asks late needs only the newest value. */
  set(key: string, text: string) {
    if (this.values.has(key)) this.changes = this.changes.filter(change => change.key !== key)
    this.values.set(key, text)
    this.note({ key, text })
  }

  /** Tells all sessions that watch the key, or only the session `reader`. The value is not kept. */
  announce(key: string, value: unknown, reader?: string) {
    this.note({ key, text: JSON.stringify(this.say(value)), reader })
  }

  private note(change: Omit<Change, 'number'>) {
    this.lastNumber += 1
    this.changes = [...this.changes, { ...change, number: this.lastNumber }].slice(-remembered)
    this.wake()
  }

  /** Makes all waiting requests look for changes. */
  wake() {
    for (const run of [...this.waiting]) run()
  }

  /** Ends with the next change, or when the time is over. */
  async nextChange(milliseconds: number): Promise<void> {
    await new Promise<void>(resolve => {
      const end = () => {
        clearTimeout(timer)
        this.waiting.delete(end)
        resolve()
      }
      const timer = setTimeout(end, milliseconds)
      this.waiting.add(end)
    })
  }

  /** The changes after the token. An answer has one value for each key, so a second one is left for the next answer. */
  newsSince(token: string | undefined, watched: readonly string[], reader: string): News {
    const since = token === undefined || token === '' ? this.lastNumber : Number(token)
    const dataMap: Record<string, string> = {}
    let outToken = since
    for (const { number, key, text, reader: only = reader } of this.changes) {
      if (number <= since) continue
      const name = only === reader ? watched.find(id => isMeant(id, key)) : undefined
      if (name !== undefined && name in dataMap) break
      if (name !== undefined) dataMap[name] = text
      outToken = number
    }
    return { outToken: String(outToken), dataMap }
  }
}
