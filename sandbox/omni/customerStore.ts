/** How many changes a client may miss and still be told of. */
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

/** A client writes its own names behind the name of its package; the bank's announcements go to all packages. */
const isMeant = (watched: string, key: string) => watched === key || watched.endsWith(`-${key}`)

/** Named values of one customer, which all his devices share. */
export class CustomerStore {
  readonly values = new Map<string, string>()
  private changes: readonly Change[] = []
  private lastNumber = 0
  private readonly waiting = new Set<() => void>()

  /** Who comes late needs only the newest value. */
  set(key: string, text: string) {
    if (this.values.has(key)) this.changes = this.changes.filter(change => change.key !== key)
    this.values.set(key, text)
    this.note({ key, text })
  }

  /** Tells those who watch the key, or one session of them, and keeps nothing. */
  announce(key: string, value: unknown, reader?: string) {
    this.note({ key, text: JSON.stringify(value), reader })
  }

  private note(change: Omit<Change, 'number'>) {
    this.lastNumber += 1
    this.changes = [...this.changes, { ...change, number: this.lastNumber }].slice(-remembered)
    this.wake()
  }

  /** Lets everybody who waits look again. */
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

  /** What happened after the token. One answer has room for one value of a key, so a second one waits for the next. */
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
