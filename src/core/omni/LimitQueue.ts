const capacity = 100

interface Entry {
  readonly id: string
  readonly item: unknown
}

/** The newest changes that came while nobody listened to their key. */
export class LimitQueue {
  private entries: readonly Entry[] = []

  add(id: string, item: unknown) {
    this.entries = [...this.entries, { id, item }].slice(-capacity)
  }

  /** Gives the key's oldest entry and drops it. */
  take(id: string): Entry | undefined {
    const found = this.entries.find(entry => entry.id === id)
    this.entries = this.entries.filter(entry => entry !== found)
    return found
  }

  clear() {
    this.entries = []
  }
}
