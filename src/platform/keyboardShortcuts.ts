import { idSequence } from '@/core/utils/idSequence'

interface Handler {
  readonly run: () => void
  readonly once: boolean
}

interface Shortcut {
  readonly key: string
  /** Only the newest of these runs. */
  readonly stacked: Map<string, Handler>
  /** All of these run at every press. */
  readonly plain: Map<string, Handler>
}

const shortcut = (key: string): Shortcut => ({ key, stacked: new Map(), plain: new Map() })
const shortcuts: ReadonlyMap<string, Shortcut> = new Map([['ESCAPE', shortcut('Escape')]])

const isListening = ({ stacked, plain }: Shortcut) => stacked.size + plain.size > 0

function press(event: KeyboardEvent) {
  // In some input methods Escape ends the choice of a word.
  if (event.isComposing) return
  for (const { key, stacked, plain } of shortcuts.values()) {
    if (event.key !== key) continue
    const newestStacked = [...stacked].slice(-1)
    for (const [id, { run, once }] of [...newestStacked, ...plain]) {
      if (once) keyboardShortcuts.unregister(id)
      run()
    }
  }
}

function followKeys() {
  // Adding the same listener again has no effect.
  if ([...shortcuts.values()].some(isListening)) document.addEventListener('keydown', press)
  else document.removeEventListener('keydown', press)
}

/** Keys that work wherever the focus is. Windows and menus register with `stack`, so that Escape closes the newest. */
export const keyboardShortcuts = {
  TYPE: { ESCAPE: 'ESCAPE' },

  register(type: string, run: () => void, { once = false, stack = false } = {}): string {
    const wanted = shortcuts.get(type)
    if (!wanted) throw new Error(`Unknown keyboard shortcut type: ${type}!`)
    const id = idSequence.next()
    const handlers = stack ? wanted.stacked : wanted.plain
    handlers.set(id, { run, once })
    followKeys()
    return id
  },

  unregister(id: string) {
    for (const { stacked, plain } of shortcuts.values()) {
      stacked.delete(id)
      plain.delete(id)
    }
    followKeys()
  },
} as const
