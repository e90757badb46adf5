export interface TextStorage {
  read(key: string): string | undefined
  write(key: string, text: string): boolean
  remove(key: string): boolean
  keys(): string[]
}

/** The browser's storage without its failures: where it is full or forbidden, reads give nothing and writes false. */
export function safeStorage(find: () => Storage): TextStorage {
  const attempt = <Result>(action: (storage: Storage) => Result, otherwise: Result): Result => {
    try {
      return action(find())
    } catch {
      return otherwise
    }
  }
  return {
    read: key => attempt(storage => storage.getItem(key) ?? undefined, undefined),
    write: (key, text) =>
      attempt(storage => {
        storage.setItem(key, text)
        return true
      }, false),
    remove: key =>
      attempt(storage => {
        storage.removeItem(key)
        return true
      }, false),
    keys: () => attempt(storage => Array.from({ length: storage.length }, (_, index) => storage.key(index) ?? ''), []),
  }
}
