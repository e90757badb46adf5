import { type AriaAttributes, type KeyboardEvent, useId, useMemo, useRef, useState } from 'react'

/** One row of a list to choose from. */
export interface Option {
  readonly id: string | number
  /** The row becomes active when its first letters are typed in the list. */
  readonly title: string
  /** The row is shown, but can't be picked. */
  readonly isOff?: boolean
}

export interface OptionGroup<Row extends Option> {
  readonly name?: string
  readonly rows: readonly Row[]
}

interface OptionKeysProps<Row extends Option> {
  readonly groups: readonly OptionGroup<Row>[]
  readonly isChosen: (row: Row) => boolean
  readonly onPick: (row: Row) => void
  /** The text of the search field above the list; undefined if there is none. */
  readonly searchText?: string | undefined
}

const letterPause = 700
const page = 10

/** The next row that begins with the typed letters. Typing one letter repeatedly moves through all its rows. */
function findByLetters(rows: readonly Option[], active: number, letters: string): number {
  const [first = ''] = letters
  const isRepeated = letters === first.repeat(letters.length)
  const wanted = isRepeated ? first : letters
  const start = isRepeated ? active + 1 : active
  for (let step = 0; step < rows.length; step++) {
    const index = (start + step) % rows.length
    if (rows[index]?.title.toLowerCase().startsWith(wanted)) return index
  }
  return active
}

/**
 * Handles the keys of a list of options and of the search field above it. The focus stays where it is, and screen
 * readers read out the active row. The arrows, Page Up and Down, Home and End make another row active, letters find one
 * or begin a search, Enter picks the active one. Escape is handled by the window around.
 */
export function useOptionKeys<Row extends Option>({ groups, isChosen, onPick, searchText }: OptionKeysProps<Row>) {
  const id = useId()
  const searchId = `${id}search`
  const rows = useMemo(() => groups.flatMap(group => group.rows), [groups])
  // Under an empty search field no row is active, so that Enter picks nothing before a search or an arrow key.
  const start = searchText === '' ? -1 : 0
  const [place, setPlace] = useState(() => ({ searchText, index: Math.max(start, rows.findIndex(isChosen)) }))
  const letters = useRef({ text: '', time: 0 })

  // A new search starts at its first row, the best match.
  const active = Math.min(place.searchText === searchText ? place.index : start, rows.length - 1)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new object for every move and every search
  const step = useMemo(() => ({}), [place, searchText])
  const moveTo = (index: number) => setPlace({ searchText, index: Math.max(0, Math.min(index, rows.length - 1)) })
  const optionId = (index: number) => `${id}option${index}`

  const pick = (index: number) => {
    const row = rows[index]
    if (!row) return
    moveTo(index)
    if (!row.isOff) onPick(row)
  }

  const followLetter = (letter: string) => {
    // The browser types the letter into the search field, which has the focus by then.
    if (searchText !== undefined) return document.getElementById(searchId)?.focus()
    const { text, time } = letters.current
    const now = Date.now()
    letters.current = { text: (now - time < letterPause ? text : '') + letter.toLowerCase(), time: now }
    moveTo(findByLetters(rows, active, letters.current.text))
  }

  const onKeyDown = (event: KeyboardEvent) => {
    const { key } = event
    if (event.nativeEvent.isComposing || event.ctrlKey || event.metaKey || event.altKey) return
    const isTyping = event.target instanceof HTMLInputElement
    const moves: Readonly<Record<string, number>> = {
      ArrowDown: active + 1,
      ArrowUp: active - 1,
      PageDown: active + page,
      PageUp: active - page,
      // In a text these move the caret.
      ...(!(isTyping && searchText) && { Home: 0, End: rows.length - 1 }),
    }
    const next = moves[key]
    if (next !== undefined) moveTo(next)
    else if (key === 'Enter' || (key === ' ' && !isTyping)) {
      // The key that has opened the list may still be held down.
      if (!event.repeat) pick(active)
    } else {
      if (key.length === 1 && !isTyping) followLetter(key)
      return
    }
    event.preventDefault()
  }

  const attributes: AriaAttributes = { 'aria-activedescendant': active < 0 ? undefined : optionId(active) }
  return {
    rows,
    active,
    /** A new object for every move, also to the same row, and for every search. */
    step,
    optionId,
    pick,
    searchText,
    searchId,
    /** For the search field. */
    search: {
      role: 'combobox',
      'aria-expanded': true,
      'aria-controls': id,
      'aria-autocomplete': 'list',
      ...attributes,
    },
    /** For the element of the list. */
    list: { id, ...attributes },
    onKeyDown,
  } as const
}

export type OptionKeys<Row extends Option> = ReturnType<typeof useOptionKeys<Row>>
