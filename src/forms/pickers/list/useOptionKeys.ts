import { type AriaAttributes, type KeyboardEvent, useId, useMemo, useRef, useState } from 'react'

/** What can be chosen from a list. */
export interface Option {
  readonly id: string | number
  /** The letters typed with the list in focus lead to it. */
  readonly title: string
}

export interface OptionGroup<Row extends Option> {
  readonly name?: string
  readonly rows: readonly Row[]
}

interface OptionKeysProps<Row extends Option> {
  readonly groups: readonly OptionGroup<Row>[]
  readonly isChosen: (row: Row) => boolean
  readonly onPick: (row: Row) => void
  /** What stands in the search field above the list; absent where there is none. */
  readonly searchText?: string | undefined
}

const letterPause = 700
const page = 10

/** The row that the letters lead to; the same letter again and again goes from one such row to the next. */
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
 * The keyboard of a list of options, also from a search field above it. The focus stays where it is, and the active
 * row is announced: the arrows, Page Up and Down, Home and End move it, letters find one or begin a search, Enter
 * picks it. Escape belongs to the window around.
 */
export function useOptionKeys<Row extends Option>({ groups, isChosen, onPick, searchText }: OptionKeysProps<Row>) {
  const id = useId()
  const searchId = `${id}search`
  const rows = useMemo(() => groups.flatMap(group => group.rows), [groups])
  // With a search field above, Enter picks nothing before a search or a step has led to a row.
  const start = searchText === '' ? -1 : 0
  const [place, setPlace] = useState(() => ({ searchText, index: Math.max(start, rows.findIndex(isChosen)) }))
  const letters = useRef({ text: '', time: 0 })

  // Another search begins at its best match.
  const active = Math.min(place.searchText === searchText ? place.index : start, rows.length - 1)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them is a step
  const step = useMemo(() => ({}), [place, searchText])
  const moveTo = (index: number) => setPlace({ searchText, index: Math.max(0, Math.min(index, rows.length - 1)) })
  const optionId = (index: number) => `${id}option${index}`

  const pick = (index: number) => {
    const row = rows[index]
    if (!row) return
    moveTo(index)
    onPick(row)
  }

  const followLetter = (letter: string) => {
    // The letter itself arrives in the field that has the focus by then.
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
      // The press that has opened the list may still last.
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
    /** Another one with every move, also to the same row, and with every search. */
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
